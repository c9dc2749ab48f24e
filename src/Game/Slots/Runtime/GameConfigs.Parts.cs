using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Engine.Graphics;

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

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out ReelConfigs result) =>
        Parsing.Try(s, provider, out result);

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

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
            if (word.StartsWith("fast=", StringComparison.Ordinal)) made.fastStaticSprite = Sprite.Parse(word[5..], provider);
            else if (word.StartsWith("play=", StringComparison.Ordinal)) made.animationGO = word[5..];
            else made.staticSprite = Sprite.Parse(word, provider);
        }
        return made;
    }

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out ElementResource result) =>
        Parsing.Try(s, provider, out result);
}

/// <summary>Bends a part of the machine's picture as on a drum, if the machine's configuration allows it.</summary>
public sealed class TwistPara : Component
{
    public bool ActivateTwistEffect;

    /// <summary>See <see cref="Drum.Depth"/>.</summary>
    public float parameterA = 0.5f;

    /// <summary>What is bent; nothing for its own node.</summary>
    public Node? rect;

    protected override void LateUpdate()
    {
        var drum = (rect.Living() ?? Node).GetOrAdd<Drum>();
        (drum.Depth, drum.Enabled) = (parameterA, ActivateTwistEffect && SlotController.Current?.slotMachineConfig is not { TwistEnable: false });
    }
}

public enum ETournamentBGColor { Default_Blue = 0, Red = 1, Green = 2, Dialog = 3 }
