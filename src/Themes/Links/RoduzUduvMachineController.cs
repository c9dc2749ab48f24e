/*
 * Passes two cues to the jars' view: gather the jars in the data callback, and age one before its
 * reel stops, except on the grid.
 */
namespace Themes.Links;

public sealed class RoduzUduvMachineController : LockIndepRepinController
{
    RoduzUduvReelsAnimation Jars => (RoduzUduvReelsAnimation)reelsAnimation;

    public override void CreateDataCallBack() => Jars.InitMachineUI();

    public override void PreReelStop(BaseReel baseReel)
    {
        if (!IsGrid) Jars.ReelStopSubCandy(baseReel.IndexOfDisplay);
        base.PreReelStop(baseReel);
    }
}
