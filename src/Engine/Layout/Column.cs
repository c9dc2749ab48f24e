using Engine.Graphics;
using Engine.Objects;

namespace Engine.Layout;

/// <summary>Children below one another.</summary>
public sealed class Column : Line
{
    public Column() => VAlign = VAlign.Top;

    private protected override Axis Way => Axis.Y;
}
