using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>Light rays from one point, as wide as their gaps, fading to nothing at the end.</summary>
public sealed class Rays : Graphic
{
    public Rays() => Touch = false;

    [Set] public int Count { get; set; } = 18;

    /// <summary>Where they start, from the middle of the node.</summary>
    [Set] public Vector2 Origin { get; set; }

    /// <summary>Their length; 0 reaches from the middle to the node's corners.</summary>
    [Set] public float Length { get; set; }

    /// <summary>Degrees a second, clockwise.</summary>
    [Set] public float Speed { get; set; }

    /// <summary>Where they stand, in degrees.</summary>
    [Set] public float Turn { get; set; }

    /// <summary>
    /// Gives them a palette's main colour, made as bright as it gets, so that they shine over a dark veil.
    /// </summary>
    [Set] public string Palette { get; set; } = "";

    /// <summary>Ends them at the node's edge.</summary>
    [Set] public bool Clip { get; set; }

    protected internal override void Draw(Painter painter)
    {
        var area = Area;
        var origin = area.Centre + Origin;
        var length = Length > 0 ? Length : area.Size.Length() / 2;
        var angle = (Turn - Speed * (float)Stage.Clock.Time) * (MathF.PI / 180);
        var step = MathF.Tau / Count;
        uint near = (Palette.Length == 0 ? Colour : Colour * Bright(Styles.Game.Palette(Palette).Main)).Packed, far = 0;
        if (Clip) painter.PushClip(area);
        // A pixel's width of fading along both sides keeps the edges smooth.
        var soft = 1 / MathF.Max(0.01f, painter.PixelScale);
        for (var i = 0; i < Count; i++)
        {
            Vector2 a = Way(angle + i * step), b = Way(angle + (i + 0.25f) * step), c = Way(angle + (i + 0.5f) * step);
            painter.Quad(origin, origin + a * length, origin + b * length, origin + c * length, near, far, far, far);
            var side = new Vector2(-a.Y, a.X) * soft;
            painter.Quad(origin, origin + a * length, origin + a * length + side, origin + side, near, far, far, 0);
            side = new Vector2(c.Y, -c.X) * soft;
            painter.Quad(origin, origin + c * length, origin + c * length + side, origin + side, near, far, far, 0);
        }
        if (Clip) painter.PopClip();

        static Colour Bright(Colour colour)
        {
            var most = MathF.Max(0.01f, MathF.Max(colour.R, MathF.Max(colour.G, colour.B)));
            return new(colour.R / most, colour.G / most, colour.B / most);
        }

        static Vector2 Way(float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return new(sin, cos);
        }
    }
}
