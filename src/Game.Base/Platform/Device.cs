using System.Reflection;

namespace Game.Platform;

/// <summary>
/// What the game knows about the machine it runs on. The program fills it before the first frame; the defaults suit
/// tests.
/// </summary>
public sealed class Device
{
    string? _id, _contentPath;

    public static Device Current => Stage.Current.Service(static () => new Device());

    /// <summary>Folder of everything this player's game keeps; empty keeps nothing on the disk.</summary>
    public string DataPath { get; init; } = "";

    /// <summary>Folder of the packaged files.</summary>
    public string ContentPath
    {
        get => _contentPath ??= Engine.Files.Content.Root;
        init => _contentPath = value;
    }

    public string ProductName { get; init; } = "Brixa";
    public string Version { get; init; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>Country code, empty when unknown.</summary>
    public string Region { get; init; } = "";

    public TimeZoneInfo TimeZone { get; init; } = TimeZoneInfo.Local;

    /// <summary>Seconds since the machine started, before this run's clock began.</summary>
    public double BootSeconds { get; init; }

    /// <summary>
    /// The time of a server on this machine while it runs: the game goes by it too, and what replies and pushes tell of
    /// the time is older. For any other server they correct the device's clock.
    /// </summary>
    public Func<DateTime?>? ServerClock { get; init; }

    /// <summary>How far that clock is ahead of UTC.</summary>
    public Func<TimeSpan> ServerZone { get; init; } = static () => default;

    /// <summary>
    /// Opens the push connection of a port, in place of a socket: pushes then come with the frames, not in real time.
    /// </summary>
    public Func<int, Network.IPushLine?>? Dial { get; init; }

    /// <summary>False from a request that found no way to the game's server until one is answered again.</summary>
    public bool NetworkReachable { get; set; } = true;

    /// <summary>
    /// What the game needs beside it, such as a server on this machine, has started; sign-up waits for it.
    /// </summary>
    public Func<bool> Ready { get; init; } = () => true;

    /// <summary>Asked while it isn't <see cref="Ready"/>: what the player has to be told about that.</summary>
    public Func<Trouble?> Trouble { get; init; } = () => null;

    /// <summary>Opens an address in the system's own program. Use <see cref="OpenUrl"/>.</summary>
    public Action<Uri> Opener { get; init; } = _ => { };

    /// <summary>Saves what the window shows as a PNG file.</summary>
    public Action<string> Screenshot { get; init; } = _ => { };

    /// <summary>
    /// The player wants to go: the program rests or ends, after <see cref="QuillmoreSdkObject.OnApplicationPause"/>.
    /// </summary>
    public Action Leave { get; init; } = () => { };

    /// <summary>The program ends this game and begins another, on a stage of its own.</summary>
    public Action BeginAnew { get; init; } = () => { };

    /// <summary>Begun anew, with a player who was in the lobby before: nobody asks him how he wants to enter.</summary>
    public bool GoesOn { get; init; }

    /// <summary>
    /// Names this installation to the server. Kept in a file of its own, so that it outlives a damaged store.
    /// </summary>
    public string Id
    {
        get => _id ??= ReadId();
        init => _id = value;
    }

    /// <summary>Addresses come from configuration and from other players: only web pages and mail are opened.</summary>
    public bool OpenUrl(string? url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var uri) || uri.Scheme is not ("https" or "http" or "mailto"))
            return false;
        Opener(uri);
        return true;
    }

    /// <summary>The system runs what it is told to open: only PNG files are handed to it.</summary>
    public void OpenPicture(string path)
    {
        if (path.EndsWith(".png", StringComparison.OrdinalIgnoreCase) && File.Exists(path))
            Opener(new Uri(Path.GetFullPath(path)));
    }

    string ReadId()
    {
        if (DataPath == "") return Guid.NewGuid().ToString("N");
        var file = Path.Combine(DataPath, "device");
        var id = FileUtil.ReadAllText(file)?.Trim();
        if (!string.IsNullOrEmpty(id)) return id;
        id = Guid.NewGuid().ToString("N");
        FileUtil.Write(file, System.Text.Encoding.UTF8.GetBytes(id));
        return id;
    }
}
