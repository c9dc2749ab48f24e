using System.Numerics;

namespace Engine.Objects;

/// <summary>
/// What one animator lays over a node's own place and colours: neither layout nor game code that moves the node sees or
/// disturbs it. Several animators may pose the same node.
/// </summary>
public sealed class Pose
{
    Vector2 _move, _scale = Vector2.One;
    float _turn;

    internal Pose(Node node, Pose? next) => (Node, Next) = (node, next);

    public Node Node { get; }
    public Pose? Next { get; internal set; }

    /// <summary>Added to the node's position, in the parent's space.</summary>
    public Vector2 Move { get => _move; set { if (_move != value) { _move = value; Node.Invalidate(); } } }

    public Vector2 Scale { get => _scale; set { if (_scale != value) { _scale = value; Node.Invalidate(); } } }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Turn { get => _turn; set { if (_turn != value) { _turn = value; Node.Invalidate(); } } }

    /// <summary>Multiplies red, green, blue and alpha of the node and all below.</summary>
    public Vector4 Tint { get; set; } = Vector4.One;

    /// <summary>Takes the colour out of the node and all below.</summary>
    public bool Gray { get; set; }
}
