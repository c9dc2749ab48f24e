using Game.Audio;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>
/// A run of respins that a spin can start, on a data set and layout of its own. Every respin pays for itself; the run's
/// total is only shown.
/// </summary>
public class FeatureGame : BaseExtraAward
{
    public const string respinIn_Key = "respinIn", respinLeft_Key = "respinLeft", freespin1_Key = "freespin1",
    freespin2_Key = "freespin2",
        j01_j02_Key = "j01_j02", xinFly_Key = "xinFly", xinFlyEnd_Key = "xinFlyEnd",
        featureGameBG_Key = "featureGameBG", linkReelSpin_Key = "linkReelSpin";

    /// <summary>Lets the win presentation go on.</summary>
    [KeepOut] public GameCallback? animationEnd;

    /// <summary>Collects the coins of one respin.</summary>
    protected readonly ActionSequence animationAction = new();

    protected MachineGameState State => machineController.machineGameState;
    protected ReelsAnimation Reels => machineController.reelsAnimation;

    /// <summary>The total is shown with the balance when the run has ended.</summary>
    public virtual bool IsAddCoinsOnEnd => true;

    /// <param name="onGameOver">Lets the queue after the spin go on.</param>
    public virtual void Init(MachineController machineController, GameCallback? onGameOver, GameCallback? animationEnd)
    {
        Init(machineController, onGameOver);
        this.animationEnd = animationEnd;
    }

    /// <summary>A spin has won respins.</summary>
    public override void OnEnterGame()
    {
        awardInfo.v = 0;
        this.After(machineController.gameConfigs.TileAnimationDuration, () => ShowTriggerDialog(() =>
        {
            // On a grid the count begins with its data set.
            var layout = machineController.dataSwitch.SwitchRespin();
            Stage.Bus.Send(SlotControllerConstants.ShowRespinPanelMsg, true,
                machineController.machineData.awardProcess.lfht + 1);
            machineController.RelayOut(layout);
            this.After(1, () => machineController.StartRun());
        }));
    }

    public virtual void ShowTriggerDialog(GameCallback callback) =>
        MachineDialogs.Open(machineController, "WinRespinDialog", this,
            static dialog => MachineDialogs.CloseAfter(dialog, 2), callback);

    public override void OnSpinStart()
    {
        AudioEntity.Instance.PlayEffect(linkReelSpin_Key);
        Stage.Bus.Send(SlotControllerConstants.OnRespinTimesChanged, machineController.machineData.awardProcess.lfht);
    }

    /// <summary>Adds up the coins of a respin, line by line.</summary>
    public override void PlayAnimation()
    {
        var configs = machineController.gameConfigs;
        var seconds = configs.collectTime > 0 ? configs.collectTime : configs.TileAnimationDuration;
        animationAction.RemoveAll();
        var won = State.displayWinCoins - (long)State.onceSpinWinCoins;
        foreach (var line in Reels.awardLines)
        {
            if (!line.IsCoins()) continue;
            animationAction.Step(seconds, () =>
            {
                PlaySymbolAnimation(line);
                Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, seconds * 0.6f, won, (long)line.v, false);
                won += (long)line.v;
                State.ShowBooked(State.displayWinCoins - won);
            }, line.PauseAwardAnimation);
        }
        animationAction.Step(seconds, null, OnAnimationEnd);
        animationAction.Play();
    }

    public virtual void PlaySymbolAnimation(AwardLineElement awardPayLine)
    {
        awardInfo.v += awardPayLine.v;
        awardPayLine.PlayAwardAnimation();
    }

    /// <summary>
    /// For a waiting step of <see cref="animationAction"/>: shows the grand jackpot of this respin, then lets it go on.
    /// </summary>
    public void OpenJackpotDialog()
    {
        if (machineController.JackpotAward(0) is { } line)
            OnJackpotProcess.OpenJackpotFormExtend(this, line.v, animationAction.PlayNextChildAction);
        else animationAction.PlayNextChildAction();
    }

    /// <summary>The machine is gone.</summary>
    public void Kill() => animationAction.Kill();

    public virtual void OnAnimationEnd() => animationEnd?.Invoke();

    /// <summary>The last respin is over.</summary>
    public override void OnQuitGame()
    {
        var changed = false;
        this.After(1, Change);
        ShowRespinEndDialog(() =>
        {
            Change();
            OnGameEnd();
        });

        // Behind the dialog, and in any case before the next spin.
        void Change()
        {
            if (changed) return;
            changed = true;
            Stage.Bus.Send(SlotControllerConstants.ShowRespinPanelMsg, false, 0);
            machineController.RelayOut(machineController.dataSwitch.SwitchOnRespinEnd(false));
        }
    }

    public virtual void ShowRespinEndDialog(GameCallback callback) =>
        MachineDialogs.Open(machineController, "RespinEndDialog", this,
        dialog => (dialog as IWinCoinDialog)?.SetWinCoin((long)awardInfo.v, true), callback);

    public override void OnGameEnd()
    {
        if (IsAddCoinsOnEnd) State.ShowBooked();
        PlayBigWinAnimation(() => OnFeatureEnd());
    }

    public virtual void PlayBigWinAnimation(GameCallback changeState)
    {
        if (machineController.ShowWin()) Reels.PlayBigWinAnimation(changeState);
        else changeState();
    }

    public virtual void OnFeatureEnd()
    {
        OnGameOver?.Invoke();
        State.IsInFeatureGame = false;
        machineController.CheckTriggerMachineStatusSettlement();
    }
}
