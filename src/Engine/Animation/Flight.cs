using System.Numerics;
using Engine.Objects;
using Engine.Timing;

namespace Engine.Animation;

/// <summary>Flies a node along a Bézier curve, as coins do on their way to the counter.</summary>
public static class Flight
{
    /// <summary>The point of a Bézier curve of any degree at a part of its way.</summary>
    public static Vector2 At(ReadOnlySpan<Vector2> points, float part)
    {
        Span<Vector2> left = points.Length <= 32 ? stackalloc Vector2[points.Length] : new Vector2[points.Length];
        points.CopyTo(left);
        for (var count = left.Length - 1; count > 0; count--)
            for (var i = 0; i < count; i++) left[i] = Vector2.Lerp(left[i], left[i + 1], part);
        return left.IsEmpty ? default : left[0];
    }

    /// <summary>
    /// Flies over the points, given in the space of the node's parent as <see cref="Node.LocalPosition"/> is.
    /// The node waits where it is until the delay is over; <paramref name="landed"/> runs once, unless the node is
    /// gone.
    /// </summary>
    public static Motion Fly(this Node node, Vector2[] points, double seconds,
        ActionCurve ease = ActionCurve.EaseInQuad,
        double delay = 0, Action? start = null, Action? landed = null) =>
        Tween.Run(0f, 1f, seconds, part => node.LocalPosition = At(points, part), ease, delay, start, landed, node);

    /// <summary>
    /// A curve from one place of the stage to another that bulges sideways in the middle, for the space of a parent.
    /// Positive bends lie to the left of the way.
    /// </summary>
    public static Vector2[] Arc(Node parent, Vector2 fromWorld, Vector2 toWorld, float bend)
    {
        Vector2 from = parent.ToLocal(fromWorld), to = parent.ToLocal(toWorld), way = to - from;
        var length = way.Length();
        var side = length > 0 ? new Vector2(-way.Y, way.X) / length : Vector2.UnitY;
        // The middle point pulls the curve half its own distance.
        return [from, (from + to) / 2 + side * bend * 2, to];
    }
}
