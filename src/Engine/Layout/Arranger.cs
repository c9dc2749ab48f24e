using System.Numerics;
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Layout;

/// <summary>Places its node's children. Hidden ones leave no gap.</summary>
public abstract class Arranger : LayoutPart
{
    [Set] public Edges Padding { get; set; }

    /// <summary>Where the children lie when there is room to spare.</summary>
    [Set] public Align Align { get; set; } = Align.Centre;

    /// <inheritdoc cref="Align"/>
    [Set] public VAlign VAlign { get; set; } = VAlign.Middle;

    internal override int Rank => 2;
    private protected readonly List<Node> Items = [];

    private protected override int Settings => HashCode.Combine(Padding, Align, VAlign);

    /// <summary>The size that all children need, padding included.</summary>
    internal abstract float Wanted(Axis axis);

    private protected void Collect()
    {
        Items.Clear();
        var children = Node.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i] is not { ActiveSelf: true } child) continue;
            var item = child.Get<LayoutItem>();
            if (item != null) LayoutItem.LookedInside = true;
            if (item is not { Running: true, Ignored: true }) Items.Add(child);
        }
    }

    private protected float Room(Axis axis) => LayoutItem.Along(Node.Size - Padding.Total, axis);

    /// <summary>Where something of this length begins, from the left or from the top.</summary>
    private protected float Begin(Axis axis, float length)
    {
        var spare = Room(axis) - length;
        return axis == Axis.X
            ? Padding.Left + spare * (Align switch { Align.Left => 0, Align.Right => 1, _ => 0.5f })
            : Padding.Top + spare * (VAlign switch { VAlign.Top => 0, VAlign.Bottom => 1, _ => 0.5f });
    }

    /// <summary>Puts a child at a distance from the left or upper edge, with that length.</summary>
    private protected static void Put(Node child, Axis axis, float from, float length)
    {
        Vector2 min = child.AnchorMin, max = child.AnchorMax, low = child.OffsetMin, high = child.OffsetMax;
        if (axis == Axis.X) (min.X, max.X, low.X, high.X) = (0, 0, from, from + length);
        else (min.Y, max.Y, low.Y, high.Y) = (1, 1, -from - length, -from);
        if (min != child.AnchorMin || max != child.AnchorMax) child.SetAnchors(min, max);
        if (low != child.OffsetMin) child.OffsetMin = low;
        if (high != child.OffsetMax) child.OffsetMax = high;
    }
}
