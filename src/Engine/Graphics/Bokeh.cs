using Engine.Objects;

namespace Engine.Graphics;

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
            painter.Shape(style, Palette.Default, new(x, y, diameter, diameter),
                Colour.WithAlpha(Colour.A * (0.04f + 0.1f * Part(i, 5))));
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
