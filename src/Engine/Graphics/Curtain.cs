using Engine.Objects;

namespace Engine.Graphics;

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
            uint nextLow = colour.Packed,
                nextTop = Colour.Lerp(Colour.Black, colour, TopLight).WithAlpha(colour.A).Packed;
            if (i > 0)
            {
                float x0 = area.Left + (i - 1) * step, x1 = area.Left + i * step;
                painter.Quad(new(x0, area.Top), new(x1, area.Top), new(x1, middle), new(x0, middle), top, nextTop,
                    nextLow, low);
                painter.Quad(new(x0, middle), new(x1, middle), new(x1, area.Bottom), new(x0, area.Bottom), low, nextLow,
                    nextLow, low);
            }
            (top, low) = (nextTop, nextLow);
        }
    }
}
