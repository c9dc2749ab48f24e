/*
 * Numbers the curves for Easing.At, which computes shape and direction from the value, so the
 * order here matters.
 */
namespace Engine.Timing;

/// <summary>Easing curves. The numbers are stored with screens and settings.</summary>
public enum ActionCurve
{
    AnimationCurve = 1, Linear = 1,
    /// <summary>
    /// From 2 on, each row is one family of three: in, out, in-out.
    /// </summary>
    EaseInSine, EaseOutSine, EaseInOutSine,
    EaseInQuad, EaseOutQuad, EaseInOutQuad,
    EaseInCubic, EaseOutCubic, EaseInOutCubic,
    EaseInQuart, EaseOutQuart, EaseInOutQuart,
    EaseInQuint, EaseOutQuint, EaseInOutQuint,
    EaseInExpo, EaseOutExpo, EaseInOutExpo,
    EaseInCirc, EaseOutCirc, EaseInOutCirc,
    EaseInElastic, EaseOutElastic, EaseInOutElastic,
    EaseInBack, EaseOutBack, EaseInOutBack,
    EaseInBounce, EaseOutBounce, EaseInOutBounce,
}
