/*
 * Build turns the glyphs placed by a TextLayout into vertices and into batches, which are runs of
 * quads on the same atlas page. Add picks what a glyph contributes to a layer; Layer and Fill cut
 * their quads from the glyph's distance field through Quad and Emit, while Glow uses a blurred
 * image of its own. Draw then hands the batches to the painter in the order they were built, which
 * is what keeps the layers apart. Pictures are only listed with their boxes, not drawn here.
 */
using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// A placed text as quads, layer over layer for the whole text: glow, shadow, outlines, then all fills. It is kept
/// until the text or the atlas changes. Positions start at the upper left corner of the text's room.
/// </summary>
sealed class TextMesh
{
    /// <summary>
    /// Four for each quad, clockwise from the upper left; batches count on this.
    /// </summary>
    readonly List<Vertex> _vertices = [];
    readonly List<Batch> _batches = [];
    readonly List<(string Name, Area Box)> _pictures = [];

    /// <summary>The atlas version that the quads belong to.</summary>
    public int Version { get; private set; } = -1;

    public List<(string Name, Area Box)> Pictures => _pictures;

    public void Build(TextLayout layout, Palette palette, GlyphCache glyphs)
    {
        _vertices.Clear();
        _batches.Clear();
        _pictures.Clear();
        foreach (var placed in layout.Glyphs)
            if (placed.Item.Picture is { } name)
            {
                // The square is centred in the width that the layout gave it, and its middle lies
                // 0.35 of the size above the base line. At size 40 the width is 46 and the side
                // 42, leaving 2 on either side.
                var side = placed.Item.Size * 1.05f;
                _pictures.Add((name, new(placed.X + (placed.Width - side) / 2,
                    placed.Y + placed.Item.Size * 0.35f - side / 2, side, side)));
            }
        // Layers are the outer loop so that no letter's shadow or outline covers the fill of its
        // neighbour. Glyphs for which the cache has no field are skipped.
        for (var layer = 0; layer < 5; layer++)
            foreach (var placed in layout.Glyphs)
                if (placed.Item.Picture == null && glyphs.Get(placed.Font, placed.Glyph) is var (field, slot))
                    Add(layer, placed, field, slot, palette, glyphs);
        Version = glyphs.Version;
    }

    void Add(int layer, in TextLayout.Placed placed, GlyphField field, Slot slot, Palette palette, GlyphCache glyphs)
    {
        var style = placed.Item.Style;
        // The second outline is drawn at the full width of both and then covered by the first:
        // with 0.05 and 0.03 it reaches 0.08, and a ring of 0.03 stays visible.
        float size = placed.Item.Size, outline = style.Outline.Width, all = outline + style.Outline2.Width;
        switch (layer)
        {
            case 0 when style.Glow.Width > 0:
                Glow(placed, glyphs, all, style.Glow.Width * 0.65f, style.Glow.Paint.In(palette).Packed);
                break;
            case 1 when style.Shadow.Drop > 0:
                Layer(placed, field, slot, all, style.Shadow.Drop * size, style.Shadow.Paint.In(palette));
                break;
            case 2 when style.Outline2.Width > 0:
                Layer(placed, field, slot, all, 0, style.Outline2.Paint.In(palette));
                break;
            case 3 when outline > 0:
                Layer(placed, field, slot, outline, 0, style.Outline.Paint.In(palette));
                break;
            case 4:
                Fill(placed, field, slot, palette);
                break;
        }
    }

    /// <summary>
    /// The outside distance is a part of the letters' size, but the drop is already in pixels.
    /// Dividing by the size turns 1.5 pixels into such a part, as room for the soft edge.
    /// </summary>
    void Layer(in TextLayout.Placed placed, GlyphField field, Slot slot, float outside, float drop, Colour colour)
    {
        var size = placed.Item.Size;
        var packed = colour.Packed;
        var quad = new Quad(placed, field, slot, outside + 1.5f / size, drop)
        {
            Effect = Effects.Field, Edge = GlyphField.Edge(outside), Sharp = GlyphField.Range * size,
        };
        Emit(slot.Page, quad, quad.Box.Top, quad.Box.Bottom, packed, packed);
    }

    void Glow(in TextLayout.Placed placed, GlyphCache glyphs, float outside, float blur, uint colour)
    {
        if (glyphs.Glow(placed.Font, placed.Glyph, outside, blur) is not var (box, slot)) return;
        var size = placed.Item.Size;
        // Open comes before the vertices, since it takes the batch's start from their count.
        // Effect, Edge and Sharp keep their defaults, because this image is not a distance field.
        Open(slot.Page);
        float left = placed.X + box.Left * size, right = placed.X + box.Right * size, top = placed.Y + box.Top * size,
            bottom = placed.Y + box.Bottom * size;
        Vector2 from = slot.Uv, to = from + slot.UvSize;
        _vertices.Add(new() { Position = new(left, top), Uv = from, Colour = colour });
        _vertices.Add(new() { Position = new(right, top), Uv = new(to.X, from.Y), Colour = colour });
        _vertices.Add(new() { Position = new(right, bottom), Uv = to, Colour = colour });
        _vertices.Add(new() { Position = new(left, bottom), Uv = new(from.X, to.Y), Colour = colour });
    }

    /// <summary>
    /// The gradient runs from the capitals' top to the base line; the glyph is cut at each of its stops.
    /// </summary>
    void Fill(in TextLayout.Placed placed, GlyphField field, Slot slot, Palette palette)
    {
        var size = placed.Item.Size;
        var quad = new Quad(placed, field, slot, 1.5f / size, 0)
        {
            Effect = Effects.Field, Edge = GlyphField.Edge(0), Sharp = GlyphField.Range * size,
        };
        // A colour from a tag replaces the whole gradient, so one quad is enough.
        if (placed.Item.Colour is { } plain)
        {
            Emit(slot.Page, quad, quad.Box.Top, quad.Box.Bottom, plain.Packed, plain.Packed);
            return;
        }
        var ramp = placed.Item.Style.Fill.In(palette);
        float height = placed.Font.Font.CapHeight * size, from = quad.Box.Top;
        var above = At(from);
        foreach (var stop in ramp.Stops)
        {
            // Stop 0 is the capitals' top and 1 the base line: with a height of 28, stop 0.5 lies
            // 14 above the line. Stops outside the quad are passed over; the colours at its ends
            // come from At. The walk goes downwards and so needs the stops in rising order.
            var to = placed.Y + height * (1 - stop);
            if (to >= from || to <= quad.Box.Bottom) continue;
            var next = Ramp.Pack(ramp[stop]);
            Emit(slot.Page, quad, from, to, above, next);
            (from, above) = (to, next);
        }
        Emit(slot.Page, quad, from, quad.Box.Bottom, above, At(quad.Box.Bottom));

        uint At(float y) => Ramp.Pack(ramp[1 - (y - quad.Line) / height]);
    }

    /// <summary>A glyph's rectangle, with its field around it.</summary>
    readonly struct Quad
    {
        readonly Vector2 _uv, _perUnit;

        public Quad(in TextLayout.Placed placed, GlyphField field, Slot slot, float margin, float drop)
        {
            var size = placed.Item.Size;
            // Only the inked part plus the margin is drawn, and never more than the field covers,
            // so the quad stays within its slot.
            var ink = field.Ink.Grow(MathF.Min(margin, GlyphField.Outside)).Meet(field.Box);
            Line = placed.Y;
            // The drop moves the box alone; the place on the page stays the same.
            Box = new(placed.X + ink.Left * size, placed.Y - drop + ink.Bottom * size, ink.Width * size,
                ink.Height * size);
            // From a place on the text to one on the page.
            _perUnit = slot.UvSize / (field.Box.Size * size);
            // Rows on the page run downwards while y on the text runs up, so the vertical distance
            // is measured from the top.
            _uv = slot.Uv + new Vector2((ink.Left - field.Box.Left) * size,
                (field.Box.Top - ink.Top) * size) * _perUnit;
        }

        public Area Box { get; }
        public float Line { get; }
        public uint Effect { get; init; }
        public float Edge { get; init; }
        public float Sharp { get; init; }

        /// <summary>
        /// Takes points within the box too, so the strips that Fill cuts join without a jump in the
        /// glyph.
        /// </summary>
        public Vertex Corner(float x, float y, uint colour) => new()
        {
            Position = new(x, y),
            Uv = _uv + new Vector2(x - Box.Left, Box.Top - y) * _perUnit,
            Colour = colour, Effect = Effect, Edge = Edge, Sharp = Sharp,
        };
    }

    void Emit(int page, in Quad quad, float top, float bottom, uint above, uint below)
    {
        Open(page);
        _vertices.Add(quad.Corner(quad.Box.Left, top, above));
        _vertices.Add(quad.Corner(quad.Box.Right, top, above));
        _vertices.Add(quad.Corner(quad.Box.Right, bottom, below));
        _vertices.Add(quad.Corner(quad.Box.Left, bottom, below));
    }

    /// <summary>Counts one more quad on this page.</summary>
    void Open(int page)
    {
        // Only neighbouring quads share a batch: pages 0, 0, 1, 0 give three, as joining the last
        // to the first would change what lies on top. First and Count are in quads, so 12 vertices
        // mean a start at 3.
        if (_batches.Count == 0 || _batches[^1].Page != page) _batches.Add(new(page, _vertices.Count / 4, 0));
        _batches[^1] = _batches[^1] with { Count = _batches[^1].Count + 1 };
    }

    public void Draw(Painter painter, Colour colour)
    {
        // The span looks straight into the list's storage, so nothing may be added to the list
        // while it is in use.
        var all = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_vertices);
        foreach (var batch in _batches) painter.Text(batch.Page, all.Slice(batch.First * 4, batch.Count * 4), colour);
    }
}
