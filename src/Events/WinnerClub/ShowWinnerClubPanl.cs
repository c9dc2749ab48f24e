namespace Events.WinnerClub;

/// <summary>Tells of points that have just been earned, over the bar to the next card.</summary>
public sealed class ShowWinnerClubPanl : AniTipPanel
{
    protected override void Created()
    {
        base.Created();
        Listen<string>(WinnerClubManager.OnMessageContentMsg, OnMessageContent);
    }

    void OnMessageContent(string text)
    {
        if (Destroyed) return;
        // Under a window it would come and go unseen.
        if (DialogManager.Instance.Showing is [.., var window])
        {
            window.AfterClose(() => OnMessageContent(text));
            return;
        }
        var (club, points) = (WinnerClubManager.Instance, UserProfile.Instance.winnerClubPoint);
        Node.Write("Source", text);
        // Points that have just become a card fill the bar. A finished task has brought none.
        club.ShowPoints(Node, "Slider", points == 0 && text.Contains('+') ? club.pointCount : points);
        if (open) KeepOpen();
        else ShowAniTipsPane(ETipPanelType.WinnerClubTip);
    }
}
