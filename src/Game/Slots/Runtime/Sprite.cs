using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using Engine.Graphics;

namespace Game.Slots.Runtime;

/// <summary>
/// A symbol's picture at the size that a machine shows it, with a word over it perhaps. Screens write "1f352@120"
/// (the longer side), "1f48e@120x100" or "1f48e@120+WILD"; without a size the picture keeps its own.
/// </summary>
public sealed record Sprite(string Picture, Vector2 Size, string Word = "") : IParsable<Sprite>
{
    public static Sprite Parse(string s, IFormatProvider? provider)
    {
        var plus = s.IndexOf('+');
        var word = plus < 0 ? "" : s[(plus + 1)..];
        var parts = (plus < 0 ? s : s[..plus]).Split('@');
        if (parts.Length == 1) return new(parts[0], Pictures.Find(parts[0])?.Size ?? new(100), word);
        var sides = parts[1].Split('x');
        var first = float.Parse(sides[0], CultureInfo.InvariantCulture);
        return sides.Length == 1 ? Of(parts[0], first, word) : new(parts[0], new(first, float.Parse(sides[1], CultureInfo.InvariantCulture)), word);
    }

    /// <summary>In the picture's own shape.</summary>
    /// <param name="longer">Length of its longer side.</param>
    public static Sprite Of(string picture, float longer, string word = "")
    {
        var size = Pictures.Find(picture)?.Size ?? Vector2.One;
        return new(picture, size * (longer / MathF.Max(size.X, size.Y)), word);
    }

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out Sprite result) =>
        Parsing.Try(s, provider, out result);
}
