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
                painter.Quad(new(x, y + reach), new(x + reach, y), new(x, y - reach), new(x - reach, y), colour, colour,
                    colour, colour);
    }
}
