using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using Engine.Graphics;

namespace Game.Slots.Runtime;

/// <summary>
/// A symbol's picture at the size that a machine shows it, with a word over it perhaps. Screens write "1f352@120",
/// "1f48e@120x100" or "1f48e@120+WILD"; without a size the picture keeps its own.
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
        return new(parts[0], new(float.Parse(sides[0], CultureInfo.InvariantCulture), float.Parse(sides[^1], CultureInfo.InvariantCulture)), word);
    }

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out Sprite result)
    {
        try
        {
            result = Parse(s ?? "", provider);
            return true;
        }
        catch (FormatException)
        {
            result = null;
            return false;
        }
    }
}
