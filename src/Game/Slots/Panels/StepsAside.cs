using System.Numerics;

namespace Game.Slots.Panels;

/// <summary>Moves its node out of the way while something else shows there.</summary>
public sealed class StepsAside : Component
{
    public Node? obstacle;

    /// <summary>How far, upwards and to the right.</summary>
    public Vector2 by;

    bool _aside;

    protected override void Update()
    {
        if (obstacle is { Active: true } == _aside) return;
        _aside = !_aside;
        Node.LocalPosition += _aside ? by : -by;
    }
}
