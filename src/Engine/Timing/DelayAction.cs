namespace Engine.Timing;

/// <summary>
/// A one-shot timer, the most used step: <see cref="BaseActionNormal.Play"/> runs the start now and the callback after
/// the time.
/// </summary>
public class DelayAction : BaseActionNormal
{
    public DelayAction() { }

    public DelayAction(float seconds, Action? start, Action? callback)
    {
        PlayTime = seconds;
        PlayCallBack.AddStartMethod(start);
        PlayCallBack.AddCompleteMethod(callback);
    }
}
