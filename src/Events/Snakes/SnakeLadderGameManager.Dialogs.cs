using System.Collections;

namespace Events.Snakes;

public sealed partial class SnakeLadderGameManager
{
    public bool IsBoardShowing { get; set; }

    /// <summary>The way in from the event's buttons: to the board of a level that is begun, else to the list.</summary>
    public void Enter()
    {
        if (IsInGameLevel) OpenIndieGameMainPanelDialog();
        else OpenIndieGameLevelDialog();
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null)
    {
        if (ShowingUIDialog.IsShowing || IsBoardShowing) callback?.Invoke();
        else OpenDialog("SnakeLadderGamePanelDialog", callback);
    }

    public override void OpenIndieGameStartDialog(Action? callback = null) =>
        OpenStartNotice("SnakeLadderGameReadyRollDialog", callback);

    public override void CheckOpenIndieGameKeyOverSpinCountDialog(Action? callback = null) =>
        OpenOverSpinCountNotice("SnakeLadderGameDiceOverSpinCountDialog", callback);

    public void OpenIndieGameLevelDialog() => Open("Level");
    public void OpenIndieGameBuffDialog() => Open("Buff");
    public void OpenIndieGameFinalAwardDialog() => Open("FinalAward");
    public void OpenExpireDialog() => Open("Expire");

    /// <summary>A routine that shows, one after another, the dialogs that a roll has made due.</summary>
    public IEnumerator CheckShowRollEndDialog()
    {
        if (mShowRepairShield && !HasShield) yield return Showing("Helmet");
        mShowRepairShield = false;
        if (Dash.Task?.IsTaskCollect() == true) yield return Showing("DashAward");
        if (mShowLevelAward) Open("LevelAward");
        else if (mShowFinalAward) OpenIndieGameFinalAwardDialog();
        else if (!HasGameCard()) OpenIndieGameBuffDialog();
    }

    IEnumerator Showing(string part)
    {
        var closed = false;
        Open(part, () => closed = true);
        yield return Wait.Until(() => closed);
    }

    void Open(string part, Action? closed = null) => OpenDialog($"{Key}{part}Dialog", closed, part: part);
}
