using Game.Platform;

namespace Desktop;

/// <summary>What the player's game keeps, taken for this program alone until it ends in whatever way.</summary>
sealed class DataFolder(string path) : IDisposable
{
    public const string Taken = "The game runs already. Two at once would play with the same coins.";

    FileStream? _claim;

    /// <summary>Of the game itself, without its server.</summary>
    public string Game { get; } = Path.Combine(path, "game");

    /// <summary>The game runs already.</summary>
    public bool IsTaken { get; private set; }

    public bool IsOpen => _claim != null;

    /// <summary>Why it isn't open. Another game may have taken it since the first try.</summary>
    public Trouble? Trouble => IsOpen ? null
        : IsTaken ? new("CAN’T START", Taken, "TRY AGAIN", Open) : Trouble.Unsaved(path, Open);

    /// <summary>
    /// Opens it, if all that the game has kept can be read: what can't would count as missing, and a new game be
    /// written over it.
    /// </summary>
    public void Open()
    {
        FileStream? claim = null;
        try
        {
            // A folder that holds other things too, such as /tmp, stays open.
            if (Directory.CreateDirectory(path).EnumerateFileSystemInfos()
                .All(static held => held.Name is "game" or "server" or "running" or "start.profile")) KeepOthersOut();
            claim = new FileStream(Path.Combine(path, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite,
                FileShare.None);
            if (Directory.Exists(Game))
            {
                File.Create(Path.Combine(Game, "running"), 1, FileOptions.DeleteOnClose).Dispose();
                foreach (var file in Directory.EnumerateFiles(Game))
                    new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete)
                        .Dispose();
            }
            _claim = claim;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The codes of a file that another program holds: on Linux, macOS and Windows.
            IsTaken = claim == null && (e.HResult & 0xFFFF) is (11 or 35 or 32);
            claim?.Dispose();
        }
    }

    /// <summary>Whoever reads the player's id there can play with his coins. Some disks know no such rights.</summary>
    void KeepOthersOut()
    {
        try
        {
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
        }
    }

    public void Dispose() => _claim?.Dispose();
}
