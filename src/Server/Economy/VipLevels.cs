namespace Server.Economy;

/// <summary>The VIP ladder, as the configuration's section "VIP" has it.</summary>
public sealed class VipLevels(Dict section)
{
    private readonly List<Dict> levels = DictionaryUtil.GetListValue(section, "VIPLevelProfile")?.OfType<Dict>()
        .ToList() ?? [];

    public int PointsForLevelUp { get; } = DictionaryUtil.GetIntByKey(section, "AddVipPointOnLevelUp", 10);

    /// <summary>The highest level that these points reach.</summary>
    public int At(long points) =>
        Math.Max(0, levels.FindLastIndex(level =>
            DictionaryUtil.GetLongByKey(level, "MinPointsRequire", 100000) <= points));

    /// <summary>A perk of a level, 0 when it has none.</summary>
    public float Perk(int level, string name) =>
        levels.Count == 0 ? 0 : DictionaryUtil.GetFloatByKey(levels[Math.Clamp(level, 0, levels.Count - 1)], name);

    /// <summary>
    /// A perk that is a gift of coins. Whose own level has outgrown it gets coins that grow as the daily bonus does.
    /// </summary>
    /// <param name="coins">What the gift brings without a VIP level.</param>
    public long Gift(int level, string name, long coins) =>
        Math.Max(coins.Times(Perk(level, "DailyBonusAddition")), (long)Perk(level, name));
}
