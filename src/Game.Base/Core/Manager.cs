using System.Collections;

namespace Game.Core;

/// <summary>
/// Base of managers that listen, wait or take pushes: all of that ends with them, at the next sign-up.
/// </summary>
public abstract class Manager
{
    readonly List<Action> _undo = [];

    protected void Listen(string name, Action listener) =>
        Bind(bus => bus.Listen(name, listener), bus => bus.Forget(name, listener));
    protected void Listen<T>(string name, Action<T> listener) =>
        Bind(bus => bus.Listen(name, listener), bus => bus.Forget(name, listener));
    protected void Listen<T1, T2>(string name, Action<T1, T2> listener) =>
        Bind(bus => bus.Listen(name, listener), bus => bus.Forget(name, listener));
    protected void Listen<T1, T2, T3>(string name, Action<T1, T2, T3> listener) =>
        Bind(bus => bus.Listen(name, listener), bus => bus.Forget(name, listener));

    protected Routine Run(IEnumerator steps)
    {
        var routine = Stage.Current.Routines.Start(steps);
        OnEnd(routine.Stop);
        return routine;
    }

    /// <summary>Undoes something when this manager ends.</summary>
    protected void OnEnd(Action undo) => _undo.Add(undo);

    internal void End()
    {
        foreach (var undo in _undo) Stage.Current.Guard(undo, GetType().Name + " ending");
        _undo.Clear();
    }

    void Bind(Action<MessageBus> listen, Action<MessageBus> forget)
    {
        var bus = Stage.Current.Bus;
        listen(bus);
        OnEnd(() => forget(bus));
    }
}
