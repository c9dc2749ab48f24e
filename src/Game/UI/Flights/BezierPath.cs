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

    /// <summary>The points of one flight, in the space of <paramref name="parent"/>.</summary>
    public static Vector2[] Way(BezierPath? path, Node parent, Vector2 from, Vector2 to)
    {
        // Upwards, this bulges away from the target on either side of it.
        var standard = from.X <= to.X ? Bend : -Bend;
        var loose = (parent.Stage!.Random.NextSingle() * 2 - 1) * (path?.spread ?? Spread);
        return Flight.Arc(parent, from, to, (path?.bend ?? standard) + loose);
    }
}
