/*
 * Drives two sets of reel marks: mReels shows wins and smart symbols until StopAnimation hides it,
 * and respinBG stands behind held reels from the first respin until the respins finish.
 */
namespace Themes.Locks.VodOrevozAzazov;

/// <summary>Frames the reels of a win, the fourth only for a jackpot, and those that are held.</summary>
public sealed class VodOrevozAzazovReelsAnimation : RespinReelsAnimation
{
    public ReelMarks mReels = null!, respinBG = null!;

    public override void PlayWinCoinsAnimation()
    {
        base.PlayWinCoinsAnimation();
        // Null means no jackpot line, and reels 0 to 2 light up; otherwise reel 3 joins them.
        var reels = machineController.machineData.awardResult.GetJackpotWinAwardPayLine() == null ? 3 : 4;
        for (var reel = 0; reel < reels; reel++) mReels.Play(reel, 0, "win");
    }

    public override void StopAnimation()
    {
        base.StopAnimation();
        mReels.HideAll();
    }

    protected override void PlaySmartSymbol(int reelIndex, BaseSymbolElement cell)
    {
        base.PlaySmartSymbol(reelIndex, cell);
        mReels.Play(reelIndex, 0, "SmartEffect");
    }

    public override void PlayFirstRespinBeginAnimation()
    {
        // Running reels are set too, to hidden, so the marks match the present state.
        foreach (var reel in machineController.Reels)
            respinBG.Show(reel.IndexOfDisplay, 0, !machineController.ReelRuns(reel));
    }

    public override void PlayFinishRespinAnimation() => respinBG.HideAll();
}
