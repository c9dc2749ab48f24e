namespace Themes.Locks;

/// <summary>The rules of machines whose lock symbols hold their reels without a countdown.</summary>
public abstract class HeldReelsMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    public override void DealLock() { }

    /// <summary>Holds every reel with a lock symbol and notes which of those are new; answers how many show.</summary>
    protected int HoldLocks()
    {
        var (process, total) = (awardProcess, 0);
        process.nwl.Clear();
        process.ntl = [];
        foreach (var (reel, rows) in GetLockSymbols())
        {
            if (rows.Count == 0) continue;
            var key = LinkPostGameAward.Key(reel);
            (process.ntl[key], total) = (rows, total + rows.Count);
            var fresh = lockPosition.TryGetValue(key, out var old) ? rows.FindAll(row => !old.Contains(row)) : rows;
            if (fresh.Count > 0) process.nwl[key] = fresh;
        }
        return total;
    }

    protected void Release()
    {
        awardProcess.ntl.Clear();
        awardProcess.nwl.Clear();
    }

    public override void CheckRespin()
    {
        awardProcess.trs = awardProcess.RespinsGoOn;
        if (!awardProcess.trs) awardProcess.ntl.Clear();
        GetNextLockVaules();
    }

    /// <summary>The symbols of this result on these cells, reel by reel.</summary>
    public IEnumerable<(SymbolIndex Cell, ItemManager.ItemInfo Symbol)> SymbolsAt(Dictionary<int, List<int>> cells)
    {
        foreach (var (reel, rows) in cells)
            foreach (var row in rows)
                yield return (new SymbolIndex(reel, row), GetResultSymbolInfo(reel, row)!);
    }
}
