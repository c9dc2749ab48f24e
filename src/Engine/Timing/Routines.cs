using System.Collections;
using Engine.Objects;

namespace Engine.Timing;

/// <summary>All running routines, resumed in the order in which they began.</summary>
public sealed class Routines
{
    readonly List<Routine> _running = [];

    /// <summary>Starts a routine that belongs to the stage itself and outlives every scene.</summary>
    public Routine Start(IEnumerator steps)
    {
        var routine = new Routine(steps, null);
        Start(routine);
        return routine;
    }

    internal void Start(Routine routine)
    {
        routine.Advance(Stage.Current);
        if (!routine.Done) _running.Add(routine);
    }

    internal void Run(Stage stage, Phase phase)
    {
        int count = _running.Count, kept = 0;
        for (var i = 0; i < count; i++)
        {
            var routine = _running[i];
            if (!routine.Done && routine.WaitsForFrameEnd == (phase == Phase.FrameEnd)) routine.Advance(stage);
            if (!routine.Done) _running[kept++] = routine;
        }
        if (kept < count) _running.RemoveRange(kept, count - kept);
    }
}
