/*
 * Plays what follows a stopped spin as a chain of steps. The constructor makes the steps once;
 * InitAnimationSequence then appends those that apply to animationAction, in the order in which
 * they are to play. Steps made by Waits start something and go on through PlayNextProcess, while
 * those made by Step get a play time. OnSpinEnd closes the spin and may tell the player that his
 * coins run low.
 */
using Game.Account;
using Game.Actions;

namespace Game.Slots.Runtime;

/// <summary>Of a machine in its own scene.</summary>
public class SceneMachineAnimationProcess : MachineAnimationProcessBase
{
    const float Shake = 2;

    readonly BaseActionNormal onStopAnimationAction, cashAnimationAction, onPostAwardAnimationAction, delayAction,
    mWinShakeScreenAnimationAction,
        jackpotWinAnimationAction, bigWinAnimationAction, mWinCoinsAnimationAction, missionAnimationAction;

    public SceneMachineAnimationProcess(MachineGameState machineGameState) : base(machineGameState)
    {
        onStopAnimationAction = Waits(() => PlayPostRunAnimation());
        cashAnimationAction = Waits(() => PlayCashAnimation());
        onPostAwardAnimationAction = Waits(() => PlayPostAwardAnimation());
        delayAction = Step(null, 0);
        // The action only sends a message and returns at once, so the play time of the step is
        // what leaves room for the shake.
        mWinShakeScreenAnimationAction = Step(PlayWinShakeAnimation, Shake);
        jackpotWinAnimationAction = Waits(() => PlayJackpotWinAnimation());
        bigWinAnimationAction = Waits(() => PlayBigWinAnimation());
        mWinCoinsAnimationAction = Step(() => PlayChangeWinTextAnimation(), 0);
        missionAnimationAction = Waits(() => PlayMissionAnimation());
    }

    public override void InitAnimationSequence()
    {
        // delayAction is reused, so its time is set anew for each sequence; with a pause of 0 the
        // step is left out.
        var pause = delayAction.PlayTime = Reels.AnimationSequenceDelayTime();
        // This test is what lets PlayPostRunAnimation use onPostRunProcess without a check of its
        // own; onPostAwardProcess below is guarded in the same way.
        Add(onStopAnimationAction, Machine.onPostRunProcess != null);
        Add(createAwardAnimationAction);
        Add(cashAnimationAction, Machine.InFreatrue());
        Add(normalAnimationStartAction);
        Add(awardSymbolsAnimationAction);
        Add(onPostAwardAnimationAction, Machine.onPostAwardProcess != null);
        Add(delayAction, pause > 0);
        Add(mWinShakeScreenAnimationAction,
            Reels.mIsEnableShake && (Machine.ShowJackpotWinDialog() || Machine.ShowBigWin()));
        // Added without a condition, because PlayJackpotWinAnimation decides only when its turn
        // comes.
        Add(jackpotWinAnimationAction);
        Add(bigWinAnimationAction, Machine.ShowWin());
        Add(mWinCoinsAnimationAction);
        Add(missionAnimationAction);
        Add(normalAnimationEndAction);
    }

    public virtual void PlayPostRunAnimation()
    {
        // What the last spin has won was shown until now.
        if (!machineGameState.isFreerun)
            Stage.Current.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, machineGameState.displayWinCoins, 0L,
                false);
        Machine.onPostRunProcess!.PlayAnimation();
    }

    /// <summary>
    /// Relies on InFreatrue, asked when the step is added, to mean that featureGame is set.
    /// </summary>
    public virtual void PlayCashAnimation() => Machine.featureGame!.PlayAnimation();
    public virtual void PlayPostAwardAnimation() => Machine.onPostAwardProcess!.PlayAnimation();

    public virtual void PlayJackpotWinAnimation()
    {
        if (Machine.ShowJackpotWinDialog()) Machine.onJackpotProcess!.PlayAnimation();
        else PlayNextProcess();
    }

    public virtual void PlayBigWinAnimation() => Reels.PlayBigWinAnimation(PlayNextProcess);

    /// <summary>After the dialogs; smaller wins have counted up already.</summary>
    public virtual void PlayChangeWinTextAnimation()
    {
        if (Machine.ShowJackpotWinDialog() || Machine.ShowWin()) Reels.PlayChangeWinTextAnimation();
    }

    public virtual void PlayMissionAnimation() => Reels.PlayMissionAnimation(PlayNextProcess);
    public void PlayWinShakeAnimation() => Stage.Current.Bus.Send(SlotControllerConstants.PlayAnticipationInAniMsg);

    public override void OnSpinEnd()
    {
        // A respin may begin in here: it is no paid spin, and what follows then sees it.
        var paid = !machineGameState.isFreerun;
        base.OnSpinEnd();
        SpinState.GetInstance().OnSpin();
        if (paid && !machineGameState.ShowNearlyOutOfCoins) TellOfThinBalance();
        // Cleared last, so that the calls above can still read it for this spin.
        machineGameState.hasLevelUp = false;
    }

    /// <summary>
    /// The last coins may have won a respin, free spins or a bonus: only its end tells whether he is out of coins.
    /// </summary>
    void TellOfThinBalance()
    {
        // A quest's prize is about to be shown.
        if (ComingCoins.Current.PrizeCoins > 0) return;
        if (BetweenSpins.Now) SlotEventPoint.NearlyOutOfCoins();
        else BetweenSpins.RunAlone(() =>
        {
            // This may run later, when the player has left or is in another machine; then Current
            // is null or has another state, and nothing is told.
            if (SlotController.Current?.machineGameState == machineGameState) SlotEventPoint.NearlyOutOfCoins();
        });
    }

    void Add(BaseActionNormal step, bool applies = true)
    {
        // A step that doesn't apply is not appended at all, so it takes no time and its action
        // never runs in this sequence.
        if (applies) animationAction.AppendAction(step);
    }
}
