using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Graphics;

/// <summary>The one light of all that is built: it falls from the upper left.</summary>
static class Light
{
    /// <summary>
    /// A colour with its alpha multiplied in, lit (up to 1) or shaded (down to −1). Shade takes most from the weakest
    /// channel, so that it is richer and not gray.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Vector4 On(Vector4 colour, float light)
    {
        if (light == 0) return colour;
        var (rgb, cover) = (colour.AsVector3(), new Vector3(colour.W));
        if (light > 0) return new(Vector3.Min(rgb + ((cover - rgb) * 0.55f + rgb * 0.5f) * light, cover), colour.W);
        var strongest = MathF.Max(0.01f, MathF.Max(rgb.X, MathF.Max(rgb.Y, rgb.Z)));
        var loss = new Vector3(2.1f) - rgb * (1.4f / strongest);
        return new(rgb * Vector3.Max(Vector3.Zero, Vector3.One + loss * light), colour.W);
    }
}
