namespace Engine.Objects;

public sealed partial class Node
{
    /// <summary>The names from the top down, joined by "/".</summary>
    public string Path => Parent is { Parent: not null } ? Parent.Path + "/" + Name : Name;

    /// <summary>
    /// The child at a path such as "Panel/Title/". Empty steps are skipped, so an empty path is the node itself;
    /// hidden children are found; a missing one gives nothing.
    /// </summary>
    public Node? Find(ReadOnlySpan<char> path)
    {
        var at = this;
        while (!path.IsEmpty)
        {
            var cut = path.IndexOf('/');
            var name = cut < 0 ? path : path[..cut];
            path = cut < 0 ? default : path[(cut + 1)..];
            if (name.IsEmpty) continue;
            Node? next = null;
            foreach (var child in at._children)
            {
                if (!name.SequenceEqual(child.Name)) continue;
                next = child;
                break;
            }
            if (next == null) return null;
            at = next;
        }
        return at;
    }

    /// <summary>The first component of this type, or of one derived from it, on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.Destroyed) return found;
        return null;
    }

    public T? Get<T>(ReadOnlySpan<char> path) where T : class => Find(path)?.Get<T>();

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first one on this node or below it, in hierarchy order.</summary>
    public T? GetBelow<T>(bool hidden = true) where T : class
    {
        if (!hidden && !Active) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if (child.GetBelow<T>(hidden) is { } found) return found;
        return null;
    }

    /// <summary>All of them on this node and below it, in hierarchy order.</summary>
    public List<T> GetAllBelow<T>(bool hidden = true) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, hidden);
        return found;
    }

    void CollectBelow<T>(List<T> found, bool hidden) where T : class
    {
        if (!hidden && !Active) return;
        foreach (var component in _components)
            if (component is T match && !component.Destroyed) found.Add(match);
        foreach (var child in _children) child.CollectBelow(found, hidden);
    }

    /// <summary>The nearest one on this node or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    public bool IsUnder(Node other)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at == other) return true;
        return false;
    }

    /// <summary>This node and everything below it, parents first.</summary>
    public IEnumerable<Node> Tree()
    {
        yield return this;
        foreach (var child in _children)
            foreach (var node in child.Tree()) yield return node;
    }

    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (var child in _children) child.SetLayer(layer);
    }
}
