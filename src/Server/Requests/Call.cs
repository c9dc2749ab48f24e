using Server.Players;

namespace Server.Requests;

/// <summary>One request while it is answered. Whatever it changes is saved together when its handler returns.</summary>
public sealed class Call(World world, string uid, Dict body)
{
    /// <summary>Far more than a client ever waits for at once.</summary>
    private const int MostCounted = 30;

    private readonly Queue<Action> atEnd = new();
    private PlayerState? player;
    private long coinsBefore;

    public World World => world;

    /// <summary>What the client sent.</summary>
    public Dict Body { get; private set; } = body;

    /// <summary>Sections of the reply. Records that travel as JSON text have methods of their own.</summary>
    public Dict Reply { get; } = [];

    /// <summary>Changes of the configuration that this reply carries.</summary>
    public Dict Config { get; } = [];

    /// <summary>Milliseconds; the same through the whole request.</summary>
    public long Now { get; } = world.Now;

    /// <summary>Who asks. Sign-up sets it, every other request finds it.</summary>
    public PlayerState Player
    {
        get => player ?? (Player = world.Database.Load(uid) ?? throw new Refusal("Unknown player"));
        set
        {
            (player, coinsBefore) = (value, value.Coins);
            player.HasVipBooster = ShopPromotions.IsOn(this, VipPoints.Booster);
        }
    }

    internal string Uid => uid;

    /// <summary>The client's name for the request; empty for work that no request has asked for.</summary>
    internal string Command { get; init; } = "";

    /// <summary>The coins that this request has brought or cost so far.</summary>
    public long Gain => player == null ? 0 : player.Coins - coinsBefore;

    /// <summary>Those of them that the client has counted or told by itself.</summary>
    public long Known { get; set; }

    /// <summary>Keys of the features that have failed in an earlier try of this request.</summary>
    internal IReadOnlyCollection<string> LeftOut { get; init; } = [];

    /// <summary>What features have read for the length of this request, by feature.</summary>
    internal Dictionary<Feature, object?> Held { get; } = [];

    internal List<Dict> Pushes { get; } = [];

    /// <summary>Sends a payload on the player's push channel, once the request's changes are saved.</summary>
    public void Push(Dict payload) => Pushes.Add(payload);

    internal List<Dict> Said { get; } = [];

    /// <summary>The same on the channel of the club's chat.</summary>
    public void Say(Dict payload) => Said.Add(payload);

    /// <summary>Runs when the handler has returned, before anything is saved.</summary>
    public void AtEnd(Action step) => atEnd.Enqueue(step);

    /// <summary>A number that this player has never had, for ids.</summary>
    public long NextNumber() =>
        (long)(Player.State["lastNumber"] = DictionaryUtil.GetLongByKey(Player.State, "lastNumber") + 1);

    internal void Finish()
    {
        while (atEnd.TryDequeue(out var step)) step();
        if (player == null) return;
        if (Reply.ContainsKey(AccountManager.PLAYER)) TellCounted();
        world.Database.Save(player);
    }

    public string Text(string key) => DictionaryUtil.GetDictStringByKey(Body, key);

    /// <summary>Also reads numbers that arrive as text; what isn't a number is 0.</summary>
    public long Number(string key)
    {
        try
        {
            return DictionaryUtil.GetLongByKey(Body, key);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return 0;
        }
    }

    public bool Flag(string key) => DictionaryUtil.GetBoolByKey(Body, key);

    /// <summary>Does something as if this were the request; what a part doesn't say, the whole does.</summary>
    internal void With(Dict part, Action step)
    {
        var whole = Body;
        Body = new Dict(whole);
        foreach (var (key, value) in part) Body[key] = value;
        try
        {
            step();
        }
        finally
        {
            Body = whole;
        }
    }

    /// <summary>Keeps one of the player's group values and tells the client.</summary>
    public void SetGroup(string key, object? value)
    {
        Player.Group[key] = value;
        TellGroup(key, value);
    }

    /// <summary>Tells the client a group value without keeping it.</summary>
    public void TellGroup(string key, object? value)
    {
        if (Config.TryGetValue("GroupConfig", out var section)) ((Dict)section!)[key] = value;
        else Config["GroupConfig"] = new Dict { [key] = value };
    }

    /// <summary>The player's value, else that of the configuration.</summary>
    public long Group(string key, long defaultValue = 0) =>
        DictionaryUtil.GetLongByKey(Player.Group, key,
            DictionaryUtil.GetLongByKey(world.Content.Section("GroupConfig"), key, defaultValue));

    public bool GroupFlag(string key) => DictionaryUtil.GetBoolByKey(Player.Group, key);

    /// <summary>
    /// Puts the player's record into the reply; the last call wins. Its "rev" tells clients which of two records is
    /// newer.
    /// </summary>
    public void SendPlayer()
    {
        Player.Record["rev"] = DictionaryUtil.GetLongByKey(Player.Record, "rev") + 1;
        Reply["player"] = Json.Write(Player.Record);
    }

    /// <summary>
    /// Answers may reach the client in another order: each says which of the latest requests its record counts, and how
    /// many coins of it their own answers bring. The client knows of no others that they have won.
    /// </summary>
    private void TellCounted()
    {
        var counted = new Dict(Player.Part(AccountManager.Counted).TakeLast(MostCounted - 1));
        if (Text(Envelope.RequestId) is not "" and var id)
            counted[id] = Math.Max(Gain - Known, DictionaryUtil.GetLongByKey(Reply, UserProfile.lvUpBonus_Key)
                + DictionaryUtil.GetLongByKey(Reply, AccountManager.PrizeCoins));
        Player.State[AccountManager.Counted] = Reply[AccountManager.Counted] = counted;
    }

    /// <param name="celebrate">The level is greeted by a dialog, also if it is no fifth one.</param>
    public void SendLevelData(bool celebrate = false)
    {
        var data = world.Levels.Data(Player.Level);
        if (celebrate) data["b"] = true;
        Reply["lvData"] = Json.Write(data);
    }
}

/// <summary>
/// A request that the server won't do. The client reads the text as the reply's "error"; nothing is saved.
/// </summary>
public class Refusal(string reason) : Exception(reason);

/// <summary>The player's last tap came after the event's end: clients say so, and nothing is wrong.</summary>
public sealed class TimeIsUp() : Refusal("This event is over");
