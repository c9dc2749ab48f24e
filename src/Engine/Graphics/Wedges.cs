using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>The coloured wedges of a prize wheel, the first one at the top, the others clockwise.</summary>
public sealed class Wedges : Graphic
{
    const int Parts = 6;

    /// <summary>Two colours for each wedge: at the hub and at the rim.</summary>
    [Set] public List<Colour> Colours { get; set; } = [];

    /// <summary>How far out the hub reaches, as a part of the radius: colours change from there on.</summary>
    [Set] public float Hub { get; set; } = 0.22f;

    /// <summary>The lines between them.</summary>
    [Set] public Colour Line { get; set; } = new(0xFFE08A);

    [Set] public float LineWidth { get; set; } = 5;

    public int Count => Colours.Count / 2;

    protected internal override void Draw(Painter painter)
    {
        if (Count == 0) return;
        var (centre, radius, step) = (Area.Centre, Area.Width / 2, MathF.Tau / Count);
        for (var i = 0; i < Count; i++)
        {
            uint near = (Colours[i * 2] * Colour).Packed, far = (Colours[i * 2 + 1] * Colour).Packed;
            for (var k = 0; k < Parts; k++)
            {
                // Neighbours work their common edge out of the same number, or the ground shows between them.
                var from = i * Parts + k - Parts / 2;
                Vector2 a = Way(from * step / Parts) * radius, b = Way((from + 1) * step / Parts) * radius;
                painter.Quad(centre, centre + a * Hub, centre + b * Hub, centre, near, near, near, near);
                painter.Quad(centre + a * Hub, centre + a, centre + b, centre + b * Hub, near, far, far, near);
            }
        }
        var line = (Line * Colour).Packed;
        var clear = 0u;
        for (var i = 0; i < Count && Count > 1; i++)
        {
            var way = Way((i - 0.5f) * step);
            Vector2 end = centre + way * radius, side = new Vector2(way.Y, -way.X) * (LineWidth / 2),
                soft = side * (1 + 2 / LineWidth);
            painter.Quad(centre - side, end - side, end + side, centre + side, line, line, line, line);
            painter.Quad(centre + side, end + side, end + soft, centre + soft, line, line, clear, clear);
            painter.Quad(centre - side, end - side, end - soft, centre - soft, line, line, clear, clear);
        }

        static Vector2 Way(float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return new(sin, cos);
        }
    }
}
