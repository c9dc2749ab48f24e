using System.Numerics;

namespace Engine.Objects;

/// <remarks>
/// A rectangle hangs between two anchors, given as parts of the parent's size (0, 0 is the lower left corner), plus an
/// offset of the lower left and one of the upper right corner. Everything else is another view of these four.
/// Moving anchors every frame is cheap: only what lies below is worked out again, when it is next asked for.
/// </remarks>
public sealed partial class Node
{
    Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _offsetMin = new(-50), _offsetMax = new(50),
        _pivot = new(0.5f);
    Vector2 _scale = Vector2.One;
    float _rotation;

    bool _dirty = true;
    Vector2 _size, _position;
    Matrix3x2 _world = Matrix3x2.Identity;

    public Vector2 AnchorMin { get => _anchorMin; set { _anchorMin = value; Invalidate(); } }
    public Vector2 AnchorMax { get => _anchorMax; set { _anchorMax = value; Invalidate(); } }
    public Vector2 OffsetMin { get => _offsetMin; set { _offsetMin = value; Invalidate(); } }
    public Vector2 OffsetMax { get => _offsetMax; set { _offsetMax = value; Invalidate(); } }
    public Vector2 Pivot { get => _pivot; set { _pivot = value; Invalidate(); } }
    public Vector2 Scale { get => _scale; set { _scale = value; Invalidate(); } }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation { get => _rotation; set { _rotation = value; Invalidate(); } }

    /// <summary>Both anchors in one step, offsets kept.</summary>
    public void SetAnchors(Vector2 min, Vector2 max)
    {
        _anchorMin = min;
        _anchorMax = max;
        Invalidate();
    }

    /// <summary>Fills the parent, less a margin.</summary>
    public Node Stretch(float margin = 0)
    {
        _anchorMin = Vector2.Zero;
        _anchorMax = Vector2.One;
        _offsetMin = new(margin);
        _offsetMax = new(-margin);
        Invalidate();
        return this;
    }

    /// <summary>
    /// A box measured from the parent's upper left corner, y down, as screen files and drawings give it.
    /// </summary>
    public Node Box(float x, float y, float width, float height)
    {
        _anchorMin = _anchorMax = new(0, 1);
        _offsetMin = new(x, -y - height);
        _offsetMax = new(x + width, -y);
        Invalidate();
        return this;
    }

    /// <summary>The size beyond what the anchors span; with both anchors at one point, the size itself.</summary>
    public Vector2 SizeDelta
    {
        get => _offsetMax - _offsetMin;
        set
        {
            var change = value - SizeDelta;
            _offsetMin -= change * _pivot;
            _offsetMax += change * (Vector2.One - _pivot);
            Invalidate();
        }
    }

    /// <summary>The pivot's distance from its place between the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => _offsetMin + SizeDelta * _pivot;
        set
        {
            var move = value - AnchoredPosition;
            _offsetMin += move;
            _offsetMax += move;
            Invalidate();
        }
    }

    public Vector2 Size
    {
        get { Resolve(); return _size; }
        set => SizeDelta += value - Size;
    }

    /// <summary>The pivot seen from the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get { Resolve(); return _position; }
        set => AnchoredPosition += value - LocalPosition;
    }

    /// <summary>The pivot on the stage, whose middle is 0, 0; where it rests, if an animator moves it.</summary>
    public Vector2 WorldPosition
    {
        get => Pose == null ? World.Translation : Parent?.ToWorld(LocalPosition) ?? LocalPosition;
        set
        {
            if (Parent == null || !Matrix3x2.Invert(Parent.World, out var back)) LocalPosition = value;
            else LocalPosition = Vector2.Transform(value, back);
        }
    }

    public float WorldRotation
    {
        get => (Parent?.WorldRotation ?? 0) + _rotation;
        set => Rotation = value - (Parent?.WorldRotation ?? 0);
    }

    public Vector2 WorldScale => (Parent?.WorldScale ?? Vector2.One) * _scale;

    /// <summary>From this node's own space, whose origin is the pivot, to the stage.</summary>
    public Matrix3x2 World { get { Resolve(); return _world; } }

    /// <summary>The rectangle in the node's own space: its lower left corner.</summary>
    public Vector2 Corner => -Size * _pivot;

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(World, out var back) ? Vector2.Transform(world, back) : new(float.NaN);

    /// <summary>Whether a point of the stage lies in the rectangle.</summary>
    public bool Contains(Vector2 world)
    {
        Resolve();
        if (_world is { M12: 0, M21: 0, M11: > 0, M22: > 0 })
        {
            // Nearly all nodes stand upright, and a touch asks every one of them.
            Vector2 off = world - _world.Translation, scale = new(_world.M11, _world.M22),
                low = -_size * _pivot * scale;
            return off.X >= low.X && off.Y >= low.Y && off.X <= low.X + _size.X * scale.X
                && off.Y <= low.Y + _size.Y * scale.Y;
        }
        var at = ToLocal(world) - Corner;
        return at.X >= 0 && at.Y >= 0 && at.X <= _size.X && at.Y <= _size.Y;
    }

    internal void TakePlace(Node other)
    {
        (_anchorMin, _anchorMax, _offsetMin, _offsetMax) = (other._anchorMin, other._anchorMax, other._offsetMin,
            other._offsetMax);
        (_pivot, _scale, _rotation) = (other._pivot, other._scale, other._rotation);
        Invalidate();
    }

    /// <summary>The first of the poses that animators lay over this node.</summary>
    public Pose? Pose { get; private set; }

    public Pose AddPose() => Pose = new Pose(this, Pose);

    public void RemovePose(Pose pose)
    {
        if (Pose == pose) Pose = pose.Next;
        for (var at = Pose; at != null; at = at.Next)
            if (at.Next == pose) at.Next = pose.Next;
        Invalidate();
    }

    /// <summary>Grows when its place or size may have changed since they were last read.</summary>
    internal int Moves { get; private set; }

    internal void Invalidate()
    {
        // Whatever lies below an outdated node is outdated too, so the walk can end at the first one.
        if (_dirty) return;
        _dirty = true;
        Moves++;
        foreach (var child in _children) child.Invalidate();
    }

    void Resolve()
    {
        if (!_dirty) return;
        Vector2 room = default, origin = default;
        var above = Matrix3x2.Identity;
        if (Parent != null)
        {
            Parent.Resolve();
            room = Parent._size;
            origin = Parent._pivot * room;
            above = Parent._world;
        }
        _size = room * (_anchorMax - _anchorMin) + _offsetMax - _offsetMin;
        _position = room * _anchorMin + _offsetMin + _size * _pivot - origin;
        var (scale, turn, place) = (_scale, _rotation, _position);
        for (var pose = Pose; pose != null; pose = pose.Next)
        {
            scale *= pose.Scale;
            turn += pose.Turn;
            place += pose.Move;
        }
        var local = Matrix3x2.CreateScale(scale);
        if (turn != 0) local *= Matrix3x2.CreateRotation(turn * (MathF.PI / 180));
        local.Translation = place;
        _world = local * above;
        _dirty = false;
    }
}
