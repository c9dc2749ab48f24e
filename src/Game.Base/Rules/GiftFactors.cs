namespace Game.Rules;

/// <summary>What multiplies gifts. The game shows the products and the server books them.</summary>
public static class GiftFactors
{
    /// <summary>Of the hourly bonus, for the lottery and scratch cards, which multiply it further.</summary>
    public const float LuckyGame = 1.3f;

    /// <summary>Of a level's coins, while the level blast runs.</summary>
    /// <param name="finished">The level that has been left behind.</param>
    public static int LevelBlast(long finished) => finished % 10 == 0 ? 30 : 2;

    /// <summary>Of the gift for looking at all events.</summary>
    /// <param name="gameNews">The section of the configuration.</param>
    /// <param name="days">In a row on which it was collected before.</param>
    public static float GameNews(Dict? gameNews, int days) =>
        DictionaryUtil.GetListValue(gameNews, "multiplier") is [_, ..] list
        ? Utilities.CastValueFloat(list[Math.Clamp(days, 0, list.Count - 1)])
        : 0;
}
