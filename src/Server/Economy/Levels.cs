namespace Server.Economy;

/// <summary>
/// What each player level needs and gives. The rules name some levels only; between two of them every amount grows by
/// the same factor from level to level, and is rounded to two digits.
/// </summary>
public sealed class Levels
{
    private readonly List<Dict> rows;
    private readonly List<(int Level, long Factor)> shopFactors;

    public Levels(Dict rules)
    {
        rows = DictionaryUtil.GetListValue(rules, "Levels")?.OfType<Dict>().ToList() ?? [];
        if (rows.Count == 0 || From(rows[0]) != 1)
            throw new InvalidDataException("rules/levels.json must begin with level 1.");
        shopFactors = [.. (DictionaryUtil.GetListValue(rules, "ShopFactors") ?? []).OfType<Dict>()
            .Select(row => (From(row), DictionaryUtil.GetLongByKey(row, "factor", 1)))];
    }

    /// <summary>Experience that completes the level.</summary>
    public double Exp(int level) => Amount(level, "exp");

    /// <summary>Coins for reaching the next level.</summary>
    public long Award(int level) => Amount(level, "awardcoin");

    public long ShopFactor(int level) => shopFactors.LastOrDefault(row => row.Level <= level, (0, 1)).Factor;

    /// <summary>Whether a dialog greets the level, and not just the small note: the first one that is reached does.</summary>
    public static bool IsCelebrated(int level) => level % 5 == 0 || level == 2;

    /// <summary>The record that clients get as "lvData".</summary>
    public Dict Data(int level)
    {
        var next = shopFactors.FirstOrDefault(row => row.Level > level);
        return new Dict
        {
            ["lv"] = (long)level,
            ["exp"] = Exp(level),
            ["hcoin"] = Amount(level, "hcoin"),
            ["awardcoin"] = Award(level),
            ["b"] = IsCelebrated(level),
            ["shopfactor"] = ShopFactor(level),
            ["limit"] = Amount(level, "exp") * 100,
            ["shopcoin"] = Amount(level, "shopcoin"),
            ["adreward"] = Amount(level, "adreward"),
            ["dailyawardbase"] = Amount(level, "dailyawardbase"),
            ["nextAwardCoin"] = Award(level + 1),
            ["nextLv"] = (long)next.Level,
            ["nextShopfactor"] = next.Factor,
        };
    }

    /// <summary>An amount of the table at a level.</summary>
    public long Amount(int level, string name)
    {
        var after = rows.FindIndex(row => From(row) > level);
        if (after < 0) return DictionaryUtil.GetLongByKey(rows[^1], name);
        var (low, high) = (rows[after - 1], rows[after]);
        var (from, to) = (DictionaryUtil.GetDoubleByKey(low, name), DictionaryUtil.GetDoubleByKey(high, name));
        var share = (double)(level - From(low)) / (From(high) - From(low));
        return Round(from * Math.Pow(to / from, share));
    }

    private static int From(Dict row) => DictionaryUtil.GetIntByKey(row, "lv");

    /// <summary>To two digits: 1,234,567 becomes 1,200,000.</summary>
    public static long Round(double amount)
    {
        var unit = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(amount)) - 1));
        return (long)(Math.Round(amount / unit) * unit);
    }
}
