using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Game.Slots.Runtime;

/// <summary>
/// One reel's measures. Screens write the height of a cell, then what differs: "134", "134 reverse", "100 relative=0.8
/// offset=0.2 scale=0.8".
/// </summary>
public sealed class ReelConfigs : IParsable<ReelConfigs>
{
    /// <summary>It runs upwards.</summary>
    public bool isReverse;

    /// <summary>Of one cell, in design units.</summary>
    public float elementHeight = 1;

    /// <summary>The reel's part of the reel area.</summary>
    public float relativeHeight = 1;

    // For reels that look curved: how far cells move aside, and their size at the edge.
    public float offsetX;
    public float offsetXScale = 1;

    public static ReelConfigs Parse(string s, IFormatProvider? provider)
    {
        var made = new ReelConfigs();
        foreach (var word in s.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var cut = word.IndexOf('=');
            if (word == "reverse") made.isReverse = true;
            else if (cut < 0) made.elementHeight = Number(word);
            else if (word[..cut] == "relative") made.relativeHeight = Number(word[(cut + 1)..]);
            else if (word[..cut] == "offset") made.offsetX = Number(word[(cut + 1)..]);
            else if (word[..cut] == "scale") made.offsetXScale = Number(word[(cut + 1)..]);
            else throw new FormatException($"'{word}' is nothing that a reel has");
        }
        return made;
    }

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider,
        [MaybeNullWhen(false)] out ReelConfigs result) =>
        Parsing.Try(s, provider, out result);

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
