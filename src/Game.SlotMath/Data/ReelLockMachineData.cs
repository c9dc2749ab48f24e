using System.Globalization;

namespace Game.Slots.Data;

/// <summary>
/// Reels with lock symbols stay held while the respins of "lockCount" run out; every new lock restores their count.
/// When "maxLock" reels are held the feature ends at once.
/// </summary>
public class ReelLockMachineData(MachineConfig machineConfig, string dataName)
    : LockMachineData(machineConfig, dataName)
{
    public override void DealLock()
    {
        var process = awardProcess;
        if (AllIsLocked())
        {
            process.ntl.Clear();
            process.nwl.Clear();
            // The reels still show the old values as held while they run.
            process.ntlv = [];
            process.fh = 2;
            process.lfht = -1;
            return;
        }
        if (CheckLockCount()) process.lfht = machineSubConfig.getIntValue("lockCount", 1);
        if (--process.lfht < 0)
        {
            if (process.lfht == -1) process.fh = 2;
            process.ntl.Clear();
        }
        else if (!process.RespinsBegin)
        {
            process.fh = 1;
        }
        GetNextLockVaules();
    }

    public int GetMaxLockCount() => machineSubConfig.getIntValue("maxLock", machineSubConfig.reelNumber);
    public virtual bool AllIsLocked() => awardProcess.ntl.Count >= GetMaxLockCount();
    public virtual bool CheckLockCount() => awardProcess.nwl.Count > 0;

    /// <summary>Notes the columns of the held reels, to be shown again by the next draw.</summary>
    public virtual void GetNextLockVaules()
    {
        var values = new Dictionary<string, Dictionary<string, int>>();
        foreach (var key in awardProcess.ntl.Keys)
        {
            var column = awardProcess.getFirstDisplaySymbols()[int.Parse(key, CultureInfo.InvariantCulture)];
            var rows = values[key] = [];
            for (var row = 0; row < column.Count; row++) rows[row.ToString(CultureInfo.InvariantCulture)] = column[row];
        }
        awardProcess.ntlv = values;
    }
}
