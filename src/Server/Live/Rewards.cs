namespace Server.Live;

/// <summary>
/// The ways in which a reward reaches a player: as an event that runs an action at one of the client's enter points.
/// </summary>
public static class Rewards
{
    private const string Goods = "GoodsKeptDialog";

    private const long Kept = 60 * TimeMark.Day;

    /// <summary>A prize that is kept for no longer comes together with others at the next start.</summary>
    public const long Late = 57 * TimeMark.Day;

    /// <summary>Pays now, and has the client show it. The action gets the list as "reward".</summary>
    /// <param name="point">Enter points, with commas between them; empty when the client adds its own.</param>
    /// <param name="priority">Of events at one point, the highest shows first.</param>
    public static void Pay(Call call, string action, string point, List<object?> reward, Dict? para = null,
        int priority = 0)
    {
        Awards.Give(call, reward);
        ServerEvents.Tell(call, Entry(action, point, priority, new Dict(para ?? []) { ["reward"] = reward }));
    }

    /// <summary>
    /// The client counts the coins that this pays when a dialog of its own hands them over, as it does with level-ups.
    /// </summary>
    public static void HoldBack(Call call, Action pay)
    {
        var before = call.Player.Coins;
        pay();
        call.Reply[AccountManager.PrizeCoins] =
            DictionaryUtil.GetLongByKey(call.Reply, AccountManager.PrizeCoins) + call.Player.Coins - before;
    }

    /// <summary>
    /// Keeps a reward until the player claims it with the event's "ButtonAction", over restarts and for 60 days. Its
    /// coins are fixed now. The action also gets the whole list as "reward".
    /// </summary>
    /// <param name="id">An id is paid once in a player's life.</param>
    /// <param name="kept">How long, in milliseconds.</param>
    public static void Offer(Call call, string id, string action, string point, List<object?> reward, Dict? para = null,
        long kept = Kept)
    {
        var coins = Awards.Coins(call, reward);
        var others = reward.FindAll(award => Awards.Coins(call, [award]) == 0);
        var claim = new Dict { ["Count"] = coins, ["Reward"] = others };
        // A letter reads the place there.
        if (para?.GetValueOrDefault("Rank") is { } rank) claim["Rank"] = rank;
        var entry = Entry(action, point, 0, new Dict(para ?? [])
        {
            ["reward"] = coins > 0 ? others.Prepend(Awards.Of("Coins", coins)).ToList() : others,
            ["ButtonAction"] = new Dict { ["Type"] = "AddRewards", ["Para"] = claim },
        });
        entry["EndTime"] = call.Now + kept;
        ServerEvents.Add(call, id, entry);
    }

    /// <summary>How a round has ended for a player who took part and has won nothing: told at the next visit.</summary>
    /// <param name="start">That of the round.</param>
    /// <param name="dialog">A screen of the class "EventEndDialog".</param>
    /// <param name="text">Names the round as the last one: the next may run by then.</param>
    public static void TellEnd(Call call, string key, long start, string dialog, string text) =>
        TellEnd(call, key, start, dialog, text, null);

    /// <summary>
    /// What was bought and isn't used up would seem lost when its round ends. The next one has it at once if it runs.
    /// </summary>
    /// <param name="start">That of the round, or the time of a late purchase.</param>
    public static void TellKept(Call call, string key, long start, List<object?> goods)
    {
        if (goods.Count == 0 || start > call.Now || call.World.Calendar.RoundOf(key, call.Now) != null) return;
        // The latest list has all that waits.
        TakeBackKept(call, key);
        TellEnd(call, key, start, Goods, $"Waits for the next round of {Bonuses.Letters.Source(call, key)}", goods);
    }

    private static void TellEnd(Call call, string key, long start, string dialog, string text, List<object?>? goods)
    {
        var entry = Entry("OpenDialog", "EnterApp,BackLobby", 0,
            new() { ["DialogName"] = dialog, ["ContentText"] = text, ["reward"] = goods });
        entry["EndTime"] = call.Now + Kept;
        ServerEvents.Add(call, $"{key}End{start}{dialog}", entry);
    }

    /// <summary>A round begins, and its goods have come.</summary>
    public static void TakeBackKept(Call call, string key)
    {
        foreach (var id in call.Player.Part("events").Keys.ToList())
            if (id.StartsWith(key + "End", StringComparison.Ordinal) && id.EndsWith(Goods, StringComparison.Ordinal))
                ServerEvents.TakeBack(call, id);
    }

    /// <summary>A copy of a list whose coins, of any kind, are multiplied.</summary>
    public static List<object?> Raised(Call call, List<object?> reward, double factor) => reward.ConvertAll(award =>
    {
        if (award is not Dict entry || Awards.Coins(call, [entry]) == 0) return award;
        return new Dict(entry) { ["Count"] = CoinAwards.Raise(DictionaryUtil.GetDoubleByKey(entry, "Count"), factor) };
    });

    /// <summary>One entry for each kind of award. Those with details of their own stay apart.</summary>
    public static List<object?> Summed(IEnumerable<object?> reward) => [.. reward.OfType<Dict>()
        .GroupBy(static award =>
            award.ContainsKey("ExtraData") ? award : (object)DictionaryUtil.GetDictStringByKey(award, "Type"))
        .Select(static kind => kind.Key as Dict ?? Awards.Of((string)kind.Key,
            kind.Sum(static award => DictionaryUtil.GetDoubleByKey(award, "Count"))))];

    /// <summary>One entry of a list, drawn by their "Weight".</summary>
    public static Dict Draw(Call call, List<object?> table) =>
        Draw(call, table.OfType<Dict>().ToList(), static entry => DictionaryUtil.GetDoubleByKey(entry, "Weight", 1))
            .Copy();

    /// <summary>The place of an entry that is drawn by their "Weight", as for the wedge of a wheel.</summary>
    /// <param name="allowed">Draws only among these places; among all when it allows none.</param>
    public static int DrawPlace(Call call, List<object?> table, Predicate<int>? allowed = null)
    {
        var all = Enumerable.Range(0, table.Count).ToList();
        return Draw(call, allowed != null && all.Exists(allowed) ? all.FindAll(allowed) : all,
            place => DictionaryUtil.GetDoubleByKey(table[place] as Dict, "Weight", 1));
    }

    public static T Draw<T>(Call call, IReadOnlyList<T> table, Func<T, double> weight)
    {
        var left = call.World.Random.NextDouble() * table.Sum(weight);
        foreach (var entry in table)
            if ((left -= weight(entry)) < 0) return entry;
        return table[^1];
    }

    private static Dict Entry(string action, string point, int priority, Dict para) =>
        new() { ["Result"] = action, ["TriggerPoint"] = point, ["Priority"] = (long)priority, ["Para"] = para };
}
