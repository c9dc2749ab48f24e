using Game.Audio;
namespace Game.Slots.Runtime;

/// <summary>Holds what a reel is doing.</summary>
public sealed class ReelStateManager
{
    public ReelStateManager(RollReelPanel baseReel)
    {
        this.baseReel = baseReel;
        currentState = new ReelReady(this);
    }

    /// <summary>Null leaves the reel where it is until the next spin.</summary>
    public BaseReelState? currentState { get; set; }

    public RollReelPanel baseReel { get; }
}

/// <summary>
/// A phase of a reel's run. It moves the reel by the step of the frame, which never changes, and measures its own length by
/// the real clock. Speeds are reel heights a second.
/// </summary>
public class BaseReelState(ReelStateManager reelStateManager)
{
    public ReelStateManager reelStateManager { get; } = reelStateManager;

    /// <summary>Real seconds at which the present phase began.</summary>
    public double stateStartTime { get; protected set; }

    public RollReelPanel baseReel => reelStateManager.baseReel;
    public ReelConfigs reelConfig => baseReel.reelConfig;
    public GameConfigs gameConfigs => baseReel.elementConfigs;

    protected MachineController Machine => baseReel.machineController;
    protected MachineGameState Spin => Machine.machineGameState;
    protected static double Now => Stage.Current.Clock.Real;

    public virtual void Updata(float deltaTime) { }

    /// <summary>A cell comes in at the far end: gives it its symbol.</summary>
    public virtual void OnMovedOneSymbol(BaseSymbolElement element) => element.symbolValue = baseReel.GenerateSymbolValue();

    public virtual void OnEnterState() { }

    /// <summary>On to the phase that the reel names.</summary>
    /// <param name="left">What this phase didn't use of the step: the next one moves on for so long, so that no frame stands still.</param>
    public void SetState(float left = 0)
    {
        var next = baseReel.NextReelState(reelStateManager.currentState);
        reelStateManager.currentState = next;
        next?.OnEnterState();
        if (left > 0) next?.Updata(left);
    }
}

/// <summary>Stands, until a run is asked for.</summary>
public class ReelReady(ReelStateManager manager) : BaseReelState(manager)
{
    public override void Updata(float deltaTime)
    {
        if (!baseReel.startRunTrigger) return;
        baseReel.startRunTrigger = false;
        SetState();
    }
}

/// <summary>Longer and faster, because a feature may be won on this reel.</summary>
public class RollAnticipationRun(ReelStateManager manager) : BaseReelState(manager)
{
    public override void OnEnterState() => stateStartTime = Now;

    public override void Updata(float deltaTime)
    {
        if (Now - stateStartTime < gameConfigs.anticipationRunTime && !Machine.fastStop)
        {
            baseReel.ChangeElementsPosition(gameConfigs.anticipationFastRunV * deltaTime);
            return;
        }
        AudioEntity.Instance.StopAnticipationSoundEffect();
        SetState(deltaTime);
    }
}

public class RollSlowDown(ReelStateManager manager) : BaseReelState(manager)
{
    protected float currentV, currentA, stopV;

    public override void OnEnterState()
    {
        currentV = baseReel.GetRunningV();
        var tense = baseReel.NeedPlayAnticipationEffect();
        (currentA, stopV) = tense ? (gameConfigs.anticipationStopA, gameConfigs.anticipationStopV) : (gameConfigs.stopA, baseReel.GetStopV());
        if (tense) baseReel.PlayAnticipationAnimationSlowEffect();
        stateStartTime = Now;
    }

    public override void Updata(float deltaTime)
    {
        baseReel.ChangeElementsPosition(currentV * deltaTime);
        currentV -= currentA * deltaTime;
        if (currentV < stopV) SetState();
    }
}

/// <summary>At rest again: the machine hears of it.</summary>
public class ReelRunEnd(ReelStateManager manager) : BaseReelState(manager)
{
    public override void OnEnterState()
    {
        baseReel.ReelAnimationEnd();
        Machine.CheckReelShakeEnd(baseReel.IndexOfDisplay);
    }

    public override void Updata(float deltaTime)
    {
        if (baseReel.isStop) SetState();
    }
}
