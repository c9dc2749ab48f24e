namespace Themes.Links;

/// <summary>A reel that, when it is tense, crawls into its place or past it.</summary>
public sealed class RezozOdazoRollReelPanel : RollReelPanel
{
    /// <summary>In a respin: the speed that it brakes down to, and how hard.</summary>
    public float reSpinAntitiV = 2, reSpinAncitiA = 7;

    /// <summary>
    /// In free spins: the speeds at the start of an overshoot, of the crawl, and of the snap into place.
    /// </summary>
    public float stopFreeSpinAncitiV = 1.6f, stopMinV = 0.2f, backV = 4;

    /// <summary>Parts of the landing's way: where a short one snaps, and where an overshoot turns.</summary>
    public float centreDistance = 0.65f, overDistance = 1.65f;

    public bool IsTenseRespin =>
        NeedPlayAnticipationEffect() && machineController.machineGameState.currentIsRespin
            && !machineController.fastStop;

    public override BaseReelState? NextReelState(BaseReelState? currentReelState) => currentReelState switch
    {
        RezozOdazoRollSlowDown => new RezozOdazoRollMoveToTarget(reelStateManager),
        RezozOdazoRollMoveToTarget => new RollStopEffect(reelStateManager),
        _ => base.NextReelState(currentReelState) is var next and not RollSlowDown
            ? next
            : new RezozOdazoRollSlowDown(reelStateManager),
    };
}
