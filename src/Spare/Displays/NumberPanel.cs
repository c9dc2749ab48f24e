using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using Engine.Layout;

namespace Spare.Displays;

/// <summary>A number, or any text, with a picture for each character.</summary>
public sealed class NumberPanel : Component
{
    public LayoutType MLayoutType = LayoutType.MIDDLE;

    /// <summary>One character; it is copied.</summary>
    public Node? NumberImage;

    public string coinsCount = "";

    /// <summary>The shape of a whole character, as its width and height.</summary>
    public Vector2 ImageSize = new(1, 1);

    public List<SpriteItem> sprites = [];

    /// <summary>The width of characters without a picture, which leave a gap.</summary>
    public float widthFactor = 0.2f;

    public enum LayoutType
    {
        LEFT,
        MIDDLE,
        RIGHT,
    }

    protected override void Started() => RelayoutPanel();

    public void RelayoutPanel(string text)
    {
        coinsCount = text;
        RelayoutPanel();
    }

    public void RelayoutPanel()
    {
        foreach (var old in Node.Children.ToArray()) old.DestroyNow();
        if (coinsCount == "" || NumberImage == null) return;
        var glyphs = coinsCount.Select(character => sprites.Find(item => item.MIndex == character.ToString())
            ?? new SpriteItem("", "", widthFactor)).ToList();
        // As high as the panel, or else as wide as all of them may be.
        var (cell, shape) = (Node.Size.X / glyphs.Count, ImageSize.X / ImageSize.Y);
        var isWide = cell > Node.Size.Y * shape;
        var width = isWide ? Node.Size.Y * shape / Node.Size.X : 1f / glyphs.Count;
        var height = isWide ? 1 : cell / shape / Node.Size.Y;
        var free = 1 - glyphs.Sum(glyph => width * glyph.WidthFactor);
        var left = MLayoutType switch { LayoutType.RIGHT => free, LayoutType.MIDDLE => free / 2, _ => 0 };
        foreach (var glyph in glyphs)
        {
            var (image, right) = (Copy.Of(NumberImage, Node), left + width * glyph.WidthFactor);
            image.ActiveSelf = true;
            image.SetAnchors(new(left, (1 - height) / 2), new(right, (1 + height) / 2));
            if (glyph.MIndex != "") image.Get<Image>()?.Picture = glyph.MSprite;
            image.Get<Image>()?.Colour = glyph.MIndex != "" ? Colour.White : Colour.Clear;
            left = right;
        }
    }

    /// <summary>A character's picture; a screen writes "1 digit-one" or, for a narrow one, ", comma 0.5".</summary>
    public sealed record SpriteItem(string MIndex, string MSprite, float WidthFactor = 1) : IParsable<SpriteItem>
    {
        public static SpriteItem Parse(string s, IFormatProvider? provider) => TryParse(s, provider, out var item)
            ? item : throw new FormatException($"'{s}' is no character with its picture");

        public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider,
            [MaybeNullWhen(false)] out SpriteItem result)
        {
            var factor = 1f;
            result = s?.Split(' ') is [{ Length: 1 } character, var picture, .. var rest] && (rest.Length == 0
                || rest.Length == 1 && float.TryParse(rest[0], NumberStyles.Float, provider, out factor))
                ? new(character, picture, factor) : null;
            return result != null;
        }
    }
}
