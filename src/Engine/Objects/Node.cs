namespace Engine.Objects;

/// <summary>
/// One object of the stage: a name, a place in the tree, a rectangle, and components that do the work.
/// </summary>
/// <remarks>A node that hangs under no stage is never active: build it, set its fields, then add it.</remarks>
public sealed partial class Node : ILife
{
    readonly List<Node> _children = [];
    readonly List<Component> _components = [];
    bool _activeSelf = true;

    public Node(string name = "") => Name = name;

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>Which cameras see it; see <see cref="SetLayer"/> for a whole tree.</summary>
    public int Layer { get; set; }

    public Node? Parent { get; private set; }
    public Stage? Stage { get; private set; }
    public IReadOnlyList<Node> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    /// <summary>Grows whenever children come, go, change places or are shown or hidden: layouts compare it.</summary>
    public int Structure { get; private set; }

    /// <summary>Shown itself and all the way up to the stage.</summary>
    public bool Active { get; private set; }

    public bool Destroyed { get; private set; }

    /// <summary>Its own switch. Switching on runs the creation and shown hooks inside this call.</summary>
    public bool ActiveSelf
    {
        get => _activeSelf;
        set
        {
            if (_activeSelf == value) return;
            _activeSelf = value;
            if (Parent != null) Parent.Structure++;
            Refresh();
        }
    }

    /// <summary>Drawing order among its siblings. Setting clamps to the ends.</summary>
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null) return;
            var siblings = Parent._children;
            int old = siblings.IndexOf(this), to = Math.Clamp(value, 0, siblings.Count - 1);
            if (old == to) return;
            siblings.RemoveAt(old);
            siblings.Insert(to, this);
            Parent.Structure++;
        }
    }

    public Node Add(string name)
    {
        var child = new Node(name);
        child.SetParent(this, keepPlace: false);
        return child;
    }

    public Node Add(Node child)
    {
        child.SetParent(this, keepPlace: false);
        return child;
    }

    /// <summary>
    /// Hangs the node elsewhere, as the last child: either where it stands on screen, or with its local values.
    /// </summary>
    public void SetParent(Node? parent, bool keepPlace)
    {
        if (parent == Parent) return;
        for (var up = parent; up != null; up = up.Parent)
            if (up == this) throw new InvalidOperationException($"'{Path}' can't hang under itself");
        var (place, turn, size) = keepPlace ? (WorldPosition, WorldRotation, WorldScale) : default;
        if (Parent != null)
        {
            Parent._children.Remove(this);
            Parent.Structure++;
        }
        Parent = parent;
        if (parent != null)
        {
            parent._children.Add(this);
            parent.Structure++;
        }
        Invalidate();
        if (keepPlace && parent != null)
        {
            WorldPosition = place;
            Rotation = turn - parent.WorldRotation;
            var above = parent.WorldScale;
            Scale = new(above.X == 0 ? size.X : size.X / above.X, above.Y == 0 ? size.Y : size.Y / above.Y);
        }
        SetStage(parent?.Stage);
        Refresh();
    }

    internal void SetStage(Stage? stage)
    {
        if (Stage == stage) return;
        if (Active) Deactivate();
        Stage = stage;
        foreach (var child in _children) child.SetStage(stage);
    }

    /// <summary>
    /// Brings <see cref="Active"/> in line with the switches above it and runs the hooks that follow.
    /// </summary>
    internal void Refresh()
    {
        var active = _activeSelf && !Destroyed && Stage != null
            && (Parent == null ? Stage.Root == this : Parent.Active);
        if (active == Active) return;
        if (active) Activate();
        else Deactivate();
    }

    void Activate()
    {
        Active = true;
        for (var i = 0; i < _components.Count && Active; i++) _components[i].Wake();
        for (var i = 0; i < _children.Count && Active; i++)
        {
            var child = _children[i];
            if (child.Active || !child._activeSelf) continue;
            child.Activate();
            // A hook may have moved, added or removed siblings: look again from the start, what is awake is passed
            // over.
            if (i >= _children.Count || _children[i] != child) i = -1;
        }
    }

    void Deactivate()
    {
        Active = false;
        for (var i = 0; i < _components.Count && !Active; i++) _components[i].Rest();
        for (var i = 0; i < _children.Count && !Active; i++)
        {
            var child = _children[i];
            if (!child.Active) continue;
            child.Deactivate();
            if (i >= _children.Count || _children[i] != child) i = -1;
        }
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a component; on an active node its creation hook has run when this returns.</summary>
    public T Add<T>(T component) where T : Component
    {
        if (component.HasNode) throw new InvalidOperationException(
            $"{component.GetType().Name} sits on a node already");
        component.Attach(this);
        _components.Add(component);
        if (Active) component.Wake();
        return component;
    }

    /// <summary>Takes effect at the end of the frame; until then the node stays readable.</summary>
    public void Destroy()
    {
        if (Destroyed) return;
        if (Stage is { } stage) stage.Bury(this);
        else DestroyNow();
    }

    public void DestroyNow()
    {
        if (Destroyed) return;
        if (Parent != null)
        {
            Parent._children.Remove(this);
            Parent.Structure++;
            Parent = null;
        }
        if (Active) Deactivate();
        End();
    }

    void End()
    {
        Destroyed = true;
        for (var i = _children.Count - 1; i >= 0; i--)
            if (i < _children.Count) _children[i].End();
        for (var i = _components.Count - 1; i >= 0; i--)
            if (i < _components.Count) _components[i].End();
        Stage = null;
    }

    internal void Drop(Component component) => _components.Remove(component);

    public override string ToString() => Path;
}
