namespace Game.Rules;

/// <summary>
/// What cooking's dishes, levels and rounds pay by its configuration. Their hourly coins grow from round to round. The
/// game shows these lists and the server books them; the configured ones are never changed.
/// </summary>
public sealed class CookingAwards(Dict config)
{
    /// <summary>Null for a level that has none.</summary>
    public List<object?>? Dish(int round, int level)
    {
        if (Listed("DishReward", level) is not { } listed) return null;
        var first = listed.FindIndex(static award => Equals((award as Dict)?.GetValueOrDefault("Type"), "HCoins"));
        var more = MathF.Min(Ratio("DishRatio") * round, Ratio("MaxDishRatio"));
        return [.. listed.Select((award, i) => i != first || award is not Dict coins ? award
            : new Dict(coins) { ["Count"] = DictionaryUtil.GetDoubleByKey(coins, "Count") + more })];
    }

    public Dict? LevelCoins(int round, int level)
    {
        if (DictionaryUtil.GetDictionaryValue(config, "HCoinsAward") is not { } coins) return null;
        var count = DictionaryUtil.GetFloatByKey(coins, "Count");
        var ofRound = MathF.Min(count + Ratio("RoundRatio") * round, Ratio("MaxRoundRatio"));
        var step = Ratio(round <= 0 ? "BaseLevelRatio" : "LevelRatio");
        return new Dict(coins) { ["Count"] = (double)(step * level + ofRound) };
    }

    /// <summary>The coins, then the level's own awards.</summary>
    public List<object?> Level(int round, int level, List<object?> own) =>
        LevelCoins(round, level) is { } coins ? [coins, .. own] : [.. own];

    /// <summary>The coins of all levels once more, then the awards of an entry; later rounds repeat the last.</summary>
    public List<object?> Round(int round, int entry)
    {
        var coins = Enumerable.Range(0, Count("LevelList"))
            .Sum(level => DictionaryUtil.GetFloatByKey(LevelCoins(round, level), "Count"));
        var own = Listed("CookingMasterRoundAward", Math.Min(entry, Count("CookingMasterRoundAward") - 1));
        return [new Dict { ["Type"] = "HCoins", ["Count"] = (double)coins }, .. own ?? []];
    }

    public List<object?>? Listed(string key, int index) =>
        DictionaryUtil.GetListValue(config, key)?.ElementAtOrDefault(index) as List<object?>;

    /// <summary>The first and last place of a band of the leaderboard; null when it names none.</summary>
    public static (int First, int Last)? Places(object? band) =>
        Utilities.CommaSeparateToListInt(DictionaryUtil.GetDictStringByKey(band as Dict, "Rank")) is
            [var first, var last, ..] ? (first, last) : null;

    int Count(string key) => DictionaryUtil.GetListValue(config, key)?.Count ?? 0;
    float Ratio(string key) => DictionaryUtil.GetFloatByKey(config, key);
}
