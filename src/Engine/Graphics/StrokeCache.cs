/*
 * Paints the cross-section of a line into the atlas when a colour and width are first asked for,
 * and returns the remembered slot while it is alive. A slot that has died is painted anew and
 * replaces its entry.
 */
using System.Numerics;

namespace Engine.Graphics;

/// <summary>Cross-sections of lines: glow, dark rim, colour, white core.</summary>
sealed class StrokeCache(Atlas atlas)
{
    const float Glow = 9;

    readonly Dictionary<(Colour, float), Slot> _known = [];

    /// <param name="half">From the line's middle to the end of its glow.</param>
    public Slot Get(Colour colour, float width, out float half)
    {
        // Lines that differ only in opacity share one slot.
        colour = colour.WithAlpha(1);
        half = width / 2 + Glow;
        if (_known.TryGetValue((colour, width), out var slot) && slot.Alive) return slot;
        const int fine = 2;
        // Two rows per unit: width 6 gives half 12, hence 48 rows.
        var height = (int)MathF.Ceiling(half * 2 * fine);
        var pixels = new uint[height * 3];
        Vector4 paint = new(colour.R, colour.G, colour.B, 1),
            rim = new(colour.R * 0.45f, colour.G * 0.2f, colour.B * 0.12f, 1),
            shade = paint * 0.78f + new Vector4(0, 0, 0, 0.22f);
        for (var i = 0; i < height; i++)
        {
            var at = MathF.Abs((i + 0.5f) / fine - half);
            var glow = MathF.Max(0, 1 - (at - width / 2) / Glow);
            var result = paint * (0.4f * glow * glow);
            // Each layer covers the middle of those before, so they must go from wide to narrow.
            result = Vector4.Lerp(result, rim, Within(width / 2));
            result = Vector4.Lerp(result, shade, Within(width * 0.33f));
            result = Vector4.Lerp(result, paint, Within(width * 0.26f));
            result = Vector4.Lerp(result, Vector4.One, Within(width * 0.13f));
            pixels[i * 3] = pixels[i * 3 + 1] = pixels[i * 3 + 2] = Ramp.Pack(result);

            // Half covered at the edge itself, fading over about 0.77 units.
            float Within(float edge) => Math.Clamp((edge - at) * 1.3f + 0.5f, 0, 1);
        }
        return _known[(colour, width)] = atlas.Add(3, height, pixels);
    }
}
