using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using Engine.Objects;

namespace Engine.Animation;

/// <summary>
/// Finds the public methods that clips and screens call by name: no argument, or one text, whole number, fraction or
/// switch. Those of the engine's own component base don't count.
/// </summary>
public static class ClipMethods
{
    static readonly ConcurrentDictionary<(Type, string, bool), MethodInfo?> Known = new();

    /// <summary>On the node itself, else on the nearest above it.</summary>
    /// <returns>Null when no component there has such a method, or the argument doesn't fit it.</returns>
    public static Action? Find(Node node, string name, string? argument)
    {
        for (var at = node; at != null; at = at.Parent)
            foreach (var component in at.Components)
            {
                if (component.Destroyed || Of(component.GetType(), name, argument != null) is not { } method) continue;
                object?[] arguments = [];
                if (method.GetParameters() is [var wanted])
                {
                    if (!TryRead(argument, wanted, out var value)) continue;
                    arguments = [value];
                }
                return () => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments,
                    CultureInfo.InvariantCulture);
            }
        return null;
    }

    /// <summary>
    /// With an argument given, the form that takes one comes first; without, the one that takes none.
    /// </summary>
    static MethodInfo? Of(Type type, string name, bool argued) => Known.GetOrAdd((type, name, argued), static key =>
        key.Item1.GetMethods(BindingFlags.Instance | BindingFlags.Public)
            .Where(m => m.Name == key.Item2 && !m.ContainsGenericParameters && m.DeclaringType != typeof(Component)
                && m.DeclaringType != typeof(object))
            .Where(m => m.GetParameters() is [] or [{ ParameterType.IsByRef: false }])
            .Where(m => key.Item3 || m.GetParameters() is [] or [{ HasDefaultValue: true }])
            .OrderBy(m => m.GetParameters().Length == (key.Item3 ? 1 : 0) ? 0 : 1)
            .FirstOrDefault());

    static bool TryRead(string? text, ParameterInfo wanted, out object? value)
    {
        var type = wanted.ParameterType;
        value = text == null ? wanted.DefaultValue : null;
        if (text == null) return true;
        if (type == typeof(string)) value = text;
        else if (type == typeof(int) && int.TryParse(text, CultureInfo.InvariantCulture, out var whole)) value = whole;
        else if (type == typeof(float) && float.TryParse(text, CultureInfo.InvariantCulture, out var part))
            value = part;
        else if (type == typeof(bool) && bool.TryParse(text, out var flag)) value = flag;
        return value != null;
    }
}
