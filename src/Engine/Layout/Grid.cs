/*
 * Lays the collected children out in equal cells and tells other layouts how much room they need.
 * Wanted, Signature and Apply each call Collect first, because Shape and Extent count what is in
 * Items. Apply handles one axis at a time but works out the whole shape in both passes, so that
 * columns and rows agree.
 */
using System.Numerics;
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Layout;

/// <summary>Children in cells of one size, row by row; with <see cref="Rows"/> set, column by column.</summary>
public sealed class Grid : Arranger
{
    public Grid() => VAlign = VAlign.Top;

    [Set] public Vector2 CellSize { get; set; } = new(100);
    [Set] public Vector2 Spacing { get; set; }

    /// <summary>Cells in a row; 0 for as many as there is room for.</summary>
    [Set] public int Columns { get; set; }

    /// <summary>Cells in a column; 0 when <see cref="Columns"/> counts.</summary>
    [Set] public int Rows { get; set; }

    private protected override int Settings => HashCode.Combine(base.Settings, CellSize, Spacing, Columns, Rows);

    (int Columns, int Rows) Shape()
    {
        var count = Items.Count;
        if (Rows > 0) return ((count + Rows - 1) / Rows, Math.Min(Rows, count));
        // n cells have one gap fewer, so one spacing is added before dividing: 320 of room with
        // cells of 100 and spacing 10 gives 330 / 110 = 3 columns. The 0.01 keeps rounding from
        // losing the last one.
        var columns = Columns > 0 ? Columns
            : Math.Max(1, (int)((Node.Size.X - Padding.Total.X + Spacing.X + 0.01f) / MathF.Max(1,
                CellSize.X + Spacing.X)));
        return (Math.Min(columns, count), (count + columns - 1) / columns);
    }

    Vector2 Extent()
    {
        var (columns, rows) = Shape();
        return Items.Count == 0 ? default : new Vector2(columns, rows) * (CellSize + Spacing) - Spacing;
    }

    internal override float Wanted(Axis axis)
    {
        Collect();
        return LayoutItem.Along(Extent() + Padding.Total, axis);
    }

    private protected override int Signature(Axis axis)
    {
        Collect();
        // The axis plays no part, since a new width can change the column count and so move
        // children vertically.
        return HashCode.Combine(Node.Structure, Node.Size, Settings, Items.Count);
    }

    private protected override void Apply(Axis axis)
    {
        Collect();
        var (columns, rows) = Shape();
        var begin = Begin(axis, LayoutItem.Along(Extent(), axis));
        float cell = LayoutItem.Along(CellSize, axis), step = cell + LayoutItem.Along(Spacing, axis);
        for (var i = 0; i < Items.Count; i++)
        {
            var (column, row) = Rows > 0 ? (i / rows, i % rows) : (i % columns, i / columns);
            Put(Items[i], axis, begin + step * (axis == Axis.X ? column : row), cell);
        }
    }
}
