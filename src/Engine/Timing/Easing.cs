/*
 * Turns a share of time into a share of movement: At splits the curve's number into family and
 * direction, and In knows just the ease-in shape, which At mirrors for out and joins in halves for
 * in-out.
 */
namespace Engine.Timing;

public static class Easing
{
    /// <summary>
    /// The eased part for a part of the time. 0 and 1 stay exactly 0 and 1; between them back and elastic overshoot.
    /// </summary>
    public static float At(this ActionCurve curve, float part)
    {
        if (part <= 0) return 0;
        if (part >= 1) return 1;
        // EaseOutQuad is 6, so index 4, family 1, direction 1. Linear gives -1 and, like unknown
        // numbers, returns the part unchanged.
        var index = (int)curve - 2;
        if (index is < 0 or >= 30) return part;
        var family = index / 3;
        return (index % 3) switch
        {
            0 => In(family, part),
            1 => 1 - In(family, 1 - part),
            _ => part < 0.5f ? In(family, part * 2) / 2 : 1 - In(family, 2 - part * 2) / 2,
        };
    }

    static float In(int family, float t)
    {
        // Family 8 stays below 0 until t passes over / (over + 1), about 0.63.
        const float over = 1.70158f;
        return family switch
        {
            0 => 1 - MathF.Cos(t * MathF.PI / 2),
            1 => t * t,
            2 => t * t * t,
            3 => t * t * t * t,
            4 => t * t * t * t * t,
            5 => t <= 0 ? 0 : MathF.Pow(2, 10 * t - 10),
            6 => 1 - MathF.Sqrt(1 - t * t),
            7 => t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * (MathF.PI * 2 / 3)),
            8 => t * t * ((over + 1) * t - over),
            _ => 1 - Bounce(1 - t),
        };
    }

    static float Bounce(float t)
    {
        const float n = 7.5625f, d = 2.75f;
        if (t < 1 / d) return n * t * t;
        // The assignment runs first, so both factors use the shifted t.
        if (t < 2 / d) return n * (t -= 1.5f / d) * t + 0.75f;
        if (t < 2.5f / d) return n * (t -= 2.25f / d) * t + 0.9375f;
        return n * (t -= 2.625f / d) * t + 0.984375f;
    }
}
