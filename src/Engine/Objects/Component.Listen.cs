using Engine.Messaging;

namespace Engine.Objects;

public abstract partial class Component
{
    List<(MessageBus Bus, string Name, Delegate Listener, bool WhileShown)>? _listening;

    /// <summary>
    /// Hears a message of the bus until this component is destroyed. Call it once, as from <see cref="Created"/>.
    /// </summary>
    protected void Listen(string name, Action listener) => Hear(name, listener, false);
    protected void Listen<T>(string name, Action<T> listener) => Hear(name, listener, false);
    protected void Listen<T1, T2>(string name, Action<T1, T2> listener) => Hear(name, listener, false);
    protected void Listen<T1, T2, T3>(string name, Action<T1, T2, T3> listener) => Hear(name, listener, false);
    protected void Listen<T1, T2, T3, T4>(string name, Action<T1, T2, T3, T4> listener) => Hear(name, listener, false);

    /// <summary>Hears a message of the bus until this component is hidden. Call it from <see cref="Shown"/>.</summary>
    protected void ListenWhileShown(string name, Action listener) => Hear(name, listener, true);
    protected void ListenWhileShown<T>(string name, Action<T> listener) => Hear(name, listener, true);
    protected void ListenWhileShown<T1, T2>(string name, Action<T1, T2> listener) => Hear(name, listener, true);
    protected void ListenWhileShown<T1, T2, T3>(string name, Action<T1, T2, T3> listener) => Hear(name, listener, true);

    void Hear(string name, Delegate listener, bool whileShown)
    {
        if (Destroyed) return;
        Stage.Bus.Add(name, listener);
        (_listening ??= []).Add((Stage.Bus, name, listener, whileShown));
    }

    void Forget(bool whileShown)
    {
        for (var i = (_listening?.Count ?? 0) - 1; i >= 0; i--)
        {
            var heard = _listening![i];
            if (whileShown && !heard.WhileShown) continue;
            heard.Bus.Remove(heard.Name, heard.Listener);
            _listening.RemoveAt(i);
        }
    }
}
