/*
 * Slows a tense respin with the reel's own braking and end speed, set after the base class has
 * entered the state.
 */
namespace Themes.Links;

public sealed class RezozOdazoRollSlowDown(ReelStateManager manager) : RollSlowDown(manager)
{
    public override void OnEnterState()
    {
        base.OnEnterState();
        if (baseReel is not RezozOdazoRollReelPanel { IsTenseRespin: true } reel) return;
        (currentA, stopV, reel.fastBySymbolState) = (reel.reSpinAncitiA, reel.reSpinAntitiV, false);
    }
}
