using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Objects;

/// <summary>The settable members of a component type: what screen files fill in and copies take along.</summary>
public sealed class Members
{
    static readonly ConcurrentDictionary<Type, Members> Known = new();
    readonly Dictionary<string, Member> _byName = new(StringComparer.OrdinalIgnoreCase);

    Members(Type type)
    {
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var chain = new Stack<Type>();
        for (var t = type; t != null && t != typeof(object); t = t.BaseType) chain.Push(t);
        foreach (var t in chain)
        {
            foreach (var field in t.GetFields(own))
            {
                if (field.IsInitOnly || typeof(Delegate).IsAssignableFrom(field.FieldType)) continue;
                if (field.IsPublic ? field.IsDefined(typeof(KeepOutAttribute)) : !field.IsDefined(typeof(SetAttribute)))
                    continue;
                Add(field.Name, field.FieldType, field.GetValue, field.SetValue);
            }
            foreach (var property in t.GetProperties(own))
                if (property.CanWrite && property.CanRead && property.IsDefined(typeof(SetAttribute)))
                    Add(property.Name, property.PropertyType, property.GetValue, property.SetValue);
        }
        All = [.. _byName.Values];

        // One that hides another of its name takes that one's turn.
        void Add(string name, Type type, Func<object, object?> get, Action<object, object?> set) =>
            _byName[name] = new(name, type, _byName.TryGetValue(name, out var hidden) ? hidden.Order : _byName.Count,
                get, set);
    }

    /// <param name="Order">The place in <see cref="All"/>.</param>
    public sealed record Member(string Name, Type Type, int Order, Func<object, object?> Get,
        Action<object, object?> Set);

    /// <summary>In the order of declaration, base classes first.</summary>
    public IReadOnlyList<Member> All { get; }

    public Member? Find(string name) => _byName.GetValueOrDefault(name);

    public static Members Of(Type type) => Known.GetOrAdd(type, static t => new(t));
}
