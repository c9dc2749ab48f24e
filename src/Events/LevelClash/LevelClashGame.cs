namespace Events.LevelClash;

/// <summary>A game of coin flips as the server has it.</summary>
/// <param name="CoinList">In the order in which picks reveal them, wherever they are made.</param>
/// <param name="ClickList">The places that have been picked.</param>
/// <param name="Count">Picks left.</param>
/// <param name="Side">The last flip showed heads.</param>
/// <param name="Offer">A paid game that hasn't been bought yet.</param>
public sealed record LevelClashGame(List<long> CoinList, List<int> ClickList, int Count, long WinCoin, bool Side,
    int HeadReward, int TailsReward, bool Purchase, bool Offer)
{
    public static LevelClashGame? Read(object? data) =>
        data is Dict ? Json.ToObject<LevelClashGame>(Json.Write(data)) : null;

    /// <summary>One of the two best values of the board.</summary>
    public bool IsMax(long coin) => CoinList.Distinct().OrderDescending().Take(2).Contains(coin);
}
