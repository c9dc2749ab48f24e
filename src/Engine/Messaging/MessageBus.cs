using System.Diagnostics.CodeAnalysis;
using Engine.Objects;

namespace Engine.Messaging;

/// <summary>
/// String-named broadcasts with up to four typed arguments. A listener hears only broadcasts whose argument types are
/// exactly its own. Listeners may come and go during a broadcast: newcomers wait for the next one, who has left hears
/// no more. An error in one listener is reported and the others still hear.
/// </summary>
public sealed class MessageBus
{
    readonly Dictionary<string, Delegate[]> _listeners = [];

    /// <summary>
    /// For tests and tools: a message that has listeners, but none for its arguments, is reported as an error.
    /// </summary>
    public static bool Strict { get; set; }

    public void Listen(string name, Action listener) => Add(name, listener);
    public void Listen<T>(string name, Action<T> listener) => Add(name, listener);
    public void Listen<T1, T2>(string name, Action<T1, T2> listener) => Add(name, listener);
    public void Listen<T1, T2, T3>(string name, Action<T1, T2, T3> listener) => Add(name, listener);
    public void Listen<T1, T2, T3, T4>(string name, Action<T1, T2, T3, T4> listener) => Add(name, listener);

    public void Forget(string name, Action listener) => Remove(name, listener);
    public void Forget<T>(string name, Action<T> listener) => Remove(name, listener);
    public void Forget<T1, T2>(string name, Action<T1, T2> listener) => Remove(name, listener);
    public void Forget<T1, T2, T3>(string name, Action<T1, T2, T3> listener) => Remove(name, listener);
    public void Forget<T1, T2, T3, T4>(string name, Action<T1, T2, T3, T4> listener) => Remove(name, listener);

    public void Send(string name)
    {
        foreach (var listener in Hearers<Action>(name))
            if (listener is Action act && Listens(name, act)) Call(name, act, static a => a());
    }

    public void Send<T>(string name, T arg)
    {
        foreach (var listener in Hearers<Action<T>>(name))
            if (Exact(listener, out Action<T>? act) && Listens(name, act))
                Call(name, (act, arg), static s => s.act(s.arg));
    }

    public void Send<T1, T2>(string name, T1 a, T2 b)
    {
        foreach (var listener in Hearers<Action<T1, T2>>(name))
            if (Exact(listener, out Action<T1, T2>? act) && Listens(name, act))
                Call(name, (act, a, b), static s => s.act(s.a, s.b));
    }

    public void Send<T1, T2, T3>(string name, T1 a, T2 b, T3 c)
    {
        foreach (var listener in Hearers<Action<T1, T2, T3>>(name))
            if (Exact(listener, out Action<T1, T2, T3>? act) && Listens(name, act))
                Call(name, (act, a, b, c), static s => s.act(s.a, s.b, s.c));
    }

    public void Send<T1, T2, T3, T4>(string name, T1 a, T2 b, T3 c, T4 d)
    {
        foreach (var listener in Hearers<Action<T1, T2, T3, T4>>(name))
            if (Exact(listener, out Action<T1, T2, T3, T4>? act) && Listens(name, act))
                Call(name, (act, a, b, c, d), static s => s.act(s.a, s.b, s.c, s.d));
    }

    public bool Heard(string name) => Of(name).Length > 0;

    // Arrays are replaced, never changed, so that a broadcast walks the listeners it began with.
    internal void Add(string name, Delegate listener) => _listeners[name] = [.. Of(name), listener];

    internal void Remove(string name, Delegate listener)
    {
        var known = Of(name);
        var at = Array.LastIndexOf(known, listener);
        if (at < 0) return;
        if (known.Length == 1) _listeners.Remove(name);
        else _listeners[name] = [.. known[..at], .. known[(at + 1)..]];
    }

    Delegate[] Of(string name) => _listeners.GetValueOrDefault(name, []);

    Delegate[] Hearers<T>(string name)
    {
        var listeners = Of(name);
        if (Strict && listeners.Length > 0 && !Array.Exists(listeners, static l => l.GetType() == typeof(T)))
            Stage.Current.Report(new ArgumentException($"sent as {typeof(T)}, listened to as {listeners[0].GetType()}"),
                $"message {name}");
        return listeners;
    }

    bool Listens(string name, Delegate listener) => Array.IndexOf(Of(name), listener) >= 0;

    /// <summary>Delegates accept derived arguments; the bus does not.</summary>
    static bool Exact<T>(Delegate listener, [NotNullWhen(true)] out T? exact) where T : Delegate =>
        (exact = listener.GetType() == typeof(T) ? (T)listener : null) != null;

    static void Call<T>(string name, T state, Action<T> call)
    {
        try
        {
            call(state);
        }
        catch (Exception e)
        {
            Stage.Current.Report(e, $"listener of {name}");
        }
    }
}
