using System.Numerics;
using Engine.Objects;

namespace Engine.Controls;

static class Directions
{
    public static bool IsVertical(this Direction direction) => direction is Direction.Up or Direction.Down;

    /// <summary>The anchors that span a part of the way, from 0 to 1 in this direction.</summary>
    public static (Vector2 Min, Vector2 Max) Span(this Direction direction, float from, float to)
    {
        if (direction is Direction.Left or Direction.Down) (from, to) = (1 - to, 1 - from);
        return direction.IsVertical() ? (new(0, from), new(1, to)) : (new(from, 0), new(to, 1));
    }

    /// <summary>How far along a node a point of the stage lies, as a part of its length.</summary>
    public static float Along(this Direction direction, Node area, Vector2 world)
    {
        var part = (area.ToLocal(world) - area.Corner) / Vector2.Max(area.Size, new(0.001f));
        var at = direction.IsVertical() ? part.Y : part.X;
        return direction is Direction.Left or Direction.Down ? 1 - at : at;
    }
}
