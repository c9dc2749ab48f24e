/*
 * Places children one behind another along Way and aligns each one by itself across it. Wanted
 * adds up sizes along Way and takes the largest across it, while Apply does the placing, one axis
 * per call. Both measure through LayoutItem.SizeIn, so that the size asked for and the size given
 * follow the same rule.
 */
using Engine.Objects;

namespace Engine.Layout;

/// <summary>Children one after another.</summary>
public abstract class Line : Arranger
{
    [Set] public float Spacing { get; set; }

    /// <summary>Children take the width that their content asks for, or in a column all the width there is.</summary>
    [Set] public bool SetsWidth { get; set; }

    /// <inheritdoc cref="SetsWidth"/>
    [Set] public bool SetsHeight { get; set; }

    /// <summary>The last child comes first.</summary>
    [Set] public bool Backwards { get; set; }

    private protected abstract Axis Way { get; }

    private protected override int Settings =>
        HashCode.Combine(base.Settings, Spacing, Backwards, SetsWidth, SetsHeight);

    bool Sets(Axis axis) => axis == Axis.X ? SetsWidth : SetsHeight;

    internal override float Wanted(Axis axis)
    {
        Collect();
        var wanted = 0f;
        foreach (var child in Items)
        {
            var size = LayoutItem.SizeIn(child, axis, Sets(axis));
            wanted = axis == Way ? wanted + size : MathF.Max(wanted, size);
        }
        // The Max keeps an empty line from asking for minus one spacing.
        if (axis == Way) wanted += MathF.Max(0, Items.Count - 1) * Spacing;
        return wanted + LayoutItem.Along(Padding.Total, axis);
    }

    private protected override int Signature(Axis axis)
    {
        Collect();
        var hash = new HashCode();
        hash.Add(Node.Structure);
        hash.Add(Room(axis));
        hash.Add(Settings);
        // A child that fills the room would answer with whatever it was given.
        var fills = Sets(axis) && axis != Way;
        foreach (var child in Items) hash.Add(fills ? 0 : LayoutItem.SizeIn(child, axis, Sets(axis)));
        return hash.ToHashCode();
    }

    private protected override void Apply(Axis axis)
    {
        Collect();
        if (axis != Way)
        {
            foreach (var child in Items)
            {
                var size = Sets(axis) ? Room(axis) : LayoutItem.SizeIn(child, axis, false);
                Put(child, axis, Begin(axis, size), size);
            }
            return;
        }
        float total = MathF.Max(0, Items.Count - 1) * Spacing, shares = 0;
        foreach (var child in Items)
        {
            total += LayoutItem.SizeIn(child, axis, Sets(axis));
            shares += Share(child);
        }
        // Only spare room is shared out: when the children need more than there is, spare is 0 and
        // none of them shrinks.
        var spare = shares > 0 ? MathF.Max(0, Room(axis) - total) : 0;
        // Once spare is shared out, the length equals the room and alignment has no effect along
        // Way.
        var at = Begin(axis, total + spare);
        // Reversing in place does not last, as the next Collect refills Items.
        if (Backwards) Items.Reverse();
        foreach (var child in Items)
        {
            // In a room of 310, two children of 50 with spacing 10 leave 200; Stretch 1 and 3 make
            // them 100 and 200 long.
            var size = LayoutItem.SizeIn(child, axis, Sets(axis)) + (shares > 0 ? spare * Share(child) / shares : 0);
            Put(child, axis, at, size);
            at += size + Spacing;
        }
    }

    static float Share(Node child) => child.Get<LayoutItem>() is { Running: true } item ? item.Stretch : 0;
}
