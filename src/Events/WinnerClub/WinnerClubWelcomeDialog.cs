using Game.Slots.Runtime;

namespace Events.WinnerClub;

/// <summary>Hands over a new card. It is seen once: closing tells the server so.</summary>
public sealed class WinnerClubWelcomeDialog : UIDialog
{
    static WinnerClubManager Club => WinnerClubManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        AudioEntity.Instance.PlayEffect("gift");
        var days = DictionaryUtil.GetIntByKey(qmAction?.para, "Count");
        // A second card lies behind the first, whose days alone are counted down.
        var more = DictionaryUtil.GetBoolByKey(qmAction?.para, "More") ? "more " : "";
        Node.Write("ContentPanel/Text", $"The club is yours for {days} {more}day{(days == 1 ? "" : "s")}!");
        Node.Write("ContentPanel/Card/Text", WinnerClubManager.Days(days));
        Club.IsOpenMainDialog = false;
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            Club.IsOpenMainDialog = true;
            // Next in the queue of this welcome: over the window in which a bonus was collected, and before card packs.
            EventManager.Instance.GetQMEventGroupByID(qmAction?.eventID)?.Insert(0,
                SlotEventPoint.CreateTmpQmEvent(static step => OpenWinnerClubMain(step.onEnd)));
            // The server may have told the news anew, which is in no queue then.
            BetweenSpins.RunAlone(static () => OpenWinnerClubMain());
            Close();
        });
        AddCloseOnClick(() =>
        {
            Club.CheckSlotPendant();
            Stage.Current.Bus.Send(ThemeBGManager.CreateThemeBGMsg);
            if (qmAction is not { eventID: { Length: > 0 } id }) return;
            EventManager.Instance.RemoveServerEventByID(id);
            new UpdateReward(id, "", [], "", null).Send();
        });
    }

    /// <summary>Shows the club to one who has accepted its welcome.</summary>
    public static void OpenWinnerClubMain(Action? closed = null)
    {
        var wanted = Club.IsOpenMainDialog;
        Club.IsOpenMainDialog = false;
        if (wanted) Club.OpenIndieGameMainPanelDialog(closed);
        else closed?.Invoke();
    }
}
