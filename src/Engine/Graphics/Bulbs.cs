using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>Two kinds of light bulbs around the node's edge that swap by turns.</summary>
public sealed class Bulbs : Graphic
{
    public Bulbs() => Touch = false;

    [Set] public float Diameter { get; set; } = 9;

    /// <summary>Distance between two bulbs; it is stretched a little so that the round closes.</summary>
    [Set] public float Gap { get; set; } = 30;

    /// <summary>How far inside the node's edge their middles lie.</summary>
    [Set] public float Inset { get; set; } = 11;

    /// <summary>Radius of the node's own corners.</summary>
    [Set] public float Corner { get; set; } = 38;

    /// <summary>Seconds until they swap; 0 stands still.</summary>
    [Set] public float Beat { get; set; } = 0.35f;

    [Set] public string On { get; set; } = "bulbOn";
    [Set] public string Off { get; set; } = "bulbOff";

    protected internal override void Draw(Painter painter)
    {
        var area = Area.Grow(-Inset);
        if (area.Width <= 0 || area.Height <= 0) return;
        var radius = Math.Clamp(Corner - Inset, 0, MathF.Min(area.Width, area.Height) / 2);
        float wide = area.Width - 2 * radius, high = area.Height - 2 * radius, arc = radius * MathF.PI / 2;
        var round = 2 * (wide + high) + 4 * arc;
        var count = Math.Max(2, (int)MathF.Round(round / Gap / 2) * 2);
        var swapped = Beat > 0 && (int)(Stage.Clock.Time / Beat) % 2 == 1;
        var styles = Styles.Game;
        if (styles.Shape(On) is not { } on || styles.Shape(Off) is not { } off) return;
        for (var i = 0; i < count; i++)
        {
            var at = Along(area, radius, wide, high, arc, round * i / count);
            painter.Shape(i % 2 == 0 != swapped ? on : off, Palette.Default,
                new(at.X - Diameter / 2, at.Y - Diameter / 2, Diameter, Diameter), Colour);
        }
    }

    /// <summary>The point this far along the edge, clockwise from where the upper side begins.</summary>
    static Vector2 Along(Area area, float radius, float wide, float high, float arc, float way)
    {
        var left = area.Left + radius;
        var right = area.Right - radius;
        var top = area.Top - radius;
        var bottom = area.Bottom + radius;
        if (way < wide) return new(left + way, area.Top);
        if ((way -= wide) < arc) return Bend(right, top, way / radius);
        if ((way -= arc) < high) return new(area.Right, top - way);
        if ((way -= high) < arc) return Bend(right, bottom, way / radius + MathF.PI / 2);
        if ((way -= arc) < wide) return new(right - way, area.Bottom);
        if ((way -= wide) < arc) return Bend(left, bottom, way / radius + MathF.PI);
        if ((way -= arc) < high) return new(area.Left, bottom + way);
        return Bend(left, top, (way - high) / radius + MathF.PI * 1.5f);

        Vector2 Bend(float x, float y, float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return new(x + sin * radius, y + cos * radius);
        }
    }
}
