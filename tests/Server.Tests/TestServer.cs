namespace Server.Tests;

/// <summary>A server on its own folder, with the game's real content.</summary>
public sealed class TestServer : IDisposable
{
    public const string Key = "test key", FileKey = "0123456789abcdef";

    private readonly string folder = Directory.CreateTempSubdirectory("server-test-").FullName;

    private readonly string? eventFolder;
    private readonly OwnPort port = new(), pushPort = new();

    /// <param name="events">Names and texts of event files, in place of the game's own; ' stands for a double
    /// quote.</param>
    public TestServer(params (string Name, string Text)[] events)
    {
        if (events.Length > 0) eventFolder = Directory.CreateDirectory(Path.Combine(folder, "events")).FullName;
        foreach (var (name, text) in events)
            File.WriteAllText(Path.Combine(eventFolder!, name + ".json"), text.Replace('\'', '"'));
        Live = Start();
    }

    public LocalServer Live { get; private set; }

    public TestClock Clock { get; } = new();

    /// <summary>Where the player lives from the next start on; the game began in UTC.</summary>
    public TimeSpan Zone { get; set; }

    public List<string> Log { get; } = [];

    public string DataFolder => Path.Combine(folder, "data");

    public string ResourceFolder => Path.Combine(folder, "res");

    /// <summary>The repository's folder.</summary>
    public static string Root { get; } = FindRoot();

    /// <summary>A network that plays a trick on one request in so many.</summary>
    public static Func<string, Fault> Bad(int seed, int oneIn)
    {
        var (chance, faults) = (new Random(seed), Enum.GetValues<Fault>());
        return _ =>
        {
            // Requests come in on several threads.
            lock (chance) return chance.Next(oneIn) > 0 ? Fault.None : faults[chance.Next(faults.Length)];
        };
    }

    /// <summary>Ends the server and starts another one on the same folder and ports.</summary>
    public void Restart(Action? between = null)
    {
        Live.Stop();
        between?.Invoke();
        Live = Start();
    }

    public void Dispose()
    {
        Live.Dispose();
        port.Dispose();
        pushPort.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private LocalServer Start()
    {
        var server = new LocalServer(new ServerOptions
        {
            DataFolder = DataFolder, ContentFolder = Path.Combine(Root, "content", "server"),
            ResourceFolder = ResourceFolder, Md5Key = Key, SKey = FileKey,
            EventFolder = eventFolder, Port = port.Number, PushPort = pushPort.Number, Clock = Clock, Zone = Zone, Seed = 1,
            Log = line => { lock (Log) Log.Add(line); },
        });
        server.Start();
        return server;
    }

    private static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Brixa.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}

/// <summary>Stands where a game's clock begins, and is moved by hand.</summary>
public sealed class TestClock : TimeProvider
{
    private DateTimeOffset now = Seat.Newcomer.Start;

    public void Advance(TimeSpan time) => now += time;

    public override DateTimeOffset GetUtcNow() => now;
}
