using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// One axis of a shape's picture: strips that are drawn pixel by pixel near the edges, and few samples where colours
/// change slowly or not at all. A strip's ends are measured from either end of the box.
/// </summary>
sealed class ShapeAxis
{
    public readonly record struct Strip(float From, bool FromEnd, float To, bool ToEnd, float TexelFrom, float TexelTo);

    readonly List<float> _samples = [];
    readonly List<Strip> _strips = [];
    readonly float _length, _density;

    /// <param name="outer">How far shadow and glow reach beyond the two ends, and how far sharp lines do.</param>
    /// <param name="cap">How far from an end the edge's own lines matter, and how far its soft shadows do.</param>
    /// <param name="middle">Steps in pixels between samples of the middle: 0 if it is all alike, 1 for every pixel.</param>
    public ShapeAxis(float length, (float Start, float End) outer, (float Start, float End) sharp, (float Sharp, float Soft) cap,
        float middle, float density)
    {
        (_length, _density) = (length, density);
        // A narrow rim of shadow is not worth strips of its own.
        if (outer.Start < 30) sharp.Start = outer.Start;
        if (outer.End < 30) sharp.End = outer.End;
        Soft(-outer.Start, -sharp.Start);
        if (middle == 1 || cap.Sharp * 2 + 2 >= length)
            Sharp(-sharp.Start, false, length + sharp.End, true);
        else
        {
            Sharp(-sharp.Start, false, cap.Sharp, false);
            if (middle > 0 || cap.Soft * 2 + 2 >= length)
                Take(2 + (int)((length - 2 * cap.Sharp) / Math.Max(middle, 4)), cap.Sharp, length - cap.Sharp);
            else
            {
                Soft(cap.Sharp, cap.Soft);
                Take(1, cap.Soft, length - cap.Soft);
                Soft(length - cap.Soft, length - cap.Sharp);
            }
            Sharp(length - cap.Sharp, true, length + sharp.End, true);
        }
        Soft(length + sharp.End, length + outer.End);
    }

    public IReadOnlyList<float> Samples => _samples;
    public IReadOnlyList<Strip> Strips => _strips;

    void Soft(float from, float to)
    {
        if (to - from > 0.01f) Take(2 + (int)((to - from) / 5), from, to);
    }

    void Take(int count, float from, float to)
    {
        var first = _samples.Count;
        for (var i = 0; i < count; i++) _samples.Add(count == 1 ? (from + to) / 2 : from + (to - from) * i / (count - 1));
        Add(from, from > _length / 2, to, to > _length / 2, first + 0.5f, first + count - 0.5f);
    }

    void Sharp(float from, bool fromEnd, float to, bool toEnd)
    {
        var first = _samples.Count;
        var count = Math.Max(1, (int)MathF.Round((to - from) * _density));
        for (var i = 0; i < count; i++) _samples.Add(from + (i + 0.5f) * (to - from) / count);
        Add(from, fromEnd, to, toEnd, first, first + count);
    }

    void Add(float from, bool fromEnd, float to, bool toEnd, float texelFrom, float texelTo) =>
        _strips.Add(new(fromEnd ? from - _length : from, fromEnd, toEnd ? to - _length : to, toEnd, texelFrom, texelTo));
}

/// <summary>A style at one size, made once: a small picture that is stretched in strips to the size of the box.</summary>
sealed class ShapePicture
{
    readonly ShapeAxis _x, _y;

    ShapePicture(ShapeAxis x, ShapeAxis y, Slot slot) => (_x, _y, Slot) = (x, y, slot);

    public Slot Slot { get; }
    public int Quads => _x.Strips.Count * _y.Strips.Count;

    public static ShapePicture Make(ShapeStyle style, Palette palette, Vector2 size, float density, Atlas atlas)
    {
        var form = style.Form.Length > 0;
        var paint = new ShapePaint(style, palette, size, density);
        float glow = style.Glow.Blur * 1.4f + style.Glow.Spread, shadow = style.Shadow.Blur * 1.4f;
        var ring = style.Ring.Width + 1;
        var side = MathF.Ceiling(MathF.Max(MathF.Max(glow, shadow), ring));
        var up = MathF.Ceiling(MathF.Max(MathF.Max(glow, shadow - style.Shadow.Drop), ring));
        var down = MathF.Ceiling(MathF.Max(MathF.Max(glow, shadow + style.Shadow.Drop), ring + style.Lip.Drop));
        var cap = Caps(style, size);
        var x = new ShapeAxis(size.X, (side, side), (ring, ring), cap, form ? 1 : style.Radial == null ? 0 : 8, density);
        // Glosses and narrow steps of colour need every row.
        var smooth = !form && size.Y > 170 && style.Gloss.Part == 0;
        var y = new ShapeAxis(size.Y, (up, down), (ring, ring + style.Lip.Drop), cap, smooth ? 6 : 1, density);
        var pixels = paint.Draw(x.Samples, y.Samples);
        return new(x, y, atlas.Add(x.Samples.Count, y.Samples.Count, pixels));
    }

    /// <summary>How far from its ends a box has sharp lines, and how far soft shadows.</summary>
    public static (float Sharp, float Soft) Caps(ShapeStyle style, Vector2 size)
    {
        var sharp = MathF.Ceiling(MathF.Max(MathF.Min(style.Radius, MathF.Min(size.X, size.Y) / 2), style.BorderWidth + 4));
        var soft = MathF.Max(MathF.Max(style.Inner.Blur, style.Shadow.Blur), style.Glow.Blur) * 1.4f;
        return (sharp, MathF.Max(sharp, MathF.Ceiling(soft)));
    }

    /// <summary>Lays the strips over a box.</summary>
    public void Write(Span<Vertex> quads, Area box, uint colour)
    {
        var at = 0;
        Vector2 uv = Slot.Uv, unit = Slot.UvSize / new Vector2(Slot.Width, Slot.Height);
        for (var j = 0; j < _y.Strips.Count; j++)
        {
            var row = _y.Strips[j];
            float top = box.Top - row.From - (row.FromEnd ? box.Height : 0), bottom = box.Top - row.To - (row.ToEnd ? box.Height : 0);
            float v0 = uv.Y + row.TexelFrom * unit.Y, v1 = uv.Y + row.TexelTo * unit.Y;
            for (var i = 0; i < _x.Strips.Count; i++)
            {
                var column = _x.Strips[i];
                float left = box.Left + column.From + (column.FromEnd ? box.Width : 0),
                    right = box.Left + column.To + (column.ToEnd ? box.Width : 0);
                float u0 = uv.X + column.TexelFrom * unit.X, u1 = uv.X + column.TexelTo * unit.X;
                quads[at++] = new() { Position = new(left, top), Uv = new(u0, v0), Colour = colour };
                quads[at++] = new() { Position = new(right, top), Uv = new(u1, v0), Colour = colour };
                quads[at++] = new() { Position = new(right, bottom), Uv = new(u1, v1), Colour = colour };
                quads[at++] = new() { Position = new(left, bottom), Uv = new(u0, v1), Colour = colour };
            }
        }
    }
}
