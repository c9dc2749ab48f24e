/*
 * Holds posted actions in a thread-safe queue until Run hands them to the stage's Guard, oldest
 * first.
 */
using System.Collections.Concurrent;
using Engine.Objects;

namespace Engine.Timing;

/// <summary>Carries work from other threads to the game's thread.</summary>
sealed class Dispatcher
{
    readonly ConcurrentQueue<Action> _actions = new();

    public void Post(Action action) => _actions.Enqueue(action);

    public void Run(Stage stage)
    {
        // Counted once: what these actions post waits for the next call.
        for (var left = _actions.Count; left > 0 && _actions.TryDequeue(out var action); left--)
            stage.Guard(action, "posted action");
    }
}
