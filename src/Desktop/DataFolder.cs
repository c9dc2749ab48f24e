using Game.Platform;

namespace Desktop;

/// <summary>What the player's game keeps, taken for this program alone until it ends in whatever way.</summary>
sealed class DataFolder(string path) : IDisposable
{
    public const string Taken = "The game runs already. Two at once would play with the same coins.";

    /// <summary>Whoever reads there the player's id can play with his coins.</summary>
    const UnixFileMode OwnerAlone = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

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
            if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
            else Directory.CreateDirectory(path, OwnerAlone);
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

    public void Dispose() => _claim?.Dispose();
}
