using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Tiki Torchlight: lock symbols stay when a new respin symbol is among them, and the grid pays once, when no more
/// come.
/// </summary>
public class ZarevIduMachineData(MachineConfig machineConfig, string dataName)
    : SymbolLockMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZarevIduMachineData>(DataSwitch.ClassPrefix);

    /// <summary>Fills the middle row of the first three reels in free spins.</summary>
    public const int FreeSymbol = 9, FreeRow = 1, FreeReels = 3;

    /// <summary>
    /// The fixed row is written over the draw alone: among the held values it would ask for respins without end.
    /// </summary>
    public override void ChangeResult()
    {
        base.ChangeResult();
        for (var reel = 0; machineGameState.currentIsFreespin && reel < FreeReels; reel++)
            resultData.RandomStrips.ChangeOneSymbolResult(reel, FreeRow, FreeSymbol);
    }

    public override void CreatNormal()
    {
        if (!awardProcess.RespinsGoOn) base.CreatNormal();
    }

    /// <summary>Wilds alone multiply each other. A jackpot is shown before free spins.</summary>
    public override void ReCheckAward()
    {
        MultiplyAllWildLines();
        var awards = awardResult.awardPayLineInfo;
        if (awards is [var first, var second, ..] && first.IsFreespinAward()
            && awardResult.GetJackpotWinAwardPayLine() != null)
            (awards[0], awards[1]) = (second, first);
    }

    public override void CheckNewLock()
    {
        base.CheckNewLock();
        var process = awardProcess;
        if (process.nwl.Any(reel =>
            reel.Value.Exists(row => this.Has(Utilities.CastValueInt(reel.Key), row, "IsRespin"))))
            return;
        (process.ntl, process.nwl, process.fh) = ([], [], -1);
    }
}
