/*
 * Sets how the reels stop under anticipation at each start, tells PmScendEvend which kind of spin
 * begins, and swaps the ladder for the cauldron when free spins end.
 */
namespace Themes.Locks.VovoduvUvedoda;

/// <summary>The reel of a respin creeps to its stop.</summary>
public sealed class VovoduvUvedodaMachineController : PairRespinMachineController
{
    VovoduvUvedodaReelsAnimation Show => (VovoduvUvedodaReelsAnimation)reelsAnimation;

    protected override void OnReelsStart()
    {
        (gameConfigs.anticipationStopV, gameConfigs.anticipationStopA) = Respin ? (0.5f, 30) : (10, 20);
        if (machineGameState.currentIsFreespin) Show.PmScendEvend.FreeSpinRun();
        else Show.PmScendEvend.Spin();
        // Follows the event above, so a respin sends two.
        if (Respin) Show.PmScendEvend.ResSpinRun();
    }

    public override void OnFreespinEnd() => Show.ShowLadder(false);
}
