namespace Spare.Tools;

public enum IterateResult { Continue, StopCurrent, StopAll }

/// <summary>Walks and searches of the object tree.</summary>
public static class GOUtil
{
    /// <summary>The node at a path, or the component of that type on it. Nothing for an empty path.</summary>
    public static T? FindObject<T>(Node transform, string? path) where T : class
    {
        if (string.IsNullOrEmpty(path) || transform.Find(path) is not { } node) return null;
        return node as T ?? node.Get<T>();
    }

    /// <summary>
    /// Visits parents before children. Any answer but <see cref="IterateResult.Continue"/> skips what lies below that
    /// node alone.
    /// </summary>
    public static void IterateChild(Node node, string path, Func<Node, string, IterateResult> controller)
    {
        if (controller(node, path) != IterateResult.Continue) return;
        foreach (var child in node.Children.ToArray()) IterateChild(child, path + child.Name + "/", controller);
    }

    /// <summary>The last match of a path that begins with the root's own name and ends in "/".</summary>
    public static T? FindUnder<T>(Node root, string path) where T : class
    {
        T? found = null;
        IterateChild(root, root.Name + "/", (node, at) =>
        {
            if (at != path || node.Get<T>() is not { } match) return IterateResult.Continue;
            found = match;
            return IterateResult.StopAll;
        });
        return found;
    }

    /// <summary>Destroys the children at once, last first.</summary>
    /// <param name="hidden">Hidden ones too.</param>
    public static void DestroyChildren(Node? transform, bool hidden = true)
    {
        if (!transform.Exists()) return;
        for (var i = transform.Children.Count - 1; i >= 0; i--)
            if (i < transform.Children.Count && (hidden || transform.Children[i].ActiveSelf))
                transform.Children[i].DestroyNow();
    }

    /// <summary>The names from the top down, joined by "/".</summary>
    public static string GetSceneObjectPath(Node node) => node.Path;
}
