using System.Numerics;

namespace Engine.Graphics;

/// <summary>Colours with their alpha multiplied in, mixed as such.</summary>
public sealed class Ramp(Vector4[] colours, float[] at)
{
    public ReadOnlySpan<float> Stops => at;
    public ReadOnlySpan<Vector4> Colours => colours;

    public Vector4 this[float t]
    {
        get
        {
            if (t <= at[0]) return colours[0];
            for (var i = 1; i < at.Length; i++)
                if (t < at[i]) return Vector4.Lerp(colours[i - 1], colours[i], (t - at[i - 1]) / (at[i] - at[i - 1]));
            return colours[^1];
        }
    }

    public static Vector4 Unpack(uint colour) =>
        new Vector4(colour & 255, colour >> 8 & 255, colour >> 16 & 255, colour >> 24) * (1 / 255f);

    public static uint Pack(Vector4 colour)
    {
        colour = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)colour.X | (uint)colour.Y << 8 | (uint)colour.Z << 16 | (uint)colour.W << 24;
    }
}
