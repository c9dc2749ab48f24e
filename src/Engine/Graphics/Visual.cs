using Engine.Objects;

namespace Engine.Graphics;

/// <summary>A component that has a say in how its node and what lies below it are drawn.</summary>
public abstract class Visual : Component;

/// <summary>
/// Takes its node and all below out of the drawing order of the tree: canvases are drawn by <see cref="Order"/>, equal
/// ones as they stand in the tree. What has no canvas above it has order 0.
/// </summary>
public sealed class Canvas : Visual
{
    /// <summary>Off, the canvas is drawn where it stands in the tree.</summary>
    [Set] public bool Override { get; set; } = true;

    [Set] public int Order { get; set; }

    /// <summary>
    /// Makes a picture of its own that lies as a whole above or below others, as the dialogs lie above the scene: the orders
    /// of canvases inside count only among themselves.
    /// </summary>
    [Set] public bool Apart { get; set; }

    /// <summary>The canvas marked <see cref="Apart"/> that this one belongs to, itself perhaps.</summary>
    internal Canvas? Whole
    {
        get
        {
            for (var at = Node; at != null; at = at.Parent)
                if (at.Get<Canvas>() is { Apart: true } whole) return whole;
            return null;
        }
    }

    protected override void Shown() => SceneRenderer.Of(Stage).Add(this);
    protected override void Hidden() => SceneRenderer.Of(Stage).Remove(this);
}

/// <summary>Fades its node and all below together, and can make them deaf to touches.</summary>
public sealed class Group : Visual
{
    [Set] public float Alpha { get; set; } = 1;

    /// <summary>Off, controls below take no clicks.</summary>
    [Set] public bool Interactable { get; set; } = true;

    /// <summary>Off, touches pass through to what lies behind.</summary>
    [Set] public bool Touch { get; set; } = true;

    /// <summary>Multiplies all colours below, as when symbols are dimmed.</summary>
    [Set] public Colour Colour { get; set; } = Colour.White;
}

/// <summary>Shows the node's children only within the node's rectangle. Canvases of their own escape it.</summary>
public sealed class Mask : Visual
{
    /// <summary>Lets this much more be seen on every side; negative for less.</summary>
    [Set] public float Margin { get; set; }

    /// <summary>Rounds the corners; a frame drawn above hides their plain edge.</summary>
    [Set] public float Radius { get; set; }
}
