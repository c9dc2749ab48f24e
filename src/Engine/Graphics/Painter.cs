using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>How a graphic's colours meet what lies behind them.</summary>
public enum Look
{
    Normal,

    /// <summary>Adds light: for glows, rays and sparks.</summary>
    Add,

    /// <summary>Without colour: for what is locked or used up.</summary>
    Gray,
}

/// <summary>
/// Collects a frame as quads on atlas pages. Whoever walks the tree sets <see cref="Transform"/>, <see cref="Tint"/>
/// and clips; graphics then draw in their own space, y up. Nothing is allocated once the buffers have grown.
/// </summary>
public sealed partial class Painter
{
    readonly IDrawTarget _target;
    readonly ShapeCache _shapes;
    readonly PictureCache _pictures;
    readonly StrokeCache _strokes;
    int _swept;
    readonly List<Batch> _batches = [];
    readonly Stack<Limit?> _clips = new();
    Vertex[] _vertices = new Vertex[1024];
    int _count, _batchStart, _page;
    Limit? _clip;
    Colour _tint = Colour.White;
    bool _plain = true;

    public Painter(IDrawTarget target, Atlas? atlas = null)
    {
        _target = target;
        Atlas = atlas ?? new Atlas(target);
        _shapes = new(Atlas);
        _pictures = new(Atlas);
        _strokes = new(Atlas);
        Glyphs = new(Atlas);
    }

    public Atlas Atlas { get; }
    internal GlyphCache Glyphs { get; }

    /// <summary>From the space of what is drawn to the stage.</summary>
    public Matrix3x2 Transform { get; set; } = Matrix3x2.Identity;

    /// <summary>Multiplies everything drawn: group alphas and dimming from above.</summary>
    public Colour Tint
    {
        get => _tint;
        set => (_tint, _plain) = (value, value == Colour.White);
    }

    public Look Look { get; set; }

    /// <inheritdoc cref="Graphic.Saturation"/>
    public float Saturation { get; set; } = 1;

    /// <summary>Bends everything drawn.</summary>
    internal Drum? Drum { get; set; }

    /// <summary>Device pixels for one reference pixel: pictures of shapes are made that fine.</summary>
    public float Density { get; set; } = 1;

    // Whole and half steps, so that a window being dragged larger does not remake every shape at each pixel.
    // What is drawn much smaller than it is gets a coarser picture, and so stays smooth.
    internal float ShapeDensity =>
        (Density <= 1 ? 1 : MathF.Min(3, MathF.Ceiling(Density * 2) / 2)) *
        (MathF.Abs(Transform.GetDeterminant()) switch { < 0.08f => 0.25f, < 0.3f => 0.5f, _ => 1 });

    /// <inheritdoc cref="PictureCache.Patient"/>
    public bool Patient
    {
        get => _pictures.Patient;
        set => _pictures.Patient = value;
    }

    /// <summary>Nobody sees what is drawn now, so its shapes may come late too.</summary>
    internal bool Hidden
    {
        get => _shapes.Patient;
        set => _shapes.Patient = value && Patient;
    }

    /// <summary>What is drawn now will be needed when the pages have been cleared: it is made ready for that.</summary>
    internal bool Keeping
    {
        get => _shapes.Keeping;
        set => _shapes.Keeping = _pictures.Keeping = value && Patient;
    }

    /// <summary>Quads and drawing calls of the last finished frame.</summary>
    public int Quads { get; private set; }
    public int Draws { get; private set; }

    /// <summary>Device pixels for one unit in the present <see cref="Transform"/>.</summary>
    public float PixelScale => MathF.Sqrt(MathF.Abs(Transform.GetDeterminant())) * Density;

    /// <summary>Between frames: lets all pictures go.</summary>
    internal void Clear()
    {
        Atlas.Clear();
        _pictures.Clear();
    }

    /// <summary>Drops what was made ready and isn't needed any more.</summary>
    internal void Forget()
    {
        _pictures.Forget();
        _shapes.Forget();
    }

    public void Begin()
    {
        // What was on the screen a moment ago must not blink.
        _pictures.Hurry = Atlas.Tidy(CollectionsMarshal.AsSpan(_batches), Patient, _pictures.Awaited);
        _pictures.Awaited = false;
        if (_swept != Atlas.Version) _shapes.Sweep();
        _swept = Atlas.Version;
        _batches.Clear();
        _clips.Clear();
        (_count, _batchStart, _page, _clip) = (0, 0, 0, null);
        (Transform, Tint, Look, Saturation, Drum) = (Matrix3x2.Identity, Colour.White, Look.Normal, 1, null);
        (Hidden, Keeping) = (false, false);
    }

    /// <summary>Takes back all that this frame has drawn so far.</summary>
    internal void Wipe()
    {
        _batches.Clear();
        (_count, _batchStart) = (0, 0);
    }

    /// <param name="size">The part of the stage that is seen, around its middle.</param>
    public void End(Vector2 size)
    {
        CloseBatch();
        (Quads, Draws) = (_count / 4, _batches.Count);
        _target.Draw(_vertices.AsSpan(0, _count), CollectionsMarshal.AsSpan(_batches), size);
    }

    /// <summary>Limits drawing to a rectangle of the present space, and to the limits already set.</summary>
    public void PushClip(Area area, float radius = 0)
    {
        _clips.Push(_clip);
        var bounds = Bounds(area, Transform);
        radius = MathF.Min(radius,
            MathF.Min(area.Width, area.Height) / 2) * MathF.Sqrt(MathF.Abs(Transform.GetDeterminant()));
        var box = _clip is { } outer ? outer.Box.Meet(bounds) : bounds;
        _clip = radius > 0 || _clip is not { } known ? new(box, bounds, radius) : known with { Box = box };
    }

    public void PopClip() => _clip = _clips.Pop();

    /// <summary>How many limits hold.</summary>
    internal int Clips => _clips.Count;

    /// <summary>Lifts those that came after the first ones: a part that fails leaves its own behind.</summary>
    internal void KeepClips(int first)
    {
        while (_clips.Count > first) PopClip();
    }

    /// <summary>The part of the stage that is seen, if it is known.</summary>
    public Area? Window { get; set; }

    /// <summary>Whether any of a rectangle of the present space can be seen within the limits.</summary>
    public bool Sees(Area area)
    {
        if ((_clip?.Box ?? Window) is not { } clip) return true;
        var bounds = Bounds(area, Transform);
        return bounds.Left < clip.Right && bounds.Right > clip.Left && bounds.Bottom < clip.Top
            && bounds.Top > clip.Bottom;
    }

    static Area Bounds(Area area, in Matrix3x2 by)
    {
        Vector2 a = Vector2.Transform(area.Corner, by), b = Vector2.Transform(new(area.Right, area.Bottom), by),
            c = Vector2.Transform(new(area.Right, area.Top), by), d = Vector2.Transform(new(area.Left, area.Top), by);
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        return new(low, Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) - low);
    }

    /// <summary>A plain rectangle.</summary>
    public void Fill(Area area, Colour colour) => Fill(area, colour, colour);

    /// <summary>A rectangle whose colour runs from top to bottom.</summary>
    public void Fill(Area area, Colour top, Colour bottom)
    {
        uint above = top.Packed, below = bottom.Packed;
        Quad(new(area.Left, area.Top), new(area.Right, area.Top), new(area.Right, area.Bottom),
            new(area.Left, area.Bottom),
            above, above, below, below);
    }

    /// <summary>A plain-coloured quad; the corners in turn around its edge, colours packed.</summary>
    public void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, uint colourA, uint colourB, uint colourC, uint colourD)
    {
        var white = Atlas.White;
        var quad = Take(_page, 1);
        quad[0] = new() { Position = a, Uv = white, Colour = colourA };
        quad[1] = new() { Position = b, Uv = white, Colour = colourB };
        quad[2] = new() { Position = c, Uv = white, Colour = colourC };
        quad[3] = new() { Position = d, Uv = white, Colour = colourD };
        Finish(4);
    }

    /// <summary>
    /// A picture by name, fitted into a rectangle with its shape kept. An unknown name draws nothing.
    /// </summary>
    public void Picture(string name, Area area, Colour colour, bool shadow = true, bool stretch = false,
        bool flip = false)
    {
        if (Pictures.Find(name) is { } picture) Picture(picture, area, colour, shadow, stretch, flip);
    }

    public void Picture(Picture picture, Area area, Colour colour, bool shadow = true, bool stretch = false,
        bool flip = false) =>
        Picture(picture, area, colour, shadow, stretch, flip, 0, 0);

    /// <summary>A picture's shape in one colour, grown by <paramref name="reach"/> on every side.</summary>
    public void Silhouette(Picture picture, Area area, Colour colour, float reach = 0, bool stretch = false,
        bool flip = false) =>
        Picture(picture, area, colour, false, stretch, flip, reach, Effects.Flat);

    void Picture(Picture picture, Area area, Colour colour, bool shadow, bool stretch, bool flip, float reach,
        uint effect)
    {
        var size = area.Size;
        if (!stretch) size = picture.Size * MathF.Min(size.X / picture.Size.X, size.Y / picture.Size.Y);
        var longer = MathF.Max(size.X, size.Y);
        if (longer <= 0) return;
        if (_pictures.Get(picture, longer * PixelScale, shadow, reach / longer, out var margin) is not { } slot) return;
        size *= Vector2.One + 2 * new Vector2(margin) / picture.Size;
        var box = new Area(area.Centre - size / 2, size);
        Picture(slot, flip ? new(box.Right, box.Bottom, -box.Width, box.Height) : box, colour.Packed, effect);
    }

    /// <summary>
    /// For those who cut a picture themselves: where it lies, and the box that it takes when stretched over an area.
    /// </summary>
    internal Slot? Place(Picture picture, Area area, out Area box)
    {
        var slot = _pictures.Get(picture, MathF.Max(area.Width, area.Height) * PixelScale, false, 0, out var margin);
        var size = area.Size * (Vector2.One + 2 * new Vector2(margin) / picture.Size);
        box = new(area.Centre - size / 2, size);
        return slot;
    }

    /// <summary>
    /// A picture without shadow, fine enough for a longer side of this size; nothing while it isn't ready.
    /// </summary>
    internal Slot? SlotOf(Picture picture, float size) => _pictures.Get(picture, size * PixelScale, false, 0, out _);

    /// <summary>A whole picture, stretched over a rectangle.</summary>
    public void Picture(Slot slot, Area area, uint colour = uint.MaxValue, uint effect = 0)
    {
        Vector2 from = slot.Uv, to = slot.Uv + slot.UvSize;
        var quad = Take(slot.Page, 1);
        quad[0] = new() { Position = new(area.Left, area.Top), Uv = from, Colour = colour, Effect = effect };
        quad[1] = new() { Position = new(area.Right, area.Top), Uv = new(to.X, from.Y), Colour = colour,
            Effect = effect };
        quad[2] = new() { Position = new(area.Right, area.Bottom), Uv = to, Colour = colour, Effect = effect };
        quad[3] = new() { Position = new(area.Left, area.Bottom), Uv = new(from.X, to.Y), Colour = colour,
            Effect = effect };
        Finish(4);
    }

    /// <summary>A rounded box in one of the game's styles.</summary>
    public void Shape(ShapeStyle style, Palette palette, Area box, Colour colour)
    {
        if (ShapeOf(style, palette, box.Size) is { } picture) Shape(picture, box, 1, colour);
    }

    /// <summary>Nothing while it isn't ready, which happens only where nobody sees it.</summary>
    internal ShapePicture? ShapeOf(ShapeStyle style, Palette palette, Vector2 size) =>
        _shapes.Get(style, palette, size, ShapeDensity);

    internal void Shape(ShapePicture picture, Area box, float scale, Colour colour)
    {
        picture.Write(Take(picture.Slot.Page, picture.Quads), box, colour.Packed, scale);
        Finish(picture.Quads * 4);
    }

    internal Slot Stroke(Colour colour, float width, out float half) => _strokes.Get(colour, width, out half);

    /// <summary>Quads made earlier, in the present space; their colours are multiplied by the tint.</summary>
    public void Mesh(int page, ReadOnlySpan<Vertex> vertices)
    {
        if (vertices.IsEmpty) return;
        vertices.CopyTo(Take(page, vertices.Length / 4));
        Finish(vertices.Length);
    }

    /// <summary>As <see cref="Mesh(int, ReadOnlySpan{Vertex})"/>, with a colour of its own on top.</summary>
    public void Mesh(int page, ReadOnlySpan<Vertex> vertices, Colour colour)
    {
        if (colour == Colour.White)
        {
            Mesh(page, vertices);
            return;
        }
        var (tint, plain) = (_tint, _plain);
        (_tint, _plain) = (tint * colour, false);
        Mesh(page, vertices);
        (_tint, _plain) = (tint, plain);
    }

    /// <summary>
    /// Quads on distance fields. Their edges are made as steep as the text stands large on the screen.
    /// </summary>
    internal void Text(int page, ReadOnlySpan<Vertex> vertices, Colour colour)
    {
        var own = Take(page, vertices.Length / 4);
        vertices.CopyTo(own);
        var scale = PixelScale;
        for (var i = 0; i < own.Length; i++)
            own[i].Sharp *= scale;
        var (tint, plain) = (_tint, _plain);
        if (colour != Colour.White) (_tint, _plain) = (tint * colour, false);
        Finish(own.Length);
        (_tint, _plain) = (tint, plain);
    }

    /// <summary>Room for more quads, in the present space; call <see cref="Finish"/> when they are written.</summary>
    public Span<Vertex> Take(int page, int quads)
    {
        if (page != _page)
        {
            CloseBatch();
            _page = page;
        }
        var need = _count + quads * 4;
        if (need > _vertices.Length) Array.Resize(ref _vertices, Math.Max(need, _vertices.Length * 2));
        return _vertices.AsSpan(_count, quads * 4);
    }

    /// <summary>Takes the vertices written since <see cref="Take"/> to the stage, tints and clips them.</summary>
    public void Finish(int vertices)
    {
        var fresh = _vertices.AsSpan(_count, vertices);
        var by = Transform;
        for (var i = 0; i < fresh.Length; i++)
        {
            ref var p = ref fresh[i].Position;
            p = new(p.X * by.M11 + p.Y * by.M21 + by.M31, p.X * by.M12 + p.Y * by.M22 + by.M32);
        }
        if (Drum is { } drum)
            for (var i = 0; i < fresh.Length; i++) fresh[i].Position.Y = drum.Bend(fresh[i].Position.Y);
        if (!_plain)
        {
            // The tint's own alpha is multiplied in, as it is in the vertices.
            uint a = Part(_tint.A), r = Part(_tint.R * _tint.A), g = Part(_tint.G * _tint.A),
                b = Part(_tint.B * _tint.A);
            for (var i = 0; i < fresh.Length; i++)
            {
                ref var c = ref fresh[i].Colour;
                c = Times(c & 255, r) | Times(c >> 8 & 255, g) << 8 | Times(c >> 16 & 255, b) << 16 | Times(c >> 24,
                    a) << 24;
            }
        }
        if (Look == Look.Add)
            for (var i = 0; i < fresh.Length; i++) fresh[i].Colour &= 0x00FFFFFF;
        if (Look == Look.Gray || Saturation < 1)
        {
            var gray = Look == Look.Gray ? Effects.Gray : (uint)(255 * (1 - MathF.Max(0, Saturation))) << 8;
            for (var i = 0; i < fresh.Length; i++) fresh[i].Effect |= gray;
        }
        if (_clip is { } clip) Clip(clip, vertices);
        else _count += vertices;
    }

    internal int Page => _page;
    internal int BatchStart => _batchStart;

    static uint Part(float part) => (uint)(Math.Clamp(part, 0, 1) * 256 + 0.5f);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Times(uint part, uint by) => (part * by + 128) >> 8;

    void CloseBatch()
    {
        if (_count > _batchStart) _batches.Add(new(_page, _batchStart / 4, (_count - _batchStart) / 4));
        _batchStart = _count;
    }
}
