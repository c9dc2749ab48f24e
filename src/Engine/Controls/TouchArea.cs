using Engine.Graphics;

namespace Engine.Controls;

/// <summary>Catches touches over its whole node and shows nothing.</summary>
public sealed class TouchArea : Graphic
{
    protected internal override void Draw(Painter painter) { }
}
