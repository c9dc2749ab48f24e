namespace Engine.Animation;

/// <summary>
/// Moves a member of a node or component. Numbers, vectors and colours glide; texts and switches jump at their keys.
/// </summary>
sealed class MemberLane<T>(object owner, string name, Func<object, T> get, Action<object, T> set, T[] values,
    MemberLane<T>? before) : Lane
{
    readonly T _rest = before == null ? get(owner) : before._rest;
    T _last = get(owner);

    public override (object, string) Subject => (owner, name);

    public override void Show(double time)
    {
        var (key, part) = At(time);
        var value = part == 0 || Blend<T>.Between is not { } blend
            ? values[key] : blend(values[key], values[key + 1], part);
        if (EqualityComparer<T>.Default.Equals(value, _last)) return;
        _last = value;
        set(owner, value);
    }

    /// <summary>Game code that has set something else meanwhile keeps its word.</summary>
    public override void Restore()
    {
        if (EqualityComparer<T>.Default.Equals(get(owner), _last)) set(owner, _rest);
    }
}
