/*
 * Calls its listeners one after another on the caller's thread; the generic form also hands each
 * the raised value. Add, Remove and Clear put another array into _listeners and never change the
 * old one, so a Raise under way keeps walking the array it began with. Both forms share Listeners
 * for removal and for passing exceptions to the current stage.
 */
using Engine.Objects;

namespace Engine.Messaging;

/// <summary>
/// What others can listen to on one object, such as a button's click. Listeners run in the order in which they came, an
/// error in one does not keep the others from hearing, and they may come and go while it runs.
/// </summary>
public sealed class Signal
{
    Action[] _listeners = [];

    public int Count => _listeners.Length;

    public void Add(Action listener) => _listeners = [.. _listeners, listener];
    public void Remove(Action listener) => _listeners = Listeners.Without(_listeners, listener);
    public void Clear() => _listeners = [];

    public void Raise()
    {
        foreach (var listener in _listeners)
        {
            // The loop walks the old array, so this looks in the current one: a listener removed
            // by an earlier one is skipped, and one just added waits for the next Raise.
            if (Array.IndexOf(_listeners, listener) < 0) continue;
            try
            {
                listener();
            }
            catch (Exception e)
            {
                Listeners.Report(e, listener);
            }
        }
    }

    /// <summary>
    /// Returns the same object, so += on a signal changes its listeners and assigns back what was
    /// there.
    /// </summary>
    public static Signal operator +(Signal signal, Action listener)
    {
        signal.Add(listener);
        return signal;
    }

    public static Signal operator -(Signal signal, Action listener)
    {
        signal.Remove(listener);
        return signal;
    }
}

/// <inheritdoc cref="Signal"/>
public sealed class Signal<T>
{
    Action<T>[] _listeners = [];

    public int Count => _listeners.Length;

    public void Add(Action<T> listener) => _listeners = [.. _listeners, listener];
    public void Remove(Action<T> listener) => _listeners = Listeners.Without(_listeners, listener);
    public void Clear() => _listeners = [];

    public void Raise(T value)
    {
        foreach (var listener in _listeners)
        {
            if (Array.IndexOf(_listeners, listener) < 0) continue;
            try
            {
                listener(value);
            }
            catch (Exception e)
            {
                Listeners.Report(e, listener);
            }
        }
    }

    public static Signal<T> operator +(Signal<T> signal, Action<T> listener)
    {
        signal.Add(listener);
        return signal;
    }

    public static Signal<T> operator -(Signal<T> signal, Action<T> listener)
    {
        signal.Remove(listener);
        return signal;
    }
}

static class Listeners
{
    public static T[] Without<T>(T[] listeners, T gone) where T : Delegate
    {
        // A listener added twice goes once per call, the latest first: a, b, a without a leaves a,
        // b. An unknown one leaves the array as it is.
        var at = Array.LastIndexOf(listeners, gone);
        return at < 0 ? listeners : [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    public static void Report(Exception error, Delegate listener) =>
        Stage.Current.Report(error, $"{listener.Method.DeclaringType?.Name}.{listener.Method.Name}");
}
