/*
 * Paints one shape into packed pixels, sampled at the given columns and rows. The constructor
 * turns the style into one SoftBox and one premultiplied colour per layer; a layer the style lacks
 * keeps alpha 0, by which the painting skips it. Draw splits the work by rows, DrawRow lays the
 * outer layers over one another, and Inside works out border, fill and what lies on the fill. Rows
 * may run on several threads, which works because they only read the fields and write to separate
 * parts of the array.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Graphics;

/// <summary>Works out a shape's colour at any point of its box; y runs down from the upper left corner.</summary>
sealed class ShapePaint
{
    readonly ShapeStyle _style;
    readonly Vector2 _size;
    readonly float _density, _border;
    readonly Ramp? _fill, _edge;
    readonly Vector4? _radial;
    readonly Vector4 _ringColour, _lipColour, _shadowColour, _glowColour, _highColour, _innerColour;
    readonly SoftBox _box, _inside, _ring, _lip, _shadow, _glow, _high, _inner, _gloss;
    readonly float _glossFrom, _glossTo, _glossHeight;

    public ShapePaint(ShapeStyle style, Palette palette, Vector2 size, float density)
    {
        (_size, _density, _border, _radial) = (size, density, style.BorderWidth, style.Radial);
        _style = style;
        _fill = style.Fill?.In(palette);
        _edge = style.Border?.In(palette);
        // The radius is capped at half the shorter side: a style with 20 on a box of 60 by 24 gets
        // 12.
        float w = size.X, h = size.Y, r = Radius = MathF.Min(style.Radius, MathF.Min(w, h) / 2), b = _border;
        var form = style.Form.Length > 0 ? new Form(style.Form, size, style.Radius) : null;
        _box = new(0, 0, w, h, r) { Form = form };
        _inside = new(b, b, w - b, h - b, r - b) { Form = form };
        var ring = style.Ring.Width;
        if (ring > 0) (_ring, _ringColour) = (new(-ring, -ring, w + ring, h + ring, r + ring) { Form = form },
            Colour(style.Ring.Paint));
        // The lip starts from the ring's outline, not the box's, so that it shows below a ring
        // too.
        if (style.Lip.Drop is var drop and > 0)
            (_lip, _lipColour) = (new(-ring, drop - ring, w + ring, h + drop + ring, r + ring) { Form = form },
                Colour(style.Lip.Paint));
        if (style.Shadow is { Blur: > 0 } shadow)
            (_shadow, _shadowColour) = (new(0, shadow.Drop, w, h + shadow.Drop, r, shadow.Blur) { Form = form },
                Colour(shadow.Paint));
        if (style.Glow is { Blur: > 0 } glow)
        {
            var s = glow.Spread;
            (_glow, _glowColour) = (new(-s, -s, w + s, h + s, r + s, glow.Blur) { Form = form }, Colour(glow.Paint));
        }
        if (style.High is { Width: > 0 } high)
            (_high, _highColour) = (new(b, b + high.Width, w - b, h - b + high.Width, r - b) { Form = form },
                Colour(high.Paint));
        if (style.Inner is { Blur: > 0 } inner)
            (_inner, _innerColour) = (new(b, b + inner.Drop, w - b, h - b + inner.Drop, r - b,
                inner.Blur) { Form = form }, Colour(inner.Paint));
        if (style.Gloss is { Part: > 0 } gloss)
        {
            // In a box lower than twice this inset the gloss height turns negative, and Inside
            // then leaves the gloss out.
            var inset = b + 3;
            (_glossFrom, _glossTo, _glossHeight) = (gloss.From, gloss.To, (h - 2 * inset) * gloss.Part);
            // SoftBox cuts the endless radius down to half the shorter side, which gives the gloss
            // fully round ends.
            _gloss = new(inset, inset, w - inset, h - inset, float.MaxValue) { Form = form };
        }

        Vector4 Colour(Paint paint)
        {
            // Over and the mixing in Inside expect colours already multiplied by their alpha.
            var c = paint.In(palette);
            return new(c.R * c.A, c.G * c.A, c.B * c.A, c.A);
        }
    }

    public float Radius { get; }

    public uint[] Draw(IReadOnlyList<float> xs, IReadOnlyList<float> ys)
    {
        var pixels = new uint[xs.Count * ys.Count];
        // Small pictures stay on the calling thread, larger ones are shared out by rows.
        if (pixels.Length < 8192)
            for (var j = 0; j < ys.Count; j++) DrawRow(xs, ys[j], pixels.AsSpan(j * xs.Count, xs.Count));
        else
            Parallel.For(0, ys.Count, j => DrawRow(xs, ys[j], pixels.AsSpan(j * xs.Count, xs.Count)));
        return pixels;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void DrawRow(IReadOnlyList<float> xs, float y, Span<uint> row)
    {
        // The three blurred rows go on reading their slices from this buffer while the loop runs,
        // so each needs a third of its own.
        Span<float> buffer = stackalloc float[SoftBox.RowLength * 3];
        var shadow = _shadow.At(y, buffer[..SoftBox.RowLength]);
        var glow = _glow.At(y, buffer.Slice(SoftBox.RowLength, SoftBox.RowLength));
        var inner = _inner.At(y, buffer[(SoftBox.RowLength * 2)..]);
        for (var i = 0; i < row.Length; i++)
        {
            var x = xs[i];
            var cover = _box.Cover(x, y, _density);
            var colour = Vector4.Zero;
            // Where the box covers a point fully, the outer layers are left out, so a translucent
            // fill doesn't show the shadow or glow beneath it.
            if (cover < 1)
            {
                if (_glowColour.W > 0) colour = Over(colour, _glowColour * glow.Cover(x));
                if (_shadowColour.W > 0) colour = Over(colour, _shadowColour * shadow.Cover(x));
                if (_lipColour.W > 0) colour = Over(colour, _lipColour * _lip.Cover(x, y, _density));
                if (_ringColour.W > 0) colour = Over(colour, _ringColour * _ring.Cover(x, y, _density));
            }
            if (cover > 0) colour = Over(colour, Inside(x, y, inner) * cover);
            row[i] = Ramp.Pack(colour);
        }
    }

    /// <summary>
    /// Gives the premultiplied colour within the outline; DrawRow then weighs it with the box's own
    /// cover. A null fill leaves the middle empty, so that only the border remains.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector4 Inside(float x, float y, SoftBox.Row inner)
    {
        // The share of the point that lies inside the border; without a border it is 1, which
        // skips the border's steps below.
        var within = _border > 0 ? _inside.Cover(x, y, _density) : 1;
        var colour = _edge != null && within < 1 ? _edge[y / _size.Y] : Vector4.Zero;
        if (within < 1 && _style.Tube > 0)
        {
            // The light turns over from the border's outer to its inner edge.
            var turn = MathF.Cos(Math.Clamp(-_box.Distance(x, y) / _border, 0, 1) * MathF.PI);
            // The turn is 1 at the outer edge, 0 halfway through the border and −1 at its inner
            // edge.
            colour = Light.On(colour, Facing(x, y) * turn * _style.Tube);
        }
        if (_fill == null && within < 1) colour = Light.On(colour, Grain(x, y));
        if (within <= 0) return colour;
        // Border and fill share the point by weight and are added at the end. Half of each, both
        // opaque, gives alpha 1; laying one over the other would give 0.75 and a seam to see
        // through.
        colour *= 1 - within;
        if (_fill == null) return colour;
        Vector2 room = new(_size.X - 2 * _border, _size.Y - 2 * _border), at = new(x - _border, y - _border);
        // A radial ramp is read at the distance from the centre measured in radii, so 1 lies on
        // the ellipse; the others run over the room inside the border.
        var fill = _radial is { } r
            ? _fill[((at / room - new Vector2(r.X, r.Y)) / new Vector2(r.Z, r.W)).Length()]
            : _fill[_style.Across ? at.X / room.X : at.Y / room.Y];
        fill = Light.On(fill, Grain(x, y));
        if (_style.Bevel is { Width: > 0 } bevel)
        {
            // Stays 1 through the border and the bevel's width, then falls to 0 over one device
            // pixel: with 2 and 3 at density 1 it is 0.5 at a depth of 5.
            var slope = Math.Clamp((bevel.Width + _border + _box.Distance(x, y)) * _density + 0.5f, 0, 1);
            // On straight edges Facing gives about 0.86 at the top and 0.5 at the left, and the
            // negatives opposite.
            if (slope > 0) fill = Light.On(fill, Facing(x, y) * slope * bevel.Strength);
        }
        // Coloured is what the lowered box leaves uncovered, hence mostly a strip along the top.
        if (_innerColour.W > 0) fill = Over(fill, _innerColour * (1 - inner.Cover(x)));
        if (_highColour.W > 0) fill = Over(fill, _highColour * (1 - _high.Cover(x, y, _density)));
        if (_glossHeight > 0)
        {
            var down = (y - _border - 3) / _glossHeight;
            // The second factor ends the gloss at its lower line, softened over one device pixel.
            var cover = _gloss.Cover(x, y, _density) * Math.Clamp((1 - down) * _glossHeight * _density + 0.5f, 0, 1);
            if (cover > 0) fill = Over(fill,
                new Vector4(cover * (_glossFrom + (_glossTo - _glossFrom) * Math.Clamp(down, 0, 1))));
        }
        return colour + fill * within;
    }

    float Grain(float x, float y) =>
        _style.Grain is { Strength: > 0 } grain ? Noise.Rough(x / grain.X, y / grain.Y) * grain.Strength : 0;

    /// <summary>1 where the nearest edge faces the light, −1 where it faces away.</summary>
    float Facing(float x, float y) =>
        (_box.Distance(x - 0.6f, y) - _box.Distance(x + 0.6f, y)) * 0.42f
            + (_box.Distance(x, y - 0.6f) - _box.Distance(x, y + 0.6f)) * 0.72f;

    /// <summary>
    /// Holds only for premultiplied colours.
    /// </summary>
    static Vector4 Over(Vector4 below, Vector4 above) => below * (1 - above.W) + above;
}
