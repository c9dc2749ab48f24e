/*
 * Holds a colour as four floats and turns it to and from hex text and the packed form for drawing.
 * Arithmetic clamps nothing, so parts may leave 0 to 1 on the way; Packed and ToString bring them
 * back through Byte. Parsing ends in the span overload of TryParse.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Engine.Graphics;

/// <summary>
/// A colour with straight alpha; parts run from 0 to 1. Written as RRGGBB or RRGGBBAA, with or without "#".
/// </summary>
public readonly record struct Colour(float R, float G, float B, float A = 1) : IParsable<Colour>
{
    public static readonly Colour White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(1, 1, 1, 0);

    public Colour(uint rgb, float alpha = 1)
        : this((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha) { }

    public Colour WithAlpha(float alpha) => new(R, G, B, alpha);

    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Colour Lerp(Colour from, Colour to, float t) =>
        new(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t,
            from.A + (to.A - from.A) * t);

    /// <summary>Four bytes R, G, B, A with the alpha multiplied in, as pages and vertices hold them.</summary>
    public uint Packed
    {
        get
        {
            // Clamped before it multiplies, or an alpha of 2 would brighten the colour. Red at
            // alpha 0.5 gives 0x80000080, red in the lowest byte.
            var a = Math.Clamp(A, 0, 1);
            return Byte(R * a) | Byte(G * a) << 8 | Byte(B * a) << 16 | Byte(a) << 24;
        }
    }

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);

    public static Colour Parse(string text) =>
        TryParse(text, null, out var colour) ? colour : throw new FormatException($"'{text}' is no colour");

    public static Colour Parse(string s, IFormatProvider? provider) => Parse(s);

    /// <summary>
    /// Null becomes an empty span, which fails the length check.
    /// </summary>
    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out Colour result) =>
        TryParse(s.AsSpan(), out result);

    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        // A failed parse leaves white in the result.
        colour = White;
        text = text.Trim().TrimStart('#');
        if (text.Length is not (6 or 8) ||
            !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture,
                out var bits)) return false;
        // With eight digits the shift drops the alpha byte: FF000080 is red with alpha 128 / 255.
        colour = text.Length == 6 ? new(bits) : new(bits >> 8, (bits & 255) / 255f);
        return true;
    }

    /// <summary>
    /// Alpha from 1 up is left out, since six digits parse back as opaque.
    /// </summary>
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture,
            $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{(A >= 1 ? "" : Byte(A).ToString("X2"))}");
}
