namespace Themes.Locks.VodOrevozAzazov;

/// <summary>The reel of a respin runs slowly.</summary>
public sealed class VodOrevozAzazovMachineController : PairRespinMachineController
{
    protected override void OnReelsStart() =>
        (gameConfigs.runningStateV, gameConfigs.anticipationStopV, gameConfigs.anticipationStopA) =
        Respin ? (5, 1, 2) : (10, 10, 20);
}
