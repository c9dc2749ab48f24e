using Engine.Objects;

namespace Engine.Graphics;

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
            painter.Quad(new(x - top, area.Top), new(x + top, area.Top), new(x + low + lean, area.Bottom),
                new(x - low + lean, area.Bottom),
                above, above, 0, 0);
        }
    }
}
