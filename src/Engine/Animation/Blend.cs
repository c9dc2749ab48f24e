using System.Numerics;

namespace Engine.Animation;

/// <summary>A value type that can be mixed, so that tweens and clips can move it.</summary>
public interface IBlend<T>
{
    static abstract T Blend(T from, T to, float part);
}

/// <summary>How to get from one value of a type to another; parts below 0 and above 1 go beyond them.</summary>
public static class Blend<T>
{
    public static readonly Func<T, T, float, T> Between = Find();

    static Func<T, T, float, T> Find()
    {
        Delegate? known = default(T) switch
        {
            float => (float a, float b, float p) => a + (b - a) * p,
            double => (double a, double b, float p) => a + (b - a) * p,
            int => (int a, int b, float p) => (int)Math.Round(a + ((double)b - a) * p),
            // Near the target the distance is small, so even the largest balances come out exact.
            long => (long a, long b, float p) => p >= 1 ? b + (long)(((double)b - a) * (p - 1)) : a + (long)(((double)b - a) * p),
            Vector2 => (Vector2 a, Vector2 b, float p) => a + (b - a) * p,
            Vector3 => (Vector3 a, Vector3 b, float p) => a + (b - a) * p,
            Vector4 => (Vector4 a, Vector4 b, float p) => a + (b - a) * p,
            _ => null,
        };
        if (known != null) return (Func<T, T, float, T>)known;
        var own = typeof(T).GetMethod(nameof(IBlend<>.Blend), [typeof(T), typeof(T), typeof(float)]);
        return own?.CreateDelegate<Func<T, T, float, T>>()
            ?? throw new NotSupportedException($"{typeof(T).Name} can't be moved step by step: it lacks IBlend");
    }
}
