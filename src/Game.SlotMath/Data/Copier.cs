/*
 * Builds one copying delegate per type on first use and keeps it in that type's Copier. Make picks
 * a collection method or compiles an expression for a record; both call Copier again for what they
 * contain, so the copy descends through the whole tree. An object that leads back to itself would
 * recurse without end.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Game.Slots.Data;

/// <summary>
/// Copies a record down to the last list and private field, much faster than by way of JSON: a spin may throw five
/// hundred draws away. Records are trees of numbers, texts, arrays, lists, queues, sets, maps and such records.
/// </summary>
static class Copier<T>
{
    const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static Func<T, T>? _copy;

    public static T Copy(T from) => IsPlain(typeof(T)) || from == null ? from : (_copy ??= Make(typeof(T)))(from);

    /// <summary>
    /// Structs count as plain and are copied by assignment, so a list inside one would stay shared
    /// with the source.
    /// </summary>
    static bool IsPlain(Type type) => type.IsValueType || type == typeof(string);

    /// <summary>
    /// Goes by the declared type, not the object's own: fields that only a derived class adds are
    /// copied shallowly.
    /// </summary>
    static Func<T, T> Make(Type type)
    {
        var kind = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        if (type.IsSZArray) return Method(nameof(OfArray), type.GetElementType()!);
        if (kind == typeof(List<>)) return Method(nameof(OfList), type.GenericTypeArguments);
        if (kind == typeof(Queue<>)) return Method(nameof(OfQueue), type.GenericTypeArguments);
        if (kind == typeof(HashSet<>)) return Method(nameof(OfSet), type.GenericTypeArguments);
        if (kind == typeof(Dictionary<,>)) return Method(nameof(OfMap), type.GenericTypeArguments);
        // Must follow the collection cases, which live in System namespaces too. IsArray is left
        // for arrays of several dimensions. Since Copy returns null early, a field of such a type
        // throws only once it holds something.
        if (type.IsAbstract || type.IsArray || type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true)
            throw new NotSupportedException($"a kept record can't hold a {type.Name}");
        return OfRecord(type);
    }

    static Func<T, T> Method(string name, params Type[] types) =>
        typeof(Copier<T>).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(types).CreateDelegate<Func<T, T>>();

    static Func<T, T> OfRecord(Type type)
    {
        ParameterExpression from = Expression.Parameter(type), made = Expression.Variable(type);
        // MemberwiseClone is protected, hence the reflection. It runs no constructor and already
        // carries numbers and texts over, so only the other fields need a step below.
        var shallow = Expression.Call(from, typeof(object).GetMethod(nameof(MemberwiseClone), Own)!);
        List<Expression> steps = [Expression.Assign(made, Expression.Convert(shallow, type))];
        // Private fields of a base class are not listed for the derived one, so each level is
        // asked for its own.
        for (var level = type; level != null; level = level.BaseType)
            foreach (var field in level.GetFields(Own).Where(f => !IsPlain(f.FieldType)))
            {
                var copy = Expression.Call(typeof(Copier<>).MakeGenericType(field.FieldType), nameof(Copy), null,
                    Expression.Field(from, field));
                // An expression can't assign a readonly field, but reflection can set it on the
                // clone.
                steps.Add(field.IsInitOnly
                    ? Expression.Call(Expression.Constant(field, typeof(FieldInfo)), nameof(FieldInfo.SetValue), null,
                        Expression.Convert(made, typeof(object)), Expression.Convert(copy, typeof(object)))
                    : Expression.Assign(Expression.Field(made, field), copy));
            }
        return Expression.Lambda<Func<T, T>>(Expression.Block([made], [.. steps, made]), from).Compile();
    }

    static TItem[] OfArray<TItem>(TItem[] from) => Array.ConvertAll(from, Copier<TItem>.Copy);
    static List<TItem> OfList<TItem>(List<TItem> from) => from.ConvertAll(Copier<TItem>.Copy);
    static Queue<TItem> OfQueue<TItem>(Queue<TItem> from) => new(from.Select(Copier<TItem>.Copy));
    /// <summary>
    /// The items themselves stay shared, unlike those of lists and queues.
    /// </summary>
    static HashSet<TItem> OfSet<TItem>(HashSet<TItem> from) => new(from, from.Comparer);

    static Dictionary<TKey, TItem> OfMap<TKey, TItem>(Dictionary<TKey, TItem> from) where TKey : notnull
    {
        if (IsPlain(typeof(TItem))) return new(from);
        var made = new Dictionary<TKey, TItem>(from.Count);
        foreach (var (key, item) in from) made[key] = Copier<TItem>.Copy(item);
        return made;
    }
}
