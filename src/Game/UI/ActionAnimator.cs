using System.Numerics;
using Engine.Animation;
using Engine.Graphics;

namespace Game.UI;

/// <summary>Moves, scales and tints whose start and end run the callbacks of an <see cref="ActionCallBack"/>.</summary>
public static class ActionAnimator
{
    public static Motion moveTo(Node obj, float time, Vector2 to, bool isLocal, ActionCurve ease,
        ActionCallBack? callbacks = null) =>
        Move(obj, time, Place(obj, isLocal), to, isLocal, ease, callbacks);

    /// <summary>Puts it there and moves it back to where it was.</summary>
    public static Motion moveFrom(Node obj, float time, Vector2 from, bool isLocal, ActionCurve ease,
        ActionCallBack? callbacks = null) =>
        Move(obj, time, from, Place(obj, isLocal), isLocal, ease, callbacks);

    public static Motion moveBy(Node obj, float time, Vector2 by, bool isLocal, ActionCurve ease,
        ActionCallBack? callbacks = null) =>
        moveTo(obj, time, Place(obj, isLocal) + by, isLocal, ease, callbacks);

    public static Motion scaleTo(Node obj, float time, Vector2 to, ActionCurve ease,
        ActionCallBack? callbacks = null) =>
        Run(obj, time, obj.Scale, to, v => obj.Scale = v, ease, callbacks);

    /// <summary>Starts at that scale and returns to the present one.</summary>
    public static Motion scaleFrom(Node obj, float time, Vector2 from, ActionCurve ease,
        ActionCallBack? callbacks = null) =>
        Run(obj, time, from, obj.Scale, v => obj.Scale = v, ease, callbacks);

    public static Motion colorTo(Image image, float time, Colour to, ActionCurve ease,
        ActionCallBack? callbacks = null) =>
        Run(image, time, image.Colour, to, v => image.Colour = v, ease, callbacks);

    /// <summary>One move after another; only the end of the last is told.</summary>
    public static void moveToSequence(Node obj, IReadOnlyList<float> times, IReadOnlyList<Vector2> targets,
        bool isLocal, ActionCurve ease, ActionCallBack? callbacks = null)
    {
        Next(0);

        void Next(int step)
        {
            if (step >= times.Count) callbacks?.OnCompleteMethod();
            else moveTo(obj, times[step], targets[step], isLocal, ease).Then(() => Next(step + 1));
        }
    }

    /// <summary>A timer that has yet to be played.</summary>
    public static DelayAction delayTo(float time, Action? callback) => new(time, null, callback);

    static Vector2 Place(Node obj, bool isLocal) => isLocal ? obj.LocalPosition : obj.WorldPosition;

    static Motion Move(Node obj, float time, Vector2 from, Vector2 to, bool isLocal, ActionCurve ease,
        ActionCallBack? callbacks) =>
        Run(obj, time, from, to, isLocal ? v => obj.LocalPosition = v : v => obj.WorldPosition = v, ease, callbacks);

    static Motion Run<T>(ILife owner, float time, T from, T to, Action<T> set, ActionCurve ease,
        ActionCallBack? callbacks) where T : struct
    {
        // The first value shows at once, not a frame later.
        set(from);
        callbacks?.OnStartMethod();
        return Tween.Run(from, to, time, set, ease, end: () => callbacks?.OnCompleteMethod(), owner: owner);
    }
}
