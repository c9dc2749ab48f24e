using System.Numerics;
using Engine.Objects;
using Engine.Timing;

namespace Engine.Animation;

/// <summary>Moves a value over time. What comes back can be paused, finished or killed.</summary>
public static class Tween
{
    /// <summary>
    /// From one value to another; <paramref name="set"/> gets each step, the last one exactly <paramref name="to"/>.
    /// </summary>
    public static Motion Run<T>(T from, T to, double seconds, Action<T> set, ActionCurve ease = ActionCurve.EaseOutQuad,
        double delay = 0, Action? begin = null, Action? end = null, ILife? owner = null) where T : struct =>
        new Tween<T>(null, from, to, seconds, set, ease, delay, begin, end, owner).Start();

    /// <summary>From wherever the value stands when the delay is over.</summary>
    public static Motion To<T>(Func<T> get, T to, double seconds, Action<T> set,
        ActionCurve ease = ActionCurve.EaseOutQuad,
        double delay = 0, Action? begin = null, Action? end = null, ILife? owner = null) where T : struct =>
        new Tween<T>(get, default, to, seconds, set, ease, delay, begin, end, owner).Start();

    /// <summary>Moves a node to another place between its anchors. Killed with the node, as all that follow.</summary>
    public static Motion MoveTo(this Node node, Vector2 anchored, double seconds,
        ActionCurve ease = ActionCurve.EaseOutQuad,
        double delay = 0, Action? end = null) =>
        To(() => node.AnchoredPosition, anchored, seconds, v => node.AnchoredPosition = v, ease, delay, null, end,
            node);

    public static Motion ScaleTo(this Node node, Vector2 scale, double seconds,
        ActionCurve ease = ActionCurve.EaseOutQuad,
        double delay = 0, Action? end = null) =>
        To(() => node.Scale, scale, seconds, v => node.Scale = v, ease, delay, null, end, node);

    /// <summary>Turns as far as the plain numbers say, also several times round.</summary>
    public static Motion TurnTo(this Node node, float degrees, double seconds,
        ActionCurve ease = ActionCurve.EaseOutQuad,
        double delay = 0, Action? end = null) =>
        To(() => node.Rotation, degrees, seconds, v => node.Rotation = v, ease, delay, null, end, node);
}

sealed class Tween<T>(Func<T>? get, T from, T to, double seconds, Action<T> set, ActionCurve ease, double delay,
    Action? begin, Action? end, ILife? owner) : Motion(seconds, delay, end, owner) where T : struct
{
    readonly Func<T, T, float, T> _between = Blend<T>.Between
        ?? throw new NotSupportedException($"{typeof(T).Name} can't be moved step by step");
    T _from = from;

    private protected override void Begin()
    {
        if (get != null) _from = get();
        begin?.Invoke();
    }

    private protected override void Show(float part) =>
        set(part == 1 ? to : _between(_from, to, ease.At(part)));
}
