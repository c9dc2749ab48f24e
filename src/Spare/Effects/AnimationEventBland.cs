/*
 * Listens on the stage for a message made from a fixed prefix and its own ID, and hands the
 * trigger it brings to the node's animator.
 */
using Engine.Animation;

namespace Spare.Effects;

/// <summary>Plays the triggers that are sent to its name.</summary>
public class AnimationEventBland : Component
{
    public const string AnimationEventBlandStrKey = "AnimationEventBland";

    public string animationStringEventID = "";

    string Message => AnimationEventBlandStrKey + animationStringEventID;

    /// <summary>
    /// The name is built once, here, so a later change of the ID has no effect.
    /// </summary>
    protected override void Created() => Listen<string>(Message, PlayAnimation);

    public void PlayAnimation(string trigger) => MonoFun.PlayAnimation(Get<Animator>(), trigger);
}
