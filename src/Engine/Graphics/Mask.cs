using Engine.Objects;

namespace Engine.Graphics;

/// <summary>Shows the node's children only within the node's rectangle. Canvases of their own escape it.</summary>
public sealed class Mask : Visual
{
    /// <summary>Lets this much more be seen on every side; negative for less.</summary>
    [Set] public float Margin { get; set; }

    /// <summary>Rounds the corners; a frame drawn above hides their plain edge.</summary>
    [Set] public float Radius { get; set; }
}
