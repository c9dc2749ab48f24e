namespace Game.Slots.Runtime;

/// <summary>
/// A phase of a reel's run. It moves the reel by the step of the frame, which never changes, and measures its own
/// length by the real clock. Speeds are reel heights a second. Time in which the window is minimised doesn't count: else
/// all reels would land at once when it is back.
/// </summary>
public class BaseReelState(ReelStateManager reelStateManager)
{
    public ReelStateManager reelStateManager { get; } = reelStateManager;

    /// <summary>Seconds at which the present phase began.</summary>
    public double stateStartTime { get; protected set; }

    public RollReelPanel baseReel => reelStateManager.baseReel;
    public ReelConfigs reelConfig => baseReel.reelConfig;
    public GameConfigs gameConfigs => baseReel.elementConfigs;

    protected MachineController Machine => baseReel.machineController;
    protected MachineGameState Spin => Machine.machineGameState;
    protected static double Now => Stage.Current.Clock.Awake;

    public virtual void Updata(float deltaTime) { }

    /// <summary>A cell comes in at the far end: gives it its symbol.</summary>
    public virtual void OnMovedOneSymbol(BaseSymbolElement element) =>
        element.symbolValue = baseReel.GenerateSymbolValue();

    public virtual void OnEnterState() { }

    /// <summary>On to the phase that the reel names.</summary>
    /// <param name="left">What this phase didn't use of the step: the next one moves on for so long, so that no frame
    /// stands still.</param>
    public void SetState(float left = 0)
    {
        var next = baseReel.NextReelState(reelStateManager.currentState);
        reelStateManager.currentState = next;
        next?.OnEnterState();
        if (left > 0) next?.Updata(left);
    }
}
