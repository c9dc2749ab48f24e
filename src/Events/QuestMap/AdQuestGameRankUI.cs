/*
 * Writes the size of the leaderboard once, and the player's rank at creation and again at each
 * rank message; a rank of 0 shows as "NO RANK".
 */
using Game.Lobby;

namespace Events.QuestMap;

/// <summary>The leaderboard's banner, with the player's place.</summary>
public sealed class AdQuestGameRankUI : AdItemUI
{
    protected override void Created()
    {
        base.Created();
        Node.Write("Label/Text", $"TOP {QuestGameManager.Instance.TopCount}");
        Listen(QuestMsg.Rank, Show);
        Show();
    }

    void Show() => Node.Write("Rank", QuestGameData.Instance.myRank is > 0 and var rank ? $"# {rank}" : "NO RANK");
}
