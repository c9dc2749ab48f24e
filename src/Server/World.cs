using Server.Players;
using Server.Push;

namespace Server;

/// <summary>What all requests share: content, players, clock and chance.</summary>
public sealed class World : IDisposable
{
    private const string Skipped = "skipped";

    [ThreadStatic] private static bool pushing;

    private readonly Random asked, unasked;

    /// <summary>How far the player's clock is now ahead of the game's.</summary>
    private readonly long ahead;

    private long skipped;
    private bool refusalTold;

    internal World(ServerOptions options)
    {
        Log = options.Log;
        Greets = options.Greets;
        Envelope = new Envelope(options.Md5Key);
        (asked, unasked) = options.Seed is { } seed
            ? (new Random(seed), new Random(~seed)) : (new Random(), new Random());
        var machines = new Machines(options.MachineFolder);
        Content = new Content(options.ContentFolder, machines, options.EventFolder);
        foreach (var problem in Content.Problems) Log("An event is shut: " + problem);
        Resources = new Resources(options.ResourceFolder, machines, options.SKey, options.PictureFolder,
            Path.Combine(options.DataFolder, "digests.json"));
        Levels = new Levels(Content.Rules("levels"));
        Vip = new VipLevels(Content.Section("VIP"));
        Products = new Products(Content.Section("Payment"),
            DictionaryUtil.GetFloatByKey(Content.Section("ShopFactor"), "Value"));
        foreach (var file in Content.Events.Values) Products.Add(file);
        Jackpots = new Jackpots(this);
        Database = new Database(options.DataFolder, options.Log, options.Clock, options.Zone);
        ahead = (long)(options.Zone - Database.Clock.Zone).TotalMilliseconds;
        skipped = Utilities.CastValueLong(Database.Shared(Skipped) ?? "0");
        Calendar = new Calendar(this);
        Setup = new Setup(this);
    }

    public Content Content { get; }
    public Resources Resources { get; }
    public Levels Levels { get; }
    public VipLevels Vip { get; }
    public Products Products { get; }
    public Jackpots Jackpots { get; }
    public Calendar Calendar { get; }

    /// <summary>
    /// Pushes come whenever they like, so they draw apart: a seed then gives requests the same chance each time.
    /// </summary>
    public Random Random => pushing ? unasked : asked;
    public Action<string> Log { get; }

    /// <summary>Writes down what went wrong. Of a disk that takes nothing it tells once.</summary>
    internal void Report(string what, Exception e)
    {
        if (!Database.IsRefused(e)) Log($"{what}: {e}");
        else if (!Interlocked.Exchange(ref refusalTold, true)) Log($"The game can't be saved: {e.Message}");
    }

    /// <summary>Milliseconds since 1970, by the game's clock: see <see cref="SteadyTime.Zone"/>.</summary>
    public long Now => Database.Clock.GetUtcNow().ToUnixTimeMilliseconds() + skipped;

    /// <summary>The start of the player's own day, which isn't the game's if that has begun in another zone.</summary>
    public long HomeDay(long time) => TimeMark.DayStart(time + ahead);

    /// <summary>Address under which clients reach the requests.</summary>
    public string Url { get; private set; } = "";

    public int PushPort { get; private set; }

    internal Envelope Envelope { get; }

    /// <inheritdoc cref="ServerOptions.Greets"/>
    public bool Greets { get; }
    internal Database Database { get; }
    internal Setup Setup { get; }
    internal PushChannel? Push { get; private set; }

    internal PushChannel? Chat { get; set; }

    internal void Open(string url, int pushPort, PushChannel push) => (Url, PushPort, Push) = (url, pushPort, push);

    /// <summary>Works on a player outside any request.</summary>
    internal void Run(string uid, Action<Call> work) => Run(uid, [], call =>
    {
        work(call);
        call.Finish();
        return call.Reply;
    });

    /// <summary>
    /// One transaction, then its pushes. A feature that fails on the way is left out of the next try.
    /// </summary>
    internal Dict Run(string uid, Dict body, Func<Call, Dict> work, string command = "")
    {
        for (var leftOut = new HashSet<string>(); ;)
        {
            var call = new Call(this, uid, body) { LeftOut = leftOut, Command = command };
            try
            {
                var reply = Database.Run(() => work(call));
                foreach (var payload in call.Pushes) Push?.Send(uid, payload);
                foreach (var payload in call.Said) Chat?.Send(uid, payload);
                return reply;
            }
            catch (FeatureFault fault) when (leftOut.Add(fault.Key))
            {
                Log($"{fault.Message}: {fault.InnerException}");
            }
        }
    }

    /// <summary>Lets the features push what they have for a player who listens.</summary>
    internal void Tell(string uid) =>
        Unasked(() => Run(uid, static call => FeatureTable.Each(call, feature => feature.OnListening(call))));

    /// <summary>Does work that no request has asked for.</summary>
    internal static void Unasked(Action work)
    {
        pushing = true;
        try
        {
            work();
        }
        finally
        {
            pushing = false;
        }
    }

    internal void Skip(long milliseconds)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(milliseconds);
        Database.SetShared(Skipped, Json.Write(skipped += milliseconds));
    }

    public void Dispose() => Database.Dispose();
}
