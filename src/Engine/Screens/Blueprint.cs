using Engine.Animation;
using Engine.Objects;

namespace Engine.Screens;

/// <summary>A screen worked out once, from which any number of equal trees are built.</summary>
public sealed class Blueprint
{
    /// <param name="Parent">Index of the parent, which always comes first; −1 for the top.</param>
    internal sealed record Part(string Name, int Parent, Place Place, bool Active, string Tag, int Layer, Spot Spot,
        Limb[] Limbs);

    /// <summary>A component and the values that it is given, in the order of its members.</summary>
    internal sealed record Limb(Type Type, Given[] Values);

    internal readonly record struct Given(Members.Member Member, Func<Node[], object?> Value, Spot Spot);

    static readonly System.Runtime.CompilerServices.ConditionalWeakTable<Node, Blueprint> Built = [];

    readonly Part[] _parts;

    internal Blueprint(string name, string kind, Part[] parts, IReadOnlyCollection<Problem> problems) =>
        (Name, Kind, _parts, Problems) = (name, kind, parts, problems);

    public string Name { get; }

    /// <summary>The name of the file's top element, such as "Dialog".</summary>
    public string Kind { get; }

    public IReadOnlyCollection<Problem> Problems { get; }

    /// <summary>Of the top node, where its file gives it one.</summary>
    public System.Numerics.Vector2 Size => _parts[0].Place.OffsetMax - _parts[0].Place.OffsetMin;

    public int Count => _parts.Length;

    /// <summary>
    /// What a scene or dialog was built from, whatever its top node is called by now; nothing for other nodes.
    /// </summary>
    public static Blueprint? Of(Node top) => Built.TryGetValue(top, out var blueprint) ? blueprint : null;

    /// <summary>A new tree that hangs nowhere yet: set what has to be set, then add it where it belongs.</summary>
    public Node Build()
    {
        var nodes = new Node[_parts.Length];
        for (var i = 0; i < nodes.Length; i++)
        {
            var part = _parts[i];
            var node = nodes[i] = new Node(part.Name) { ActiveSelf = part.Active, Tag = part.Tag, Layer = part.Layer };
            part.Place.Apply(node);
            foreach (var limb in part.Limbs) node.Add((Component)Activator.CreateInstance(limb.Type, nonPublic: true)!);
            if (part.Parent >= 0) nodes[part.Parent].Add(node);
        }
        for (var i = 0; i < nodes.Length; i++)
        {
            var limbs = _parts[i].Limbs;
            for (var k = 0; k < limbs.Length; k++)
                foreach (var given in limbs[k].Values) given.Member.Set(nodes[i].Components[k], given.Value(nodes));
        }
        foreach (var node in nodes)
            foreach (var component in node.Components) ChildFields.Fill(component);
        if (Kind is "Scene" or "Dialog") Built.Add(nodes[0], this);
        return nodes[0];
    }

    /// <summary>What only the finished tree shows: see <see cref="Inspection"/>.</summary>
    internal IEnumerable<Problem> Inspect(ClipLibrary clips)
    {
        foreach (var (node, part) in Build().Tree().Zip(_parts))
            for (var i = 0; i < node.Components.Count; i++)
                foreach (var (member, text) in Inspection.Of(node.Components[i], clips))
                {
                    // A value that a part took from its user is the user's mistake.
                    var given = Array.Find(part.Limbs[i].Values, v => v.Member.Name == member);
                    yield return new(given.Member == null ? part.Spot : given.Spot, text);
                }
    }
}
