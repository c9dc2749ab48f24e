/*
 * Presents a spin's win as a sequence of steps. PlayAnimation empties the sequence, lets
 * InitAnimationSequence append the steps that apply, and starts it. A waiting step goes on only
 * when its work calls PlayNextProcess, directly or as a callback; timed steps go on by themselves.
 * The last step, OnSpinEnd, hands control back to the game state. The scene variant chooses steps
 * by what was won, the dialog variant has a fixed short list, and StateMachineReelsAnimation can
 * replace the win animations themselves.
 */
using Game.Actions;

namespace Game.Slots.Runtime;

/// <summary>
/// The order in which a win is presented. Steps that wait are pushed on by whoever does their work, through
/// <see cref="PlayNextProcess"/>. The steps are used again for every spin.
/// </summary>
public class MachineAnimationProcessBase
{
    protected readonly ActionSequence animationAction = new();
    protected readonly MachineGameState machineGameState;
    /// <summary>
    /// Made once in the constructor and appended anew for each spin, so they must keep no state
    /// from one spin to the next.
    /// </summary>
    protected readonly BaseActionNormal createAwardAnimationAction, normalAnimationStartAction, awardSymbolsAnimationAction, normalAnimationEndAction;

    public MachineAnimationProcessBase(MachineGameState machineGameState)
    {
        this.machineGameState = machineGameState;
        // The virtual method is called when the step starts, so an override in a derived class is
        // what runs.
        createAwardAnimationAction = Waits(() => CreateAwardLines());
        normalAnimationStartAction = Waits(() => PlayNormalAwardAnimation());
        awardSymbolsAnimationAction = Waits(() => PlayAwardSymbolAnimation());
        normalAnimationEndAction = Waits(() => OnSpinEnd());
    }

    protected MachineController Machine => machineGameState.machineController;
    protected ReelsAnimation Reels => Machine.reelsAnimation;

    public void PlayAnimation()
    {
        // Without this the steps of the last spin would play again before the new ones.
        animationAction.RemoveAll();
        InitAnimationSequence();
        animationAction.Play();
    }

    /// <summary>The present step is over.</summary>
    public void PlayNextProcess() => animationAction.PlayNextChildAction();

    /// <summary>Appends the steps of this spin.</summary>
    public virtual void InitAnimationSequence() { }

    /// <summary>
    /// The animation is only started here; the sequence moves on at once, without waiting for its
    /// end. An override must call PlayNextProcess too, or the presentation stops at this step.
    /// </summary>
    public virtual void PlayNormalAwardAnimation()
    {
        Reels.PlayNormalAwardAnimation();
        PlayNextProcess();
    }

    public virtual void CreateAwardLines()
    {
        Machine.CreateAwardAnimation();
        PlayNextProcess();
    }

    public virtual void PlayAwardSymbolAnimation()
    {
        Reels.PlayAwardSymbolAnimation();
        PlayNextProcess();
    }

    /// <summary>The presentation is over: what follows the spin goes on.</summary>
    public virtual void OnSpinEnd() => machineGameState.PlayNext();

    /// <summary>
    /// A step that stays until PlayNextProcess is called.
    /// </summary>
    protected static BaseActionNormal Waits(Action start) => Step(start, 0, goesOn: false);

    /// <summary>
    /// With goesOn the sequence continues by itself after the given seconds, so such a step must
    /// not call PlayNextProcess as well: that would push on the step after it.
    /// </summary>
    protected static BaseActionNormal Step(Action? start, float seconds, bool goesOn = true)
    {
        var step = new BaseActionNormal { PlayTime = seconds, AutoPlayNextAction = goesOn };
        step.PlayCallBack.AddStartMethod(start);
        return step;
    }
}

/// <summary>Of a machine in its own scene.</summary>
public class SceneMachineAnimationProcess : MachineAnimationProcessBase
{
    const float Shake = 2;

    readonly BaseActionNormal onStopAnimationAction, cashAnimationAction, onPostAwardAnimationAction, delayAction, mWinShakeScreenAnimationAction,
        jackpotWinAnimationAction, bigWinAnimationAction, mWinCoinsAnimationAction, missionAnimationAction;

    public SceneMachineAnimationProcess(MachineGameState machineGameState) : base(machineGameState)
    {
        onStopAnimationAction = Waits(() => PlayPostRunAnimation());
        cashAnimationAction = Waits(() => PlayCashAnimation());
        onPostAwardAnimationAction = Waits(() => PlayPostAwardAnimation());
        // Does nothing but pass time; its length is set for each spin in InitAnimationSequence.
        delayAction = Step(null, 0);
        mWinShakeScreenAnimationAction = Step(PlayWinShakeAnimation, Shake);
        jackpotWinAnimationAction = Waits(() => PlayJackpotWinAnimation());
        bigWinAnimationAction = Waits(() => PlayBigWinAnimation());
        mWinCoinsAnimationAction = Step(() => PlayChangeWinTextAnimation(), 0);
        missionAnimationAction = Waits(() => PlayMissionAnimation());
    }

    /// <summary>
    /// The order matters: lines are made before they are animated, dialogs come before the win text
    /// and missions, and the end is last. A spin without features, extra processes, pause or big
    /// win keeps seven steps: lines, start, symbols, jackpot, win text, missions, end.
    /// </summary>
    public override void InitAnimationSequence()
    {
        var pause = delayAction.PlayTime = Reels.AnimationSequenceDelayTime();
        // The same condition lets PlayPostRunAnimation use the process without a null check; the
        // post-award step below relies on this too.
        Add(onStopAnimationAction, Machine.onPostRunProcess != null);
        Add(createAwardAnimationAction);
        Add(cashAnimationAction, Machine.InFreatrue());
        Add(normalAnimationStartAction);
        Add(awardSymbolsAnimationAction);
        Add(onPostAwardAnimationAction, Machine.onPostAwardProcess != null);
        Add(delayAction, pause > 0);
        Add(mWinShakeScreenAnimationAction, Reels.mIsEnableShake && (Machine.ShowJackpotWinDialog() || Machine.ShowBigWin()));
        // Always appended, since the step itself decides when it starts whether there is a jackpot
        // to show.
        Add(jackpotWinAnimationAction);
        Add(bigWinAnimationAction, Machine.ShowWin());
        Add(mWinCoinsAnimationAction);
        Add(missionAnimationAction);
        Add(normalAnimationEndAction);
    }

    public virtual void PlayPostRunAnimation() => Machine.onPostRunProcess!.PlayAnimation();
    public virtual void PlayCashAnimation() => Machine.featureGame!.PlayAnimation();
    public virtual void PlayPostAwardAnimation() => Machine.onPostAwardProcess!.PlayAnimation();

    public virtual void PlayJackpotWinAnimation()
    {
        // The jackpot process must push the sequence on when it is done; without a jackpot the
        // step does so itself.
        if (Machine.ShowJackpotWinDialog()) Machine.onJackpotProcess!.PlayAnimation();
        else PlayNextProcess();
    }

    /// <summary>
    /// The callback is what ends this step, so an override has to call it or PlayNextProcess.
    /// </summary>
    public virtual void PlayBigWinAnimation() => Reels.PlayBigWinAnimation(PlayNextProcess);

    /// <summary>After the dialogs; smaller wins have counted up already.</summary>
    public virtual void PlayChangeWinTextAnimation()
    {
        // Must not push the sequence on: this step has a time of 0 and goes on by itself.
        if (Machine.ShowJackpotWinDialog() || Machine.ShowWin()) Reels.PlayChangeWinTextAnimation();
    }

    public virtual void PlayMissionAnimation() => Reels.PlayMissionAnimation(PlayNextProcess);
    public void PlayWinShakeAnimation() => Stage.Current.Bus.Send(SlotControllerConstants.PlayAnticipationInAniMsg);

    public override void OnSpinEnd()
    {
        // A respin may begin in here: what follows then sees that spin.
        base.OnSpinEnd();
        // Comes after PlayNext has returned, as does the check for few coins, which is left out in
        // free runs.
        SpinState.GetInstance().OnSpin();
        if (!machineGameState.isFreerun && !machineGameState.ShowNearlyOutOfCoins) SlotEventPoint.NearlyOutOfCoins();
        // Cleared last, so whatever PlayNext runs directly can still read it.
        machineGameState.hasLevelUp = false;
    }

    void Add(BaseActionNormal step, bool applies = true)
    {
        if (applies) animationAction.AppendAction(step);
    }
}

/// <summary>Of a small machine in a dialog: no dialogs of its own.</summary>
public class DialogMachineAnimationProcess(MachineGameState machineGameState) : MachineAnimationProcessBase(machineGameState)
{
    /// <summary>
    /// Each step here is a waiting one from the base class, and OnSpinEnd is not overridden, so the
    /// end only calls PlayNext.
    /// </summary>
    public override void InitAnimationSequence()
    {
        animationAction.AppendAction(createAwardAnimationAction);
        animationAction.AppendAction(normalAnimationStartAction);
        animationAction.AppendAction(awardSymbolsAnimationAction);
        animationAction.AppendAction(normalAnimationEndAction);
    }
}

/// <summary>Hands wins to an animator of the machine's own, which knows the triggers "BigWin" and "SmallWin".</summary>
public class StateMachineReelsAnimation : ReelsAnimation
{
    /// <summary>
    /// Optional: without an animator both kinds of win use the ordinary animations.
    /// </summary>
    public Engine.Animation.Animator? fsm;

    public override void PlayBigAnimation() => PlayStateMachineAnimationByEvent("BigWin", base.PlayBigAnimation);
    public override void PlaySmallAnimation() => PlayStateMachineAnimationByEvent("SmallWin", base.PlaySmallAnimation);

    /// <summary>
    /// The fallback runs only without an animator; with neither, nothing happens.
    /// </summary>
    public void PlayStateMachineAnimationByEvent(string key, Action? otherwise = null)
    {
        if (fsm != null) fsm.Trigger(key);
        else otherwise?.Invoke();
    }
}
