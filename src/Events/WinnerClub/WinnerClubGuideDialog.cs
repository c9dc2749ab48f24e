namespace Events.WinnerClub;

/// <summary>Leads a new member to the travel board.</summary>
public sealed class WinnerClubGuideDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            Close();
            GoTravelling();
        });
    }

    /// <summary>From the lounge to the board; false while no trip runs.</summary>
    public static bool GoTravelling()
    {
        if (LiveEvents.Find(WinnerClubManager.Travel) is not { } travel || !travel.IsGameReady()) return false;
        var lounge = DialogManager.Instance.Showing.OfType<WinnerClubMainDialog>().FirstOrDefault();
        // The way home from a club machine goes on after the board.
        var home = lounge?.mGoBackCallBack;
        lounge?.AfterClose(() => travel.OpenIndieGameMainPanelDialog(home));
        Stage.Current.Bus.Send(WinnerClubMainDialog.CloseMianDialog);
        if (lounge == null) travel.OpenIndieGameMainPanelDialog();
        return true;
    }
}
