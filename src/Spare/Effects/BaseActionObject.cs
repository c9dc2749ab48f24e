/*
 * Runs a step as a delay phase followed by a play phase, each driven by its own callbacks. Play
 * enters through Delay or goes straight to PlayLoop, which only runs the start callbacks; the step
 * then waits until PlayCallBack is completed from outside. That completion moves the parent
 * sequence on and either loops through Delay or ends the step.
 */
using System.Collections;

namespace Spare.Effects;

/// <summary>
/// A step on a scene object: it can start by itself, and its play phase ends when someone runs its end callbacks.
/// </summary>
public class BaseActionObject : Component, IAction
{
    [Set] public bool Loop { get; set; }
    [Set] public bool AutoRun { get; set; }
    [Set] public bool AutoPlayNextAction { get; set; }
    [Set] public float PlayTime { get; set; } = 1;
    [Set] public float DelayTime { get; set; }
    [Set] public float AutoStartDelayTime { get; set; } = 1;
    [Set] public ActionCurve PositionQMAniDuration { get; set; } = ActionCurve.AnimationCurve;

    public bool IsPlaying { get; set; }
    public ActionCallBack DelayCallBack { get; set; } = new();
    public ActionCallBack PlayCallBack { get; set; } = new();
    public BaseActionSequence? ParentAction { get; set; }

    protected override void Started()
    {
        Init();
        // This skips Play and so DelayTime: with AutoStartDelayTime 1, DelayTime 0.5 and Loop, the
        // first round starts after 1 second, later ones 0.5 seconds after the last ended.
        if (AutoRun) Run(After(AutoStartDelayTime, PlayLoop));
    }

    /// <summary>
    /// Replaces both callback sets and drops the parent, so whatever was attached before Started
    /// runs is lost.
    /// </summary>
    public virtual void Init()
    {
        IsPlaying = false;
        ParentAction = null;
        DelayCallBack = new();
        DelayCallBack.AddCompleteMethod(() => PlayLoop());
        PlayCallBack = new();
        PlayCallBack.AddCompleteMethod(() =>
        {
            PlayCallBack.OnStepCompleteMethod();
            PlayNext();
            if (Loop) Delay();
            else IsPlaying = false;
        });
    }

    public virtual void Play()
    {
        IsPlaying = true;
        if (DelayTime > 0) Delay();
        else PlayLoop();
    }

    public virtual void Delay()
    {
        DelayCallBack.OnStartMethod();
        if (DelayTime > 0) Run(After(DelayTime, DelayCallBack.OnCompleteMethod));
        else DelayCallBack.OnCompleteMethod();
    }

    public virtual void PlayLoop() => PlayCallBack.OnStartMethod();
    public virtual void PlayNext() => ParentAction?.PlayNext(this);
    public virtual void RemoveFromParent() => ParentAction?.RemoveAction(this);
    public virtual void Kill() { }

    static IEnumerator After(float seconds, Action then)
    {
        yield return Wait.Seconds(seconds);
        then();
    }
}
