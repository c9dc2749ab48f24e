/*
 * Reads a text such as "4:3 scale=0.9 y=-40" into the values that one window shape changes. Parse
 * does the work and throws on bad text, which TryParse turns into false. What the text leaves out
 * stays null, and ScreenFitter then takes the value the node had when it was created.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using Engine.Layout;

namespace Game.UI.Fitting;

/// <summary>What differs on one shape of window: place between the anchors, size and scale.</summary>
public readonly record struct ShapeRule(ScreenShape Shape) : IParsable<ShapeRule>
{
    static readonly Dictionary<string, ScreenShape> Shapes = new()
    {
        ["16:9"] = ScreenShape.Wide16x9, ["4:3"] = ScreenShape.Tablet4x3, ["2436:1125"] = ScreenShape.Long2436x1125,
        ["18:9"] = ScreenShape.Long18x9, ["16:10"] = ScreenShape.Wide16x10,
    };

    public float? X { get; init; }
    public float? Y { get; init; }
    public float? Width { get; init; }
    public float? Height { get; init; }
    public Vector2? Scale { get; init; }

    public static ShapeRule Parse(string s, IFormatProvider? provider = null)
    {
        var words = s.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 2 || !Shapes.TryGetValue(words[0], out var shape))
            throw new FormatException(
                $"'{s}' should begin with one of {string.Join(", ", Shapes.Keys)} and say what differs there");
        var rule = new ShapeRule(shape);
        foreach (var word in words.AsSpan(1))
        {
            var cut = word.IndexOf('=');
            // A word without "=" gets no numbers and an empty key, so it reaches the last case and
            // throws before numbers[0] is read.
            var numbers = cut < 0 ? []
                : Array.ConvertAll(word[(cut + 1)..].Split(','), n => float.Parse(n, CultureInfo.InvariantCulture));
            // A key given twice keeps its later value. "scale=0.9" sets both axes, as first and
            // last number are the same; "scale=0.9,1.1" sets X to 0.9 and Y to 1.1.
            rule = word[..Math.Max(cut, 0)] switch
            {
                "x" => rule with { X = numbers[0] },
                "y" => rule with { Y = numbers[0] },
                "width" => rule with { Width = numbers[0] },
                "height" => rule with { Height = numbers[0] },
                "scale" => rule with { Scale = new(numbers[0], numbers[^1]) },
                _ => throw new FormatException($"'{word}' is none of x=, y=, width=, height=, scale="),
            };
        }
        return rule;
    }

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out ShapeRule result)
    {
        result = default;
        try
        {
            // Null is read as "", which has no words and so ends in false.
            result = Parse(s ?? "", provider);
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
