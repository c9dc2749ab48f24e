/*
 * Looks up nodes and components by name, through a dictionary built once from two parallel lists.
 * Lookups before Created find nothing, and later changes to the lists don't reach it.
 */
namespace Game.UI;

/// <summary>Names parts of a template, so that code needn't know where they lie.</summary>
public sealed class UIManifest : Component
{
    public List<string> ElementPath = [];
    public List<Node> ElementTrans = [];

    /// <summary>Templates that the screen copies on request.</summary>
    public List<Node> AttachPrefabs = [];

    readonly Dictionary<string, Node> _runtimeDic = [];

    protected override void Created()
    {
        // Entry i of one list belongs to entry i of the other, so 3 paths with 2 nodes throw, as
        // does an empty manifest.
        if (ElementPath.Count == 0 || ElementPath.Count != ElementTrans.Count)
            throw new InvalidDataException(
                $"{Node.Name} names {ElementPath.Count} paths for {ElementTrans.Count} elements.");
        // Add throws on a repeated path.
        for (var i = 0; i < ElementPath.Count; i++) _runtimeDic.Add(ElementPath[i], ElementTrans[i]);
    }

    public Node? GetUIElement(string? path)
    {
        // An empty path gives null without a warning; an unknown one is logged.
        if (string.IsNullOrEmpty(path)) return null;
        if (_runtimeDic.TryGetValue(path, out var element)) return element;
        DebuggerUtil.LogWarning("Not found ui element : " + path);
        return null;
    }

    public T? GetUIComponent<T>(string? path) where T : class
    {
        // GetUIElement has already warned of an unknown path.
        if (GetUIElement(path) is not { } element) return null;
        if (element.Get<T>() is { } found) return found;
        DebuggerUtil.LogWarning($"Not found ui component : {path}, {typeof(T).Name}");
        return null;
    }

    /// <summary>A copy that hangs nowhere yet.</summary>
    public Node? CloneAttachPrefab(string name)
    {
        if (AttachPrefabs.Find(p => p.Name == name) is { } template) return Copy.Of(template);
        DebuggerUtil.LogWarning("Not found attach prefab : " + name);
        return null;
    }
}
