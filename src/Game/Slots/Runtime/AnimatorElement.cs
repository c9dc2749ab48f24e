using Engine.Animation;
using Engine.Graphics;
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
        // An amount would pale where both pictures show it.
        if (AnimationGO is { Active: true } shown && CoinsText == null) FadeAway(shown);
        else DestroyAnimation();
        animator = null;
        ShowStill(true);
    }

    /// <summary>Its light goes out over the still picture, and not in a single frame.</summary>
    void FadeAway(Node shown)
    {
        AnimationGO = null;
        var group = shown.GetOrAdd<Group>();
        Tween.Run(group.Alpha, 0, 0.12f, alpha => group.Alpha = alpha, owner: group, end: shown.DestroyNow);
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
