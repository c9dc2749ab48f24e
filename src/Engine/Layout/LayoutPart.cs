using Engine.Objects;

namespace Engine.Layout;

/// <summary>
/// A component that sizes its node or places what lies in it. It acts at the end of the frame, and only when something
/// that it looks at has changed: in between, children may be moved by hand.
/// </summary>
public abstract class LayoutPart : Component
{
    int _seenX, _seenY;

    /// <summary>On one node sizes are set before children are placed.</summary>
    internal abstract int Rank { get; }
    internal int Depth { get; set; }

    protected override void Shown()
    {
        (_seenX, _seenY) = (0, 0);
        Layouts.Of(Stage).Add(this);
    }

    protected override void Hidden() => Layouts.Of(Stage).Remove(this);

    internal void Check(Axis axis, bool force)
    {
        var now = Signature(axis);
        ref var seen = ref axis == Axis.X ? ref _seenX : ref _seenY;
        if (now == seen && !force) return;
        seen = now;
        Apply(axis);
        // What was just set is not news.
        seen = Signature(axis);
    }

    /// <summary>A number that changes with whatever matters to this axis.</summary>
    private protected abstract int Signature(Axis axis);

    private protected abstract void Apply(Axis axis);
}

enum Axis { X, Y }
