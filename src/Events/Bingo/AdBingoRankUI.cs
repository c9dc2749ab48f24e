using Game.Lobby;

namespace Events.Bingo;

/// <summary>The leaderboard's banner, with the player's place once there is one.</summary>
public sealed class AdBingoRankUI : AdItemUI
{
    protected override void Created()
    {
        base.Created();
        Listen(BingoMsg.Pool, Show);
        Show();
    }

    void Show()
    {
        var rank = BingoGameData.Instance.myRank;
        MonoFun.FindSceneObjectAndSetActive(Node, "Lock", rank == 0);
        MonoFun.FindTextAndSetText(Node, "Text", rank == 0 ? "" : $"{rank}");
    }
}
