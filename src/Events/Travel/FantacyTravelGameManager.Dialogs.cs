/*
 * Opens the event's dialogs and sees that waiting awards are shown. The Open methods load a
 * dialog, hand it its data and call back when it closes. The Check methods do so only while their
 * flag is set and otherwise call back at once, which lets the main panel chain them. Coins for
 * spare bricks have two ways out: a dialog during the showing, or CountMaterialAward when the
 * board isn't open. The flag mShowMaterialAward is cleared by whichever comes first.
 */
namespace Events.Travel;

public sealed partial class FantacyTravelGameManager
{
    public bool IsFantacyTravelGameMainDialogShowing { get; private set; }

    /// <summary>Opens the winner club; false while the player's level is too low for it.</summary>
    public static bool OpenClub()
    {
        // A true answer from CheckLimitLevel means that the club is still closed to this player.
        if (LiveEvents.Find(Club) is not { } club || club.CheckLimitLevel()) return false;
        club.OpenIndieGameMainPanelDialog();
        return true;
    }

    /// <summary>Only members travel; others are shown the club.</summary>
    public override void OpenIndieGameMainPanelDialog(Action? callback = null)
    {
        // A second call while the board is open does nothing, and its callback isn't run.
        if (IsFantacyTravelGameMainDialogShowing) return;
        if (!IsMember) OpenClub();
        else if (IsUnlock && IsGameReady())
            OpenDialog("FantacyTravelGameMainDialog", () =>
            {
                // Has to be cleared before CountMaterialAward, which does nothing while the board
                // counts as showing.
                IsFantacyTravelGameMainDialogShowing = false;
                CountMaterialAward();
                callback?.Invoke();
            }, init: _ => IsFantacyTravelGameMainDialogShowing = true);
    }

    /// <summary>
    /// The board shows the coins for spare bricks after the bricks. When it has closed, they count at once.
    /// </summary>
    void CountMaterialAward()
    {
        // While the board is open the coins are left to its own showing, through
        // CheckMaterialAward.
        if (!mShowMaterialAward || IsFantacyTravelGameMainDialogShowing) return;
        mShowMaterialAward = false;
        UserProfile.Instance.JustSendMessage();
    }

    public override void OpenIndieGameStartDialog(Action? callback = null) => OpenCollectBoxDialog(callback);

    /// <param name="box">Which has come; the newest if none is named.</param>
    public void OpenCollectBoxDialog(Action? callBack = null, string? box = null) =>
        OpenDialog("FantacyTravelGameCollectBoxDialog", callBack, part: "CollectBox",
            init: made => ((FantacyTravelGameCollectBoxDialog)made).Tell(box ?? newBox));

    public void TellBoughtBox(QMEvent step)
    {
        // The queue's step must end in both cases, at once or when the dialog closes, for the
        // queue to go on.
        if (boughtBox == null) step.onEnd();
        else OpenCollectBoxDialog(step.onEnd, boughtBox);
        // Cleared so that a bought chest is told once. The dialog has been given its own reference
        // by now.
        boughtBox = null;
    }

    public void OpenIndieGameInfoDialog(Action? callBack = null) => Open<FantacyTravelGameInfoDialog>("Info", callBack);

    /// <summary>
    /// Levels count from 1 and pages from 0.
    /// </summary>
    public void OpenIndieGameLevelInfoDialog(Action? callBack = null) =>
        Open<FantacyTravelGameLevelInfoDialog>("Info", callBack, dialog => dialog.MoveIndex(currentLevel - 1));

    public void OpenIndieGameBoxDialog(Action<FantacyTravelGameBoxDialog> initBack, Action? callBack) =>
        Open("Box", callBack, initBack);

    public void OpenLevelBuffAwardDialog(int mLevel, Action? callBack) => Open<FantacyTravelGameLevelBuffAwardDialog>(
        "LevelBuffAward", callBack, dialog => dialog.TestCollectLevelBuffAward(mLevel));

    public void OpenExchangeAwardDialog(Action<FantacyTravelExchangeAwardDialog> startBack, Action? callBack = null) =>
        Open("ExchangeAward", callBack, startBack);

    public void OpenExchangeInfoDialog(Action? callBack = null) =>
        OpenDialog("FantacyTravelExchangeInfoDialog", callBack, part: "ExchangeInfo");

    // These open their dialog only while its award waits. Either way they call back once.
    public void CheckNodeAward(Action? callBack = null) =>
        Check<FantacyTravelGameNodeAwardDialog>(mShowNodeAward, "NodeAward", callBack, GetNowNodeAwardList());

    public void CheckLevelAward(Action? callBack = null) =>
        Check<FantacyTravelGameLevelAwardDialog>(mShowLevelAward, "LevelAward", callBack, GetLevelFinalAwardList());

    public void CheckFinalAward(Action? callBack = null) =>
        Check<FantacyTravelGameFinalAwardDialog>(mShowFinalAward, "FinalAward", callBack, GetFinalAwardList());

    public void CheckMaterialAward(Action? callBack = null)
    {
        // The flag is taken down before the dialog opens, so closing the board afterwards doesn't
        // count the same coins again.
        var waits = mShowMaterialAward;
        mShowMaterialAward = false;
        // Only the first award is shown, and an empty list is passed on as empty.
        Check<FantacyTravelCollectCoinsDialog>(waits, "CollectCoins", callBack, [.. materialAwards.Take(1)]);
    }

    void Check<T>(bool waits, string part, Action? closed, List<AwardNode>? awards) where T : EventRewardDialog
    {
        if (waits) Open<T>(part, closed, dialog => dialog.Show(awards ?? []));
        else closed?.Invoke();
    }

    /// <summary>
    /// The dialog is looked up by the name of T and then cast to it, so class and dialog must bear
    /// the same name.
    /// </summary>
    void Open<T>(string part, Action? closed, Action<T>? init = null) where T : UIDialog =>
        OpenDialog(typeof(T).Name, closed, part: part, init: dialog => init?.Invoke((T)dialog));
}
