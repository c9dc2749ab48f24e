using Game.Lobby;

namespace Events.Cooking;

/// <summary>The leaderboard's banner, with the player's place.</summary>
public sealed class CookingMasterRankAd : AdItemUI
{
    protected override void Created()
    {
        base.Created();
        Listen(CookingMsg.Ranks, RefreshRank);
        RefreshRank();
    }

    public void RefreshRank() => Node.Write("Text", CookingMasterData.Instance.myRank is > 0 and var rank ? $"{rank}" : "NO RANK");
}
