using System.Runtime.CompilerServices;

namespace Game.Core;

/// <summary>
/// What happens at one moment of the game, as an ordered table that each feature adds its own step to, from a module
/// initializer in its own file. An error in one step is reported and the others still run.
/// </summary>
public sealed class HookTable<T>(string name)
{
    readonly record struct Step(int Place, int Within, string Name, Action<T> Run);

    readonly Lock _adding = new();
    readonly ConditionalWeakTable<Stage, Step[]> _ofStage = [];
    Step[] _steps = [];

    /// <param name="place">Fixes the order; steps with the same place run in the order of <paramref name="within"/>,
    /// then of their names.</param>
    /// <param name="step">For error reports.</param>
    /// <param name="stage">The step is this stage's alone and ends with it: for tests, which run side by side.</param>
    public void Add(int place, string step, Action<T> run, int within = 0, Stage? stage = null)
    {
        lock (_adding)
        {
            Step[] steps = [.. Of(stage).Append(new(place, within, step, run))
                .OrderBy(s => (s.Place, s.Within)).ThenBy(s => s.Name, StringComparer.Ordinal)];
            if (stage == null) _steps = steps;
            else _ofStage.AddOrUpdate(stage, steps);
        }
    }

    Step[] Of(Stage? stage) => stage != null && _ofStage.TryGetValue(stage, out var own) ? own : _steps;

    /// <summary>Runs the steps whose place lies between the two, both included.</summary>
    public void Run(T context, int from = int.MinValue, int to = int.MaxValue)
    {
        foreach (var step in Of(Stage.Exists ? Stage.Current : null))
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
