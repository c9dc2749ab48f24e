/*
 * Finds the nodes and components that a component's marked fields ask for and writes them in by
 * reflection. The marked fields of a type are cached; each fill walks them, looks up the path from
 * the component's node and takes one match or a whole collection. Component.Wake fills just before
 * Created and reports what is missing, while Copy.Of fills too but ignores the result.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Objects;

/// <summary>Fills the fields marked <see cref="ChildAttribute"/>.</summary>
public static class ChildFields
{
    /// <summary>
    /// Item is the element type of an array or List field, and null for a field that takes a single
    /// node or component.
    /// </summary>
    sealed record Entry(FieldInfo Field, string Path, bool Optional, Type? Item);

    static readonly ConcurrentDictionary<Type, Entry[]> Known = new();

    /// <summary>What the class asks for and the tree lacks, such as "Button at 'Panel/BtnClose'".</summary>
    public static IReadOnlyList<string> Fill(Component component)
    {
        var entries = Known.GetOrAdd(component.GetType(), Read);
        List<string>? missing = null;
        foreach (var (field, path, optional, item) in entries)
        {
            var value = item == null ? One(component.Node.Find(path), field.FieldType)
                : All(component.Node.Find(path), field.FieldType, item);
            // Written even when nothing was found, so an earlier value gives way to null or an
            // empty collection.
            field.SetValue(component, value);
            if (!optional && (value == null || value is ICollection { Count: 0 }))
                (missing ??= []).Add($"{(item ?? field.FieldType).Name} at '{path}'");
        }
        return missing ?? (IReadOnlyList<string>)[];
    }

    static object? One(Node? node, Type type)
    {
        if (node == null || type == typeof(Node)) return node;
        foreach (var component in node.Components)
            if (!component.Destroyed && type.IsInstanceOfType(component)) return component;
        return null;
    }

    static object All(Node? top, Type type, Type item)
    {
        // A missing node gives an empty collection, not null, which is why Fill also tests for a
        // count of zero.
        var found = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(item))!;
        foreach (var node in top?.Tree() ?? [])
            foreach (var component in node.Components)
                if (!component.Destroyed && item.IsInstanceOfType(component)) found.Add(component);
        if (!type.IsArray) return found;
        var array = Array.CreateInstance(item, found.Count);
        found.CopyTo(array, 0);
        return array;
    }

    static Entry[] Read(Type type)
    {
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found = new List<Entry>();
        // Reflection on a derived type leaves out the private fields of its bases, so each class
        // below Component is asked for its own.
        for (var t = type; t != null && t != typeof(Component); t = t.BaseType)
            foreach (var field in t.GetFields(own))
            {
                if (field.GetCustomAttribute<ChildAttribute>() is not { } child) continue;
                var item = field.FieldType.IsArray ? field.FieldType.GetElementType()
                    : field.FieldType.IsGenericType && field.FieldType.GetGenericTypeDefinition() == typeof(List<>)
                        ? field.FieldType.GetGenericArguments()[0]
                    : null;
                var optional = new NullabilityInfoContext().Create(field).WriteState == NullabilityState.Nullable;
                found.Add(new(field, child.Path, optional, item));
            }
        return [.. found];
    }
}
