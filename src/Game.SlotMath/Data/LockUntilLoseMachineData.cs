/*
 * Holds the reels that show a lock symbol and decides whether they spin again. CheckNewLock fills
 * awardProcess.ntl, from which CheckRespin sets trs.
 */
namespace Game.Slots.Data;

/// <summary>Reels with a lock symbol stay held for one respin, and for another after each that wins.</summary>
public class LockUntilLoseMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    public override void CheckNewLock()
    {
        awardProcess.nwl.Clear();
        // While reels are held, ntl stays as it is, so later lock symbols add no reels.
        if (lockPosition.Count > 0) return;
        awardProcess.ntl = GetLockSymbols().Where(reel => reel.Value.Count > 0)
            .ToDictionary(reel => LinkPostGameAward.Key(reel.Key), reel => reel.Value);
        if (awardProcess.ntl.Count > 0) awardProcess.fh = 0;
    }

    public override void DealLock() { }

    public override void CheckRespin()
    {
        if (awardProcess.ntl.Count > 0)
        {
            // RespinsBegin grants the first respin without a win.
            awardProcess.trs = awardProcess.RespinsBegin || machineGameState.onceSpinWinCoins > 0;
            if (!awardProcess.trs) awardProcess.ntl.Clear();
        }
        GetNextLockVaules();
    }
}
