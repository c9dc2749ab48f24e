/*
 * Decides once, as the reels start, whether the drawn result is a big win with wilds; if so, a
 * roar and an animation play while the reels are held, and the anticipation rule reads the same
 * flag.
 */
namespace Themes.Progress.VuzurevoVavoviri;

/// <summary>The tigress roars before a big win that has wilds in it.</summary>
public sealed class VuzurevoVavoviriMachineController : MachineController
{
    public Node? mBigWinAni;

    bool isBigWin;

    public override void ReelsStartRun()
    {
        isBigWin = ((VuzurevoVavoviriMachineData)machineData).IsBigWinWithWilds();
        PlayStartSounds();
        CreateRunningSequence();
        StartReels();
        if (!isBigWin) return;
        Shows.Sound("Roar");
        mBigWinAni.Replay();
        HoldReels(3, () => Fade.Out(mBigWinAni));
        this.After(2.75, reelRunningSequence[0].PlayAnticipationAnimation);
    }

    /// <summary>
    /// On a roar spin reels 0 and 1 are tense without asking the base; reel 2 still follows the
    /// base rule.
    /// </summary>
    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) =>
        isBigWin && IndexOfDisplay != 2 || base.NeedPlayAnticipationEffect(IndexOfDisplay);
}
