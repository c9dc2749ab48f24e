using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>
/// Shows what lies in its node as on a drum that turns towards the player: the middle stands out, rows near the upper
/// and lower edge are flatter. Pictures bend as wholes, and touches don't bend. For nodes that stand upright.
/// </summary>
public sealed class Drum : Visual
{
    float _middle, _half, _angle, _sine;

    /// <summary>How much of the drum's front is seen: 0 is flat, 1 a whole half turn.</summary>
    [Set] public float Depth { get; set; } = 0.5f;

    /// <summary>Takes the node's present place on the stage.</summary>
    internal Drum Measure()
    {
        var size = Node.Size;
        Vector2 low = Node.ToWorld(Node.Corner), high = Node.ToWorld(Node.Corner + size);
        (_middle, _half) = ((low.Y + high.Y) / 2, (high.Y - low.Y) / 2);
        _angle = Math.Clamp(Depth, 0, 1) * (MathF.PI / 2);
        _sine = MathF.Sin(_angle);
        return this;
    }

    internal float Bend(float y)
    {
        var way = (y - _middle) / _half;
        return way is <= -1 or >= 1 || _angle < 0.01f ? y : _middle + _half * MathF.Sin(way * _angle) / _sine;
    }
}
