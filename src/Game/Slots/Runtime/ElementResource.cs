using System.Diagnostics.CodeAnalysis;

namespace Game.Slots.Runtime;

/// <summary>
/// What a symbol looks like. Screens write the picture, then what differs: "1f352@120", "1f352@120 fast=blur@120
/// play=CherryAnimation".
/// </summary>
public sealed class ElementResource : IParsable<ElementResource>
{
    /// <summary>Shown while the reel stands, and while it runs.</summary>
    public Sprite? staticSprite, fastStaticSprite;

    /// <summary>The screen file of the symbol's win animation; empty for the machine's own.</summary>
    public string animationGO = "";

    public static ElementResource Parse(string s, IFormatProvider? provider)
    {
        var made = new ElementResource();
        foreach (var word in s.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word.StartsWith("fast=", StringComparison.Ordinal))
                made.fastStaticSprite = Sprite.Parse(word[5..], provider);
            else if (word.StartsWith("play=", StringComparison.Ordinal)) made.animationGO = word[5..];
            else made.staticSprite = Sprite.Parse(word, provider);
        }
        return made;
    }

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider,
        [MaybeNullWhen(false)] out ElementResource result) =>
        Parsing.Try(s, provider, out result);
}
