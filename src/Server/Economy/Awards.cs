using Server.Features;
using Server.Requests;

namespace Server.Economy;

/// <summary>
/// Gives award entries ("Type", "Count", "ExtraData") to a player. Only lists that the server itself knows may come
/// here, never one from a request.
/// </summary>
public static class Awards
{
    private static readonly Dictionary<string, Action<Call, double, Dict>> Kinds = new()
    {
        ["Coins"] = (call, count, _) => call.Player.Coins += (long)count,
        ["HCoins"] = (call, count, _) => call.Player.Coins += (long)(count * HourlyCoins(call)),
        ["Gems"] = (call, count, _) => call.Player.Gems += (long)count,
        ["VipPoint"] = (call, count, _) => VipPoints.Add(call, (long)count),
    };

    /// <summary>Kinds that run for "Count" minutes as a buff of the same name.</summary>
    private static readonly HashSet<string> Timed =
    [
        "BigWinWheel", "CashBack", "CashBack1", "DoubleXp", "LeagueBooster", "LevelBlast", "MegaWinner", "OneHRSpeedy", "PowerWheel",
        "RepeatWin", "SuperDice", "Turbo", "MissionDiamondBooster", "MissionStarBooster",
    ];

    /// <summary>A feature adds the kinds that it keeps itself.</summary>
    public static void Add(string kind, Action<Call, double, Dict> give) => Kinds.Add(kind, give);

    public static void AddTimed(string kind) => Timed.Add(kind);

    public static void Give(Call call, IEnumerable<object?> awards)
    {
        foreach (var award in awards.OfType<Dict>())
        {
            var kind = DictionaryUtil.GetDictStringByKey(award, "Type");
            var count = DictionaryUtil.GetDoubleByKey(award, "Count");
            if (Kinds.TryGetValue(kind, out var give)) give(call, count, award);
            else if (Timed.Contains(kind)) Buffs.Extend(call, kind, TimeSpan.FromMinutes(count));
            else if (kind != "")
            {
                // Kept until a feature asks for it.
                var items = call.Player.Part("items");
                items[kind] = DictionaryUtil.GetDoubleByKey(items, kind) + count;
            }
        }
    }

    /// <summary>Coins in a list of awards.</summary>
    public static long Coins(Call call, IEnumerable<object?> awards) => awards.OfType<Dict>().Sum(award =>
        DictionaryUtil.GetDictStringByKey(award, "Type") switch
        {
            "Coins" => (long)DictionaryUtil.GetDoubleByKey(award, "Count"),
            "HCoins" => (long)(DictionaryUtil.GetDoubleByKey(award, "Count") * HourlyCoins(call)),
            _ => 0,
        });

    private static long HourlyCoins(Call call) => call.World.Levels.Amount(call.Player.Level, "hcoin");
}
