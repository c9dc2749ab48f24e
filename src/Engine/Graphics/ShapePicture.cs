using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// A style at one size: a small picture on a page, stretched in strips to the size of the box.
/// </summary>
sealed class ShapePicture
{
    /// <summary>Where a strip of columns and one of rows cross, unless nothing is to be seen there.</summary>
    readonly (ShapeAxis.Strip Column, ShapeAxis.Strip Row)[] _parts;

    public ShapePicture(PaintedShape painted, Atlas atlas)
    {
        var (x, y, pixels) = painted;
        Slot = atlas.Add(x.Samples.Count, y.Samples.Count, pixels);
        _parts = [.. y.Strips.SelectMany(row => x.Strips.Select(column => (column, row))).Where(Shows)];

        // Frames and soft shadows are empty in their middles, which are most of them. Beside the strip's own pixels,
        // those next to it count: colours run from one to the next.
        bool Shows((ShapeAxis.Strip Column, ShapeAxis.Strip Row) part)
        {
            int left = Math.Max(0, (int)MathF.Floor(part.Column.TexelFrom - 0.5f)),
                right = Math.Min(Slot.Width, (int)MathF.Ceiling(part.Column.TexelTo + 0.5f)),
                bottom = Math.Min(Slot.Height, (int)MathF.Ceiling(part.Row.TexelTo + 0.5f));
            for (var row = Math.Max(0, (int)MathF.Floor(part.Row.TexelFrom - 0.5f)); row < bottom; row++)
                if (pixels.AsSpan(row * Slot.Width + left, right - left).ContainsAnyExcept(0u)) return true;
            return false;
        }
    }

    public Slot Slot { get; }
    public int Quads => _parts.Length;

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
        foreach (var (column, row) in _parts)
        {
            float top = box.Top - row.From * scale - (row.FromEnd ? box.Height : 0),
                bottom = box.Top - row.To * scale - (row.ToEnd ? box.Height : 0),
                left = box.Left + column.From * scale + (column.FromEnd ? box.Width : 0),
                right = box.Left + column.To * scale + (column.ToEnd ? box.Width : 0);
            float u0 = uv.X + column.TexelFrom * unit.X, u1 = uv.X + column.TexelTo * unit.X,
                v0 = uv.Y + row.TexelFrom * unit.Y, v1 = uv.Y + row.TexelTo * unit.Y;
            quads[at++] = new() { Position = new(left, top), Uv = new(u0, v0), Colour = colour };
            quads[at++] = new() { Position = new(right, top), Uv = new(u1, v0), Colour = colour };
            quads[at++] = new() { Position = new(right, bottom), Uv = new(u1, v1), Colour = colour };
            quads[at++] = new() { Position = new(left, bottom), Uv = new(u0, v1), Colour = colour };
        }
    }
}
