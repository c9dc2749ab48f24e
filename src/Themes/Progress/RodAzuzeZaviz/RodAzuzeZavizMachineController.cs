/*
 * Starts a spin with its teasers and clears them when all reels have stopped. ReelsStartRun finds
 * the lines that begin with two wilds before it starts the reels; the anticipation methods then
 * use that list to hold the third reel in suspense and draw the lines. OnAllReelsStop removes the
 * lines and the dimming.
 */
namespace Themes.Progress.RodAzuzeZaviz;

/// <summary>A heart teases rich spins, and two wilds show their lines while the third reel runs.</summary>
public sealed class RodAzuzeZavizMachineController : MachineController
{
    static readonly string[] TeasedStrips =
    [
        "DefaultStrip3", "DefaultStrip4", "DefaultStrip5", "DefaultStrip6", "DefaultStrip7", "DefaultStrip8",
        "FreespinStrip2", "FreespinStrip3", "FreespinStrip4",
    ];

    public Node? mSpinLight, mHeart;

    /// <summary>The lines whose first two cells are wild in this spin.</summary>
    List<int> _wildLines = [];

    RodAzuzeZavizReelsAnimation Hearts => (RodAzuzeZavizReelsAnimation)reelsAnimation;

    public override void ReelsStartRun()
    {
        // Only the first two cells of a line count, whatever the third holds. The list is made
        // anew for each spin, so nothing is left from the last.
        _wildLines = [.. Enumerable.Range(0, machineData.lineTable.TotalPayLineCount()).Where(line => machineData
            .GetResultByPayLine(line)!.Take(2)
                .All(symbol => machineData.itemManager.HasTag(symbol, ItemManager.IS_WILD)))];
        mSpinLight.Replay();
        PlayStartSounds();
        CreateRunningSequence();
        StartReels();
        // A spin from a listed strip always teases. Others need wfst above 7, or above 0 with
        // mFreespin of at least 5, and then a draw of 51 to 99, which is 49 in 100.
        if (!PlayHeartAnimation()) return;
        Shows.Sound("HeartAnimation");
        // Stays set until OnAllReelsStop, so the teaser cannot be cut short by a fast stop.
        fastStopDisabled = true;
        PlayTeaser(3, mHeart);
    }

    /// <summary>
    /// Wild lines add the third reel to those the base class picks; they take none away.
    /// </summary>
    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) =>
        IndexOfDisplay == 2 && _wildLines.Count > 0 || base.NeedPlayAnticipationEffect(IndexOfDisplay);

    public override void OnAnticipationAnimationPlay(int anticipationReelIndex)
    {
        if (_wildLines.Count == 0) return;
        if (anticipationReelIndex == 2)
        {
            Hearts.DisableAllUnAwardSymbolByDrawPayLine();
            _wildLines.ForEach(Hearts.DrawPayLine);
        }
        base.OnAnticipationAnimationPlay(anticipationReelIndex);
    }

    public override void OnAllReelsStop()
    {
        Hearts.ClearLineRenderer();
        // Undoes the dimming from OnAnticipationAnimationPlay, which happens only with wild lines.
        if (_wildLines.Count > 0) Hearts.EnableAllUnAwardSymbolByDrawPayLine();
        Hearts.SetActiveMask(false);
        AudioEntity.Instance.StopReelSpinEffect();
        fastStopDisabled = false;
        base.OnAllReelsStop();
    }

    // By what was won: the devils that won it are empty again by now.
    bool PlayHeartAnimation() => TeasedStrips.Contains(machineData.resultData.currentSelectResult.stripName)
        || Process.wfst > 0 && (Process.wfst > 7 || ((RodAzuzeZavizMachineData)machineData).mFreespin >= 5)
        && Stage.Random.Next(100) > 50;
}
