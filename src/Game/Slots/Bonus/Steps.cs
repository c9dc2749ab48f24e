namespace Game.Slots.Bonus;

/// <summary>Writes a presentation as steps, in a row or side by side.</summary>
public static class Steps
{
    /// <summary>A step that takes so long.</summary>
    public static BaseActionNormal Step(this BaseActionSequence sequence, float seconds, Action? start = null,
        Action? end = null)
    {
        var step = new BaseActionNormal { PlayTime = seconds };
        step.PlayCallBack.AddStartMethod(start);
        step.PlayCallBack.AddCompleteMethod(end);
        sequence.AppendAction(step);
        return step;
    }

    /// <summary>A step that lasts until it calls what it is given; further calls do nothing.</summary>
    public static BaseActionNormal StepUntil(this ActionSequence sequence, Action<Action> start)
    {
        var step = new BaseActionNormal { AutoPlayNextAction = false };
        step.PlayCallBack.AddStartMethod(() =>
        {
            var done = false;
            start(() =>
            {
                if (done) return;
                done = true;
                sequence.PlayNextChildAction();
            });
        });
        sequence.AppendAction(step);
        return step;
    }
}
