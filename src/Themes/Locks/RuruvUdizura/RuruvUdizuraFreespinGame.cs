/*
 * Frames the pandas in freespinIndex when free spins are won, waits delayOpenTime, then lets the
 * opening go on. Leaving the game removes the frames.
 */
namespace Themes.Locks.RuruvUdizura;

/// <summary>Holds the pandas that have won them.</summary>
public sealed class RuruvUdizuraFreespinGame : FreespinGame
{
    public float delayOpenTime = 2;

    RuruvUdizuraReelAnimation Show => (RuruvUdizuraReelAnimation)Reels;

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        machineController.CheckTriggerMachineStatusSettlement();
        Reels.Stop();
        // The reels are stopped first, so the win animations don't run against the hold.
        Show.Hold(((RuruvUdizuraMachineData)machineController.machineData).freespinIndex.Contains);
        this.After(delayOpenTime, () => showFirstWinFreespin(_ => Sounds.PlayEffect("RF_in"), endCallback));
    }

    public override void OnQuitGame()
    {
        base.OnQuitGame();
        Show.held.HideAll();
        Sounds.PlayEffect("freespin_out");
    }
}
