using System.Globalization;

namespace Game.Slots.Data;

/// <summary>
/// Finds lock symbols in a fresh result and triggers the lock feature when there are enough. Its layout names the data
/// set of the feature ("respinModle"), the count that triggers it ("FirstTrigerCount") and whether held cells bring
/// respins ("lockRespin").
/// </summary>
public class LockMachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    public override void CreateRawResult()
    {
        base.CreateRawResult();
        CheckNewLock();
        DealLock();
    }

    public override void CheckRespin()
    {
        if (machineSubConfig.getBoolValue("lockRespin", false))
            awardProcess.trs = awardProcess.ntlv.Count > 0 || awardProcess.lfht >= 0;
    }

    public virtual void CheckNewLock()
    {
        var process = awardProcess;
        process.nwl.Clear();
        var found = GetLockSymbols();
        var held = new Dictionary<string, List<int>>();
        if (lockPosition.Count == 0 && process.lfht < 0)
        {
            var total = 0;
            foreach (var rows in found.Values) total += rows.Count;
            if (total < machineSubConfig.getIntValue("FirstTrigerCount", 1))
            {
                process.ntl = held;
                return;
            }
            process.fh = 0;
            process.fm = machineSubConfig.getStringValue("respinModle", "");
        }
        foreach (var (reel, rows) in found)
        {
            if (rows.Count == 0) continue;
            var key = reel.ToString(CultureInfo.InvariantCulture);
            held[key] = rows;
            var fresh = lockPosition.TryGetValue(key, out var old) ? rows.FindAll(r => !old.Contains(r)) : [.. rows];
            if (fresh.Count > 0) process.nwl[key] = fresh;
        }
        process.ntl = held;
    }

    public virtual Dictionary<int, List<int>> GetLockSymbols() => GetPositionByTag(ItemManager.IsLock);

    public virtual void DealLock() { }
}
