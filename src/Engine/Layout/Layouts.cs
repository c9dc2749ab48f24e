using Engine.Objects;

namespace Engine.Layout;

/// <summary>
/// Runs all layouts of a stage: parents before children, widths before heights, since heights of text follow them.
/// </summary>
public sealed class Layouts
{
    readonly List<LayoutPart> _parts = [];

    Layouts(Stage stage) => stage.Settling += Run;

    public static Layouts Of(Stage stage) => stage.Service(() => new Layouts(stage));

    internal void Add(LayoutPart part) => _parts.Add(part);
    internal void Remove(LayoutPart part) => _parts.Remove(part);

    void Run()
    {
        if (_parts.Count == 0) return;
        foreach (var part in _parts) part.Depth = DepthOf(part.Node) * 4 + part.Rank;
        Sort(_parts);
        Run(_parts, force: false);
    }

    internal static void Run(List<LayoutPart> parts, bool force)
    {
        for (var axis = Axis.X; axis <= Axis.Y; axis++)
            for (var i = 0; i < parts.Count; i++) parts[i].Check(axis, force);
    }

    /// <summary>Mostly sorted already.</summary>
    static void Sort(List<LayoutPart> parts)
    {
        for (var i = 1; i < parts.Count; i++)
        {
            var part = parts[i];
            var at = i;
            for (; at > 0 && parts[at - 1].Depth > part.Depth; at--) parts[at] = parts[at - 1];
            parts[at] = part;
        }
    }

    static int DepthOf(Node node)
    {
        var depth = 0;
        for (var at = node.Parent; at != null; at = at.Parent) depth++;
        return depth;
    }
}

public static class LayoutExtensions
{
    /// <summary>Lays out this node and all below at once, for code that goes on to read sizes and places.</summary>
    public static void RebuildLayout(this Node node)
    {
        var parts = node.GetAllBelow<LayoutPart>(hidden: false);
        parts.RemoveAll(p => !p.Running);
        Layouts.Run(parts, force: true);
    }
}
