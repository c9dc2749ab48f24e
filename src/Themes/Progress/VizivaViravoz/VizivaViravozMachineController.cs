/*
 * Adds the swarm and the tension of a high bat to the run of the reels. ReelsStartRun shows the
 * bat and, on the swarm's strips, holds the reels; NeedPlayAnticipationEffect then decides reel by
 * reel whether to build suspense.
 */
namespace Themes.Progress.VizivaViravoz;

/// <summary>A swarm holds the reels on its own strips, and a dear bat makes its free spin tense.</summary>
public sealed class VizivaViravozMachineController : MachineController
{
    const int DearBat = 8, Bonus = 12;

    public Node? mBonusAnimation;

    bool CurrentIsDefaultStrip2 => ((VizivaViravozMachineData)machineData).CurrentIsDefaultStrip2;
    /// <summary>
    /// True for a free spin whose bat multiplies by 8 or more.
    /// </summary>
    bool IsDear => machineGameState.currentIsFreespin && Process.m >= DearBat;

    public override void ReelsStartRun()
    {
        var free = machineGameState.currentIsFreespin;
        if (free) ((VizivaViravozReelsAnimation)reelsAnimation).OnReelStartRun();
        base.ReelsStartRun();
        if (CurrentIsDefaultStrip2)
        {
            Shows.Sound("ShowVam1");
            mBonusAnimation.Replay();
            HoldReels(2, () => Fade.Out(mBonusAnimation));
        }
        if (!free || IsDear) reelRunningSequence[0].PlayAnticipationAnimation();
    }

    /// <summary>
    /// A swarm excites all reels, and without a dear bat the base decides. With one, the first reel
    /// always does, and so do the rest if a line pays; otherwise reels 1 and 2 need a promising
    /// line. Symbols 6 and 7 at its start are one family, 7 and 8 aren't.
    /// </summary>
    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay)
    {
        if (CurrentIsDefaultStrip2) return true;
        if (!IsDear) return base.NeedPlayAnticipationEffect(IndexOfDisplay);
        if (IndexOfDisplay == 0 || machineData.awardResult.awardPayLineInfo.Count > 0) return true;
        return IndexOfDisplay <= 2 && machineData.resultData.RandomStrips.GetResultValue(0, 2) != Bonus
            && IsNormalSymbol();
    }

    // Some line begins with two of a family, or with a wild.
    bool IsNormalSymbol() => Enumerable.Range(0, machineData.lineTable.TotalPayLineCount()).Any(line =>
        machineData.GetResultByPayLine(line) is [var a, var b, ..]
        && ((a, b) is (>= 5 and <= 7, >= 5 and <= 7) or (>= 8 and <= 10, >= 8 and <= 10) || IsWild(a) || IsWild(b)));

    bool IsWild(int symbol) => machineData.itemManager.HasTag(symbol, ItemManager.IS_WILD);
}
