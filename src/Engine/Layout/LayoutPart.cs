using Engine.Objects;

namespace Engine.Layout;

/// <summary>
/// A component that sizes its node or places what lies in it. It acts at the end of the frame, and only when something
/// that it looks at has changed: in between, children may be moved by hand.
/// </summary>
public abstract class LayoutPart : Component
{
    int _seenX, _seenY, _movesX, _movesY;

    /// <summary>On one node sizes are set before children are placed.</summary>
    internal abstract int Rank { get; }
    internal int Depth { get; set; }

    protected override void Shown()
    {
        (_seenX, _seenY, _movesX, _movesY) = (0, 0, 0, 0);
        Layouts.Of(Stage).Add(this);
    }

    protected override void Hidden() => Layouts.Of(Stage).Remove(this);

    internal void Check(Axis axis, bool force)
    {
        ref var seen = ref axis == Axis.X ? ref _seenX : ref _seenY;
        ref var moves = ref axis == Axis.X ? ref _movesX : ref _movesY;
        // Most layouts stand still in most frames: no need to measure anything then.
        if (!force && moves != 0 && moves == Moves()) return;
        LayoutItem.LookedInside = false;
        var now = Signature(axis);
        if (now != seen || force)
        {
            Apply(axis);
            // What was just set is not news.
            seen = Signature(axis);
        }
        moves = LayoutItem.LookedInside ? 0 : Moves();
    }

    /// <summary>
    /// Changes when this node or a child is moved, resized, shown or hidden, or a setting changes; never 0.
    /// </summary>
    int Moves()
    {
        var hash = Node.Moves * 31 + Node.Structure;
        var children = Node.Children;
        for (var i = 0; i < children.Count; i++) hash = hash * 31 + children[i].Moves;
        return (hash * 31 + Settings) | 1;
    }

    private protected virtual int Settings => 0;

    /// <summary>A number that changes with whatever matters to this axis.</summary>
    private protected abstract int Signature(Axis axis);

    private protected abstract void Apply(Axis axis);
}

enum Axis { X, Y }
