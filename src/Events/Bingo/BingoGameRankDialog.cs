namespace Events.Bingo;

/// <summary>Who has finished the most cards.</summary>
public sealed class BingoGameRankDialog : BaseRankDialog
{
    protected override long TotalCoins => BingoGameData.Instance.totalCoins;
}
