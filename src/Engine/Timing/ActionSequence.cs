namespace Engine.Timing;

/// <summary>
/// Plays its steps one after another and ends after the last, once for each time it is played. A step that doesn't go
/// on by itself holds the sequence until <see cref="PlayNextChildAction"/>.
/// </summary>
public class ActionSequence : BaseActionSequence
{
    bool _over = true;

    public IAction? currentAction { get; private set; }

    public void AddAfterCurrent(IAction action) =>
        Adopt(action, currentAction == null ? 0 : AnimationSequence.IndexOf(currentAction) + 1);

    public override void ReComputePlaytime()
    {
        PlayTime = 0;
        foreach (var action in AnimationSequence) PlayTime += action.PlayTime;
    }

    public override void PlayLoop()
    {
        // A step of an earlier run must not go on beside the new one; a removed one is no longer ours.
        if (currentAction?.ParentAction == this) currentAction.Kill();
        currentAction = null;
        _over = false;
        if (!Begin()) return;
        if (Count == 0) End();
        else Go(0);
    }

    public override void PlayNext(IAction child)
    {
        var at = AnimationSequence.IndexOf(child);
        // One that was passed by hand reports when its own time is over: the chain is further on by then.
        if (at < 0 || currentAction != null && at < AnimationSequence.IndexOf(currentAction)) return;
        if (at + 1 < Count) Go(at + 1);
        else End();
    }

    /// <summary>Goes on as if the present step were over.</summary>
    public void PlayNextChildAction()
    {
        if (currentAction != null) PlayNext(currentAction);
    }

    /// <summary>Ends the whole sequence now: its own end callbacks run, those of the steps left do not.</summary>
    public override void Stop()
    {
        if (_over) return;
        currentAction?.Kill();
        End();
    }

    public override void Kill()
    {
        currentAction?.Kill();
        base.Kill();
        _over = true;
        RemoveAll();
    }

    public override void Pause()
    {
        base.Pause();
        (currentAction as BaseActionNormal)?.Pause();
    }

    public override void Resume()
    {
        base.Resume();
        (currentAction as BaseActionNormal)?.Resume();
    }

    void Go(int index)
    {
        _over = false;
        currentAction = AnimationSequence[index];
        currentAction.Play();
    }

    void End()
    {
        if (_over) return;
        _over = true;
        PlayCallBack.OnCompleteMethod();
    }
}
