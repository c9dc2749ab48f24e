namespace Game.UI.Displays;

/// <summary>How the number of a shared jackpot moves, in the lobby and in machines.</summary>
public static class PoolCount
{
    /// <summary>Seconds for a pool that is shown anew, and for one that has grown.</summary>
    public const float Anew = 1, Grown = 2.9f;

    const long Below = 100;

    /// <param name="anew">It begins a little below the pool, as a pool that was never shown does.</param>
    public static void ShowPool(this IncreaseText text, long coins, float seconds, bool anew = false)
    {
        if (anew || text.target == 0) text.SetTo(Math.Max(0, coins - Below), 0);
        // The news come every few seconds, also of pools that stand still: those finish the count that they began.
        else if (text.target == coins) return;
        text.SetTo(coins, seconds);
    }
}
