using System.Numerics;

namespace Engine.Graphics;

/// <summary>An outline other than a rounded box, such as a star, stretched into the box. y runs down.</summary>
sealed class Form
{
    readonly Vector2[] _points;
    readonly float _round;

    /// <param name="name">One of <see cref="Names"/>; "star" and "burst" may be followed by their number of points.</param>
    /// <param name="round">Radius of the outward corners.</param>
    public Form(string name, Vector2 size, float round)
    {
        _round = round;
        var unit = Corners(name) ?? throw new FormatException($"there is no form '{name}'");
        // Rounding grows the outline again by as much as it starts too small.
        _points = [.. unit.Select(p => p * (size - new Vector2(2 * round)) + new Vector2(round))];
    }

    public static IReadOnlyList<string> Names { get; } =
        ["star", "burst", "tailLeft", "tailRight", "up", "down", "left", "right", "pointer", "hexagon", "diamond"];

    public static bool Exists(string name) => Corners(name) != null;

    static Vector2[]? Corners(string name)
    {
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
            "pointer" => [.. Enumerable.Range(0, 13).Select(i => new Vector2(i / 12f, 0.14f * MathF.Pow(i / 6f - 1, 2))), new(0.5f, 1)],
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
    public float Distance(float x, float y)
    {
        var at = new Vector2(x, y);
        var square = float.MaxValue;
        var inside = false;
        for (int i = 0, j = _points.Length - 1; i < _points.Length; j = i++)
        {
            Vector2 a = _points[i], b = _points[j], along = b - a, from = at - a;
            var off = from - along * Math.Clamp(Vector2.Dot(from, along) / along.LengthSquared(), 0, 1);
            square = MathF.Min(square, off.LengthSquared());
            if (a.Y > y != b.Y > y && x < a.X + along.X * (y - a.Y) / along.Y) inside = !inside;
        }
        return (inside ? -MathF.Sqrt(square) : MathF.Sqrt(square)) - _round;
    }
}
