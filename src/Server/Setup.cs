using Server.Players;

namespace Server;

/// <summary>
/// Puts players and events where a test or a developer needs them. It is reached only from inside the server's process:
/// no request leads here. A client learns of a change with its next sign-up.
/// </summary>
public sealed class Setup
{
    private readonly World world;

    internal Setup(World world) => this.world = world;

    /// <summary>The ids of all players, oldest first.</summary>
    public IReadOnlyList<string> Players => world.Database.Players();

    /// <summary>The keys of all events.</summary>
    public IEnumerable<string> Events => world.Content.Events.Keys;

    /// <summary>Shapes each new player before the first sign-up is answered.</summary>
    public Action<Call>? OnNewPlayer { get; set; }

    /// <summary>Sees each request that was done, with its path.</summary>
    public Action<string, Call>? OnAnswered { get; set; }

    /// <summary>Works on a player as a request would, in one transaction.</summary>
    public void Change(string uid, Action<Call> change) => world.Run(uid, change);

    public PlayerState Read(string uid) =>
        world.Database.Load(uid) ?? throw new ArgumentException("Nobody has this player id.");

    public void SetLevel(string uid, int level) =>
        Change(uid, call => (call.Player.Level, call.Player.Exp) = (level, 0));

    public void SetCoins(string uid, long coins) => Change(uid, call => call.Player.Coins = coins);

    /// <summary>Any kind of award: "Gems", "BingoBall", minutes of "Turbo".</summary>
    public void Give(string uid, string kind, double count) =>
        Change(uid, call => Awards.Give(call, [Awards.Of(kind, count)]));

    /// <summary>Begins a fresh round of an event now, by its key or the name of its file.</summary>
    public Round StartEvent(string name)
    {
        world.Calendar.Start(KeyOf(name));
        return RoundOf(name)!.Value;
    }

    /// <summary>Lets an event rest until it is started again.</summary>
    public void StopEvent(string name) => world.Calendar.Stop(KeyOf(name));

    public Round? RoundOf(string name) => world.Calendar.RoundOf(KeyOf(name), world.Now);

    /// <summary>Moves the server's time on, for good: it doesn't fall back at the next start.</summary>
    public void Skip(TimeSpan time) => world.Skip((long)time.TotalMilliseconds);

    private string KeyOf(string name) =>
        world.Content.Events.Values.FirstOrDefault(file => file.Name == name)?.Key ?? name;
}
