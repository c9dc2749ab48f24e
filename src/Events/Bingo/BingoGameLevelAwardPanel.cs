namespace Events.Bingo;

/// <summary>A prize in one line: its coins as a number, the rest as small awards behind a plus.</summary>
public sealed class BingoGameLevelAwardPanel : IndieGameWithHCoinsAwardPanel
{
    protected override string[] CoinKinds => ["HCoins", "ABCoins"];
}
