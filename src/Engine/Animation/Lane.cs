using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using Engine.Graphics;
using Engine.Objects;
using Engine.Screens;
using Engine.Timing;

namespace Engine.Animation;

/// <summary>A track at work on one node.</summary>
abstract class Lane
{
    public required ClipKey[] Keys { get; init; }

    /// <summary>Seconds by which this node comes later than the first one.</summary>
    public float Delay { get; init; }

    public float Every { get; init; }

    /// <summary>Runs on its own time, whatever the rounds of its clip.</summary>
    public bool Free { get; init; }

    public float End => Free ? 0 : Delay + Keys[^1].Time;

    /// <summary>What it moves: no two lanes of a clip have the same.</summary>
    public abstract (object, string) Subject { get; }

    public abstract void Show(double time);

    /// <summary>Puts back what was there before the clips.</summary>
    public abstract void Restore();

    /// <summary>The key before a time and the eased part of the way to the next.</summary>
    protected (int Key, float Part) At(double time)
    {
        var t = (float)(time - Delay);
        if (Every > 0 && t > 0) t = (float)((time - Delay) % Every);
        var next = 0;
        while (next < Keys.Length && Keys[next].Time <= t) next++;
        if (next == 0) return (0, 0);
        if (next == Keys.Length) return (next - 1, 0);
        var (from, to) = (Keys[next - 1], Keys[next]);
        return (next - 1, to.Ease.At((t - from.Time) / (to.Time - from.Time)));
    }
}

sealed class PoseLane(Pose pose, PoseValue what) : Lane
{
    // Where it stood when the clip began: the meaning of "~".
    readonly float _start = Get(pose, what);

    public override (object, string) Subject => (pose.Node, Name(what));

    public static string Name(PoseValue what) => what.ToString();

    public override void Show(double time)
    {
        var (key, part) = At(time);
        var value = ValueOf(key);
        if (part != 0) value += (ValueOf(key + 1) - value) * part;
        Set(pose, what, value);
    }

    float ValueOf(int key) => float.IsNaN(Keys[key].Value) ? _start : Keys[key].Value;

    public override void Restore() => Set(pose, what, Rest(what));

    public static float Rest(PoseValue what) =>
        what is PoseValue.X or PoseValue.Y or PoseValue.Turn or PoseValue.Gray ? 0 : 1;

    public static float Get(Pose pose, PoseValue what) => what switch
    {
        PoseValue.X => pose.Move.X,
        PoseValue.Y => pose.Move.Y,
        PoseValue.ScaleX => pose.Scale.X,
        PoseValue.ScaleY => pose.Scale.Y,
        PoseValue.Turn => pose.Turn,
        PoseValue.Red => pose.Tint.X,
        PoseValue.Green => pose.Tint.Y,
        PoseValue.Blue => pose.Tint.Z,
        PoseValue.Alpha => pose.Tint.W,
        _ => pose.Gray ? 1 : 0,
    };

    static void Set(Pose pose, PoseValue what, float value)
    {
        switch (what)
        {
            case PoseValue.X: pose.Move = pose.Move with { X = value }; break;
            case PoseValue.Y: pose.Move = pose.Move with { Y = value }; break;
            case PoseValue.ScaleX: pose.Scale = pose.Scale with { X = value }; break;
            case PoseValue.ScaleY: pose.Scale = pose.Scale with { Y = value }; break;
            case PoseValue.Turn: pose.Turn = value; break;
            case PoseValue.Red: pose.Tint = pose.Tint with { X = value }; break;
            case PoseValue.Green: pose.Tint = pose.Tint with { Y = value }; break;
            case PoseValue.Blue: pose.Tint = pose.Tint with { Z = value }; break;
            case PoseValue.Alpha: pose.Tint = pose.Tint with { W = value }; break;
            default: pose.Gray = value > 0.5f; break;
        }
    }
}

/// <summary>Moves a member of a node or component. Numbers, vectors and colours glide; texts and switches jump at their keys.</summary>
sealed class MemberLane<T>(object owner, string name, Func<object, T> get, Action<object, T> set, T[] values, MemberLane<T>? before) : Lane
{
    readonly T _rest = before == null ? get(owner) : before._rest;
    T _last = get(owner);

    public override (object, string) Subject => (owner, name);

    public override void Show(double time)
    {
        var (key, part) = At(time);
        var value = part == 0 || Blend<T>.Between is not { } blend ? values[key] : blend(values[key], values[key + 1], part);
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

/// <summary>Makes lanes for members by name. Getters and setters are compiled once for each member.</summary>
static class MemberLanes
{
    static readonly ConcurrentDictionary<MemberInfo, (Delegate Get, Delegate Set)> Known = new();

    static readonly MethodInfo MakeAny = typeof(MemberLanes).GetMethod(nameof(Make), BindingFlags.Static | BindingFlags.NonPublic)!;

    /// <summary>Nothing when the node has no such member.</summary>
    public static Lane? Find(Node node, ClipTrack track, float delay, Func<(object, string), Lane?> before)
    {
        if (Resolve(node, track.Member) is not var (owner, member, type)) return null;
        return (Lane?)MakeAny.MakeGenericMethod(type).Invoke(null, BindingFlags.DoNotWrapExceptions, null,
            [owner, member, track, delay, before((owner, member.Name))], null);
    }

    static (object, MemberInfo, Type)? Resolve(Node node, string what)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        switch (what)
        {
            case "active": return (node, typeof(Node).GetProperty(nameof(Node.ActiveSelf))!, typeof(bool));
            case "size": return (node, typeof(Node).GetProperty(nameof(Node.SizeDelta))!, typeof(System.Numerics.Vector2));
        }
        var dot = what.IndexOf('.');
        foreach (var component in node.Components)
        {
            if (component.Destroyed || dot < 0 && component is not Graphic) continue;
            if (dot >= 0 && !Is(component.GetType(), what.AsSpan(0, dot))) continue;
            if (Members.Of(component.GetType()).Find(what[(dot + 1)..]) is not { } found) continue;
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
        var parse = typeof(T) == typeof(bool) ? text => text is "on" or "1" or "true" or "yes"
            : Conversion.For(typeof(T)) ?? throw new FormatException($"{member.Name} can't be written as text");
        var (get, set) = Known.GetOrAdd(member, static m => Compile<T>(m));
        var values = new T[track.Keys.Length];
        for (var i = 0; i < values.Length; i++)
            values[i] = track.Keys[i].Text == "~" ? ((Func<object, T>)get)(owner) : (T)parse(track.Keys[i].Text)!;
        return new MemberLane<T>(owner, member.Name, (Func<object, T>)get, (Action<object, T>)set, values, before as MemberLane<T>)
        {
            Keys = track.Keys, Delay = delay, Every = track.Every, Free = track.Every > 0,
        };
    }

    static (Delegate, Delegate) Compile<T>(MemberInfo member)
    {
        ParameterExpression owner = Expression.Parameter(typeof(object)), value = Expression.Parameter(typeof(T));
        var place = Expression.MakeMemberAccess(Expression.Convert(owner, member.DeclaringType!), member);
        return (Expression.Lambda<Func<object, T>>(place, owner).Compile(),
            Expression.Lambda<Action<object, T>>(Expression.Assign(place, value), owner, value).Compile());
    }
}
