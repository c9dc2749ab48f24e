using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>Something to see on a node, drawn in the node's rectangle, below its children.</summary>
public abstract class Graphic : Visual
{
    [Set] public Colour Colour { get; set; } = Colour.White;

    [Set] public Look Look { get; set; }

    /// <summary>How much of its colours is left: 0 is gray.</summary>
    [Set] public float Saturation { get; set; } = 1;

    /// <summary>Whether it catches touches; if not, they go to what lies behind.</summary>
    [Set] public bool Touch { get; set; } = true;

    public float Alpha
    {
        get => Colour.A;
        set => Colour = Colour.WithAlpha(value);
    }

    /// <summary>The size that layouts should give it, or 0, 0 if it takes any.</summary>
    public virtual Vector2 PreferredSize => default;

    /// <summary>The node's rectangle in its own space.</summary>
    protected Area Area => new(Node.Corner, Node.Size);

    /// <summary>Draws into <paramref name="painter"/>, whose space is the node's own.</summary>
    protected internal abstract void Draw(Painter painter);
}
