namespace Themes.Locks;

/// <summary>Exactly so many lock symbols, two as a rule, hold their reels for one respin; not in free spins.</summary>
public abstract class PairRespinMachineData(MachineConfig machineConfig, string dataName)
    : HeldReelsMachineData(machineConfig, dataName)
{
    /// <summary>The lock symbols of this spin that weren't held, by reel.</summary>
    public readonly Dictionary<int, List<int>> bonus = [];

    public override void CheckNewLock()
    {
        var total = HoldLocks();
        bonus.Clear();
        foreach (var (reel, rows) in awardProcess.nwl) bonus[LinkPostGameAward.Number(reel)] = rows;
        if (lockPosition.Count > 0) return;
        if (total != machineSubConfig.getIntValue("FirstTrigerCount", 2) || machineGameState.currentIsFreespin)
            Release();
        else (awardProcess.fh, awardProcess.fm) = (0, machineSubConfig.getStringValue("respinModle", ""));
    }
}
