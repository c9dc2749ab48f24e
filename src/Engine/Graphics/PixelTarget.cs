/*
 * Rasterises quads on the processor into Pixels. Pages of texels come first, through MakePage and
 * Write; Draw then turns the corners into pixel coordinates and shares the rows out in bands among
 * threads. In a band, Triangle finds the covered pixels, Sample reads the page, Shade applies the
 * vertex's effects and the result is blended over what is there. Threads only read the pages and
 * write rows of their own band, so no locks are needed, but pages must not change during a Draw.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Graphics;

/// <summary>
/// Draws frames into memory, without a window or a graphics card: for pictures of screens and for tests.
/// </summary>
/// <remarks>It must do what the window's shader does.</remarks>
public sealed class PixelTarget(int width, int height) : IDrawTarget
{
    const int Band = 24;

    // Row by row, and all that were never written are one: most painted parts fill only a few rows of their page.
    readonly List<uint[][]> _pages = [];
    /// <summary>
    /// The row that stands for unwritten ones. It is recognised by reference and must stay all
    /// zero.
    /// </summary>
    uint[] _blank = [];
    int _pageSize;

    public int Width => width;
    public int Height => height;

    /// <summary>
    /// What each frame starts from; 0 leaves clear what nothing covers. Without one it is drawn over the last frame.
    /// </summary>
    public uint? Ground { get; init; } = 0xFF000000;

    /// <summary>Rows from the top, pixels R, G, B, A; colours are multiplied by what covers.</summary>
    public uint[] Pixels { get; } = new uint[width * height];

    /// <summary>
    /// Pages are added in order: a number beyond the count throws. Making an existing page again
    /// clears it. The size holds for all pages, as Sample knows only the latest.
    /// </summary>
    public void MakePage(int page, int size)
    {
        _pageSize = size;
        if (_blank.Length != size) _blank = new uint[size];
        if (page == _pages.Count) _pages.Add(new uint[size][]);
        Array.Fill(_pages[page], _blank);
    }

    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels)
    {
        for (var i = 0; i < height; i++)
        {
            ref var row = ref _pages[page][y + i];
            // A row gets memory of its own at the first write; writing into the shared one would
            // show up in all blank rows.
            if (row == _blank) row = new uint[_pageSize];
            pixels.Slice(i * width, width).CopyTo(row.AsSpan(x));
        }
    }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size)
    {
        // A lambda can't capture spans, and the positions are rewritten below, so both lists are
        // copied.
        var quads = vertices.ToArray();
        var runs = batches.ToArray();
        var scale = new Vector2(width, height) / size;
        for (var i = 0; i < quads.Length; i++)
        {
            var at = quads[i].Position;
            // From an origin in the middle with y upwards to one at the top left with y downwards.
            // For a size of 200 × 100 on 400 × 200 pixels, (-100, 50) becomes (0, 0) and (0, 0)
            // becomes (200, 100).
            quads[i].Position = new((at.X + size.X / 2) * scale.X, (size.Y / 2 - at.Y) * scale.Y);
        }
        // Rounded up, so 50 rows make three bands, the last of 2 rows. Each band goes through the
        // runs in their order, which keeps later quads on top.
        Parallel.For(0, (height + Band - 1) / Band, band =>
        {
            int from = band * Band, to = Math.Min(height, from + Band);
            if (Ground is { } ground) Pixels.AsSpan(from * width, (to - from) * width).Fill(ground);
            foreach (var run in runs)
                for (var i = run.First * 4; i < (run.First + run.Count) * 4; i += 4)
                {
                    Triangle(_pages[run.Page], quads[i], quads[i + 1], quads[i + 2], from, to);
                    Triangle(_pages[run.Page], quads[i], quads[i + 2], quads[i + 3], from, to);
                }
        });
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Triangle(uint[][] page, in Vertex a, in Vertex b, in Vertex c, int from, int to)
    {
        Vector2 ab = b.Position - a.Position, ac = c.Position - a.Position;
        // Twice the area, its sign telling the winding. Both windings are drawn, as the sign
        // cancels out in the divisions below.
        var area = ab.X * ac.Y - ab.Y * ac.X;
        if (area == 0) return;
        float top = MathF.Min(a.Position.Y, MathF.Min(b.Position.Y, c.Position.Y)),
            bottom = MathF.Max(a.Position.Y, MathF.Max(b.Position.Y, c.Position.Y));
        // A row counts if its middle lies from top up to, but not including, bottom: 1.2 to 3.5
        // gives rows 1 and 2. Columns follow the same rule, so triangles that share an edge don't
        // blend a pixel twice.
        int first = Math.Max(from, (int)MathF.Ceiling(top - 0.5f)),
            last = Math.Min(to, (int)MathF.Ceiling(bottom - 0.5f));
        if (first >= last) return;
        Vector4 colourA = Unpack(a.Colour), colourB = Unpack(b.Colour) - colourA, colourC = Unpack(c.Colour) - colourA;
        Vector2 uvB = b.Uv - a.Uv, uvC = c.Uv - a.Uv;
        // How much colour and place on the page change for one pixel to the right; both are linear
        // across a triangle.
        var (colourStep, uvStep) = ((colourB * ac.Y - colourC * ab.Y) / area, (uvB * ac.Y - uvC * ab.Y) / area);
        // Plain colour and the stretched middles of shapes have one texel all along a row.
        var even = uvStep.LengthSquared() * _pageSize * _pageSize < 1e-10f;
        for (var y = first; y < last; y++)
        {
            var middle = y + 0.5f;
            float left = float.MaxValue, right = float.MinValue;
            Edge(a.Position, b.Position, middle, ref left, ref right);
            Edge(b.Position, c.Position, middle, ref left, ref right);
            Edge(c.Position, a.Position, middle, ref left, ref right);
            int start = Math.Max(0, (int)MathF.Ceiling(left - 0.5f)),
                end = Math.Min(width, (int)MathF.Ceiling(right - 0.5f));
            if (start >= end) continue;
            float dx = start + 0.5f - a.Position.X, dy = middle - a.Position.Y;
            // The weights of corners b and c at the middle of the first pixel; a has the rest.
            float tb = (dx * ac.Y - dy * ac.X) / area, tc = (dy * ab.X - dx * ab.Y) / area;
            var (uv, tint) = (a.Uv + uvB * tb + uvC * tc, colourA + colourB * tb + colourC * tc);
            var texel = Sample(page, uv);
            var row = Pixels.AsSpan(y * width + start, end - start);
            for (var x = 0; x < row.Length; x++)
            {
                if (!even) texel = Sample(page, uv + uvStep * x);
                // Effect, Edge and Sharp come from corner a alone. Both triangles of a quad start
                // at its first corner, so that one decides for the whole quad.
                var colour = Shade(texel, tint + colourStep * x, a);
                // Colours have their alpha multiplied in, so a cover of 0.25 keeps 0.75 of what
                // was there and adds itself.
                if (colour != Vector4.Zero) row[x] = Ramp.Pack(Unpack(row[x]) * (1 - colour.W) + colour);
            }
        }
    }

    static void Edge(Vector2 a, Vector2 b, float y, ref float left, ref float right)
    {
        if (a.Y > b.Y) (a, b) = (b, a);
        // The lower end is left out, so a corner between two edges counts once; a level edge
        // returns here, before the division by its height.
        if (y < a.Y || y >= b.Y) return;
        var x = a.X + (b.X - a.X) * (y - a.Y) / (b.Y - a.Y);
        left = MathF.Min(left, x);
        right = MathF.Max(right, x);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector4 Shade(Vector4 texel, Vector4 colour, in Vertex vertex)
    {
        var effect = vertex.Effect;
        if ((effect & Effects.Field) != 0)
        {
            // Cover is one half where the texel's alpha equals Edge, and Sharp sets how fast it
            // changes: alpha 0.53 with an edge of 0.5 and a sharpness of 8 gives 0.74.
            var cover = float.ClampNative((texel.W - vertex.Edge) * vertex.Sharp + 0.5f, 0, 1);
            texel = new(cover);
        }
        if ((effect & Effects.Flat) != 0) texel = new(texel.W);
        colour *= texel;
        if ((effect & Effects.Gray) == 0) return colour;
        var gray = colour.X * 0.299f + colour.Y * 0.587f + colour.Z * 0.114f;
        // Bits 8 to 15 of the effect hold the strength of the gray, 255 being full; alpha stays.
        return Vector4.Lerp(colour, new(gray, gray, gray, colour.W), (effect >> 8 & 255) / 255f);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    Vector4 Sample(uint[][] page, Vector2 uv)
    {
        // Texel middles lie at halves, hence the 0.5. The upper limit keeps x + 1 and y + 1 on the
        // page: at a size of 1024, x is at most 1022.
        var at = Vector2.ClampNative(uv * _pageSize - new Vector2(0.5f), Vector2.Zero, new(_pageSize - 1.001f));
        int x = float.ConvertToIntegerNative<int>(at.X), y = float.ConvertToIntegerNative<int>(at.Y);
        float fx = at.X - x, fy = at.Y - y;
        uint[] upper = page[y], lower = page[y + 1];
        uint a = upper[x], b = upper[x + 1], c = lower[x], d = lower[x + 1];
        // Equal neighbours, or a place right on a texel, need no mixing.
        if (a == b && a == c && a == d || fx < 0.001f && fy < 0.001f) return Unpack(a);
        return Vector4.Lerp(Vector4.Lerp(Unpack(a), Unpack(b), fx), Vector4.Lerp(Unpack(c), Unpack(d), fx), fy);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector4 Unpack(uint colour) => Ramp.Unpack(colour);

    /// <summary>Saves the frame as a picture file.</summary>
    public void SavePng(string path) => File.WriteAllBytes(path, Png.Write(width, height, Pixels));
}
