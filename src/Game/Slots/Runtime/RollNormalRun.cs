namespace Game.Slots.Runtime;

/// <summary>
/// Runs at full speed until the reel may stop: not before the server has answered. The first reel that has run long
/// enough asks all of them to stop; each then runs on for its own while, so that they stop one after another.
/// </summary>
public class RollNormalRun(ReelStateManager manager) : BaseReelState(manager)
{
    public enum SubState { DelayBeforeRun = 0, Run = 1, DelayRun = 2 }

    public SubState subState { get; protected set; }
    protected bool needJumpToNextState;

    // How far the reel is drawn back, since when, and its speed while it starts.
    float _back, _v;
    double _runSince;

    // By frames: an answer that the computer has slept over comes with the next ones.
    float _waited;

    public override void OnEnterState()
    {
        baseReel.fastBySymbolState = true;
        if (baseReel.startDelayTime > 0) PrepareDelayBeforeRunning();
        else PrepareRun();
    }

    public void PrepareDelayBeforeRunning() => Begin(SubState.DelayBeforeRun);
    public void PrepareDelayBeforeStop() => Begin(SubState.DelayRun);

    public override void Updata(float deltaTime)
    {
        switch (subState)
        {
            case SubState.DelayBeforeRun:
                if (Now - stateStartTime > baseReel.startDelayTime) PrepareRun();
                break;
            case SubState.Run:
                Run(deltaTime);
                break;
            default:
                // The player may ask while they are stopping one after another.
                if (Machine.fastStop || Now - stateStartTime > baseReel.runDelayTime) SetState(deltaTime);
                else Move(deltaTime);
                break;
        }
    }

    void PrepareRun()
    {
        Begin(SubState.Run);
        foreach (var cell in baseReel.Elements)
        {
            cell.ChangeColor(1, 1, 1, 1);
            cell.StopAnimation();
        }
        if (baseReel.IsEndReel) Machine.State = GameState.RUNNING;
        baseReel.positionMap.Clear();
        baseReel.LocomotiveElement = null;
        _runSince = Now;
    }

    void Run(float deltaTime)
    {
        needJumpToNextState = baseReel.ShouldJumpToStop;
        var ran = Now - stateStartTime;
        if (!Spin.spinConnecting && (Machine.HoldsOverruled || !Machine.RuningForExtraReason()))
        {
            var least = Spin.autoRun ? gameConfigs.autoSpinRunTime : gameConfigs.GetFirstRunTime;
            if (ran > least && baseReel.ShouldStopAtOnce()) needJumpToNextState = true;
        }
        else
        {
            needJumpToNextState = false;
            if (Spin.spinConnecting) Spin.CheckLate(_waited += deltaTime);
        }
        Move(deltaTime);
        if (!needJumpToNextState) return;
        Machine.StopRun();
        if (baseReel.ShouldFastStop()) SetState();
        else PrepareDelayBeforeStop();
    }

    void Move(float deltaTime)
    {
        var configs = gameConfigs;
        var pulled = Now - _runSince;
        if (subState == SubState.Run && configs.pullBackDistace > 0 && pulled < configs.pullBackTime)
        {
            var back = configs.pullBackDistace * baseReel.elementRelativelyHeight * MathF.Sin(
                MathF.PI / 2 * (float)(pulled / configs.pullBackTime));
            baseReel.DrawBack(back - _back);
            _back = back;
            return;
        }
        var v = baseReel.GetRunningV();
        if (configs.runA > 0 && _v < v) v = _v = MathF.Min(v, _v + configs.runA * deltaTime);
        baseReel.ChangeElementsPosition(v * deltaTime);
    }

    void Begin(SubState next) => (subState, stateStartTime) = (next, Now);
}
