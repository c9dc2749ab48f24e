using System.Collections;
using Game.Slots.Runtime;

namespace Events.Snakes;

public sealed partial class SnakeLadderGameManager
{
    public bool IsBoardShowing { get; set; }

    /// <summary>Whether <see cref="CheckShowRollEndDialog"/> has something to show.</summary>
    public bool IsDialogDue => mShowRepairShield || IsDashDone || mShowLevelAward || mShowFinalAward || !HasGameCard();

    bool IsDashDone => Dash.Task?.IsTaskCollect() == true;

    /// <summary>The way in from the event's buttons: to the board of a level that is begun, else to the list.</summary>
    public void Enter()
    {
        if (IsInGameLevel) OpenIndieGameMainPanelDialog();
        else OpenIndieGameLevelDialog();
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenDialog("SnakeLadderGamePanelDialog", callback);

    public override void OpenIndieGameStartDialog(Action? callback = null) =>
        OpenStartNotice("SnakeLadderGameReadyRollDialog", callback);

    public override void CheckOpenIndieGameKeyOverSpinCountDialog(Action? callback = null) =>
        OpenOverSpinCountNotice("SnakeLadderGameDiceOverSpinCountDialog", callback);

    public void OpenIndieGameLevelDialog() => Open("Level");
    public void OpenIndieGameFinalAwardDialog() => Open("FinalAward");
    public void OpenExpireDialog() => Open("Expire");

    public void OpenIndieGameBuffDialog()
    {
        if (!DialogManager.IsOpen<GameBoostersDialog>()) Open("Buff");
    }

    /// <summary>Without a die the boosters are offered, after a moment.</summary>
    public void CheckShowIndieGameBuffDialog() => Later.After(0.5, () =>
    {
        if (DialogManager.IsOpen<SnakeLadderGamePanelDialog>() && !HasGameCard()) OpenIndieGameBuffDialog();
    });

    /// <summary>For a roll that ends after its board has closed.</summary>
    public void CheckDashPanelPop()
    {
        if (IsDashDone && !IsBoardShowing) BetweenSpins.RunAlone(() =>
        {
            if (IsDashDone && IsGameReady()) Open("DashAward");
        });
    }

    /// <summary>A routine that shows, one after another, the dialogs that a roll has made due.</summary>
    public IEnumerator CheckShowRollEndDialog()
    {
        if (mShowRepairShield && !HasShield) yield return Showing("Helmet");
        mShowRepairShield = false;
        if (IsDashDone) yield return Showing("DashAward");
        if (mShowLevelAward) Open("LevelAward");
        else if (mShowFinalAward) OpenIndieGameFinalAwardDialog();
        else if (!HasGameCard()) CheckShowIndieGameBuffDialog();
    }

    IEnumerator Showing(string part)
    {
        var closed = false;
        Open(part, () => closed = true);
        yield return Wait.Until(() => closed);
    }

    void Open(string part, Action? closed = null) => OpenDialog($"{Key}{part}Dialog", closed, part: part);
}
