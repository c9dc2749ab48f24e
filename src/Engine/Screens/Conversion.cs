using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Engine.Objects;

namespace Engine.Screens;

/// <summary>
/// Turns the text of a screen file into a member's value: numbers, texts, enumerations, vectors, whatever has a Parse
/// of its own, and lists of these with ";" between the items. Nodes and components are named by their path.
/// </summary>
static class Conversion
{
    static readonly ConcurrentDictionary<Type, Func<string, object?>?> Known = new();

    public static bool IsReference(Type type) => typeof(ILife).IsAssignableFrom(type);

    /// <summary>The type of the items, for arrays and lists.</summary>
    public static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    public static string[] Items(string text) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    /// <summary>Nothing when a type can't be written as text.</summary>
    public static Func<string, object?>? For(Type type) => Known.GetOrAdd(type, Find);

    /// <summary>A fresh array or list of the wanted type.</summary>
    public static object Collect(Type type, Type itemType, IReadOnlyList<object?> items)
    {
        if (!type.IsArray)
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in items) list.Add(item);
            return list;
        }
        var array = Array.CreateInstance(itemType, items.Count);
        for (var i = 0; i < items.Count; i++) array.SetValue(items[i], i);
        return array;
    }

    static Func<string, object?>? Find(Type type)
    {
        if (type == typeof(string) || type == typeof(object)) return text => text;
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return For(inner) is { } some ? text => text.Length == 0 ? null : some(text) : null;
        if (type.IsEnum) return text =>
            Enum.TryParse(type, text, ignoreCase: true, out var value) && !char.IsAsciiDigit(text[0])
            ? value : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");
        if (type == typeof(bool))
            return text => text switch { "true" or "yes" => true, "false" or "no" => false,
                _ => throw new FormatException($"'{text}' is neither true nor false") };
        if (type == typeof(Vector2)) return text =>
        {
            var parts = text.Split(',');
            if (parts.Length > 2) throw new FormatException($"'{text}' is no pair of numbers");
            return new Vector2(float.Parse(parts[0], CultureInfo.InvariantCulture),
                float.Parse(parts[^1], CultureInfo.InvariantCulture));
        };
        if (type.GetInterfaces().Any(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IParsable<>)))
            return (Func<string, object?>)typeof(Conversion)
                .GetMethod(nameof(Parser), BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(type).Invoke(null, null)!;
        return null;
    }

    static Func<string, object?> Parser<T>() where T : IParsable<T> => static text =>
        T.Parse(text, CultureInfo.InvariantCulture);
}
