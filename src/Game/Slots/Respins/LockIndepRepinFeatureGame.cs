using Engine.Animation;
using Engine.Graphics;
using Game.Audio;
using Game.Slots.Bonus;
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>
/// The respins of a link machine: the way into the grid and back, and between them the steps of each respin. A machine
/// sets the fields, and overrides the steps that are its own.
/// </summary>
public partial class LockIndepRepinFeatureGame : FeatureGame
{
    public string music = "respinBackground";

    /// <summary>
    /// Seconds from the opening of the first dialog until the grid comes behind it. Without a dialog the reels fade to
    /// it.
    /// </summary>
    public float relayOutDelay = 0.5f;

    /// <summary>From the counter's coming to the first respin.</summary>
    public float firstRespinDelay = 1;

    /// <summary>The data set from before takes over the state of the respins.</summary>
    public bool keepsState;

    /// <summary>From the end of the dialog, or of none, until the grid is there.</summary>
    const float GridDelay = 0.3f;

    List<List<int>>? _window;
    bool _inGrid;

    protected LockIndepRepinController Machine => (LockIndepRepinController)machineController;
    protected LockIndepRepinReelAnimation? Held => Reels as LockIndepRepinReelAnimation;
    protected AwardProcess Process => machineController.machineData.awardProcess;

    /// <summary>Null on a machine whose cells only pay what they show.</summary>
    protected LinkPostGameAward? Link =>
        machineController.machineData.postGameData?.GetGameAward() as LinkPostGameAward;

    public override void OnEnterGame()
    {
        awardInfo.v = 0;
        _window = Process.getCurrentDisplaySymbols();
        this.After(0.5, () =>
        {
            Sounds.PlayBonusTriggerEffect();
            Held?.PlayBonusAndFreespinAnimation();
        });
        this.After(machineController.gameConfigs.TileAnimationDuration, () => ShowTriggerDialog(() =>
        {
            Sounds.StopAllMusic();
            Sounds.PlayMuisc(music);
            OnEnterGameStart();
            this.After(GridDelay, () =>
            {
                // The count begins with the grid's data set.
                EnterGrid();
                Stage.Bus.Send(SlotControllerConstants.ShowRespinPanelMsg, true, Process.lfht + 1);
                OnCounterShown();
                this.After(firstRespinDelay, StartRespins);
            });
        }));
    }

    public override void ShowTriggerDialog(GameCallback callback) => MachineDialogs.Open(machineController,
        nameof(WinRespinDialog), this, dialog =>
    {
        MachineDialogs.CloseAfter(dialog, 2);
        this.After(relayOutDelay, EnterGrid);
        OnTriggerDialog(dialog);
    }, callback);

    /// <summary>Instead of a dialog: the reels fade, and the grid comes in their place when they are gone.</summary>
    protected void FadeToGrid(GameCallback callback)
    {
        foreach (var layer in new[] { machineController.Node.Parent, machineController.animationCanvasTransfm })
            if (layer?.GetOrAdd<Group>() is { } group)
                Tween.Run(-1f, 1f, 2 * GridDelay, way => group.Alpha = MathF.Abs(way), ActionCurve.Linear, owner: this);
        callback();
    }

    /// <summary>Not behind a dialog, such as that of a new level: the player would miss the first ones.</summary>
    void StartRespins()
    {
        if (Dialogs.DialogManager.Instance.Showing.Count > 0) this.After(0.5, StartRespins);
        else machineController.StartRun();
    }

    /// <summary>Changes to the data set and layout of the respins, unless they are there.</summary>
    protected void EnterGrid()
    {
        if (_inGrid) return;
        _inGrid = true;
        machineController.RelayOut(machineController.dataSwitch.SwitchRespin());
        OnGridEntered();
    }

    /// <summary>Back to those from before, unless they are there.</summary>
    protected void LeaveGrid()
    {
        if (!_inGrid) return;
        _inGrid = false;
        var freeSpins = Process.wfst;
        machineController.RelayOut(machineController.dataSwitch.SwitchOnRespinEnd(keepsState));
        machineController.ChangeSymbols(_window);
        // Their dialog is still to come, and reads the new record.
        Process.wfst = freeSpins;
        OnGridLeft();
    }

    public override void OnSpinStart()
    {
        OnSpinStartStartAction();
        Stage.Bus.Send(SlotControllerConstants.OnRespinTimesChanged, Process.lfht);
    }

    public override void OnQuitGame() => ShowRespinEndDialog(OnGameEnd);

    public override void ShowRespinEndDialog(GameCallback callback) => this.After(State.isBigwin ? 0.7 : 0, () =>
    {
        ShowRespinEndStartAction();
        MachineDialogs.Open(machineController, nameof(RespinEndDialog), this, dialog =>
        {
            Sounds.PlayEffect("Settlement");
            var end = dialog as RespinEndDialog;
            end?.Counting = left => State.CountAlong(left);
            (dialog as IWinCoinDialog)?.SetWinCoin((long)awardInfo.v, true);
            end?.SetFreespins(Process.wfst);
            dialog.After(1, LeaveGrid);
        }, () =>
        {
            if (!this.Exists()) return;
            // The dialog may be gone within the second.
            LeaveGrid();
            ShowRespinEndAfterAction();
            callback();
        });
    });

    public virtual void ShowRespinEndAfterAction()
    {
        Sounds.StopAllAudio();
        if (State.currentIsFreespin) SlotController.Current?.PlayFreespinGameMusic();
        else SlotController.Current?.PlayBaseGameMusic();
        jiesuanAnimator?.Trigger("out");
    }

    /// <summary>The tier is that of all that the respins have paid, not of their last one alone.</summary>
    public override void PlayBigWinAnimation(GameCallback changeState)
    {
        if (!State.currentIsFreespin && awardInfo.v > State.onceSpinWinCoins) State.CheckBigWin(awardInfo.v);
        if (machineController.ShowWin()) Reels.PlayBigWinAnimation(changeState, (long)awardInfo.v);
        else changeState();
    }

    // In the order in which they come.
    protected virtual void OnTriggerDialog(Component dialog) { }
    public virtual void OnEnterGameStart() { }
    protected virtual void OnGridEntered() { }
    protected virtual void OnCounterShown() { }
    public virtual void OnSpinStartStartAction() { }
    public virtual void ShowRespinEndStartAction() { }
    protected virtual void OnGridLeft() { }
}
