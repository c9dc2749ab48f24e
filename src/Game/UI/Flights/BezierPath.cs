using System.Numerics;
using Engine.Animation;

namespace Game.UI.Flights;

/// <summary>The shape of a way through the air. Without one, things fly as coins do.</summary>
public sealed class BezierPath : Component
{
    const float Bend = 150, Spread = 20;

    /// <summary>Pixels that it bulges to the left of the straight way; negative to the right.</summary>
    public float bend = Bend;

    /// <summary>Most pixels by which each flight differs from this, either way.</summary>
    public float spread = Spread;

    /// <summary>
    /// In place of the bend: the points that pull a way from 0, 0 to <see cref="end"/>, y up. The shape is scaled,
    /// never turned.
    /// </summary>
    public List<Vector2> middlePoint = [];

    /// <summary>For each of them, most pixels by which a flight differs, either way.</summary>
    public List<Vector2> delta = [];

    public Vector2 end = new(300, 0);

    /// <summary>The points of one flight, in the space of <paramref name="parent"/>.</summary>
    public static Vector2[] Way(BezierPath? path, Node parent, Vector2 from, Vector2 to)
    {
        if (path is { middlePoint.Count: > 0 })
            return path.Through(parent.ToLocal(from), parent.ToLocal(to), parent.Stage!.Random);
        // Upwards, this bulges away from the target on either side of it.
        var standard = from.X <= to.X ? Bend : -Bend;
        var loose = (parent.Stage!.Random.NextSingle() * 2 - 1) * (path?.spread ?? Spread);
        return Flight.Arc(parent, from, to, (path?.bend ?? standard) + loose);
    }

    Vector2[] Through(Vector2 from, Vector2 to, Random random)
    {
        var factor = end == Vector2.Zero ? 1 : Vector2.Distance(from, to) / end.Length();
        return [from, .. middlePoint.Select((point, i) =>
            from + (point + delta.ElementAtOrDefault(i) * Chance()) * factor), to];

        Vector2 Chance() => new(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1);
    }
}
