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
