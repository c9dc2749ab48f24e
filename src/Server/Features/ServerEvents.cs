using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// Events that the server sends to a player: gifts in the inbox, notices, offers. Each has an id and stays until it is
/// claimed or past its end. What claiming it pays is read from the event itself, not from the claim, and is paid once.
/// </summary>
public sealed class ServerEvents() : Feature("reward")
{
    private const string Claimed = "claimed";

    /// <summary>The client has shown an event; takes its id.</summary>
    public static event Action<Call, string>? Seen;

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new ServerEvents());
        Routes.Add("updateReward", Update);
        Routes.Add("eventSeen", static call =>
        {
            End(call);
            Seen?.Invoke(call, call.Text("EventID"));
        });
    }

    /// <summary>Gives the player an event; an event of the same id is replaced.</summary>
    /// <param name="entry">As the client reads it: "Para", "Result", "TriggerPoint", "EndTime" and so on.</param>
    public static void Add(Call call, string id, Dict entry)
    {
        (entry["EventID"], entry["Since"]) = (id, call.Now);
        call.Player.Part("events")[id] = entry;
        Tell(call, entry);
    }

    /// <summary>Sends an event without keeping it: it shows something that is done, and can't be claimed.</summary>
    public static void Tell(Call call, Dict entry)
    {
        if (!entry.ContainsKey("EventID")) entry["EventID"] = $"told-{call.NextNumber()}";
        Send(call, Bonuses.Letters.Complete(call, entry));
    }

    /// <summary>For an event that isn't true any more.</summary>
    public static void TakeBack(Call call, string id)
    {
        call.Player.Part("events").Remove(id);
        Untell(call, id);
    }

    /// <summary>Ends a prize that is to be given in another way. Whoever claims it after all gets nothing more.</summary>
    internal static List<object?> Withdraw(Call call, Dict entry)
    {
        var (id, awards) = ((string)entry["EventID"]!, Awards(call, entry));
        TakeBack(call, id);
        call.Player.Part(Claimed)[id] = call.Now;
        return awards;
    }

    /// <summary>Takes it out of the reply, but not from the player.</summary>
    public static void Untell(Call call, string id) =>
        (call.Reply.GetValueOrDefault("reward") as List<object?>)?
            .RemoveAll(told => Equals(((Dict)told!)["EventID"], id));

    internal static void Send(Call call, Dict entry)
    {
        Untell(call, (string)entry["EventID"]!);
        if (!call.Reply.TryGetValue("reward", out var list)) call.Reply["reward"] = list = new List<object?>();
        ((List<object?>)list!).Add(entry);
    }

    /// <summary>An event that the player has and that hasn't ended.</summary>
    public static Dict? Find(Call call, string id) =>
        DictionaryUtil.GetDictionaryValue(call.Player.Part("events"), id) is { } entry
        && EndOf(entry) >= call.Now ? entry : null;

    internal static long EndOf(Dict entry) => DictionaryUtil.GetLongByKey(entry, "EndTime", long.MaxValue);

    /// <summary>Pays the awards of the event that the request names, and ends it.</summary>
    /// <returns>False when the event has no awards; then the request's own reason decides.</returns>
    public static bool Claim(Call call)
    {
        var id = call.Text("EventID");
        var claimed = call.Player.Part(Claimed);
        if (id == "") return false;
        if (claimed.ContainsKey(id)) return true;
        var entry = DictionaryUtil.GetDictionaryValue(call.Player.Part("events"), id) ?? Configured(call, id);
        if (Awards(call, entry) is not { Count: > 0 } awards) return false;
        if (DictionaryUtil.GetIntValue(entry, 1, "Para", "ButtonAction", "TriggerNum") >= 0) claimed[id] = call.Now;
        Economy.Awards.Give(call, awards);
        End(call);
        return true;
    }

    public override void OnSignup(Call call)
    {
        call.Reply.TryAdd(Key, new List<object?>());
        // The first that is told opens next: it has rested longest, or would end before its turn.
        foreach (var entry in call.Player.Part("events").Values.OfType<Dict>().OrderBy(EndOf))
            if (EndOf(entry) >= call.Now) Tell(call, entry);
        GiveGifts(call);
    }

    /// <summary>Any balance update may end the event that led to it. Its own rule has paid by now.</summary>
    public override void OnDeal(Call call, string reason) => End(call);

    public override void OnNewDay(Call call)
    {
        // A prize that names no end is the player's, however long he is away or however many wait before it.
        foreach (var entry in call.Player.Part("events").Values.OfType<Dict>())
            if (EndOf(entry) < call.Now && !ShowsEnd(entry) && !Equals(entry.GetValueOrDefault("TriggerPoint"), "Inbox")
                && DictionaryUtil.GetDictionaryValue(entry, "Para", "ButtonAction") != null
                && Awards(call, entry).Exists(static award => DictionaryUtil.GetDoubleByKey(award as Dict, "Count") > 0))
                entry["EndTime"] = call.Now + 60 * TimeMark.Day;
        // The free game that a letter has opened may still be played.
        var events = call.Player.Part("events");
        foreach (var (id, entry) in events.ToList())
            if (EndOf((Dict)entry!) < call.Now - TimeMark.Day) events.Remove(id);
        var claimed = call.Player.Part(Claimed);
        foreach (var (id, time) in claimed.ToList())
            if (time is long at && at < call.Now - 400 * TimeMark.Day) claimed.Remove(id);
    }

    private static bool ShowsEnd(Dict entry) =>
        DictionaryUtil.GetBoolByKey(DictionaryUtil.GetDictionaryValue(entry, "Para", "inbox"), "showEndTime");

    /// <summary>Letters that every player gets once.</summary>
    private static void GiveGifts(Call call)
    {
        var given = call.Player.Part("gifts");
        foreach (var (id, entry) in call.World.Content.Rules("gifts"))
        {
            if (given.ContainsKey(id)) continue;
            given[id] = call.Now;
            Add(call, id, (Dict)TimeMark.Resolve(entry, call.Now)!);
        }
    }

    private static void Update(Call call)
    {
        if (Coupons.Climb(call)) return;
        Friends.Thank(call);
        // A letter that is thrown away, or has run out, pays nothing.
        var dropped = call.Text("command") is "Remove" or "Expire"
            && DictionaryUtil.GetObject(call.Player.Part("events"), call.Text("EventID"), "Para", "inbox") != null;
        if (!dropped && Claim(call)) call.SendPlayer();
        // The free game that a letter has opened may still be played; the next day sweeps it away.
        else if (call.Text("command") == "Expire") call.Reply["EventID"] = call.Text("EventID");
        else End(call);
        call.Reply["status"] = 0L;
    }

    private static void End(Call call)
    {
        var id = call.Text("EventID");
        if (id != "" && call.Player.Part("events").Remove(id)) call.Reply["EventID"] = id;
    }

    /// <summary>An event of the configuration, whose id is its key.</summary>
    private static Dict? Configured(Call call, string id) => call.World.Content.Section("EnterEvents").Values
        .Select(events => DictionaryUtil.GetDictionaryValue(events as Dict, id)).FirstOrDefault(entry => entry != null);

    /// <summary>What the event's button pays, or else its action.</summary>
    internal static List<object?> Awards(Call call, Dict? entry)
    {
        var own = DictionaryUtil.GetDictionaryValue(entry, "Para") ?? [];
        var button = DictionaryUtil.GetDictionaryValue(own, "ButtonAction");
        var action = button ?? DictionaryUtil.GetDictionaryValue(call.World.Content.Section("QMActions"),
            DictionaryUtil.GetDictStringByKey(entry, "Result"));
        var para = new Dict(DictionaryUtil.GetDictionaryValue(action, "Para") ?? []);
        // An event's parameters lie over those of its action.
        foreach (var (key, value) in button == null ? own : []) para[key] = value;
        var count = DictionaryUtil.GetDoubleByKey(para, "Count");
        return DictionaryUtil.GetDictStringByKey(action, "Type") switch
        {
            // The winner club counts in days, each worth "hCoinBefore".
            "AddCoin" => [Economy.Awards.Of("Coins", count * DictionaryUtil.GetLongByKey(para, "hCoinBefore", 1))],
            "AddGem" => [Economy.Awards.Of("Gems", count)],
            "AddRewards" when count == 0 => DictionaryUtil.GetListValue(para, "Reward") ?? [],
            "AddRewards" => [.. DictionaryUtil.GetListValue(para, "Reward") ?? [], Economy.Awards.Of("Coins", count)],
            _ => [],
        };
    }
}
