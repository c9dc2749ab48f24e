using Engine.Objects;

namespace Engine.Graphics;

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
    /// Makes a picture of its own that lies as a whole above or below others, as the dialogs lie above the scene: the
    /// orders of canvases inside count only among themselves.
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
