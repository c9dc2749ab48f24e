using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Graphics;

/// <summary>An outline other than a rounded box, such as a star, stretched into the box. y runs down.</summary>
sealed class Form
{
    // The edges, several to a vector: where each starts, its way, 1 / its squared length, and the height of its end.
    readonly Vector<float>[] _x, _y, _alongX, _alongY, _inverse, _endY;
    readonly float _round;

    /// <param name="name">One of <see cref="Names"/>; "star" and "burst" may be followed by their number of points. Or
    /// a <see cref="FormPath"/>.</param>
    /// <param name="round">Radius of the outward corners.</param>
    public Form(string name, Vector2 size, float round)
    {
        _round = round;
        var unit = Corners(name) ?? throw new FormatException($"there is no form '{name}'");
        // Rounding grows the outline again by as much as it starts too small.
        var points = Array.ConvertAll(unit, p => p * (size - new Vector2(2 * round)) + new Vector2(round));
        // The last vector is filled up with edges of no length.
        var vectors = (points.Length + Vector<float>.Count - 1) / Vector<float>.Count;
        (_x, _y) = (Each(i => Point(i).X), Each(i => Point(i).Y));
        (_alongX, _alongY) = (Each(i => Along(i).X), Each(i => Along(i).Y));
        _inverse = Each(i => 1 / MathF.Max(1e-12f, Along(i).LengthSquared()));
        _endY = Each(i => Point(i + 1).Y);

        Vector2 Point(int i) => points[i < points.Length ? i : 0];
        Vector2 Along(int i) => Point(i + 1) - Point(i);

        Vector<float>[] Each(Func<int, float> value) =>
            [.. Enumerable.Range(0, vectors * Vector<float>.Count).Select(value).Chunk(Vector<float>.Count)
                .Select(c => new Vector<float>(c))];
    }

    public static IReadOnlyList<string> Names { get; } =
        ["star", "burst", "tailLeft", "tailRight", "up", "down", "left", "right", "pointer", "hexagon", "diamond"];

    public static bool Exists(string name) => Corners(name) != null;

    static Vector2[]? Corners(string name)
    {
        if (name.Contains(';')) return FormPath.Read(name);
        var letters = name.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
        var count = letters.Length < name.Length ? int.Parse(name.AsSpan(letters.Length), null) : 0;
        return letters switch
        {
            "star" => Spikes(count > 0 ? count : 5, 0.5f),
            "burst" => Spikes(count > 0 ? count : 16, 0.86f),
            "hexagon" => Spikes(3, 1),
            "diamond" => [new(0.5f, 0), new(1, 0.5f), new(0.5f, 1), new(0, 0.5f)],
            "tailLeft" => [new(0, 0), new(1, 0), new(1, 1), new(0, 1), new(0.27f, 0.5f)],
            "tailRight" => [new(0, 0), new(1, 0), new(0.73f, 0.5f), new(1, 1), new(0, 1)],
            "up" => [new(0.5f, 0), new(1, 1), new(0, 1)],
            "down" => [new(0, 0), new(1, 0), new(0.5f, 1)],
            "left" => [new(0, 0.5f), new(1, 0), new(1, 1)],
            "right" => [new(0, 0), new(1, 0.5f), new(0, 1)],
            "pointer" => [.. Enumerable.Range(0, 13)
                .Select(i => new Vector2(i / 12f, 0.14f * MathF.Pow(i / 6f - 1, 2))), new(0.5f, 1)],
            _ => null,
        };
    }

    static Vector2[] Spikes(int count, float inner)
    {
        var points = new Vector2[count * 2];
        Vector2 low = new(1), high = new(0);
        for (var i = 0; i < points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / count);
            points[i] = new Vector2(0.5f) + new Vector2(sin, -cos) * (i % 2 == 0 ? 0.5f : 0.5f * inner);
            (low, high) = (Vector2.Min(low, points[i]), Vector2.Max(high, points[i]));
        }
        for (var i = 0; i < points.Length; i++) points[i] = (points[i] - low) / (high - low);
        return points;
    }

    /// <summary>From the outline; negative inside.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Distance(float x, float y)
    {
        Vector<float> atX = new(x), atY = new(y), squares = new(float.MaxValue);
        var crossings = Vector<int>.Zero;
        for (var i = 0; i < _x.Length; i++)
        {
            Vector<float> fromX = atX - _x[i], fromY = atY - _y[i], alongX = _alongX[i], alongY = _alongY[i];
            var part = Vector.ClampNative((fromX * alongX + fromY * alongY) * _inverse[i], Vector<float>.Zero,
                Vector<float>.One);
            Vector<float> offX = fromX - alongX * part, offY = fromY - alongY * part;
            squares = Vector.MinNative(squares, offX * offX + offY * offY);
            var spans = Vector.GreaterThan(_y[i], atY) ^ Vector.GreaterThan(_endY[i], atY);
            crossings += spans & Vector.LessThan(fromX * alongY * alongY, alongX * fromY * alongY);
        }
        var square = squares[0];
        for (var i = 1; i < Vector<float>.Count; i++) square = float.MinNative(square, squares[i]);
        return ((Vector.Sum(crossings) & 1) != 0 ? -MathF.Sqrt(square) : MathF.Sqrt(square)) - _round;
    }
}
