using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>Light rays from one point, as wide as their gaps, fading to nothing at the end.</summary>
public sealed class Rays : Graphic
{
    public Rays() => Touch = false;

    [Set] public int Count { get; set; } = 18;

    /// <summary>Where they start, from the node's pivot.</summary>
    [Set] public Vector2 Origin { get; set; }

    /// <summary>Their length; 0 reaches from the middle to the node's corners.</summary>
    [Set] public float Length { get; set; }

    /// <summary>Degrees a second, clockwise.</summary>
    [Set] public float Speed { get; set; }

    /// <summary>Where they stand, in degrees.</summary>
    [Set] public float Turn { get; set; }

    protected internal override void Draw(Painter painter)
    {
        var length = Length > 0 ? Length : Node.Size.Length() / 2;
        var angle = (Turn - Speed * (float)Stage.Clock.Time) * (MathF.PI / 180);
        var step = MathF.Tau / Count;
        uint near = Colour.Packed, far = Colour.WithAlpha(0).Packed;
        // Far ends lie on a polygon, so that the middle of a ray is as long as its sides.
        for (var i = 0; i < Count; i++)
        {
            var (s0, c0) = MathF.SinCos(angle + i * step);
            var (s1, c1) = MathF.SinCos(angle + (i + 0.25f) * step);
            var (s2, c2) = MathF.SinCos(angle + (i + 0.5f) * step);
            painter.Quad(Origin, Origin + new Vector2(s0, c0) * length, Origin + new Vector2(s1, c1) * length,
                Origin + new Vector2(s2, c2) * length, near, far, far, far);
        }
    }
}

/// <summary>Two colours of light bulbs around the node's edge that swap by turns.</summary>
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

    [Set] public Colour Other { get; set; } = new(0xFFB52A);

    protected internal override void Draw(Painter painter) { }
}

/// <summary>A polyline with a coloured rim, such as a pay line. Without points there is nothing to see.</summary>
public sealed class Line : Graphic
{
    public Line() => Touch = false;

    /// <summary>Points in the node's own space.</summary>
    [Set] public List<Vector2> Points { get; set; } = [];

    [Set] public float Width { get; set; } = 12;

    /// <summary>The part that is drawn, from the first point on.</summary>
    [Set] public float Reach { get; set; } = 1;

    protected internal override void Draw(Painter painter) { }
}

/// <summary>A title's plate with two swallow tails behind it. The node is the plate.</summary>
public sealed class Ribbon : Graphic
{
    [Set] public string Style { get; set; } = "plate";

    [Set] public float Tail { get; set; } = 44;

    protected internal override void Draw(Painter painter) { }
}
