using Server.Economy;
using Server.Players;
using Server.Push;

namespace Server;

/// <summary>What all requests share: content, players, clock and chance.</summary>
public sealed class World : IDisposable
{
    internal World(ServerOptions options)
    {
        Clock = options.Clock;
        Log = options.Log;
        Envelope = new Envelope(options.Md5Key);
        Random = options.Seed is { } seed ? new Random(seed) : new Random();
        var machines = new Machines(options.MachineFolder);
        Content = new Content(options.ContentFolder, machines);
        Resources = new Resources(options.ResourceFolder, machines, options.SKey, options.PictureFolder);
        Levels = new Levels(Content.Rules("levels"));
        Vip = new VipLevels(Content.Section("VIP"));
        Products = new Products(Content.Section("Payment"), DictionaryUtil.GetFloatByKey(Content.Section("ShopFactor"), "Value"));
        Jackpots = new Jackpots(this);
        Database = new Database(options.DataFolder, options.Log);
    }

    public Content Content { get; }
    public Resources Resources { get; }
    public Levels Levels { get; }
    public VipLevels Vip { get; }
    public Products Products { get; }
    public Jackpots Jackpots { get; }
    public Random Random { get; }
    public Action<string> Log { get; }

    /// <summary>Milliseconds since 1970.</summary>
    public long Now => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Address under which clients reach the requests.</summary>
    public string Url { get; private set; } = "";

    public int PushPort { get; private set; }

    internal TimeProvider Clock { get; }
    internal Envelope Envelope { get; }
    internal Database Database { get; }
    internal PushChannel? Push { get; private set; }

    internal void Open(string url, int pushPort, PushChannel push) => (Url, PushPort, Push) = (url, pushPort, push);

    public void Dispose() => Database.Dispose();
}
