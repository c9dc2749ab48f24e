using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// A style at one size: a small picture on a page, stretched in strips to the size of the box.
/// </summary>
sealed class ShapePicture
{
    readonly ShapeAxis _x, _y;

    public ShapePicture(PaintedShape painted, Atlas atlas) =>
        (_x, _y, Slot) = (painted.X, painted.Y,
            atlas.Add(painted.X.Samples.Count, painted.Y.Samples.Count, painted.Pixels));

    public Slot Slot { get; }
    public int Quads => _x.Strips.Count * _y.Strips.Count;

    /// <summary>How far from its ends a box has sharp lines, and how far soft shadows.</summary>
    public static (float Sharp, float Soft) Caps(ShapeStyle style, Vector2 size)
    {
        var sharp = MathF.Ceiling(MathF.Max(MathF.Min(style.Radius, MathF.Min(size.X, size.Y) / 2),
            style.BorderWidth + 4));
        var soft = MathF.Max(MathF.Max(style.Inner.Blur, style.Shadow.Blur), style.Glow.Blur) * 1.4f;
        return (sharp, MathF.Max(sharp, MathF.Ceiling(soft)));
    }

    /// <summary>Lays the strips over a box; a scale makes their edges finer with it.</summary>
    public void Write(Span<Vertex> quads, Area box, uint colour, float scale = 1)
    {
        var at = 0;
        Vector2 uv = Slot.Uv, unit = Slot.UvSize / new Vector2(Slot.Width, Slot.Height);
        for (var j = 0; j < _y.Strips.Count; j++)
        {
            var row = _y.Strips[j];
            float top = box.Top - row.From * scale - (row.FromEnd ? box.Height : 0),
                bottom = box.Top - row.To * scale - (row.ToEnd ? box.Height : 0);
            float v0 = uv.Y + row.TexelFrom * unit.Y, v1 = uv.Y + row.TexelTo * unit.Y;
            for (var i = 0; i < _x.Strips.Count; i++)
            {
                var column = _x.Strips[i];
                float left = box.Left + column.From * scale + (column.FromEnd ? box.Width : 0),
                    right = box.Left + column.To * scale + (column.ToEnd ? box.Width : 0);
                float u0 = uv.X + column.TexelFrom * unit.X, u1 = uv.X + column.TexelTo * unit.X;
                quads[at++] = new() { Position = new(left, top), Uv = new(u0, v0), Colour = colour };
                quads[at++] = new() { Position = new(right, top), Uv = new(u1, v0), Colour = colour };
                quads[at++] = new() { Position = new(right, bottom), Uv = new(u1, v1), Colour = colour };
                quads[at++] = new() { Position = new(left, bottom), Uv = new(u0, v1), Colour = colour };
            }
        }
    }
}
