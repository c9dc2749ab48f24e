using Engine.Objects;

namespace Engine.Timing;

/// <summary>
/// All running motions of a stage, in the order in which they began: a later one on the same value wins.
/// </summary>
sealed class Motions
{
    readonly List<Motion> _running = [];

    Motions(Stage stage) => stage.Moving += Run;

    public static Motions Of(Stage stage) => stage.Service(() => new Motions(stage));

    public void Add(Motion motion) => _running.Add(motion);

    void Run()
    {
        // Those begun by callbacks join this very pass, which shows their first value and no more.
        var kept = 0;
        for (var i = 0; i < _running.Count; i++)
        {
            var motion = _running[i];
            motion.Advance();
            if (!motion.Done) _running[kept++] = motion;
        }
        _running.RemoveRange(kept, _running.Count - kept);
    }
}
