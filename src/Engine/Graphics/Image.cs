using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

public enum FillKind
{
    Whole,

    /// <summary>From the left.</summary>
    Horizontal,

    /// <summary>From the bottom.</summary>
    Vertical,

    /// <summary>Clockwise from the top.</summary>
    Radial,
}

/// <summary>
/// A picture, or a shape drawn from a style record: whichever has a name. With neither, a plain rectangle.
/// </summary>
public sealed class Image : Graphic
{
    /// <summary>A picture's name, such as "gem" or "art-coin", or the code point of one from the set.</summary>
    [Set] public string Picture { get; set; } = "";

    /// <summary>A style record, such as "dialog" or "buy".</summary>
    [Set] public string Style { get; set; } = "";

    /// <summary>
    /// Where a style asks for light, main and deep: a palette's name, or three colours "light/main/deep".
    /// </summary>
    [Set] public string Palette { get; set; } = "";

    [Set] public FillKind Fill { get; set; }

    /// <summary>The visible part, 0 to 1.</summary>
    [Set] public float FillAmount { get; set; } = 1;

    /// <summary>Fills from the other end, or counter-clockwise.</summary>
    [Set] public bool FillBack { get; set; }

    /// <summary>Pictures keep their shape and lie in the middle of the node; off, they stretch.</summary>
    [Set] public bool KeepAspect { get; set; } = true;

    /// <summary>Pictures lie on a soft dark shadow.</summary>
    [Set] public bool Shadow { get; set; } = true;

    /// <summary>Lines around a picture in place of its shadow, the innermost first: "4/FFFFFF;6/deep".</summary>
    [Set] public string Outline { get; set; } = "";

    /// <summary>Only the picture's shape, in the colour.</summary>
    [Set] public bool Flat { get; set; }

    /// <summary>Mirrored left to right.</summary>
    [Set] public bool Flip { get; set; }

    /// <summary>A picture's own size; a shape takes any.</summary>
    public override Vector2 PreferredSize => Pictures.Find(Picture)?.Size ?? default;

    protected internal override void Draw(Painter painter)
    {
        var area = Area;
        // The fill of an empty bar: its glow alone would show.
        if (area.Width <= 0 || area.Height <= 0) return;
        if (Fill == FillKind.Whole || FillAmount >= 1)
        {
            Paint(painter, area);
            return;
        }
        if (FillAmount <= 0) return;
        if (Fill == FillKind.Radial)
        {
            var (first, page) = (painter.Written, painter.Page);
            Paint(painter, area);
            painter.Sweep(page == painter.Page ? first : painter.BatchStart, area.Centre, FillAmount, FillBack);
            return;
        }
        // Shadows and glows reach beyond the node: only the cut side is limited.
        const float free = 100;
        float width = area.Width * FillAmount, height = area.Height * FillAmount;
        var seen = area.Grow(free);
        if (Fill == FillKind.Horizontal)
            seen = FillBack ? new(area.Right - width, seen.Bottom, width + free, seen.Height)
                : seen with { Width = width + free };
        else
            seen = FillBack ? new(seen.Left, area.Top - height, seen.Width, height + free)
                : seen with { Height = height + free };
        painter.PushClip(seen);
        Paint(painter, area);
        painter.PopClip();
    }

    void Paint(Painter painter, Area area)
    {
        if (Style.Length > 0 && Styles.Game.Shape(Style) is { } style)
            painter.Shape(style, Styles.Game.Palette(Palette), area, Colour);
        if (Picture.Length > 0) PaintPicture(painter, area);
        else if (Style.Length == 0 && Colour != default) painter.Fill(area, Colour);
    }

    void PaintPicture(Painter painter, Area area)
    {
        if (Pictures.Find(Picture) is not { } picture) return;
        var lines = Graphics.Outline.Parse(Outline);
        for (var i = lines.Length - 1; i >= 0; i--)
        {
            var colour = lines[i].Paint.In(Styles.Game.Palette(Palette)) * Colour;
            painter.Silhouette(picture, area, colour, lines[i].Reach, !KeepAspect, Flip);
        }
        if (Flat) painter.Silhouette(picture, area, Colour, 0, !KeepAspect, Flip);
        else painter.Picture(picture, area, Colour, Shadow && lines.Length == 0, !KeepAspect, Flip);
    }
}
