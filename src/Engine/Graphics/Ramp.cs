/*
 * Gives the colour at any place along a row of stops, and converts between packed pixels and
 * vectors for the other drawing code. Stops must ascend and match the colours in number, with at
 * least one of each.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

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
            // Two equal stops make a hard edge: the span between them is skipped, so nothing is
            // divided by 0, and the later colour holds from there on.
            for (var i = 1; i < at.Length; i++)
                if (t < at[i]) return Vector4.Lerp(colours[i - 1], colours[i], (t - at[i - 1]) / (at[i] - at[i - 1]));
            return colours[^1];
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector4 Unpack(uint colour)
    {
        // Widens the four bytes to integers, the lowest byte becoming X.
        var wide = Vector128.WidenLower(Vector128.WidenLower(Vector128.CreateScalarUnsafe(colour).AsByte()));
        return Vector128.ConvertToSingle(wide.AsInt32()).AsVector4() * (1 / 255f);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Pack(Vector4 colour)
    {
        // Adding 0.5 before the cut to whole numbers rounds. Without the clamp, a channel of 2
        // would come to 510 and keep only its low byte, 254.
        var whole = Vector128.ConvertToInt32Native(
            (Vector4.ClampNative(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f)).AsVector128());
        return Vector128.Shuffle(whole.AsByte(),
            Vector128.Create((byte)0, 4, 8, 12, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0)).AsUInt32().ToScalar();
    }
}
