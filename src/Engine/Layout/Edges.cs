/*
 * Holds four edge distances as an immutable value and reads them from text, where Parse relies on
 * TryParse and turns its false into a FormatException.
 */
using System.Globalization;
using System.Numerics;

namespace Engine.Layout;

/// <summary>
/// Distances from the four edges of a box. Written as one number for all, or "left,top,right,bottom".
/// </summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom) : IParsable<Edges>
{
    public Edges(float all) : this(all, all, all, all) { }

    public Vector2 Total => new(Left + Right, Top + Bottom);

    public static Edges Parse(string s, IFormatProvider? provider = null) =>
        TryParse(s, provider, out var edges)
            ? edges : throw new FormatException($"'{s}' should be one or four numbers");

    public static bool TryParse(string? s, IFormatProvider? provider, out Edges result)
    {
        result = default;
        var parts = (s ?? "").Split(',');
        Span<float> numbers = stackalloc float[4];
        if (parts.Length is not (1 or 4)) return false;
        // Numbers are read in the invariant culture whatever the provider is, so the decimal sign
        // is a point and the comma is free to separate. On failure the result stays all zero.
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                return false;
        result = parts.Length == 1 ? new(numbers[0]) : new(numbers[0], numbers[1], numbers[2], numbers[3]);
        return true;
    }
}
