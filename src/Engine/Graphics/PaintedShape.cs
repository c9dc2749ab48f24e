using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// The small picture of a style at one size, before it lies on a page, and the strips to stretch it in.
/// </summary>
sealed record PaintedShape(ShapeAxis X, ShapeAxis Y, uint[] Pixels)
{
    /// <summary>On any thread.</summary>
    public static PaintedShape Of(ShapeStyle style, Palette palette, Vector2 size, float density)
    {
        var form = style.EveryPixel;
        var paint = new ShapePaint(style, palette, size, density);
        float glow = style.Glow.Blur * 1.4f + style.Glow.Spread, shadow = style.Shadow.Blur * 1.4f;
        var ring = style.Ring.Width + 1;
        var side = MathF.Ceiling(MathF.Max(MathF.Max(glow, shadow), ring));
        var up = MathF.Ceiling(MathF.Max(MathF.Max(glow, shadow - style.Shadow.Drop), ring));
        var down = MathF.Ceiling(MathF.Max(MathF.Max(glow, shadow + style.Shadow.Drop), ring + style.Lip.Drop));
        var cap = ShapePicture.Caps(style, size);
        var x = new ShapeAxis(size.X, (side, side), (ring, ring), cap, form ? 1 : style.Radial == null ? 0 : 8,
            density);
        // Glosses and narrow steps of colour need every row.
        var smooth = !form && size.Y > 170 && style.Gloss.Part == 0;
        var y = new ShapeAxis(size.Y, (up, down), (ring, ring + style.Lip.Drop), cap, smooth ? 6 : 1, density);
        return new(x, y, paint.Draw(x.Samples, y.Samples));
    }
}
