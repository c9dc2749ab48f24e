/*
 * Finds the nodes that a track moves by walking its paths down from a top node. Collect takes one
 * name of a path at each step and Matches compares it, which also serves ClipSet for its families.
 */
using Engine.Objects;

namespace Engine.Animation;

/// <summary>Which nodes a track means.</summary>
static class ClipTargets
{
    public static List<Node> Find(Node top, ClipTrack track)
    {
        var found = new List<Node>();
        foreach (var path in track.Paths)
        {
            Collect(top, path, track.Except, found);
            // Later paths are only fallbacks; their nodes are never added to those of an earlier
            // one.
            if (found.Count > 0) break;
        }
        return found;
    }

    static void Collect(Node at, ReadOnlySpan<char> path, string[] except, List<Node> found)
    {
        var cut = path.IndexOf('/');
        var name = cut < 0 ? path : path[..cut];
        var rest = cut < 0 ? default : path[(cut + 1)..];
        // The path is used up, so "Panel" and "Panel/" mean the same node.
        if (path.IsEmpty || path is ".")
        {
            found.Add(at);
            return;
        }
        if (name.IsEmpty || name is ".")
        {
            Collect(at, rest, except, found);
            return;
        }
        var many = name.Contains('*');
        foreach (var child in at.Children)
        {
            if (!Matches(child.Name, name) || many && Excepted(child.Name, except)) continue;
            Collect(child, rest, except, found);
            // A plain name follows only the first child that has it. If a second "Row" holds the
            // "Title", "Row/Title" finds nothing.
            if (!many) return;
        }
    }

    static bool Excepted(string name, string[] except)
    {
        foreach (var pattern in except)
            if (Matches(name, pattern)) return true;
        return false;
    }

    /// <summary>"*" stands for any text; without one, case counts.</summary>
    public static bool Matches(ReadOnlySpan<char> name, ReadOnlySpan<char> pattern) =>
        pattern.Contains('*') ? System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(pattern, name)
            : name.SequenceEqual(pattern);
}
