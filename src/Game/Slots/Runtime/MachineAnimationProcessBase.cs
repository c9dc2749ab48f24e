namespace Game.Slots.Runtime;

/// <summary>
/// The order in which a win is presented. Steps that wait are pushed on by whoever does their work, through
/// <see cref="PlayNextProcess"/>. The steps are used again for every spin.
/// </summary>
public class MachineAnimationProcessBase
{
    protected readonly ActionSequence animationAction = new();
    protected readonly MachineGameState machineGameState;
    protected readonly BaseActionNormal createAwardAnimationAction, normalAnimationStartAction,
        awardSymbolsAnimationAction, normalAnimationEndAction;

    public MachineAnimationProcessBase(MachineGameState machineGameState)
    {
        this.machineGameState = machineGameState;
        createAwardAnimationAction = Waits(() => CreateAwardLines());
        normalAnimationStartAction = Waits(() => PlayNormalAwardAnimation());
        awardSymbolsAnimationAction = Waits(() => PlayAwardSymbolAnimation());
        normalAnimationEndAction = Waits(() => OnSpinEnd());
    }

    protected MachineController Machine => machineGameState.machineController;
    protected ReelsAnimation Reels => Machine.reelsAnimation;

    internal IAction? Present => animationAction.currentAction;

    public void PlayAnimation()
    {
        animationAction.RemoveAll();
        InitAnimationSequence();
        animationAction.Play();
    }

    /// <summary>The present step is over.</summary>
    public void PlayNextProcess() => animationAction.PlayNextChildAction();

    /// <summary>The machine is gone.</summary>
    public void Kill() => animationAction.Kill();

    /// <summary>Appends the steps of this spin.</summary>
    public virtual void InitAnimationSequence() { }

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

    protected static BaseActionNormal Waits(Action start) => Step(start, 0, goesOn: false);

    protected static BaseActionNormal Step(Action? start, float seconds, bool goesOn = true)
    {
        var step = new BaseActionNormal { PlayTime = seconds, AutoPlayNextAction = goesOn };
        step.PlayCallBack.AddStartMethod(start);
        return step;
    }
}
