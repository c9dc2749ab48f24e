namespace Server;

/// <summary>Where a server keeps its players, what it serves and how it is reached.</summary>
public sealed record ServerOptions
{
    /// <summary>Where this computer's user keeps the game when nothing else is said.</summary>
    public static string Home { get; } = Path.Combine(Environment.GetFolderPath(
        // Verified, a folder that doesn't exist yet would be "", which is wherever the program was started.
        Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Brixa");

    /// <summary>The same for players.</summary>
    public static string DefaultDataFolder { get; } = Path.Combine(Home, "server");

    /// <summary>The game's own server, as its content folder describes it.</summary>
    /// <param name="content">Holds "settings.json", "server" and "machines".</param>
    public static ServerOptions Of(string content, string dataFolder)
    {
        var settings = Json.ParseDict(File.ReadAllText(Path.Combine(content, "settings.json")));
        return new ServerOptions
        {
            DataFolder = dataFolder,
            ContentFolder = Path.Combine(content, "server"),
            ResourceFolder = Path.Combine(content, "packed", "Res"),
            Md5Key = DictionaryUtil.GetDictStringByKey(settings, "MD5Key"),
            SKey = DictionaryUtil.GetDictStringByKey(settings, "SKey"),
        };
    }

    /// <summary>Holds the players' file; made when missing.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Holds "config" (the tree that every client gets) and "rules" (what only the server knows).</summary>
    public required string ContentFolder { get; init; }

    /// <summary>The events' files; those in <see cref="ContentFolder"/> when nothing else is said.</summary>
    public string? EventFolder { get; init; }

    /// <summary>The machines; those beside <see cref="ContentFolder"/> when nothing else is said.</summary>
    public string MachineFolder
    {
        get => field ?? Path.Combine(Path.GetDirectoryName(Path.GetFullPath(ContentFolder))!, "machines");
        init;
    }

    /// <summary>
    /// The game's pictures, which go into the machines' bundles; those beside <see cref="ContentFolder"/>.
    /// </summary>
    public string PictureFolder => Path.Combine(Path.GetDirectoryName(Path.GetFullPath(ContentFolder))!, "pictures");

    /// <summary>Files that clients may download; none when empty.</summary>
    public string ResourceFolder { get; init; } = "";

    /// <summary>The shared secret of the envelope.</summary>
    public required string Md5Key { get; init; }

    /// <summary>Key of enciphered files; without it no machine files are served.</summary>
    public string SKey { get; init; } = "";

    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    public int PushPort { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The <see cref="SteadyTime.Zone"/> of a game that begins now; UTC when nothing else is said.</summary>
    public TimeSpan Zone { get; init; }

    /// <summary>
    /// For a player who lives there: his days turn at four in the morning, in summer at five, when he sleeps.
    /// </summary>
    public static TimeSpan ZoneFor(TimeZoneInfo player) => player.BaseUtcOffset - TimeSpan.FromHours(4);

    /// <summary>Off, nothing meets a player unasked at the start: no guide, no daily bonus, no welcome.</summary>
    public bool Greets { get; init; } = true;

    /// <summary>
    /// Off, news is pushed only when <see cref="LocalServer.Beat"/> is called: for a clock moved by hand.
    /// </summary>
    public bool Beats { get; init; } = true;

    /// <summary>Makes chances repeatable in a test.</summary>
    public int? Seed { get; init; }

    public Action<string> Log { get; init; } = _ => { };
}
