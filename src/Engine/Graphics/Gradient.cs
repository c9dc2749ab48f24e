using System.Numerics;

namespace Engine.Graphics;

/// <summary>Three colours and their kin, from which a style that names "light", "main" or "deep" takes its own.</summary>
public sealed record Palette(string Name)
{
    public Colour Light { get; init; } = new(0xC9A6FF);
    public Colour Main { get; init; } = new(0x6C35D0);
    public Colour Deep { get; init; } = new(0x280D6B);

    /// <summary>Pay lines.</summary>
    public Colour Accent { get; init; } = new(0xFFD752);

    /// <summary>Edge and middle of a reel's strip.</summary>
    public Colour ReelEdge { get; init; } = new(0x3B1204);
    public Colour ReelMiddle { get; init; } = Colour.White;

    /// <summary>The picture that stands for it, as of an event.</summary>
    public string Picture { get; init; } = "";

    public static readonly Palette Default = new("");

    public Colour Role(string role) => role switch
    {
        "light" => Light,
        "main" => Main,
        "deep" => Deep,
        "accent" => Accent,
        "edge" => ReelEdge,
        "middle" => ReelMiddle,
        "shade" => ReelEdge * ReelEdge * ReelEdge * new Colour(0.45f, 0.45f, 0.45f),
        _ => throw new FormatException($"'{role}' is no colour and no role of a palette"),
    };
}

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

    /// <summary>Reads "colour@percent,colour,…"; stops without a number are spread evenly between their neighbours.</summary>
    public static Gradient Parse(string text)
    {
        var parts = text.Split(',');
        var at = new float[parts.Length];
        var paints = new Paint[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            var cut = parts[i].IndexOf('@');
            paints[i] = Paint.Parse(cut < 0 ? parts[i] : parts[i][..cut]);
            at[i] = cut >= 0 ? Numbers.Parse(parts[i][(cut + 1)..]) / 100 : i == 0 ? 0 : i == parts.Length - 1 ? 1 : float.NaN;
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
        var ramp = new Ramp([.. _stops.Select(s => s.Paint.In(palette)).Select(c => new Vector4(c.R * c.A, c.G * c.A, c.B * c.A, c.A))],
            [.. _stops.Select(s => s.At)]);
        _last = new(palette, UsesPalette, ramp);
        return ramp;
    }

    sealed record Known(Palette Palette, bool Matters, Ramp Ramp);

    Known? _last;
}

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

    public static uint Pack(Vector4 colour)
    {
        colour = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)colour.X | (uint)colour.Y << 8 | (uint)colour.Z << 16 | (uint)colour.W << 24;
    }
}
