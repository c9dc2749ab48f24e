/*
 * Runs an iterator piece by piece: once the present wait is over, Advance moves the innermost
 * iterator until it yields something to wait for. A yielded iterator goes on the stack and runs to
 * its end before the outer one continues. An exception stops the whole routine and is reported.
 */
using System.Collections;
using Engine.Objects;

namespace Engine.Timing;

/// <summary>
/// A resumable run of steps, written as an iterator. Ends with its owner; see <see cref="Component.Run"/>.
/// </summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> _steps = new();
    readonly object? _owner;
    object? _wait;

    internal Routine(IEnumerator steps, object? owner)
    {
        _steps.Push(steps);
        _owner = owner;
    }

    public bool Done { get; private set; }

    public void Stop()
    {
        if (Done) return;
        // Set first, so that a finally block calling Stop again returns at once; disposal then
        // goes from the innermost iterator outwards.
        Done = true;
        foreach (var steps in _steps) (steps as IDisposable)?.Dispose();
    }

    internal bool WaitsForFrameEnd => _wait == Wait.FrameEnd;

    /// <summary>Goes on to the next wait, if the present one is over.</summary>
    internal void Advance(Stage stage)
    {
        try
        {
            // Null or any other value holds nothing here: it lasts until the next call.
            if (_wait is Wait wait && !wait.Over(stage.Clock) || _wait is Routine { Done: false }) return;
            _wait = null;
            while (!Done && _steps.TryPeek(out var steps))
            {
                if (!steps.MoveNext())
                {
                    // The step may have called Stop itself.
                    if (Done) return;
                    _steps.Pop();
                    continue;
                }
                if (steps.Current is IEnumerator inner)
                {
                    _steps.Push(inner);
                    continue;
                }
                if (steps.Current is Routine { Done: true }) continue;
                _wait = steps.Current;
                (_wait as Wait)?.Begin(stage.Clock);
                return;
            }
            Done = true;
        }
        catch (Exception e)
        {
            Stop();
            stage.Report(e, $"routine of {_owner?.GetType().Name ?? "the stage"}");
        }
    }
}

public enum Phase { Frame, FrameEnd }
