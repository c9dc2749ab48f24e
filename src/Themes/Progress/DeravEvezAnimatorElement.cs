/*
 * Keeps a second, loaded animation beside the cell's own, under a parent that the caller chooses.
 * The first fixed call loads it, pausing only hides it, and stopping destroys it.
 */
using Engine.Animation;

namespace Themes.Progress;

/// <summary>A cell that can also show a wild which stands still above the running reel.</summary>
public sealed class DeravEvezAnimatorElement : AnimatorElement
{
    Node? mFixedGO;
    Animator? mFixedAnimator;

    public override void PlayAnimation(string animationId)
    {
        var hosts = ((DeravEvezReelsAnimation)ReelContronller.machineController.reelsAnimation).FixedReels;
        var covered = hosts.At(ReelContronller.IndexOfDisplay, IndexOfDisplay) is { Children.Count: > 0 };
        // While something hangs in this cell's place in FixedReels, these two animations of the
        // cell itself are dropped; others still play.
        if (covered && animationId is nameof(AnimationState.SmartEffect) or nameof(AnimationState.BonusAnimation))
            return;
        base.PlayAnimation(animationId);
    }

    /// <param name="v">The wild.</param>
    public void PlayAnimation(int v, string animationId, Node parent)
    {
        mFixedGO ??= LoadAnimation(v, parent);
        mFixedAnimator = mFixedGO?.Children[0].Get<Animator>();
        MonoFun.SetSceneObject_Active(mFixedGO, true);
        mFixedAnimator?.Trigger(animationId);
    }

    public void StopFixedAnimation()
    {
        // Cleared as well as destroyed, for ??= would otherwise keep the dead node and load no new
        // wild.
        mFixedGO?.DestroyNow();
        (mFixedGO, mFixedAnimator) = (null, null);
    }

    public void PauseFixedAnimation() => MonoFun.SetSceneObject_Active(mFixedGO, false);
}
