using System.Numerics;

namespace Engine.Graphics;

/// <summary>
/// A glyph as distances from its outline, so that one small picture serves every size and every width of outline.
/// Lengths are parts of the letters' square, y up from the base line.
/// </summary>
sealed class GlyphField
{
    /// <summary>Distances are told apart this far outside and inside the outline.</summary>
    public const float Outside = 0.27f, Inside = 0.05f, Range = Outside + Inside;

    /// <summary>Pixels of the field for the letters' square.</summary>
    public const int Fineness = 80;

    GlyphField(Area ink, Area box, int width, int height, uint[] pixels) =>
        (Ink, Box, Width, Height, Pixels) = (ink, box, width, height, pixels);

    /// <summary>The glyph's own rectangle, and the one that the field covers.</summary>
    public Area Ink { get; }
    public Area Box { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>White, with the distance as alpha: 0 far outside, 255 well inside.</summary>
    public uint[] Pixels { get; }

    /// <summary>The value of a field at this distance outside the outline.</summary>
    public static float Edge(float outside) => (Outside - outside) / Range;

    /// <summary>Nothing for a blank.</summary>
    public static GlyphField? Make(List<List<Vector2>> outline)
    {
        if (outline.Count == 0) return null;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var line in outline)
            foreach (var point in line) (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        int left = (int)MathF.Floor((low.X - Outside) * Fineness), bottom = (int)MathF.Floor((low.Y - Outside) * Fineness),
            width = (int)MathF.Ceiling((high.X + Outside) * Fineness) - left,
            height = (int)MathF.Ceiling((high.Y + Outside) * Fineness) - bottom;
        var squares = new float[width * height];
        Array.Fill(squares, float.MaxValue);
        var turns = new int[width * height];
        var origin = new Vector2(left, bottom);
        foreach (var line in outline)
            for (var i = 0; i < line.Count; i++)
            {
                Vector2 a = line[i] * Fineness - origin, b = line[(i + 1) % line.Count] * Fineness - origin;
                if (a == b) continue;
                Near(squares, width, height, a, b);
                Turn(turns, width, height, a, b);
            }
        var pixels = new uint[width * height];
        for (var y = 0; y < height; y++)
        {
            var winding = 0;
            for (var x = 0; x < width; x++)
            {
                var at = y * width + x;
                winding += turns[at];
                var distance = MathF.Sqrt(squares[at]) / Fineness;
                var value = ((winding != 0 ? distance : -distance) + Outside) / Range;
                pixels[(height - 1 - y) * width + x] = (uint)(Math.Clamp(value, 0, 1) * 255 + 0.5f) << 24 | 0xFFFFFF;
            }
        }
        return new(new(low, high - low), new(origin / Fineness, new Vector2(width, height) / Fineness), width, height, pixels);
    }

    /// <summary>Brings the squared distances around one piece of the outline up to date.</summary>
    static void Near(float[] squares, int width, int height, Vector2 a, Vector2 b)
    {
        const float reach = Outside * Fineness + 1;
        int left = Math.Max(0, (int)(MathF.Min(a.X, b.X) - reach)), right = Math.Min(width, (int)(MathF.Max(a.X, b.X) + reach) + 1),
            bottom = Math.Max(0, (int)(MathF.Min(a.Y, b.Y) - reach)), top = Math.Min(height, (int)(MathF.Max(a.Y, b.Y) + reach) + 1);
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
