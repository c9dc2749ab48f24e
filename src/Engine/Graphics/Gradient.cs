using System.Numerics;

namespace Engine.Graphics;

/// <summary>A colour, or a palette's role with an alpha of its own.</summary>
public readonly record struct Paint(Colour Colour, string? Role)
{
    static readonly string[] Roles = ["light", "main", "deep", "accent", "edge", "middle", "shade"];

    public Colour In(Palette palette) => Role == null ? Colour : palette.Role(Role).WithAlpha(Colour.A);

    public static Paint Parse(string text)
    {
        foreach (var role in Roles)
        {
            if (!text.StartsWith(role, StringComparison.Ordinal)) continue;
            return new(text.Length == role.Length ? Colour.White : Colour.Parse("FFFFFF" + text[role.Length..]), role);
        }
        return new(Colour.Parse(text), null);
    }
}

/// <summary>Colours along a way from 0 to 1.</summary>
public sealed class Gradient
{
    readonly (Paint Paint, float At)[] _stops;

    Gradient((Paint, float)[] stops) => _stops = stops;

    public bool UsesPalette => _stops.Any(s => s.Paint.Role != null);

    /// <summary>
    /// Reads "colour@percent,colour,…"; stops without a number are spread evenly between their neighbours.
    /// </summary>
    public static Gradient Parse(string text)
    {
        var parts = text.Split(',');
        var at = new float[parts.Length];
        var paints = new Paint[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            var cut = parts[i].IndexOf('@');
            paints[i] = Paint.Parse(cut < 0 ? parts[i] : parts[i][..cut]);
            at[i] = cut >= 0 ? Numbers.Parse(parts[i][(cut + 1)..]) / 100 : i == 0 ? 0 : i == parts.Length - 1
                ? 1 : float.NaN;
        }
        for (var i = 1; i < at.Length; i++)
        {
            if (!float.IsNaN(at[i])) continue;
            var next = i;
            while (float.IsNaN(at[next])) next++;
            at[i] = at[i - 1] + (at[next] - at[i - 1]) / (next - i + 1);
        }
        return new([.. paints.Zip(at)]);
    }

    /// <summary>The colours of one palette, ready to be read fast. The last one is kept.</summary>
    public Ramp In(Palette palette)
    {
        if (_last is { } last && (last.Palette == palette || !last.Matters)) return last.Ramp;
        var ramp = new Ramp([.. _stops.Select(s => s.Paint.In(palette))
            .Select(c => new Vector4(c.R * c.A, c.G * c.A, c.B * c.A, c.A))],
            [.. _stops.Select(s => s.At)]);
        _last = new(palette, UsesPalette, ramp);
        return ramp;
    }

    sealed record Known(Palette Palette, bool Matters, Ramp Ramp);

    Known? _last;
}
