using System.Reflection;

namespace Game.Slots.Data;

/// <summary>
/// Copies objects with all that hangs on them, each once, so that the copies can be played with while the originals
/// stand. Of a machine that is some thousand objects and less than a millisecond.
/// </summary>
sealed class Twin
{
    const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [ThreadStatic] static Dictionary<Type, FieldInfo[]>? _fields;

    static readonly Func<object, object> Shallow = typeof(object).GetMethod(nameof(MemberwiseClone), Own)!
        .CreateDelegate<Func<object, object>>();

    readonly Dictionary<object, object> _made = new(4096, ReferenceEqualityComparer.Instance);

    /// <summary>Whatever refers to the first object shall refer to the second.</summary>
    public void Put(object from, object to) => _made[from] = to;

    public T Of<T>(T from) where T : class => (T)Copy(from);

    object Copy(object from)
    {
        var type = from.GetType();
        if (IsConstant(type)) return from;
        if (_made.TryGetValue(from, out var made)) return made;
        // Rules that reach into the scene would play with what the player sees.
        if (from is Component or Node) throw new NotSupportedException($"a machine's rules hold a {type.Name}");
        if (from is Delegate call)
            return _made[from] = call.Target == null ? call
                : Delegate.CreateDelegate(type, Copy(call.Target), call.Method);
        // The rest of a running machine's state is what the player sees.
        if (from is MachineSpinState && type != typeof(MachineSpinState)) return PlainState(from);
        var copy = _made[from] = Shallow(from);
        if (copy is object?[] items)
        {
            if (!IsConstant(type.GetElementType()!))
                for (var i = 0; i < items.Length; i++)
                    if (items[i] is { } item) items[i] = Copy(item);
        }
        else if (copy is Array structs)
        {
            if (!IsConstant(type.GetElementType()!))
                for (var i = 0; i < structs.Length; i++) structs.SetValue(Copy(structs.GetValue(i)!), i);
        }
        else
        {
            CopyFields(copy, type);
        }
        return copy;
    }

    object PlainState(object from)
    {
        var copy = _made[from] = new MachineSpinState();
        foreach (var field in typeof(MachineSpinState).GetFields(Own))
            if (field.GetValue(from) is { } value) field.SetValue(copy, Copy(value));
        return copy;
    }

    void CopyFields(object copy, Type type)
    {
        foreach (var field in FieldsOf(type))
            if (field.GetValue(copy) is { } value) field.SetValue(copy, Copy(value));
    }

    // Those whose values may have to be copied.
    static FieldInfo[] FieldsOf(Type type)
    {
        var known = _fields ??= [];
        if (known.TryGetValue(type, out var fields)) return fields;
        var found = new List<FieldInfo>();
        for (var level = type; level != null; level = level.BaseType)
            found.AddRange(level.GetFields(Own).Where(field => !IsConstant(field.FieldType)));
        return known[type] = [.. found];
    }

    /// <summary>Nothing in it ever changes: plain values, the configuration and the tables made of it.</summary>
    static bool IsConstant(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string)
        || type == typeof(Dict) || type == typeof(LineTable) || type.IsAssignableTo(typeof(MemberInfo))
        || type.IsGenericType && type.GetGenericTypeDefinition() == typeof(StripTable<>)
        || type.IsValueType && FieldsOf(type).Length == 0;
}
