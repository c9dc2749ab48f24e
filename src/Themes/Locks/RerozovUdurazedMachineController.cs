/*
 * Starts a spin's visuals: the counter frames step down and mSpinAni plays before the reels run.
 */
using Engine.Animation;

namespace Themes.Locks;

public class RerozovUdurazedMachineController : LastReelMachineController
{
    /// <summary>Plays "play" at each spin.</summary>
    public Animator? mSpinAni;

    public override void ReelsStartRun()
    {
        (reelsAnimation as RerozovUdurazedReelsAnimation)?.OnReelStartRun();
        mSpinAni?.Trigger("play");
        base.ReelsStartRun();
    }

    /// <summary>
    /// With a respin reel chosen, the base gets Reels.Count, an index past the last reel.
    /// </summary>
    public override void OnAnticipationAnimationPlay(int anticipationReelIndex) =>
        base.OnAnticipationAnimationPlay(respinReelIndex < 0 ? anticipationReelIndex : Reels.Count);
}
