namespace Engine.Timing;

/// <summary>
/// Plays its steps side by side and ends when the longest is over, by its times: it waits for no step that holds.
/// </summary>
public class ActionParallel : BaseActionSequence
{
    public override void ReComputePlaytime()
    {
        PlayTime = 0;
        foreach (var action in AnimationSequence) PlayTime = Math.Max(PlayTime, action.PlayTime);
    }

    public override void PlayLoop()
    {
        if (!Begin()) return;
        var turn = Turn;
        var length = 0f;
        foreach (var step in AnimationSequence.ToArray())
        {
            length = Math.Max(length, Math.Max(step.DelayTime, 0) + step.PlayTime);
            step.Play();
            if (turn != Turn) return;
        }
        // Begun last, so that the callbacks of steps that end in the same frame come before those of the group.
        Run(length, PlayCallBack.OnCompleteMethod);
    }

    public override void PlayNext(IAction child) { }
}
