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
        ["welcomeback"] = WelcomeBack,
        ["hourly"] = Hourly,
        ["sc"] = ShopBonus,
        ["facebook"] = call => Once(call, "facebook", call.Group("fBindBonus", 10000)),
        ["FaceBook"] = call => Once(call, "facebook", call.Group("fBindBonus", 10000)),
        ["rate"] = call => Once(call, "rate", call.Group("rateBonus", 10000)),
        ["ratemachine"] = call => Once(call, "rate", call.Group("rateBonus", 10000)),
        ["GiveMinBetCoins"] = MinBet,
        ["GiveOutOfCoinsReward"] = MinBet,
        ["buy"] = Purchases.Book,
        ["useGems"] = GemSpending.Book,
        // Statistics and choices; they move nothing.
        ["selectBonus"] = _ => Amount.Nothing,
        ["otherSpin"] = _ => Amount.Nothing,
        ["unkonw"] = _ => Amount.Nothing,
    };

    private static readonly HashSet<string> DrawnByClient =
    [
        "freespintrigger", "activity", "BlockbusterDeals", "bonusgame", "awardvideo", "brixaCardWild", "brixaCardWheel",
        "brixaCardLuckSpin", "shopCoins", "StampIt", "OneBrixaCardGroupWin", "AllBrixaCardGroupWin", "luckytimes",
        "MegaWheelGame", "SeasonSwitch", "CoinBrixaGame", "levelClash", "WheelGame",
        "topwinner", "PickBonusGame", "LotteryBonus", "ScratchBonus", "trk",
        "RushWinnerBooster", "TreasureHunterGame", "SecPickGame", "PiggyChallenge", "SnakeLadderGameHelmet", "piggyChallengeReceive",
        "WealthWheelGame", "SuperWinner", "WinnerClub", "CashBack", "GiveCoins", "JackpotWin", "MegaWinner",
        "WinAgain", "TouramentWin", "PlimsaReward", "BrixaClan", "LevelUp", "CreateBrixaClan", "medalBonusGame", "RepeatWin",
        "BrixaLotto", "CookingMaster", "DefendFarm", "BrixaClanMission", "WelcomeHome", "WelcomeHomeOffer", "RecentlyPayReturn",
        "BigWinRecordReturn", "SwitchDay", "AdSpecialRewards", "DealWheel", "NewStampItCollect", "BrixaLeaguesSettlement",
        "UltimateWinner", "present", "emailReward",
    ];

    /// <summary>Gives a reason its rule; the last one set holds.</summary>
    public static void Set(string reason, Func<Call, Amount> rule) => Table[reason] = rule;

    internal static void Book(Call call, string reason)
    {
        if (reason != "buy" && ServerEvents.Claim(call)) return;
        if (!Table.TryGetValue(reason, out var rule)) rule = DrawnByClient.Contains(reason) ? Drawn : throw new Refusal("Unknown reason");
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

    private static Amount Welcome(Call call)
    {
        if (call.GroupFlag("welcome")) return Amount.Nothing;
        call.SetGroup("welcome", true);
        Awards.Give(call, DictionaryUtil.GetListValue(call.World.Content.Section("Welcome"), "RewardList") ?? []);
        return Amount.Nothing;
    }

    /// <summary>Half an hourly bonus for each day away, ten at most.</summary>
    private static Amount WelcomeBack(Call call)
    {
        var days = DictionaryUtil.GetIntByKey(call.Player.Record, "backday");
        call.Player.Record["backday"] = 0L;
        return new Amount((long)(Math.Min(days, 10) * (float)call.World.Levels.Amount(call.Player.Level, "hcoin") * 0.5f));
    }

    /// <summary>The amount is drawn by dice or wheel; only the time is watched. Other sources have their own counters.</summary>
    private static Amount Hourly(Call call)
    {
        if (call.Text("source") != "HourlyRewardCoins") return Drawn(call);
        var pause = (float)DictionaryUtil.GetIntByKey(call.World.Content.Section("HourlyBonus"), "cooltime", 3600);
        if (Buffs.Runs(call, "Turbo")) pause /= 2;
        if (Buffs.Runs(call, "OneHRSpeedy")) pause /= 2;
        return Due(call, "hs", (long)pause) ? Drawn(call) : Amount.Nothing;
    }

    private static Amount ShopBonus(Call call)
    {
        var minutes = DictionaryUtil.GetIntByKey(call.World.Content.Section("ShopBonus"), "cooltime", 1);
        var factor = call.World.Vip.Perk(call.Player.VipLevel, "StoreBonus");
        return Due(call, "sc", minutes * 60) ? new Amount((long)(call.World.Levels.Amount(call.Player.Level, "shopcoin") * factor)) : Amount.Nothing;
    }

    /// <summary>Whether a pause since the last collect is over; if so, the next one begins now. Clocks may differ by a few seconds.</summary>
    private static bool Due(Call call, string key, long pauseSeconds)
    {
        if (call.Group(key) + pauseSeconds * 1000 > call.Now + 5000) return false;
        call.SetGroup(key, call.Now);
        return true;
    }

    /// <summary>For players who can't afford the smallest bet any more.</summary>
    private static Amount MinBet(Call call)
    {
        var bet = DictionaryUtil.GetListValue(call.World.Content.Section("Bets"), "Base")?.FirstOrDefault() as Dict;
        var coins = DictionaryUtil.GetLongByKey(bet, "bet", 1000);
        return call.Player.Coins < coins ? new Amount(coins) : Amount.Nothing;
    }
}
