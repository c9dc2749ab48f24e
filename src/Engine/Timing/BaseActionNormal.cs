namespace Engine.Timing;

/// <summary>
/// A timed step: waits its delay, runs its start callbacks, waits its play time, hands over to the next step of its
/// sequence and runs its end callbacks, in this order. It belongs to no node, so its callbacks ask whether things
/// exist.
/// </summary>
public class BaseActionNormal : IAction
{
    Motion? _timer;

    /// <summary>Changes whenever the step is started, killed or goes into another phase.</summary>
    private protected int Turn { get; private set; }

#pragma warning disable CS8618, CA2214 // Init fills everything; steps that derive set their own defaults there.
    public BaseActionNormal() => Init();
#pragma warning restore CS8618, CA2214

    public virtual bool IsPlaying { get; set; }
    public virtual bool Loop { get; set; }
    public virtual bool AutoRun { get; set; }
    public virtual bool AutoPlayNextAction { get; set; }
    public virtual float PlayTime { get; set; }
    public virtual float DelayTime { get; set; }
    public virtual float AutoStartDelayTime { get; set; }
    public virtual ActionCurve PositionQMAniDuration { get; set; }
    public virtual ActionCallBack DelayCallBack { get; set; }
    public virtual ActionCallBack PlayCallBack { get; set; }
    public virtual BaseActionSequence? ParentAction { get; set; }

    public virtual void Init()
    {
        IsPlaying = Loop = AutoRun = false;
        AutoPlayNextAction = true;
        PlayTime = DelayTime = AutoStartDelayTime = 0;
        PositionQMAniDuration = ActionCurve.AnimationCurve;
        ParentAction = null;
        DelayCallBack = new();
        DelayCallBack.AddCompleteMethod(() => PlayLoop());
        PlayCallBack = new();
        PlayCallBack.AddCompleteMethod(Finished);
    }

    /// <summary>Starts from the beginning, also while it plays.</summary>
    public virtual void Play()
    {
        IsPlaying = true;
        if (DelayTime > 0) Delay();
        else PlayLoop();
    }

    public virtual void Delay() => Run(DelayTime, DelayCallBack.OnCompleteMethod);

    public virtual void PlayLoop()
    {
        if (Begin()) Run(PlayTime, PlayCallBack.OnCompleteMethod);
    }

    public virtual void PlayNext() => ParentAction?.PlayNext(this);
    public virtual void RemoveFromParent() => ParentAction?.RemoveAction(this);

    public float GetLeftTime() => PlayTime - (float)(_timer?.Elapsed ?? 0);

    /// <summary>Ends the running phase now: its callbacks run, and during the delay the play phase begins.</summary>
    public virtual void Stop() => _timer?.Finish();

    /// <summary>Ends the running phase without its callbacks.</summary>
    public virtual void Kill() => Cancel();

    public virtual void Pause() => _timer?.Pause();
    public virtual void Resume() => _timer?.Resume();

    /// <summary>
    /// Drops what runs and calls the start callbacks; false when one of them killed or replayed this step.
    /// </summary>
    private protected bool Begin()
    {
        Cancel();
        var turn = Turn;
        PlayCallBack.OnStartMethod();
        return turn == Turn;
    }

    private protected void Cancel()
    {
        Turn++;
        _timer?.Kill();
        _timer = null;
    }

    private protected void Run(double seconds, Action end)
    {
        Cancel();
        // Kept before it starts: a phase without length ends inside the start, and its callbacks may begin another.
        _timer = new Delay(seconds, end, null);
        _timer.Start();
    }

    void Finished()
    {
        PlayCallBack.OnStepCompleteMethod();
        if (AutoPlayNextAction) PlayNext();
        if (!Loop) IsPlaying = false;
        else if (PlayTime > 0 || DelayTime > 0) Delay();
        else Run(Clock.Step, DelayCallBack.OnCompleteMethod);
    }
}
