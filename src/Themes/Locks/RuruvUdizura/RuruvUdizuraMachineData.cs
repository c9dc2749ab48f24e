using System.Runtime.CompilerServices;

namespace Themes.Locks.RuruvUdizura;

/// <summary>
/// Panda Picnic: nine cells that pay by count. Pandas are held for as long as new respin pandas come, and those that
/// win free spins stay through them.
/// </summary>
public sealed class RuruvUdizuraMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    public const int Cells = 9, FreeMascot = 1, LastMascot = 2;

    /// <summary>The cells that have won the free spins.</summary>
    public List<int> freespinIndex { get; private set; } = [];

    public override void ChangeResult()
    {
        if (!machineGameState.currentIsFreespin) freespinIndex.Clear();
        else if (awardProcess.nwl.Count == 0)
        {
            foreach (var cell in freespinIndex) resultData.RandomStrips.ForceChangeOneReelResult(cell, [FreeMascot]);
            resultData.RandomStrips.ExcludeResultReelIndexes =
                [.. freespinIndex.Union(lockPosition.Keys.Select(LinkPostGameAward.Number))];
        }
        base.ChangeResult();
    }

    public override void CheckNewLock()
    {
        base.CheckNewLock();
        if (awardProcess.nwl.Keys.Any(cell =>
                GetResultSymbolInfo(LinkPostGameAward.Number(cell), 0)!.getBoolValue("IsRespin", false))) return;
        awardProcess.ntl.Clear();
        awardProcess.nwl.Clear();
        awardProcess.fh = -1;
    }

    public override void CheckRespin() => awardProcess.trs = awardProcess.lfht >= 0;

    public override void CreatNormal()
    {
        if (lineTable.tableType == LineTable.TableType.CountSymbol) CreateScatterWin();
    }

    /// <summary>Free spins wait for the last respin, and aren't won again. A jackpot is shown before them.</summary>
    public override void ReCheckAward()
    {
        var (lines, layout) = (awardResult.awardPayLineInfo, machineSubConfig);
        // A jackpot names its cells as reels, all other awards by column and row.
        var cells = awardResult.GetJackpotWinAwardPayLine()?.symbolIndexs ?? [];
        for (var i = 0; i < cells.Count; i++)
            cells[i] = new SymbolIndex(layout.GetXIndex(cells[i].rIdx), layout.GetYIndex(cells[i].rIdx));
        if ((machineGameState.currentIsFreespin || awardProcess.RespinsGoOn)
            && lines.FindIndex(line => line.IsFreespinAward()) is >= 0 and var at) lines.RemoveAt(at);
        if (lines.Count > 1 && lines[0].IsFreespinAward() && awardResult.GetJackpotWinAwardPayLine() != null)
            lines.Reverse(0, 2);
    }

    public override void CheckHitFreespin()
    {
        base.CheckHitFreespin();
        if (hitFreespin)
            freespinIndex =
                [.. GetPositionByTag(ItemManager.IS_FREESPIN).Where(c => c.Value.Count > 0).Select(c => c.Key)];
    }

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RuruvUdizuraMachineData>(DataSwitch.ClassPrefix);
}
