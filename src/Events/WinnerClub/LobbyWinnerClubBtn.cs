/*
 * Shows the club points on a lobby button and writes them anew with each message that the player
 * has changed.
 */
namespace Events.WinnerClub;

/// <summary>The club in the lobby's strip, with the points towards the next card.</summary>
public sealed class LobbyWinnerClubBtn : LobbyIndieGameButton
{
    protected override void Created()
    {
        base.Created();
        Node.Get<CountdownText>("ExpireTIme/Text")?.Stop();
        Node.Write("ExpireTIme/Text", "");
        Listen(UpdataAsset.PlayerChanged, RefreshButtonUI);
    }

    public override void RefreshButtonUI()
    {
        base.RefreshButtonUI();
        var points = UserProfile.Instance.winnerClubPoint;
        Node.Switch("PointText", currentTrigger == Normal);
        WinnerClubManager.Instance.ShowPoints(Node, "PointText", points);
        // ShowPoints has just written "points/pointCount" into this same text; the bare points
        // replace it, so this line must come last.
        Node.Write("PointText/Text", (long)points);
    }
}
