using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Graphics;

/// <summary>
/// A glyph as distances from its outline, so that one small picture serves every size and every width of outline.
/// Lengths are parts of the letters' square, y up from the base line.
/// </summary>
sealed class GlyphField
{
    /// <summary>Distances are told apart this far outside and inside the outline.</summary>
    public const float Outside = 0.15f, Inside = 0.05f, Range = Outside + Inside;

    /// <summary>Pixels of the field for the letters' square.</summary>
    public const int Fineness = 88;

    /// <summary>0 far outside, 255 well inside.</summary>
    readonly byte[] _distances;

    GlyphField(Area ink, Area box, int width, int height, byte[] distances) =>
        (Ink, Box, Width, Height, _distances) = (ink, box, width, height, distances);

    /// <summary>The glyph's own rectangle, and the one that the field covers.</summary>
    public Area Ink { get; }
    public Area Box { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>White, with the distance as alpha.</summary>
    public uint[] ToPixels() => Array.ConvertAll(_distances, static distance => (uint)distance << 24 | 0xFFFFFF);

    /// <summary>The value of a field at this distance outside the outline.</summary>
    public static float Edge(float outside) => (Outside - outside) / Range;

    /// <summary>Nothing for a blank.</summary>
    public static GlyphField? Make(List<List<Vector2>> outline)
    {
        if (outline.Count == 0) return null;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var line in outline)
            foreach (var point in line) (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        int left = (int)MathF.Floor((low.X - Outside) * Fineness),
            bottom = (int)MathF.Floor((low.Y - Outside) * Fineness),
            width = (int)MathF.Ceiling((high.X + Outside) * Fineness) - left,
            height = (int)MathF.Ceiling((high.Y + Outside) * Fineness) - bottom;
        var squares = new float[width * height];
        Array.Fill(squares, float.MaxValue);
        var turns = new int[width * height];
        var origin = new Vector2(left, bottom);
        var pieces = new List<(Vector2 A, Vector2 B)>();
        foreach (var line in outline)
            for (var i = 0; i < line.Count; i++)
                if (line[i] != line[(i + 1) % line.Count])
                    pieces.Add((line[i] * Fineness - origin, line[(i + 1) % line.Count] * Fineness - origin));
        foreach (var (a, b) in pieces)
        {
            Turn(turns, width, height, a, b);
            // Parts of a letter may overlap: what runs inside another part is no edge. Long pieces are judged bit by
            // bit.
            var bits = outline.Count == 1 ? 1 : (int)MathF.Ceiling((b - a).Length() / 3);
            for (var i = 0; i < bits; i++)
            {
                Vector2 from = Vector2.Lerp(a, b, i / (float)bits), to = Vector2.Lerp(a, b, (i + 1f) / bits);
                if (outline.Count == 1 || IsEdge(pieces, from, to)) Near(squares, width, height, from, to);
            }
        }
        var distances = new byte[width * height];
        for (var y = 0; y < height; y++)
        {
            var winding = 0;
            for (var x = 0; x < width; x++)
            {
                var at = y * width + x;
                winding += turns[at];
                var distance = MathF.Sqrt(squares[at]) / Fineness;
                var value = ((winding != 0 ? distance : -distance) + Outside) / Range;
                distances[(height - 1 - y) * width + x] = (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
            }
        }
        return new(new(low, high - low), new(origin / Fineness, new Vector2(width, height) / Fineness), width, height,
            distances);
    }

    static bool IsEdge(List<(Vector2 A, Vector2 B)> pieces, Vector2 from, Vector2 to)
    {
        var across = Vector2.Normalize(new(to.Y - from.Y, from.X - to.X)) * 0.05f;
        var middle = (from + to) / 2;
        return IsInside(pieces, middle + across) != IsInside(pieces, middle - across);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static bool IsInside(List<(Vector2 A, Vector2 B)> pieces, Vector2 at)
    {
        var winding = 0;
        foreach (var (a, b) in pieces)
        {
            if (a.Y <= at.Y == b.Y <= at.Y) continue;
            if (a.X + (b.X - a.X) * (at.Y - a.Y) / (b.Y - a.Y) < at.X) winding += a.Y < b.Y ? 1 : -1;
        }
        return winding != 0;
    }

    /// <summary>
    /// The glyph with an outline, blurred, as a small white picture that reaches <paramref name="margin"/> beyond the
    /// ink.
    /// </summary>
    public PixelMap Glow(float outside, float blur, out float margin)
    {
        // Blurred shapes need few pixels: some three for the width of the blur.
        var fine = MathF.Min(Fineness, 3 / blur);
        margin = outside + blur * 2.6f;
        int width = (int)MathF.Ceiling((Ink.Width + 2 * margin) * fine),
            height = (int)MathF.Ceiling((Ink.Height + 2 * margin) * fine);
        var shape = new float[width * height];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var at = new Vector2(Ink.Left - margin + (x + 0.5f) / width * (Ink.Width + 2 * margin),
                    Ink.Top + margin - (y + 0.5f) / height * (Ink.Height + 2 * margin));
                int column = (int)((at.X - Box.Left) * Fineness), row = (int)((Box.Top - at.Y) * Fineness);
                if (column < 0 || row < 0 || column >= Width || row >= Height) continue;
                var value = _distances[row * Width + column] / 255f;
                shape[y * width + x] = Math.Clamp((value - Edge(outside)) * Range * fine + 0.5f, 0, 1);
            }
        PixelMap.Soften(shape, width, height, blur * fine);
        return new(width, height, [.. shape.Select(s => Ramp.Pack(new(s)))]);
    }

    /// <summary>Brings the squared distances around one piece of the outline up to date.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Near(float[] squares, int width, int height, Vector2 a, Vector2 b)
    {
        const float reach = Outside * Fineness + 1;
        int left = Math.Max(0, (int)(MathF.Min(a.X, b.X) - reach)),
            right = Math.Min(width, (int)(MathF.Max(a.X, b.X) + reach) + 1),
            bottom = Math.Max(0, (int)(MathF.Min(a.Y, b.Y) - reach)),
            top = Math.Min(height, (int)(MathF.Max(a.Y, b.Y) + reach) + 1);
        var along = b - a;
        var scale = 1 / along.LengthSquared();
        for (var y = bottom; y < top; y++)
            for (var x = left; x < right; x++)
            {
                var from = new Vector2(x + 0.5f, y + 0.5f) - a;
                var off = from - along * Math.Clamp(Vector2.Dot(from, along) * scale, 0, 1);
                var square = off.LengthSquared();
                ref var known = ref squares[y * width + x];
                if (square < known) known = square;
            }
    }

    /// <summary>Notes where a row's pixels change from outside to inside.</summary>
    static void Turn(int[] turns, int width, int height, Vector2 a, Vector2 b)
    {
        var way = a.Y < b.Y ? 1 : -1;
        if (way < 0) (a, b) = (b, a);
        int from = Math.Max(0, (int)MathF.Ceiling(a.Y - 0.5f)), to = Math.Min(height, (int)MathF.Ceiling(b.Y - 0.5f));
        for (var y = from; y < to; y++)
        {
            var x = a.X + (b.X - a.X) * (y + 0.5f - a.Y) / (b.Y - a.Y);
            var column = Math.Max(0, (int)MathF.Ceiling(x - 0.5f));
            if (column < width) turns[y * width + column] += way;
        }
    }
}
