using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Server;

/// <summary>
/// Between trees and plain classes with public fields, so that rules and states can be used by name. A key is the name
/// of its field, in any case. Fields may be numbers, switches, texts, trees, such classes, and lists or dictionaries of
/// them.
/// </summary>
public static class Shape
{
    private static readonly ConcurrentDictionary<Type, Dictionary<string, FieldInfo>> Known = new();

    /// <param name="strict">A key without a field is a mistake. Saved states aren't strict: they outlive
    /// fields.</param>
    /// <exception cref="InvalidDataException">Names the place that doesn't fit.</exception>
    public static T Read<T>(object? tree, string place, bool strict = true) => (T)Read(typeof(T), tree, place, strict)!;

    /// <summary>A tree that shares nothing with the value.</summary>
    public static object? Write(object? value) => value switch
    {
        null or string or bool or long or double => value,
        int number => (long)number,
        float number => (double)number,
        Dict tree => new Dict(tree.Select(static entry => KeyValuePair.Create(entry.Key, Write(entry.Value)))),
        IDictionary map => new Dict(map.Keys.Cast<string>().Select(key => KeyValuePair.Create(key, Write(map[key])))),
        IEnumerable items => items.Cast<object?>().Select(Write).ToList(),
        _ => new Dict(Fields(value.GetType())
            .Select(field => KeyValuePair.Create(field.Key, Write(field.Value.GetValue(value))))),
    };

    /// <summary>Whether two trees hold the same.</summary>
    public static bool Same(object? a, object? b) => (a, b) switch
    {
        (Dict x, Dict y) => x.Count == y.Count
            && x.All(entry => y.TryGetValue(entry.Key, out var other) && Same(entry.Value, other)),
        (List<object?> x, List<object?> y) =>
            x.Count == y.Count && x.Zip(y).All(static pair => Same(pair.First, pair.Second)),
        _ => Equals(a, b),
    };

    private static object? Read(Type type, object? value, string place, bool strict)
    {
        if (value == null && (!type.IsValueType || Nullable.GetUnderlyingType(type) != null)) return null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsInstanceOfType(value)) return Write(value);
        switch (value)
        {
            case long number when type == typeof(int) && number == (int)number: return (int)number;
            case long number when type == typeof(double): return (double)number;
            case List<object?> items when type.IsGenericType && Activator.CreateInstance(type) is IList list:
                foreach (var item in items)
                    list.Add(Read(type.GenericTypeArguments[0], item, $"{place}/{list.Count}", strict));
                return list;
            case Dict tree when type.IsGenericType && Activator.CreateInstance(type) is IDictionary map:
                foreach (var (key, item) in tree)
                    map[key] = Read(type.GenericTypeArguments[1], item, $"{place}/{key}", strict);
                return map;
            case Dict tree when type.IsClass && !typeof(IEnumerable).IsAssignableFrom(type):
                return Fill(Activator.CreateInstance(type)!, tree, place, strict);
            default: throw new InvalidDataException($"{place} doesn't fit a {type.Name}.");
        }
    }

    private static object Fill(object made, Dict tree, string place, bool strict)
    {
        var fields = Fields(made.GetType());
        foreach (var (key, value) in tree)
        {
            if (fields.TryGetValue(key, out var field))
                field.SetValue(made, Read(field.FieldType, value, $"{place}/{key}", strict));
            else if (strict) throw new InvalidDataException($"{place} has the unknown key \"{key}\".");
        }
        return made;
    }

    private static Dictionary<string, FieldInfo> Fields(Type type) => Known.GetOrAdd(type, static type => type
        .GetFields(BindingFlags.Public | BindingFlags.Instance)
            .ToDictionary(static field => field.Name, StringComparer.OrdinalIgnoreCase));
}
