/*
 * Derives one side of a node from the other, or both from its parent's size, so that width divided
 * by height equals Ratio; a Ratio of 0 or less changes nothing.
 */
using Engine.Objects;

namespace Engine.Layout;

/// <summary>Keeps its node's shape.</summary>
public sealed class Aspect : LayoutPart
{
    /// <summary>Width by height.</summary>
    [Set] public float Ratio { get; set; } = 16f / 9;

    [Set] public AspectMode Mode { get; set; }

    internal override int Rank => 1;

    private protected override int Signature(Axis axis) => HashCode.Combine(Ratio, Mode, Node.Size, Node.Parent?.Size);

    private protected override void Apply(Axis axis)
    {
        if (Ratio <= 0) return;
        var (size, room) = (Node.Size, Node.Parent?.Size ?? default);
        // With Ratio 2 in a 300 by 100 parent, Inside gives 200 by 100; a mode not named here
        // gives 300 by 150.
        Node.Size = Mode switch
        {
            AspectMode.HeightFollows => size with { Y = size.X / Ratio },
            AspectMode.WidthFollows => size with { X = size.Y * Ratio },
            _ when room.X > room.Y * Ratio == (Mode == AspectMode.Inside) => new(room.Y * Ratio, room.Y),
            _ => new(room.X, room.X / Ratio),
        };
    }
}
