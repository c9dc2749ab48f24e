namespace Events.Bingo;

/// <summary>The leaderboard's prize pool and the player's place.</summary>
public sealed class BingoGameData : RankPush
{
    BingoGameData() : base("bg", BingoMsg.Pool) { }

    public static BingoGameData Instance => Singleton<BingoGameData>.getInstance();
}
