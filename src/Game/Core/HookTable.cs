namespace Game.Core;

/// <summary>
/// What happens at one moment of the game, as an ordered table that each feature adds its own step to, from a module
/// initializer in its own file. An error in one step is reported and the others still run.
/// </summary>
public sealed class HookTable<T>(string name)
{
    readonly record struct Step(int Place, int Within, string Name, Action<T> Run);

    readonly Lock _adding = new();
    Step[] _steps = [];

    /// <param name="place">Fixes the order; steps with the same place run in the order of <paramref name="within"/>, then as added.</param>
    /// <param name="step">For error reports.</param>
    public void Add(int place, string step, Action<T> run, int within = 0)
    {
        lock (_adding)
        {
            var at = _steps.Length;
            while (at > 0 && (_steps[at - 1].Place, _steps[at - 1].Within).CompareTo((place, within)) > 0) at--;
            _steps = [.. _steps[..at], new Step(place, within, step, run), .. _steps[at..]];
        }
    }

    /// <summary>Runs the steps whose place lies between the two, both included.</summary>
    public void Run(T context, int from = int.MinValue, int to = int.MaxValue)
    {
        foreach (var step in _steps)
        {
            if (step.Place < from || step.Place > to) continue;
            try
            {
                step.Run(context);
            }
            catch (Exception e)
            {
                Platform.CloudReport.LogCodeException($"{name}.{step.Name}:{e}");
            }
        }
    }

    public IEnumerable<(int Place, string Name)> Steps => _steps.Select(s => (s.Place, s.Name));
}
