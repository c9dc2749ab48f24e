namespace Server.Economy;

/// <summary>What a balance update changes.</summary>
public readonly record struct Amount(long Coins, long Gems = 0)
{
    public static Amount Nothing => default;
}

/// <summary>
/// The rule behind each reason of a balance update. Whatever the server can work out it works out; only prizes that the
/// client has drawn, as in bonus games, are taken as reported. Features replace a row with their own rule.
/// </summary>
public static class Reasons
{
    private static readonly Dictionary<string, Func<Call, Amount>> Table = new()
    {
        ["welcome"] = Welcome,
        ["facebook"] = SignIn,
        ["FaceBook"] = SignIn,
        ["rate"] = Rate,
        ["ratemachine"] = Rate,
        ["GiveMinBetCoins"] = MinBet,
        // A video for a feature names that as its source; a plain one pays what the level says.
        ["awardvideo"] = call => call.Text("source") != "" ? Drawn(call)
            : new Amount(DictionaryUtil.GetLongByKey(call.World.Levels.Data(call.Player.Level), "adreward")),
        ["bonusgame"] = EarnedBets.BookBonus,
        ["buy"] = Purchases.Book,
        ["useGems"] = GemSpending.Book,
        // Statistics and choices; they move nothing.
        ["selectBonus"] = _ => Amount.Nothing,
        ["otherSpin"] = _ => Amount.Nothing,
        ["unkonw"] = _ => Amount.Nothing,
    };

    private static readonly HashSet<string> DrawnByClient =
    [
        "freespintrigger", "activity", "BlockbusterDeals", "playedOut",
        "shopCoins",
        "WheelGame",
        "GiveCoins",
        "PlimsaReward", "LevelUp",
        "RecentlyPayReturn",
        "BigWinRecordReturn", "SwitchDay",
        "present",
    ];

    /// <summary>Gives a reason its rule; the last one set holds.</summary>
    public static void Set(string reason, Func<Call, Amount> rule) => Table[reason] = rule;

    internal static void Book(Call call, string reason)
    {
        if (reason != "buy" && ServerEvents.Claim(call)) return;
        if (!Table.TryGetValue(reason, out var rule))
            rule = DrawnByClient.Contains(reason) ? Drawn : throw new Refusal("Unknown reason");
        var amount = rule(call);
        call.Player.Coins += amount.Coins;
        call.Player.Gems += amount.Gems;
    }

    /// <summary>The client's own numbers; gems can only be spent this way.</summary>
    public static Amount Drawn(Call call) => new(call.Number("number"), Math.Min(0, call.Number("gems")));

    /// <summary>Pays an amount once in the player's life.</summary>
    public static Amount Once(Call call, string what, long coins)
    {
        var once = call.Player.Part("once");
        if (once.ContainsKey(what)) return Amount.Nothing;
        once[what] = call.Now;
        return new Amount(coins);
    }

    private static Amount SignIn(Call call)
    {
        call.SetGroup("isNewAccount", false);
        return Once(call, "facebook", call.Group("fBindBonus", 10000));
    }

    private static Amount Rate(Call call)
    {
        call.SetGroup("rated", true);
        return Once(call, "rate", call.Group("rateBonus", 10000));
    }

    private static Amount Welcome(Call call)
    {
        if (call.GroupFlag("welcome")) return Amount.Nothing;
        call.SetGroup("welcome", true);
        Awards.Give(call, DictionaryUtil.GetListValue(call.World.Content.Section("Welcome"), "RewardList") ?? []);
        return Amount.Nothing;
    }

    /// <summary>For players who can't afford the smallest bet any more.</summary>
    internal static Amount MinBet(Call call)
    {
        var coins = Bets.LowestHere(call);
        return call.Player.Coins < coins ? new Amount(coins) : Amount.Nothing;
    }
}
