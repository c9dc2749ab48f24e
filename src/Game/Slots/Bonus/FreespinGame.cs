using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>
/// A machine's free spins. Every spin pays for itself; this component only adds up the run for its end, changes the
/// machine's data set and layout, and opens the dialogs.
/// </summary>
public class FreespinGame : BaseExtraAward
{
    /// <summary>How long the notice of further free spins stays.</summary>
    public float appendTime = 4;

    /// <summary>
    /// Seconds from the winning spin, and from the last one, to their dialogs; 0 for as long as a line shows.
    /// </summary>
    public float pauseTime;

    protected float Pause => pauseTime > 0 ? pauseTime : machineController.gameConfigs.TileAnimationDuration;

    protected MachineGameState State => machineController.machineGameState;
    protected ReelsAnimation Reels => machineController.reelsAnimation;
    protected DataSwitch Sets => machineController.dataSwitch;

    protected virtual string StartDialog => "FreespinStartDialog";

    public override void OnEnterGame()
    {
        awardInfo.v = 0;
        SlotController.Current?.PlayFreespinGameMusic();
        machineController.RelayOut(Sets.SwitchFreespinData());
        SendEnterGameMsg();
        Stage.Bus.Send(SlotControllerConstants.OnBottomButtonActive, false);
        State.RefreshFreespinTimes();
    }

    /// <summary>Shows what counts them: the bottom bar, unless a machine has its own.</summary>
    public virtual void SendEnterGameMsg() => Stage.Bus.Send(SlotControllerConstants.ShowFreespinPanelMsg, true);

    public override void OnSpinStart() => State.RefreshFreespinTimes();
    public override void OnSpinEnd() { }

    /// <summary>The reels of a free spin start.</summary>
    public override void PlayAnimation() { }

    public override void OnQuitGame() => ChangeNormal();
    public void ChangeNormal() => machineController.RelayOut(Sets.SwitchNormalData());
    public void ChangeFreeSpin() => machineController.RelayOut(Sets.SwitchData("FreespinMachine", false));
    public virtual void OnFreespinEndDialogClose() => Reels.StopAtmosphereLampAnimation();

    /// <summary>The symbols that won the free spins show themselves, then comes the next step.</summary>
    public virtual void PlayWinFreespinAnimation(GameCallback? callBack) =>
        this.After(Pause, () => callBack?.Invoke());

    /// <summary>After the result of a free spin was made.</summary>
    public virtual void OnCreateDataAfter() { }

    public virtual void showFirstWinFreespin(GameCallback? endCallback) => showFirstWinFreespin(null, endCallback);

    public virtual void showFirstWinFreespin(Action<Component>? initCallback, GameCallback? endCallback)
    {
        Reels.PlayAtmosphereLampAnimation("idle");
        this.After(1, Reels.Stop);
        MachineDialogs.Open(machineController, StartDialog, this, dialog =>
        {
            (dialog as IFreespinDialog)?.SetFreespinNum(machineController.machineData.awardProcess.wfst);
            Reels.OnFreespinStartDialogOpen();
            initCallback?.Invoke(dialog);
        }, () => endCallback?.Invoke());
    }

    /// <summary>Free spins won during free spins.</summary>
    public virtual void showNextWinFreespin(GameCallback? endCallback)
    {
        this.After(1, Reels.Stop);
        MachineDialogs.Open(machineController, "FreespinAppendDialog", this, dialog =>
        {
            (dialog as IFreespinDialog)?.SetFreespinNum(machineController.machineData.awardProcess.wfst);
            MachineDialogs.CloseAfter(dialog, appendTime);
        }, () => endCallback?.Invoke());
    }

    public virtual void ShowFreespinEndDialog(GameCallback changeUI, GameCallback changeState,
        GameCallback startAction) =>
        ShowFreespinEndDialog(changeUI, changeState, startAction, true);

    /// <param name="changeUI">Runs behind the dialog: back to the base game's reels.</param>
    /// <param name="changeState">Runs when the dialog has closed.</param>
    /// <param name="startAction">Runs as the dialog opens.</param>
    public virtual void ShowFreespinEndDialog(GameCallback changeUI, GameCallback changeState, GameCallback startAction,
        bool IsInTopAndBottom) =>
        this.After(Pause, () =>
        {
            Stage.Bus.Send(SlotControllerConstants.OnBottomButtonActive, true);
            // The dialog may be gone within the second, and the next spin must find the base game's reels.
            var changed = false;
            void Change()
            {
                if (changed) return;
                changed = true;
                changeUI();
            }
            this.After(1, Change);
            AudioEntity.Instance.StopAllAudio();
            Reels.OnFreespinEnd();
            MachineDialogs.Open(machineController, "FreespinEndDialog", this, dialog =>
            {
                startAction();
                (dialog as IFreespinEndDialog)?.SetFreespinNum(State.totalFreespinTime, (long)awardInfo.v, true);
            }, () =>
            {
                Change();
                changeState();
            }, IsInTopAndBottom, missing: startAction);
        });

    /// <summary>The win of the whole run, if it reaches a tier.</summary>
    public virtual void PlayBigWinAnimation(GameCallback changeState)
    {
        if (machineController.ShowWin()) Reels.PlayBigWinAnimation(changeState, (long)awardInfo.v);
        else changeState();
    }
}
