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
        var name = plus < 0 ? s : s[..plus];
        // An @ before a letter belongs to the picture's name.
        var at = name.LastIndexOf('@');
        string[] parts = at > 0 && at + 1 < name.Length && char.IsAsciiDigit(name[at + 1])
            ? [name[..at], name[(at + 1)..]] : [name];
        if (parts.Length == 1) return new(parts[0], Pictures.Find(parts[0])?.Size ?? new(100), word);
        var sides = parts[1].Split('x');
        var first = float.Parse(sides[0], CultureInfo.InvariantCulture);
        return sides.Length == 1 ? Of(parts[0], first, word)
            : new(parts[0], new(first, float.Parse(sides[1], CultureInfo.InvariantCulture)), word);
    }

    /// <summary>In the picture's own shape.</summary>
    /// <param name="longer">Length of its longer side.</param>
    public static Sprite Of(string picture, float longer, string word = "")
    {
        var size = Pictures.Find(picture)?.Size ?? Vector2.One;
        return new(picture, size * (longer / MathF.Max(size.X, size.Y)), word);
    }

    /// <summary>A treated symbol is painted for the whole cell; a bare picture leaves some room around it.</summary>
    public static Sprite InCell(string picture, Vector2 cell, string word = "")
    {
        if (Pictures.Find(picture) is not { Painted: true } || picture.Contains('#'))
            return Of(picture, MathF.Min(cell.X * 0.74f, cell.Y * 0.9f), word);
        return new(string.Create(CultureInfo.InvariantCulture, $"{picture}#{cell.X:0}x{cell.Y:0}"), cell, word);
    }

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider,
        [MaybeNullWhen(false)] out Sprite result) =>
        Parsing.Try(s, provider, out result);
}
