using Engine.Objects;

namespace Engine.Layout;

/// <summary>Makes its node as large as its content: the text or picture on it, or the row, column or grid.</summary>
public sealed class Fitter : LayoutPart
{
    [Set] public bool FitWidth { get; set; } = true;
    [Set] public bool FitHeight { get; set; } = true;

    internal override int Rank => 0;
    internal bool Fits(Axis axis) => axis == Axis.X ? FitWidth : FitHeight;

    private protected override int Signature(Axis axis) =>
        Fits(axis) ? HashCode.Combine(LayoutItem.Preferred(Node, axis), LayoutItem.Along(Node.Size, axis)) : 1;

    private protected override void Apply(Axis axis)
    {
        if (Fits(axis)) LayoutItem.SetSize(Node, axis, LayoutItem.Preferred(Node, axis));
    }
}

public enum AspectMode
{
    HeightFollows,
    WidthFollows,

    /// <summary>As large as the parent allows.</summary>
    Inside,

    /// <summary>Just covers the parent, as backgrounds do.</summary>
    Around,
}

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
        Node.Size = Mode switch
        {
            AspectMode.HeightFollows => size with { Y = size.X / Ratio },
            AspectMode.WidthFollows => size with { X = size.Y * Ratio },
            _ when room.X > room.Y * Ratio == (Mode == AspectMode.Inside) => new(room.Y * Ratio, room.Y),
            _ => new(room.X, room.X / Ratio),
        };
    }
}
