using Engine.Animation;

namespace Game.UI;

public static partial class MonoFun
{
    /// <summary>
    /// A free timer: it fires even when the screen that started it has gone. See <see cref="AddDelayActionMono"/> for
    /// one that doesn't.
    /// </summary>
    public static DelayAction DelayAction(float delayTime, Action? startAction, Action? callback)
    {
        var timer = new DelayAction(delayTime, startAction, callback);
        timer.Play();
        return timer;
    }

    public static DelayAction DelayAction(float delayTime, Action? callback) => DelayAction(delayTime, null, callback);

    /// <summary>
    /// Runs the start with the animator at a path, and the callback with it after the time. The animator may be
    /// missing.
    /// </summary>
    public static Animator? PlayAnimationAndDelayCallBack(Node? transform, string? path, float delayTime,
        Action<Animator?>? startAction, Action<Animator?>? callback) =>
        FindAnimatorAndDoAction(transform, path, animator =>
        {
            startAction?.Invoke(animator);
            DelayAction(delayTime, () => callback?.Invoke(animator));
        });
}
