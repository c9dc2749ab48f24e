/*
 * Runs a spin in which a three-cell feature reel moves beside the ordinary ones. ReelsStartRun
 * picks from the drawn strip the one cell that decides how tense the reels run, and the
 * anticipation rule asks that cell whether a line is still worth waiting for. When the
 * anticipation reaches reel 2, the open lines are drawn through the reels animation and their
 * feature cells light up. OnAllReelsStop clears the choice, which also calls off teases that are
 * still waiting.
 */
namespace Themes.Progress.ZazevovEredir;

/// <summary>
/// Starts the feature reel with the others, and teases the lines that one of its cells could still multiply.
/// </summary>
public sealed class ZazevovEredirMachineController : MachineController
{
    /// <summary>Credits from which a small multiplier is worth the tension.</summary>
    const int WorthTension = 90;

    public ZazevovEredirRollReelPanel mFeatureReels = null!;
    public ReelMarks? blinks;
    public List<Node> mSpinLights = [];
    public Node? Mask, mDiamondFrame;

    /// <summary>
    /// The cell for which the reels run tense: the lowest big one, else the highest that isn't blank.
    /// </summary>
    int effectIndex = -1;

    ZazevovEredirMachineData Data => (ZazevovEredirMachineData)machineData;
    ZazevovEredirReelsAnimation Groups => (ZazevovEredirReelsAnimation)reelsAnimation;
    static IEnumerable<int> Cells => Enumerable.Range(0, ZazevovEredirMachineData.Cells);

    public void OnShowDiamondFrame(bool shown) => MonoFun.SetSceneObject_Active(mDiamondFrame, shown);

    public override void Layout()
    {
        base.Layout();
        mFeatureReels.Layout(this);
    }

    public override void ReelsStartRun()
    {
        foreach (var light in mSpinLights) light.Replay();
        // Cells count from the lowest, so blank, big, small gives 1, blank, small, small gives 2,
        // and three blanks give -1, with which no reel runs tense by the rule below.
        effectIndex = Cells.FirstOrDefault(Data.IsBigSymbolInStrip,
            Cells.LastOrDefault(Data.IsNotBlankSymbolInStrip, -1));
        PlayStartSounds();
        CreateRunningSequence();
        Shows.Sound("DiamondReelRun");
        mFeatureReels.StartRunnig();
        StartReels();
        reelRunningSequence[0].PlayAnticipationAnimation();
    }

    /// <summary>
    /// A big symbol makes reel 0 tense in any case and the later reels only if its cell qualifies;
    /// a smaller one can make only reel 2 tense.
    /// </summary>
    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) => effectIndex >= 0
        && (Data.IsBigSymbolInStrip(effectIndex) ? IndexOfDisplay == 0 || Qualifies(effectIndex)
            : IndexOfDisplay == 2 && Qualifies(effectIndex));

    public override void OnReelStopEffect(BaseReel baseReel)
    {
        base.OnReelStopEffect(baseReel);
        var reel = baseReel.IndexOfDisplay;
        // The first two reels blink if any cell qualifies, even one that was not chosen; the last
        // needs both its own tension and a real award.
        if (reel < 2 ? Cells.Any(Qualifies) : NeedPlayAnticipationEffect(reel) && machineData.awardResult.isAwarded())
            blinks?.At(reel).Replay();
    }

    public override void OnAnticipationAnimationPlay(int anticipationReelIndex)
    {
        if (anticipationReelIndex == 2) TeaseLines();
        base.OnAnticipationAnimationPlay(anticipationReelIndex);
    }

    public override void OnAllReelsStop()
    {
        Fade.Out(Mask);
        effectIndex = -1;
        OnShowDiamondFrame(false);
        base.OnAllReelsStop();
    }

    void TeaseLines()
    {
        reelsAnimation.StopAllSymbolAnimation();
        Fade.In(Mask);
        foreach (var cell in Cells)
        {
            var lines = ZazevovEredirMachineData.LineIndexs[cell].Index()
                .Where(line => Data.IsNotBlankSymbolInStrip(cell) && Data.IsMaybeWinInLine(line.Item) != -1).ToList();
            if (lines.Count == 0) Groups.DisableAllUnAwardSymbol(cell);
            foreach (var (place, line) in lines)
            {
                for (var reel = 0; reel < 2; reel++)
                    this.CellAt(reel, Data.lineTable.GetPayLineAtIndex(line)!.RowNumberAt(reel))
                        ?.PlayAnimation(AnimationState.LinkBlink);
                this.After(0.2, () =>
                {
                    // The reels can all stop within the 0.2 delay; effectIndex is then -1, and
                    // drawing now would put tease lines over the finished spin.
                    if (effectIndex < 0) return;
                    mFeatureReels.PlayAwardAnimation(cell, "line");
                    Groups.PlayDiamondAnimation(cell, "line");
                    Groups.DrawPayLine(line, cell, place, slow: true);
                });
            }
        }
    }

    // The first two reels leave one of its lines open that is worth waiting for.
    bool Qualifies(int cell) => Data.GetSymbolInStrip(cell) is { } symbol
        && ZazevovEredirMachineData.LineIndexs[cell].Select(Data.IsMaybeWinInLine).Any(pay => pay != -1
            && (Data.IsBigSymbolInStrip(cell) || symbol.isJackpot || pay * symbol.Mutipler >= WorthTension));
}
