/*
 * Runs the start and stop of a spin in the cycle. ReelsStartRun may raise a flag for three
 * seconds, which RuningForExtraReason reports, and then starts the frames and the reels.
 * OnAllReelsStop adds something only in the last spin, when the grid with the fixed wilds replaces
 * the one the reels stopped on.
 */
using Engine.Animation;

namespace Themes.Progress;

/// <summary>
/// Counts the cycle's spins aloud, holds the reels for a shower of diamonds, and puts the fixed wilds in.
/// </summary>
public sealed class DeravEvezMachineController : MachineController
{
    const float TeaserTime = 3;

    public Node? mDiamondAni;
    public Animator? mTopAni;

    bool IsPlayDiamondAnimation;

    DeravEvezMachineData Data => (DeravEvezMachineData)machineData;
    DeravEvezReelsAnimation Frames => (DeravEvezReelsAnimation)reelsAnimation;

    public override void ReelsStartRun()
    {
        if (Data.IsPlayDiamondAnimation())
        {
            AudioEntity.Instance.PlayEffect("DiamondAnimation");
            Tease(true);
            this.After(TeaserTime, () => Tease(false));
        }
        AudioEntity.Instance.PlayEffect(Data.IsMaxSpin() ? "SpinCount2" : "SpinCount1");
        // Must come before the base call: it looks up cells by row, and a running reel has no
        // rows.
        Frames.OnReelStartRun();
        mTopAni?.Trigger("play");
        base.ReelsStartRun();
        reelRunningSequence[0].PlayAnticipationAnimation();
    }

    public override void OnAllReelsStop()
    {
        base.OnAllReelsStop();
        if (!Data.IsMaxSpin()) return;
        ChangeSymbols(Process.getLastDisplaySymbols());
        Frames.OnReelStopRun();
    }

    /// <summary>
    /// A shower counts for every reel. In the last spin a reel with one or two stored cells
    /// qualifies, if all stored values together exceed 2.
    /// </summary>
    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) => Data.IsPlayDiamondAnimation()
        || Data.IsCanAniticipation() && Data.IsCanAniticipationByReelIndex(IndexOfDisplay)
        || base.NeedPlayAnticipationEffect(IndexOfDisplay);

    public override bool RuningForExtraReason() => IsPlayDiamondAnimation;

    void Tease(bool on)
    {
        IsPlayDiamondAnimation = on;
        MonoFun.SetSceneObject_Active(mDiamondAni, on);
    }
}
