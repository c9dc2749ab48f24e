/*
 * Builds the copy in passes: Shape makes twins of the nodes and components, Fill carries over the
 * settable members, ChildFields looks up the marked fields again, and only then is the copy hung
 * under the parent, if there is one. The passes share one map from each original to its twin,
 * which lets Twin redirect references. Until it is hung up the copy has no stage, so no hook runs
 * on a half-filled component.
 */
using System.Collections;

namespace Engine.Objects;

/// <summary>
/// Copies a node with everything below it. Set values stay, references into the copied tree point at the copy's own
/// parts, and whatever was worked out at run time starts anew.
/// </summary>
public static class Copy
{
    public static Node Of(Node source, Node? parent = null, string? name = null)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Shape(source, twins);
        // Needs the finished map, as a component may refer to a part that comes later in the tree.
        foreach (var (old, twin) in twins)
            if (old is Component) Fill(old, twin, twins);
        foreach (var twin in twins.Values)
            if (twin is Component component) ChildFields.Fill(component);
        if (name != null) copy.Name = name;
        parent?.Add(copy);
        return copy;
    }

    static Node Shape(Node source, Dictionary<object, object> twins)
    {
        var copy = new Node(source.Name)
        {
            Tag = source.Tag,
            Layer = source.Layer,
            ActiveSelf = source.ActiveSelf,
        };
        copy.TakePlace(source);
        twins[source] = copy;
        foreach (var component in source.Components)
        {
            if (component.Destroyed) continue;
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            copy.Add(twin);
            twins[component] = twin;
        }
        foreach (var child in source.Children) copy.Add(Shape(child, twins));
        return copy;
    }

    static void Fill(object source, object copy, Dictionary<object, object> twins)
    {
        foreach (var member in Members.Of(source.GetType()).All)
            member.Set(copy, Twin(member.Get(source), twins));
    }

    static object? Twin(object? value, Dictionary<object, object> twins)
    {
        switch (value)
        {
            case null or string:
                return value;
            case ILife:
                // A reference to a button inside the copied tree becomes the copy's button; a node
                // outside it is not in the map and stays the same.
                return twins.GetValueOrDefault(value, value);
            case Array array:
            {
                var copy = (Array)array.Clone();
                // The clone is shallow, so elements of a reference type are translated one by one;
                // with more than one dimension they stay shared.
                if (!array.GetType().GetElementType()!.IsValueType && array.Rank == 1)
                    for (var i = 0; i < copy.Length; i++) copy.SetValue(Twin(copy.GetValue(i), twins), i);
                return copy;
            }
            case IList list when value.GetType() is { IsGenericType: true } type
                && type.GetGenericTypeDefinition() == typeof(List<>):
            {
                var copy = (IList)Activator.CreateInstance(type)!;
                foreach (var item in list) copy.Add(Twin(item, twins));
                return copy;
            }
            default:
                // Other objects, such as a dictionary, are shared by original and copy.
                return value;
        }
    }
}
