namespace Game.UI;

/// <summary>
/// A delay that its owner moves on, once a frame. Each state takes an update of its own, so the callback comes one
/// update after the time was reached. Only <see cref="Play"/> sets the running time back: in a loop each later round is
/// due at once.
/// </summary>
public sealed class DelayActionInUpdate(float delayTime, Action? onStart, Action? onCompleted)
{
    public enum ActionState { Idle, Start, Delay, End }

    bool _shouldStop;

    public bool Loop;
    public ActionState actionState { get; private set; }
    public float runningTime { get; private set; }

    public void Play()
    {
        runningTime = 0;
        _shouldStop = false;
        actionState = ActionState.Start;
    }

    /// <summary>Taken at the next update.</summary>
    public void Stop() => _shouldStop = true;

    public void Update(float deltaTime)
    {
        if (actionState == ActionState.Idle) return;
        if (_shouldStop)
        {
            _shouldStop = false;
            actionState = ActionState.Idle;
            return;
        }
        if (actionState == ActionState.End)
        {
            if (onCompleted == null) return;
            actionState = Loop ? ActionState.Start : ActionState.Idle;
            onCompleted();
            return;
        }
        runningTime += deltaTime;
        var first = actionState == ActionState.Start;
        actionState = runningTime >= delayTime ? ActionState.End : ActionState.Delay;
        if (first) onStart?.Invoke();
    }
}
