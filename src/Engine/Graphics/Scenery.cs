using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>A faint pattern of squares on their corners.</summary>
public sealed class Diamonds : Graphic
{
    public Diamonds() => (Touch, Colour) = (false, new(1, 1, 1, 0.035f));

    [Set] public float Tile { get; set; } = 64;

    /// <summary>From the middle to a corner, as a part of the step.</summary>
    [Set] public float Reach { get; set; } = 0.44f;

    protected internal override void Draw(Painter painter)
    {
        var (area, colour, reach) = (Area, Colour.Packed, Tile * Reach);
        for (var y = area.Top - Tile / 2; y > area.Bottom - reach; y -= Tile)
            for (var x = area.Left + Tile / 2; x < area.Right + reach; x += Tile)
                painter.Quad(new(x, y + reach), new(x + reach, y), new(x, y - reach), new(x - reach, y), colour, colour, colour, colour);
    }
}

/// <summary>Pale discs of light that drift slowly upwards, always the same ones.</summary>
public sealed class Bokeh : Graphic
{
    public Bokeh() => Touch = false;

    [Set] public int Count { get; set; } = 26;

    /// <summary>Pixels a second for the fastest.</summary>
    [Set] public float Speed { get; set; } = 6;

    [Set] public string Style { get; set; } = "bokeh";

    protected internal override void Draw(Painter painter)
    {
        if (Styles.Game.Shape(Style) is not { } style) return;
        var area = Area;
        for (var i = 0; i < Count; i++)
        {
            var diameter = 12 + 32 * Part(i, 3);
            var rise = (float)(Stage.Clock.Time * Speed * (0.3 + 0.7 * Part(i, 4)));
            var x = area.Left + area.Width * Part(i, 1) - diameter / 2;
            var y = area.Bottom - diameter + (area.Height * Part(i, 2) + rise) % (area.Height + diameter);
            painter.Shape(style, Palette.Default, new(x, y, diameter, diameter), Colour.WithAlpha(Colour.A * (0.04f + 0.1f * Part(i, 5))));
        }
    }

    /// <summary>Evenly spread numbers from 0 to 1, fixed for each disc and purpose.</summary>
    static float Part(int disc, int purpose)
    {
        var x = (uint)(disc * 5 + purpose) * 2654435761u;
        x = (x ^ x >> 15) * 2246822519u;
        return ((x ^ x >> 13) & 0xFFFF) / 65536f;
    }
}

/// <summary>A hanging curtain: folds of light and shade, darker at the top.</summary>
public sealed class Curtain : Graphic
{
    const int Slices = 8;

    public Curtain() => Touch = false;

    /// <summary>Width of one fold.</summary>
    [Set] public float Fold { get; set; } = 28.6f;

    [Set] public Colour Dark { get; set; } = new(0x98302C);

    /// <summary>How much of the light is left at the upper edge, and how far down the shade reaches.</summary>
    [Set] public float TopLight { get; set; } = 1;

    /// <inheritdoc cref="TopLight"/>
    [Set] public float Shade { get; set; } = 110;

    protected internal override void Draw(Painter painter)
    {
        var area = Area;
        var (middle, step) = (area.Top - Shade, Fold / Slices);
        uint top = 0, low = 0;
        for (var i = 0; i * step <= area.Width + 0.01f; i++)
        {
            var light = 0.5f + 0.5f * MathF.Cos(i * MathF.Tau / Slices);
            var colour = Colour.Lerp(Dark, Colour, light);
            uint nextLow = colour.Packed, nextTop = Colour.Lerp(Colour.Black, colour, TopLight).WithAlpha(colour.A).Packed;
            if (i > 0)
            {
                float x0 = area.Left + (i - 1) * step, x1 = area.Left + i * step;
                painter.Quad(new(x0, area.Top), new(x1, area.Top), new(x1, middle), new(x0, middle), top, nextTop, nextLow, low);
                painter.Quad(new(x0, middle), new(x1, middle), new(x1, area.Bottom), new(x0, area.Bottom), low, nextLow, nextLow, low);
            }
            (top, low) = (nextTop, nextLow);
        }
    }
}

/// <summary>A cone of light from the middle of the upper edge, made of a few cones inside one another.</summary>
public sealed class Spotlight : Graphic
{
    public Spotlight() => (Touch, Colour) = (false, new(1, 1, 1, 0.3f));

    /// <summary>Width at the upper edge; the node's own is that at the lower edge.</summary>
    [Set] public float Top { get; set; } = 40;

    [Set] public int Cones { get; set; } = 5;

    /// <summary>Degrees that it swings to either side.</summary>
    [Set] public float Swing { get; set; } = 2;

    protected internal override void Draw(Painter painter)
    {
        var area = Area;
        uint above = Colour.WithAlpha(Colour.A / Cones).Packed;
        for (var i = 0; i < Cones; i++)
        {
            var part = 1 - i * 0.72f / Cones;
            var lean = MathF.Sin((float)Stage.Clock.Time * 0.5f + i * 0.4f) * Swing * (MathF.PI / 180) * area.Height;
            float top = Top / 2 * part, low = area.Width / 2 * part, x = area.Centre.X;
            painter.Quad(new(x - top, area.Top), new(x + top, area.Top), new(x + low + lean, area.Bottom), new(x - low + lean, area.Bottom),
                above, above, 0, 0);
        }
    }
}
