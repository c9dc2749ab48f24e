namespace Events.Bingo;

/// <summary>The leaderboard's prize pool, or a share of it.</summary>
public sealed class BingoGamePrizrPoolPanel : Component
{
    [Child("CoinsText")] IncreaseText coinsText = null!;

    /// <summary>Rolls on from what it shows.</summary>
    public void SetPrizePool(long coins, float time) => coinsText.SetTo(coins, time);
}
