using Engine.Animation;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>
/// The usual cell: its symbol's animation is a screen whose first child has an animator with a clip for each trigger.
/// </summary>
public class AnimatorElement : BaseSymbolElement
{
    /// <summary>Of the animation that plays.</summary>
    protected Animator? animator;

    public override void PlayAnimation(string animationId)
    {
        if (!AnimationGO.Exists()) LoadAnimation();
        if (AnimationGO is not { } shown)
        {
            animator = null;
            return;
        }
        ShowStill(false);
        animator = shown.Children.Count > 0 ? shown.Children[0].Get<Animator>() : null;
        if (animator != null) animator.KeepState = true;
        shown.ActiveSelf = true;
        animator?.Trigger(animationId);
    }

    public override void StopAnimation()
    {
        if (AnimationGO != null) DestroyAnimation();
        animator = null;
        ShowStill(true);
    }

    /// <summary>Back to the still picture; the animation stays ready.</summary>
    public override void PauseAnimation()
    {
        if (!animator.Exists()) return;
        animator.Trigger(nameof(AnimationState.Normal));
        animator.Evaluate();
        ShowStill(true);
        if (AnimationGO != null) AnimationGO.ActiveSelf = false;
    }

    void ShowStill(bool shown)
    {
        if (staticImage?.Node.Parent is { } still && still != Node) still.ActiveSelf = shown;
    }
}
