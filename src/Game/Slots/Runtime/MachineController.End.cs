namespace Game.Slots.Runtime;

// What follows a spin once its result has been shown. A respin can begin inside these steps: what comes after that call
// already belongs to both spins.
public partial class MachineController
{
    const double NextSpinPause = 0.5;

    /// <summary>Free spins and respins close the spin in their own way first.</summary>
    public void DealSpinEnd()
    {
        if (machineGameState.currentIsFreespin) freespinGame?.OnSpinEnd();
        if (ShouldDealFeatureEnd()) featureGame!.OnQuitGame();
        else machineGameState.PlayNext();
    }

    /// <summary>
    /// Decides what comes next: a feature, a respin, the end of the free spins, the next spin, or the player's turn.
    /// </summary>
    public void OnSpinEnd()
    {
        var state = machineGameState;
        var round = state.Round;
        try
        {
            if (ShouldDealFeatureTrigger())
            {
                state.addLastWinCoinsToDisplay = state.IsInFeatureGame = true;
                featureGame!.OnEnterGame();
                state.PlayNext(round);
            }
            else if (Process.trs)
            {
                state.addLastWinCoinsToDisplay = true;
                StartAutoFreespin();
                state.PlayNext(round);
            }
            else if (state.exitFreespin && freespinGame != null)
            {
                state.currentIsFreespin = state.exitFreespin = false;
                freespinGame.OnGameEnd();
                this.After(gameConfigs.TileAnimationDuration, () => state.PlayNext(round));
            }
            else
            {
                NormalSpinEnd();
                state.PlayNext(round);
            }
            CheckTriggerMachineStatusSettlement();
        }
        catch (Exception e)
        {
            INotices.Current.OpenNetworkError(null);
            CloudReport.LogCodeException($"MachineController.OnSpinEnd:{e}");
        }
    }

    /// <summary>The spin that a respin result asks for: after a win, once it was seen.</summary>
    public virtual void StartAutoFreespin()
    {
        if (machineData.awardResult.isAwarded())
            machineGameState.Continue(gameConfigs.TileAnimationDuration, machineGameState.Respin);
        else machineGameState.Respin();
    }

    public virtual void NormalSpinEnd()
    {
        var state = machineGameState;
        state.spinning = state.addLastWinCoinsToDisplay = false;
        if (state.autoRun || state.leftFreespinTime > 0) state.Continue(NextSpinPause, state.ExeForAutoSpin);
        else if (DisActiveButtons()) state.GiveButtonsBack();
    }

    /// <summary>The machine shows something over its reels that goes by itself: automatic spins wait for it.</summary>
    public virtual bool IsCovered => false;

    /// <summary>The player gets the buttons back after an ordinary spin.</summary>
    public virtual bool DisActiveButtons() => true;

    /// <summary>Events beside the machine settle what the spin has changed, unless a run of spins goes on.</summary>
    public virtual void CheckTriggerMachineStatusSettlement()
    {
        var state = machineGameState;
        if (state.IsInFreeSpin || state.IsInBonusGame) return;
        if (Process.RespinsRun && (state.IsInFeatureGame || state.triggerReSpin)) return;
        if (state.currentIsRespin && Process.RespinsGoOn) return;
        TriggerMachineStatusSettlement();
    }

    public virtual void TriggerMachineStatusSettlement() =>
        Stage.Bus.Send(SlotControllerConstants.TriggerMachineStatusSettlementMsg);

    /// <summary>The last free spin is over.</summary>
    public void OnQuitFreeSpin()
    {
        var (state, bus) = (machineGameState, Stage.Bus);
        freespinGame!.ShowFreespinEndDialog(() =>
        {
            OnFreespinEnd();
            reelsAnimation.Stop();
            freespinGame.OnQuitGame();
            // The reels show the spin again that won the run.
            machineData.resultData.RandomStrips.ChangeResult(state.lastReuslt!);
            ChangeSymbols(state.lastReuslt);
            state.addLastWinCoinsToDisplay = ReturnFormFreeSpin = true;
            machineData.awardResult.Reset();
            Process.Reset();
        }, () =>
        {
            state.spinning = state.addLastWinCoinsToDisplay = false;
            freespinGame.OnFreespinEndDialogClose();
            bus.Send(SlotControllerConstants.OnQuitFreespin);
            state.IsInFreeSpin = false;
            state.GiveButtonsBack();
            SlotController.Current?.PlayBaseGameMusic();
            // Automatic spins go on when the run's big win has been seen.
            freespinGame.PlayBigWinAnimation(() =>
            {
                TriggerMachineStatusSettlement();
                state.Continue(NextSpinPause, state.ExeForAutoSpin);
            });
        }, () => bus.Send(SlotControllerConstants.ShowFreespinPanelMsg, false));
    }

    /// <summary>The screen goes back from free spins to the base game.</summary>
    public virtual void OnFreespinEnd() { }
}
