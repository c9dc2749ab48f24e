/*
 * Turns the member word of a track into a lane that moves a property or field of a node or
 * component. Find has Resolve look up owner, member and type, then calls Make for that type
 * through reflection. Make converts the texts of the keys and gets the accessors from Known, which
 * all lanes share.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Engine.Graphics;
using Engine.Objects;
using Engine.Screens;

namespace Engine.Animation;

/// <summary>Makes lanes for members by name. Getters and setters are made once for each member.</summary>
static class MemberLanes
{
    /// <summary>
    /// Held as plain delegates because the value type differs by member. Make casts them back, so a
    /// member must come with the same type each time.
    /// </summary>
    static readonly ConcurrentDictionary<MemberInfo, (Delegate Get, Delegate Set)> Known = new();

    /// <summary>
    /// Both are looked up by name alone, so Make and Property must stay private and static and have
    /// no overloads.
    /// </summary>
    static readonly MethodInfo MakeAny = Own(nameof(Make)), PropertyOfAny = Own(nameof(Property));

    static MethodInfo Own(string name) =>
        typeof(MemberLanes).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!;

    /// <summary>Nothing when the node has no such member.</summary>
    public static Lane? Find(Node node, ClipTrack track, float delay, Func<(object, string), Lane?> before)
    {
        if (Resolve(node, track.Member) is not var (owner, member, type)) return null;
        // The earlier lane is asked for by the same pair that MemberLane gives as its Subject, and
        // hands on its rest value. Exceptions arrive unwrapped, so a FormatException from Make
        // reaches the caller as such.
        return (Lane?)MakeAny.MakeGenericMethod(type).Invoke(null, BindingFlags.DoNotWrapExceptions, null,
            [owner, member, track, delay, before((owner, member.Name))], null);
    }

    static (object, MemberInfo, Type)? Resolve(Node node, string what)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        switch (what)
        {
            case "active": return (node, typeof(Node).GetProperty(nameof(Node.ActiveSelf))!, typeof(bool));
            case "size": return (node, typeof(Node).GetProperty(nameof(Node.SizeDelta))!,
                typeof(System.Numerics.Vector2));
        }
        var dot = what.IndexOf('.');
        foreach (var component in node.Components)
        {
            // Without a dot only graphics are searched; "Label.Size" looks in components whose
            // class or base class is called Label. The first component with the member wins.
            if (component.Destroyed || dot < 0 && component is not Graphic) continue;
            if (dot >= 0 && !Is(component.GetType(), what.AsSpan(0, dot))) continue;
            if (Members.Of(component.GetType()).Find(what[(dot + 1)..]) is not { } found) continue;
            // Each class is asked for its own members only, since a search from the derived class
            // would miss private ones of its bases. It also gives all subclasses the same key in
            // Known.
            for (var type = component.GetType(); type != null; type = type.BaseType)
            {
                MemberInfo? member = type.GetProperty(found.Name, all | BindingFlags.DeclaredOnly);
                member ??= type.GetField(found.Name, all | BindingFlags.DeclaredOnly);
                if (member != null) return (component, member, found.Type);
            }
        }
        return null;
    }

    static bool Is(Type? type, ReadOnlySpan<char> name)
    {
        for (; type != null; type = type.BaseType)
            if (name.SequenceEqual(type.Name)) return true;
        return false;
    }

    static Lane Make<T>(object owner, MemberInfo member, ClipTrack track, float delay, Lane? before)
    {
        // A switch never fails to convert: any text but these four, "True" included, means off.
        var parse = typeof(T) == typeof(bool) ? text => text is "on" or "1" or "true" or "yes"
            : Conversion.For(typeof(T)) ?? throw new FormatException($"{member.Name} can't be written as text");
        var (get, set) = Known.GetOrAdd(member, static m => Access<T>(m));
        var values = new T[track.Keys.Length];
        for (var i = 0; i < values.Length; i++)
            values[i] = track.Keys[i].Text == "~" ? ((Func<object, T>)get)(owner) : (T)parse(track.Keys[i].Text)!;
        // If the earlier lane has another value type, the cast gives null and the rest value is
        // read from the member instead.
        return new MemberLane<T>(owner, member.Name, (Func<object, T>)get, (Action<object, T>)set, values,
            before as MemberLane<T>)
        {
            Keys = track.Keys, Delay = delay, Every = track.Every, Free = track.Every > 0,
        };
    }

    /// <summary>Without the compiler for expressions: to load it would take a scene's first frame longer.</summary>
    static (Delegate, Delegate) Access<T>(MemberInfo member)
    {
        if (member is FieldInfo field)
            return ((object owner) => (T)field.GetValue(owner)!,
                (object owner, T value) => field.SetValue(owner, value));
        return ((Delegate, Delegate))PropertyOfAny.MakeGenericMethod(member.DeclaringType!, typeof(T))
            .Invoke(null, BindingFlags.DoNotWrapExceptions, null, [member], null)!;
    }

    /// <summary>
    /// Needs a property with both a getter and a setter. Binding them once spares the reflection on
    /// each later call.
    /// </summary>
    static (Delegate, Delegate) Property<TOwner, T>(PropertyInfo property)
    {
        var get = property.GetMethod!.CreateDelegate<Func<TOwner, T>>();
        var set = property.SetMethod!.CreateDelegate<Action<TOwner, T>>();
        return ((object owner) => get((TOwner)owner), (object owner, T value) => set((TOwner)owner, value));
    }
}
