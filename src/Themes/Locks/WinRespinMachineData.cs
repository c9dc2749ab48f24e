namespace Themes.Locks;

/// <summary>
/// Reels are held without a countdown: whether the respins go on follows from what each of them wins.
/// </summary>
public abstract class WinRespinMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    /// <summary>Asked after a respin.</summary>
    protected virtual bool GoesOn => machineGameState.onceSpinWinCoins > 0;

    public override void DealLock() { }

    public override void ChangeStateInfo() => awardProcess.fh = this.RespinPhase();

    public override void CheckRespin()
    {
        // With every reel held nothing could change, and the same win would come for ever.
        awardProcess.trs = awardProcess.ntl.Count > 0 && !AllIsLocked() && (awardProcess.RespinsBegin || GoesOn);
        if (!awardProcess.trs) awardProcess.ntl = [];
        GetNextLockVaules();
    }

    /// <summary>Holds these reels; when none was held, that begins the feature.</summary>
    protected void Hold(IEnumerable<KeyValuePair<int, List<int>>> reels)
    {
        awardProcess.nwl.Clear();
        awardProcess.ntl = reels.Where(static reel => reel.Value.Count > 0)
            .ToDictionary(static reel => $"{reel.Key}", static reel => reel.Value);
        if (lockPosition.Count == 0 && awardProcess.ntl.Count > 0) awardProcess.fh = 0;
    }
}
