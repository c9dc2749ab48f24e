using Game.Dialogs;

namespace Game.Slots.Runtime;

public partial class MachineGameState
{
    Motion? _next;

    /// <summary>What follows the stop of the reels, one after another.</summary>
    public ActionSequence resultStateAction { get; } = new();

    /// <summary>
    /// Grows with each queue: whoever started a spin inside the end of the last one must not push on the new queue.
    /// </summary>
    internal int Round { get; private set; }

    /// <summary>The step of the queue that began last.</summary>
    internal ResultState? Step { get; set; }

    /// <summary>The reels have stopped: builds the queue and runs it.</summary>
    public void Play()
    {
        Round++;
        resultStateAction.RemoveAll();
        AddResultIn(false);
        AddNormal(false);
        var process = machineController.machineData.awardProcess;
        if (machineController.bonusGame != null && process.wb) AddBonusGame(false);
        if (hasLevelUp) AddLevelup(false);
        AddResultOut(false);
        if (machineController.freespinGame != null) AddFreespin(process.wfst, false);
        AddCheckNextSpin(false);
        resultStateAction.Play();
    }

    /// <summary>The present step is over.</summary>
    public void PlayNext() => resultStateAction.PlayNextChildAction();

    internal void PlayNext(int round)
    {
        if (round == Round) PlayNext();
    }

    public void AddState(BaseActionNormal stateAction, bool addAfterCurrentstate)
    {
        if (addAfterCurrentstate) resultStateAction.AddAfterCurrent(stateAction);
        else resultStateAction.AppendAction(stateAction);
    }

    public void AddResultIn(bool addAfterCurrentstate) =>
        AddState(new ResultInState(this).action, addAfterCurrentstate);
    public void AddNormal(bool addAfterCurrentstate) =>
        AddState(new NormalAnimationState(this).action, addAfterCurrentstate);
    public void AddBonusGame(bool addAfterCurrentstate) =>
        AddState(new BonusGameResult(this).action, addAfterCurrentstate);
    public void AddLevelup(bool addAfterCurrentstate) => AddState(new LevelUpState(this).action, addAfterCurrentstate);
    public void AddResultOut(bool addAfterCurrentstate) =>
        AddState(new ResultOutState(this).action, addAfterCurrentstate);
    public void AddCheckNextSpin(bool addAfterCurrentstate) =>
        AddState(new CheckNextSpinState(this).action, addAfterCurrentstate);

    public void AddFreespin(int freespinTime, bool addAfterCurrentstate)
    {
        if (freespinTime > 0) AddState(new FreespinResultState(this).action, addAfterCurrentstate);
    }

    /// <summary>Free spins won in a bonus game: grants them and shows them before the spin ends.</summary>
    public override void AddToLastTwoFreespin(int freespinTime)
    {
        if (machineController.freespinGame == null || freespinTime <= 0) return;
        AddFreeTimes(freespinTime);
        resultStateAction.Insert(new FreespinResultState(this).action, resultStateAction.Count - 2);
    }

    public void ExeForAutoSpin() => forAutoSpin?.Invoke();

    /// <summary>
    /// Goes on with automatic and free spins: after a win it leaves time to see it. Less than the bet is none.
    /// </summary>
    public void ForAutoSpin()
    {
        var machine = machineController;
        if (!autoRun && leftFreespinTime <= 0 || !machine.Exists()) return;
        var won = onceSpinWinCoins >= currentBetNumber && (Tier >= 0 || machine.machineData.awardResult.isAwarded());
        if (!won || machine.dontDelayEnterFeatureGame)
        {
            AutoRun();
        }
        else if (machine.onJackpotProcess is { dontDelayStartRunOnFeature: true } jackpots)
        {
            jackpots.dontDelayStartRunOnFeature = false;
            AutoRun();
        }
        else
        {
            Continue(machine.gameConfigs.TileAnimationDuration, AutoRun);
        }
    }

    /// <summary>
    /// The next spin, unless something hides the reels: nobody should pay for spins that he can't see. What a bonus has
    /// won is counted first.
    /// </summary>
    public void AutoRun()
    {
        // Switched off while the last win was shown.
        if (!autoRun && leftFreespinTime <= 0) return;
        if (IsCovered || IsInBonusGame) Continue(0.25, ForAutoSpin);
        else DoSpin();
    }

    bool IsCovered => machineController.IsCovered || DialogManager.Instance.Showing.Any(dialog => dialog.Exists()
        && !machineController.Node.IsUnder(dialog.Node));

    /// <summary>The next respin, as soon as nothing hides the reels.</summary>
    public void Respin()
    {
        if (IsCovered) Continue(0.25, Respin);
        else machineController.StartRun();
    }

    /// <summary>
    /// The one delayed step towards the next spin. A spin that the player starts meanwhile takes its place.
    /// </summary>
    public void Continue(double seconds, Action step)
    {
        DropNext();
        _next = machineController.After(seconds, step);
    }

    internal void DropNext() => _next?.Kill();

    /// <summary>The next spin, or a step towards it, comes within so many seconds.</summary>
    internal bool GoesOnWithin(double seconds) =>
        _next is { Done: false } next && next.Length - next.Elapsed <= seconds;
}
