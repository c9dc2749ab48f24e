/*
 * Shows the player's place, redrawn at each Ranks message, and opens the event on a click if the
 * game is ready.
 */
using Game.Lobby;
using static Events.Cooking.Bistro;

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

    protected override void OnClick()
    {
        if (Kitchen.IsGameReady()) Kitchen.OpenIndieGameMainPanelDialog();
    }

    /// <summary>
    /// A place of 0 or less counts as none.
    /// </summary>
    public void RefreshRank() =>
        Node.Write("Text", CookingMasterData.Instance.myRank is > 0 and var rank ? $"{rank}" : "NO RANK");
}
