using System.Numerics;
using Engine.Objects;

namespace Engine.Input;

/// <summary>
/// A finger on the screen, or the mouse with its left button, which is touch 0. Positions are those of the stage.
/// </summary>
public sealed class Touch
{
    internal Touch(int id) => Id = id;

    public int Id { get; }

    public Vector2 Position { get; internal set; }

    /// <summary>Where it went down.</summary>
    public Vector2 Start { get; internal set; }

    /// <summary>The way since its last report.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Touches the screen now; a mouse is also there while no button is held.</summary>
    public bool Down { get; internal set; }

    /// <summary>Went up since the last frame.</summary>
    public bool Ended { get; internal set; }

    /// <summary>Has moved too far for a tap.</summary>
    public bool Strayed { get; internal set; }

    /// <summary>What lies under it; nothing where no graphic takes touches.</summary>
    public Node? Over { get; internal set; }

    /// <summary>What lay under it when it went down.</summary>
    public Node? Hit { get; internal set; }

    /// <summary>What took the press, until the release.</summary>
    public Node? Pressed { get; internal set; }

    /// <summary>What is being dragged.</summary>
    public IDraggable? Dragged { get; internal set; }

    internal List<Node> Entered { get; } = [];
}
