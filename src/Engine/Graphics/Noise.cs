using System.Runtime.CompilerServices;

namespace Engine.Graphics;

/// <summary>Chance that is the same every time: for scenery and grain.</summary>
static class Noise
{
    /// <summary>Evenly spread from 0 to 1, and unrelated for neighbouring arguments.</summary>
    public static float Hash(int a, int b)
    {
        var x = (uint)a * 2654435761u ^ (uint)b * 2246822519u + 374761393u;
        x = (x ^ x >> 15) * 2246822519u;
        x = (x ^ x >> 13) * 3266489917u;
        return ((x ^ x >> 16) & 0xFFFF) / 65536f;
    }

    /// <summary>Soft hills from −1 to 1, about one to a unit.</summary>
    public static float Soft(float x, float y)
    {
        int i = (int)MathF.Floor(x), j = (int)MathF.Floor(y);
        float u = x - i, v = y - j;
        (u, v) = (u * u * (3 - 2 * u), v * v * (3 - 2 * v));
        float above = float.Lerp(Hash(i, j), Hash(i + 1, j), u),
            below = float.Lerp(Hash(i, j + 1), Hash(i + 1, j + 1), u);
        return float.Lerp(above, below, v) * 2 - 1;
    }

    /// <summary>The same with two finer layers on it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Rough(float x, float y) =>
        Soft(x, y) * 0.55f + Soft(x * 2.3f + 7, y * 2.3f + 3) * 0.35f + Soft(x * 5.1f + 1, y * 5.1f + 9) * 0.3f;
}
