using System.Numerics;
using Engine.Graphics;

namespace Engine.Animation;

/// <summary>How to get from one value of a type to another; parts below 0 and above 1 go beyond them.</summary>
public static class Blend<T>
{
    /// <summary>Nothing for types that only jump, such as texts.</summary>
    public static readonly Func<T, T, float, T>? Between = (Func<T, T, float, T>?)Find();

    static Delegate? Find() => default(T) switch
    {
        float => (float a, float b, float p) => a + (b - a) * p,
        double => (double a, double b, float p) => a + (b - a) * p,
        int => (int a, int b, float p) => (int)Math.Round(a + ((double)b - a) * p),
        // Near the target the distance is small, so even the largest balances come out exact.
        long => (long a, long b, float p) =>
            p >= 1 ? b + (long)(((double)b - a) * (p - 1)) : a + (long)(((double)b - a) * p),
        Vector2 => (Vector2 a, Vector2 b, float p) => a + (b - a) * p,
        Vector3 => (Vector3 a, Vector3 b, float p) => a + (b - a) * p,
        Vector4 => (Vector4 a, Vector4 b, float p) => a + (b - a) * p,
        Colour => Colour.Lerp,
        _ => null,
    };
}
