/*
 * Answers what dishes need and what baskets cost and hold, reading the configuration afresh on
 * each call. Needs adds up the recipes of several dishes, and Counts turns a raw map into numbers,
 * for recipes and for requests alike.
 */
namespace Server.Events.Cooking;

/// <summary>The dishes, recipes and baskets of cooking's configuration.</summary>
public sealed class CookingMenu(Dict config)
{
    public int Levels => DictionaryUtil.GetListValue(config, "LevelList")?.Count ?? 0;

    /// <summary>
    /// The level must be at least 0 and below Levels; entries that aren't strings are dropped.
    /// </summary>
    public List<string> Dishes(int level) =>
        [.. (DictionaryUtil.GetListValue(config, "LevelList")![level] as List<object?> ?? []).OfType<string>()];

    public Dictionary<string, int> Recipe(string dish) =>
        Counts(DictionaryUtil.GetDictionaryValue(config, "DishMaterialMap", dish));

    /// <summary>All that the dishes need together.</summary>
    public Dictionary<string, int> Needs(IEnumerable<string> dishes) => dishes.SelectMany(Recipe)
        .GroupBy(static need => need.Key, static need => need.Value)
        .ToDictionary(static kind => kind.Key, static kind => kind.Sum());

    /// <summary>
    /// Null for an index outside the list; the range is checked before the cast to int.
    /// </summary>
    public int? Price(long basket) => Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(config, "BasketList"))
        is var prices && basket >= 0 && basket < prices.Count ? prices[(int)basket] : null;

    /// <summary>How many "Ingredients" or "Tools" a basket holds: from the range that its tip shows.</summary>
    public int Holds(Random random, int basket, string what)
    {
        var entry = DictionaryUtil.GetListValue(config, "BasketReward")?.ElementAtOrDefault(basket) as Dict;
        // Next excludes its upper bound, hence the 1: "3-5" gives 3, 4 or 5. Text that isn't two
        // numbers gives 0.
        return Utilities.StringToListInt(DictionaryUtil.GetDictStringByKey(entry, what), '-') is [var least, var most]
            ? random.Next(least, most + 1) : 0;
    }

    public static Dictionary<string, int> Counts(Dict? map) =>
        (map ?? []).Keys.ToDictionary(static id => id, id => DictionaryUtil.GetIntByKey(map, id));
}
