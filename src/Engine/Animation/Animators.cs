/*
 * Keeps a stage's list of animators with work left and moves them frame by frame. Animators enter
 * through Add when shown or triggered; Run advances them on Moving and drops the finished. ShowNew
 * poses late triggers on Settling.
 */
using Engine.Objects;
using Engine.Timing;

namespace Engine.Animation;

/// <summary>Moves the animators that have something to do.</summary>
sealed class Animators
{
    readonly List<Animator> _awake = [];
    readonly HashSet<Animator> _listed = [];

    Animators(Stage stage)
    {
        stage.Moving += () => Run(Clock.Step);
        stage.Settling += ShowNew;
    }

    public static Animators Of(Stage stage) => stage.Service(() => new Animators(stage));

    public void Add(Animator animator)
    {
        if (_listed.Add(animator)) _awake.Add(animator);
    }

    void Run(double step)
    {
        // Animators added during the loop land behind count and first move in the next run: with 5
        // before, 2 kept and 1 added, 3 remain.
        int count = _awake.Count, kept = 0;
        for (var i = 0; i < count; i++)
        {
            var animator = _awake[i];
            // A trigger set during the animator's own step finds it still listed, so Due must keep
            // it here.
            if (!animator.Destroyed && Try(animator, step) || animator is { Destroyed: false, Due: true })
                _awake[kept++] = animator;
            else _listed.Remove(animator);
        }
        _awake.RemoveRange(kept, count - kept);
    }

    static bool Try(Animator animator, double step)
    {
        try
        {
            return animator.Advance(step);
        }
        catch (Exception e)
        {
            animator.Halt();
            animator.Stage.Report(e, $"clip '{animator.Playing}' of '{animator.Node}'");
            return false;
        }
    }

    /// <summary>
    /// What was triggered after the movement of this frame is drawn in its first pose, not in its old one.
    /// </summary>
    void ShowNew()
    {
        for (var i = 0; i < _awake.Count; i++)
            if (_awake[i] is { Destroyed: false, Due: true } animator)
                animator.Stage.Guard(animator.Evaluate, "animator");
    }
}
