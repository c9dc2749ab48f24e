namespace Game.Slots.Data;

/// <summary>
/// Single cells are held while all reels spin on. With exactly "maxLock" of them the feature ends at once.
/// </summary>
public class SymbolLockMachineData(MachineConfig machineConfig, string dataName)
    : LockMachineData(machineConfig, dataName)
{
    public override void DealLock()
    {
        var process = awardProcess;
        if (process.ntl.Values.Sum(rows => rows.Count) == machineSubConfig.getIntValue("maxLock",
            machineSubConfig.symbolNumber))
        {
            process.ntl.Clear();
            process.nwl.Clear();
            (process.ntlv, process.fh, process.lfht) = ([], 2, -1);
            return;
        }
        if (process.nwl.Count > 0)
        {
            process.ntlv = resultData.GetValueByPosition(process.ntl);
            process.lfht = machineSubConfig.getIntValue("lockCount", 1);
        }
        if (--process.lfht < 0)
        {
            if (process.lfht == -1) process.fh = 2;
            // The spin still shows the old map.
            if (process.ntlv.Count > 0) process.ntlv = [];
            process.ntl.Clear();
        }
        else if (!process.RespinsBegin)
        {
            process.fh = 1;
        }
    }

    public override void CheckRespin() => awardProcess.trs = awardProcess.ntlv.Count > 0;
    public override void DealLastData() { }
}
