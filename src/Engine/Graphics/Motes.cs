using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>Dots that twinkle and drift round the node: stars, snow, embers, bubbles, petals.</summary>
public sealed class Motes : Scattered
{
    /// <summary>They fade within this part of the node from the edge that they drift over.</summary>
    const float Fade = 0.04f;

    [Set] public int Count { get; set; } = 40;
    [Set] public string Style { get; set; } = "halo";
    [Set] public string Palette { get; set; } = "";

    /// <summary>In place of the style.</summary>
    [Set] public string Picture { get; set; } = "";

    /// <summary>The smallest and the largest; most are small.</summary>
    [Set] public Vector2 Sizes { get; set; } = new(4, 12);

    /// <summary>Pixels a second, y up. Large ones are near and move faster.</summary>
    [Set] public Vector2 Drift { get; set; }

    protected internal override void Draw(Painter painter)
    {
        var (area, time) = (Area, (float)Stage.Clock.Time);
        if (area.Width <= 0 || area.Height <= 0) return;
        var picture = Pictures.Find(Picture);
        // One picture of the largest serves all.
        var shape = picture == null && Styles.Game.Shape(Style) is { } style
            ? painter.ShapeOf(style, Styles.Game.Palette(Palette), new(Sizes.Y))
            : null;
        for (var i = 0; i < Count; i++)
        {
            var near = Noise.Hash(i * 7, Seed);
            var size = float.Lerp(Sizes.X, Sizes.Y, near * near);
            var way = new Vector2(Noise.Hash(i * 7 + 1, Seed), Noise.Hash(i * 7 + 2, Seed))
                + Drift * time * (0.4f + near) / area.Size;
            way -= new Vector2(MathF.Floor(way.X), MathF.Floor(way.Y));
            var alpha = Colour.A * (0.7f + 0.3f * MathF.Sin(time * 2 + Noise.Hash(i * 7 + 3, Seed) * 9));
            if (Drift.Y != 0) alpha *= MathF.Min(1, MathF.Min(way.Y, 1 - way.Y) / Fade);
            var box = new Area(area.Corner + way * area.Size - new Vector2(size / 2), new Vector2(size));
            if (picture != null) painter.Picture(picture, box, Colour.WithAlpha(alpha), shadow: false);
            else if (shape != null) painter.Shape(shape, box, size / Sizes.Y, Colour.WithAlpha(alpha));
        }
    }
}
