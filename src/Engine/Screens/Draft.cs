using System.Numerics;

namespace Engine.Screens;

/// <summary>
/// A node as the files describe it, before any class is looked at. What extends it is laid over it: values replace
/// values, children meet by name.
/// </summary>
sealed class Draft(string name, Spot spot)
{
    /// <param name="Scope">The top node of the file that wrote the value: paths in it start there.</param>
    public readonly record struct Value(string Text, Spot Spot, Draft? Scope = null);

    static readonly string[] Boxes = ["box", "at", "width", "height", "margin", "anchors", "offsets"];

    public string Name { get; } = name;
    public Spot Spot { get; private set; } = spot;

    /// <summary>The element's name; nothing for a node that only stands on the way of a path.</summary>
    public string? Kind { get; set; }

    /// <summary>The parent's size that its place was drawn for, where a part may be used at another.</summary>
    public Vector2? Room { get; set; }

    /// <summary>Written without a path: always a node of its own, also where one of its name stands already.</summary>
    public bool Nameless { get; init; }

    public Dictionary<string, Value> Values { get; private set; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>What a part takes from whoever uses it, with defaults. Only a file's top node has any.</summary>
    public Dictionary<string, Value> Takes { get; private init; } = new(StringComparer.Ordinal);

    public List<Draft> Children { get; private set; } = [];

    public Draft? Child(ReadOnlySpan<char> name)
    {
        foreach (var child in Children)
            if (name.SequenceEqual(child.Name)) return child;
        return null;
    }

    /// <summary>The node at a path below this one, made where it is missing.</summary>
    public Draft Reach(string path, Spot spot)
    {
        var at = this;
        foreach (var step in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            var next = at.Child(step);
            if (next == null) at.Children.Add(next = new Draft(step, spot));
            at = next;
        }
        return at;
    }

    public Draft? Find(string path)
    {
        var at = this;
        foreach (var step in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
            if ((at = at.Child(step)) == null) return null;
        return at;
    }

    public Draft Copy(string? name = null)
    {
        var copy = new Draft(name ?? Name, Spot)
        {
            Kind = Kind, Nameless = Nameless, Room = Room,
            Values = new(Values, Values.Comparer), Takes = new(Takes, Takes.Comparer),
        };
        foreach (var child in Children) copy.Children.Add(child.Copy());
        return copy;
    }

    /// <summary>Lays another description over this one, which keeps its name.</summary>
    public void Overlay(Draft over)
    {
        if (over.Kind != null && (Kind == null || !Vocabulary.IsPlain(over.Kind) || Vocabulary.IsPlain(Kind)))
        {
            // Another element takes the node's place, but none of the looks of what stood there. A part that extends a
            // dialog has no element in it, and keeps the dialog's clips.
            if (Kind != null && Kind != over.Kind && !(Vocabulary.IsPlain(Kind) && Vocabulary.IsPlain(over.Kind)))
                foreach (var key in Values.Keys.Where(k => !Place.Knows(k)).ToArray()) Values.Remove(key);
            (Kind, Spot) = (over.Kind, over.Spot);
        }
        Values = Layer(Values, over.Values);
        foreach (var (key, value) in over.Takes) Takes[key] = value;
        foreach (var child in over.Children) Merge(child);
    }

    /// <summary>
    /// Nodes that this description would add beside one of nearly the same name: most likely meant for that one.
    /// </summary>
    public IEnumerable<Problem> Slips(Draft under)
    {
        foreach (var child in Children)
        {
            if (child.Nameless) continue;
            if (under.Child(child.Name) is { } known)
            {
                foreach (var slip in child.Slips(known)) yield return slip;
                continue;
            }
            var left = under.Children.Select(c => c.Name).Where(n => Child(n) == null && !n.Any(char.IsAsciiDigit));
            if (Vocabulary.Near(child.Name, left) is { Length: > 0 } hint)
                yield return new(child.Spot, $"'{child.Name}' is new here{hint}");
        }
    }

    static Dictionary<string, Value> Layer(Dictionary<string, Value> under, Dictionary<string, Value> over)
    {
        var values = new Dictionary<string, Value>(under, under.Comparer);
        // A whole new box leaves nothing of the old; "at", "width" and "height" move and resize it.
        if (over.ContainsKey("box") || over.ContainsKey("margin") || over.ContainsKey("anchors"))
            foreach (var key in Boxes) values.Remove(key);
        foreach (var (key, value) in over)
            values[key] = key == "components" && values.TryGetValue(key, out var more)
                ? value with { Text = $"{more.Text} {value.Text}" } : value;
        return values;
    }

    void Merge(Draft child)
    {
        if (!child.Nameless && Child(child.Name) is { } known)
        {
            known.Overlay(child);
            return;
        }
        var at = child.Values.TryGetValue("before", out var before)
            ? Children.FindIndex(c => c.Name == before.Text) : -1;
        Children.Insert(at < 0 ? Children.Count : at, child);
    }

    /// <summary>Puts the content of a part beneath this node's own: the node uses the part.</summary>
    public void Underlay(Draft part)
    {
        var own = Children;
        Children = part.Children;
        Kind = part.Kind;
        Values = Layer(part.Values, Values);
        foreach (var child in own) Merge(child);
    }

    public void SetScope(Draft scope)
    {
        foreach (var (key, value) in Values)
            if (value.Scope == null) Values[key] = value with { Scope = scope };
        foreach (var child in Children) child.SetScope(scope);
    }
}
