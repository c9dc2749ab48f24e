/*
 * Lights a picture as if it were raised: Of softens its cover and its brightness into two height
 * maps, takes their slopes as light and shade, and colours each pixel from the ramp or from its
 * own strengthened colour. Colours go in and out multiplied by their cover.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Graphics;

/// <summary>Embosses a picture, in a material such as gold or in stronger colours of its own.</summary>
static class Casting
{
    public const string Vivid = "vivid";

    /// <param name="material">From the darkest to the lightest; nothing keeps the picture's colours.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static PixelMap Of(PixelMap map, Ramp? material)
    {
        int width = map.Width, height = map.Height, count = width * height;
        float[] bright = new float[count], body = new float[count], relief = new float[count];
        for (var i = 0; i < count; i++)
        {
            var colour = Ramp.Unpack(map.Pixels[i]);
            (body[i], relief[i]) = (colour.W, colour.X * 0.3f + colour.Y * 0.59f + colour.Z * 0.11f);
            if (colour.W > 0) bright[i] = relief[i] / colour.W;
        }
        // Must come before the softening, which changes body in place: Range needs the sharp cover
        // to tell what is solid.
        var (darkest, lightest) = Range(bright, body);
        PixelMap.Soften(body, width, height, width / 64f);
        PixelMap.Soften(relief, width, height, 1);
        var pixels = new uint[count];
        // The outermost pixels stay clear, as Slope reads all four neighbours.
        for (var y = 1; y < height - 1; y++)
            for (var i = y * width + 1; i < (y + 1) * width - 1; i++)
            {
                var colour = Ramp.Unpack(map.Pixels[i]);
                if (colour.W <= 0) continue;
                float edge = Slope(body, i, width) * 3.2f, inner = Slope(relief, i, width) * 2.2f,
                    down = (float)y / height;
                // The 0.05 keeps the divisor above zero for a picture of one brightness.
                var level = (bright[i] - darkest) / (lightest - darkest + 0.05f);
                var cast = material?[0.2f + 0.52f * level + edge * 1.3f + inner * 2.2f + 0.3f * (0.65f - down)]
                    ?? Light.On(Stronger(colour, bright[i]), edge * 0.8f + inner * 0.5f + 0.2f * (0.45f - down));
                pixels[i] = Ramp.Pack(cast * colour.W);
            }
        return new(width, height, pixels);
    }

    /// <summary>
    /// Positive where the heights grow towards higher columns and rows, so those rims turn lighter
    /// and the opposite ones darker.
    /// </summary>
    static float Slope(float[] heights, int at, int width) =>
        (heights[at + 1] - heights[at - 1]) * 0.25f + (heights[at + width] - heights[at - width]) * 0.45f;

    /// <summary>
    /// Moves each channel 18% further from the grey of equal brightness, then 40% of the way to an
    /// S-curve: 0.25 becomes about 0.21, 0.5 stays. Cover must be above 0; the result is opaque,
    /// and the caller multiplies the cover back in.
    /// </summary>
    static Vector4 Stronger(Vector4 colour, float bright)
    {
        var rgb = Vector3.Clamp(Vector3.Lerp(new(bright), colour.AsVector3() / colour.W, 1.18f), Vector3.Zero,
            Vector3.One);
        return new(Vector3.Lerp(rgb, rgb * rgb * (new Vector3(3) - 2 * rgb), 0.4f), 1);
    }

    /// <summary>The brightness of what is solid, without the outer fiftieths.</summary>
    static (float Darkest, float Lightest) Range(float[] bright, float[] cover)
    {
        var counts = new int[256];
        for (var i = 0; i < bright.Length; i++)
            if (cover[i] > 0.9f) counts[Math.Min(255, (int)(bright[i] * 255))]++;
        // Of 1000 solid pixels, 20 are passed over at either end. With none, low runs to 255 and
        // high to 0, which gives the full range.
        int outer = counts.Sum() / 50, low = 0, high = 255;
        for (var seen = counts[0]; seen <= outer && low < 255;) seen += counts[++low];
        for (var seen = counts[255]; seen <= outer && high > 0;) seen += counts[--high];
        return low <= high ? (low / 255f, high / 255f) : (0, 1);
    }
}
