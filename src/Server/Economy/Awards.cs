namespace Server.Economy;

/// <summary>
/// Gives award entries ("Type", "Count", "ExtraData") to a player. Only lists that the server itself knows may come
/// here, never one from a request.
/// </summary>
public static class Awards
{
    private static readonly Dictionary<string, Action<Call, double, Dict>> Kinds = new()
    {
        ["Gems"] = (call, count, _) => call.Player.Gems += (long)count,
        ["VipPoint"] = (call, count, _) => VipPoints.Earn(call, (long)count),
        ["IndieGameWildCard"] = GiveCards,
    };

    /// <summary>The events' balls, dice and keys, and whether each event is open.</summary>
    private static readonly SortedList<string, Func<Call, bool>> Cards = new(StringComparer.Ordinal);

    /// <summary>Kinds that run for "Count" minutes as a buff of the same name.</summary>
    private static readonly HashSet<string> Timed =
    [
        "CashBack1", "DoubleXp", "LeagueBooster", "LevelBlast", "OneHRSpeedy", "PowerWheel",
        "SuperDice", "Turbo", "MissionDiamondBooster", "MissionStarBooster",
    ];

    /// <summary>A feature adds the kinds that it keeps itself.</summary>
    public static void Add(string kind, Action<Call, double, Dict> give) => Kinds.Add(kind, give);

    public static bool Has(string kind) => CoinAwards.Has(kind) || Kinds.ContainsKey(kind) || Timed.Contains(kind);

    internal static void AddCard(string kind, Func<Call, bool> isOpen) => Cards.Add(kind, isOpen);

    public static Dict Of(string kind, double count) => new() { ["Type"] = kind, ["Count"] = count };

    public static void Give(Call call, IEnumerable<object?> awards)
    {
        foreach (var award in awards.OfType<Dict>())
        {
            var kind = DictionaryUtil.GetDictStringByKey(award, "Type");
            var count = DictionaryUtil.GetDoubleByKey(award, "Count");
            if (Coins(call, award) is { } coins) call.Player.Coins += coins;
            else if (Kinds.TryGetValue(kind, out var give)) give(call, count, award);
            else if (Timed.Contains(kind)) Buffs.Extend(call, kind, TimeSpan.FromMinutes(count));
            else if (kind != "") Keep(call, kind, count);
        }
    }

    /// <summary>Puts something by until a feature asks for it.</summary>
    public static void Keep(Call call, string kind, double count)
    {
        var items = call.Player.Part("items");
        items[kind] = DictionaryUtil.GetDoubleByKey(items, kind) + count;
    }

    public static double Kept(Call call, string kind) =>
        DictionaryUtil.GetDoubleByKey(call.Player.Part("items"), kind);

    public static double TakeKept(Call call, string kind) =>
        call.Player.Part("items").Remove(kind, out var count) ? Utilities.CastValueDouble(count) : 0;

    /// <summary>Coins in a list of awards.</summary>
    public static long Coins(Call call, IEnumerable<object?> awards) =>
        awards.OfType<Dict>().Sum(award => Coins(call, award) ?? 0);

    /// <summary>Null for a kind that isn't coins.</summary>
    private static long? Coins(Call call, Dict award) =>
        DictionaryUtil.GetDictStringByKey(award, "Type") is var kind && CoinAwards.Has(kind)
            ? (long)CoinAwards.Coins(kind, DictionaryUtil.GetDoubleByKey(award, "Count"),
                DictionaryUtil.GetDictionaryValue(award, "ExtraData"), new Units(call))
            : null;

    /// <summary>Cards of the event that is open; without one, an hourly bonus.</summary>
    private static void GiveCards(Call call, double count, Dict award) =>
        Give(call, [Cards.FirstOrDefault(card => card.Value(call)).Key is { } kind
            ? Of(kind, count) : Of("HCoins", 1)]);

    private sealed class Units(Call call) : CoinAwards.IUnits
    {
        public long HourlyBonus => call.World.Levels.Amount(call.Player.Level, "hcoin");
        public long AverageBet => Bets.Average(call);
        public IReadOnlyList<string> Packages => call.World.Products.InShop;

        public long? Package(string sku) =>
            call.World.Products.DefaultCoins(call, sku) is > 0 and var coins ? coins : null;
    }
}
