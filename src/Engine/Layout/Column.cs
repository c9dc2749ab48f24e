/*
 * Runs the layout of Line down the vertical axis, from the top by default.
 */
using Engine.Graphics;

namespace Engine.Layout;

/// <summary>Children below one another.</summary>
public sealed class Column : Line
{
    public Column() => VAlign = VAlign.Top;

    private protected override Axis Way => Axis.Y;
}
