using Engine.Animation;

namespace Themes.Nudges;

/// <summary>Lights the lamp of each drum that is nudged.</summary>
public class Z30IrevReelsAnimation : ReelsAnimation
{
    /// <summary>Plays "win1" to "win3", and "play" to go dark.</summary>
    public Animator? slidingAnimator;

    public override void PlaySymbolSlidingAnimation()
    {
        base.PlaySymbolSlidingAnimation();
        if (machineController.machineData.awardProcess.moves.Count > 0)
            postRunAnimationAction.Step(0, null, () => slidingAnimator?.Trigger("play"));
    }

    public override void PlayReelSlidingAnimation(int reelIndex) => slidingAnimator?.Trigger($"win{reelIndex + 1}");
}
