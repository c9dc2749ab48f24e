/*
 * Scans the visible cells for lock symbols, keeps them in the post game's LinkPostGameAward and
 * turns them into awards. GetNew records new cells, StepProcess then lets new collectors add up
 * the others, and CreateCountSymbolAward does both once more before it pays. The dictionary "its"
 * grows over the feature, while "ns" holds just what the latest scan added, so DealData must
 * follow the scan directly.
 */
using static Game.Slots.Data.LinkPostGameAward;

namespace Game.Slots.Data;

/// <summary>
/// Every held cell carries cash, a jackpot, free spins or a collector, by its symbol's "JackpotType" and "TB". The
/// feature pays them all, and the grand jackpot for a full grid. Its "PostGame" is a <see cref="LinkPostGame"/>.
/// </summary>
public class LinkMachineData : ReelLockMachineData
{
    public const string JackpotType = "JackpotType", FreespinTable = "IntFreeSpinCountStack";

    public LinkMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        // Checked here because LinkAward casts without a test; a missing post game fails as well.
        if (postGameData?.GetGameAward() is not LinkPostGameAward)
            throw new FormatException("its PostGame must be a LinkPostGame");
    }

    /// <summary>
    /// Read afresh on each use, since LinkPostGame.SetGameAward puts another object in its place.
    /// </summary>
    public LinkPostGameAward LinkAward => (LinkPostGameAward)postGameData!.GetGameAward();

    public override IEnumerable<MachineFeature> Features =>
        itemManager.elementInfos.Values.Any(s => s.getIntValue(JackpotType, 0) == Collector)
        ? [new("collector", () => awardProcess.RespinsEnd && LinkAward.its.Values.Any(cell => cell.i == Collector))]
        : [];

    public override void OnDataChange(MachineData old)
    {
        // Cells found by this scan count as held, so the next StepProcess no longer treats them as
        // new.
        base.OnDataChange(old);
        GetNew();
    }

    /// <summary>One record names one data set: a paid spin never wins respins and free spins at once.</summary>
    public override bool CheckData(RtpLevel.LevelItem? levelItem, double currentWin) =>
        awardProcess.RespinsBegin && hitFreespin || base.CheckData(levelItem, currentWin);

    public override void StepProcess()
    {
        GetNew();
        LinkAward.DealData();
    }

    /// <summary>Notes the lock symbols that have come since the last scan.</summary>
    public void GetNew()
    {
        var award = LinkAward;
        // Cleared even when nothing new is found; otherwise DealData would let the same collectors
        // collect twice.
        award.ns.Clear();
        foreach (var cell in Cells())
        {
            // Both ways end in AddNewLock under the same key; only a grid passes through
            // CreateLinkInfo, which a subclass can override.
            if (machineSubConfig.IsGridModle()) CreateLinkInfo(cell.Symbol, award, cell.Number);
            else AddNewLock(award, Key(cell.Number), cell.Symbol);
        }
    }

    public virtual void CreateLinkInfo(ItemManager.ItemInfo itemInfo, LinkPostGameAward award, int yreelIndex) =>
        AddNewLock(award, Key(yreelIndex), itemInfo);

    public virtual void AddNewLock(LinkPostGameAward award, string key, ItemManager.ItemInfo itemInfo)
    {
        // A held key keeps its first entry. Replacing it would lose what a collector has added up
        // so far.
        if (!itemInfo.isLock || award.its.ContainsKey(key)) return;
        award.its[key] = new ItemGroup { v = itemInfo.getFloatValue(ItemManager.TB, 0),
            i = itemInfo.getIntValue(JackpotType, 0) };
        award.ns.Add(key);
    }

    public override void CreateCountSymbolAward()
    {
        // Harmless if the grid has been stepped already: its cells are held, so "ns" stays empty
        // and nothing is collected again.
        StepProcess();
        var award = LinkAward;
        // Pays the held cells that are visible now, with the name of the symbol now shown there.
        foreach (var cell in Cells())
            if (AwardIsValid(award, Key(cell.Number)))
                AddReward(award.its[Key(cell.Number)], cell.Symbol.name, cell.Column, cell.Row);
        AddJackpot();
    }

    public virtual bool AwardIsValid(LinkPostGameAward award, string key) => award.its.ContainsKey(key);

    public virtual void AddReward(ItemGroup itemGroup, string name, int reelIndex, int sindex)
    {
        var kind = itemGroup.i;
        if (kind >= 0) awardResult.AddJackpotAward(kind, GetJackpotAwardWithCoins(kind), name, reelIndex, sindex,
            false);
        // CashAndFreeSpins passes this test and the next, so it adds two awards. A jackpot kind
        // passes neither, and its "TB" isn't paid.
        if (kind is Cash or Collector or CashAndFreeSpins)
            awardResult.AddAwardPayLine(itemGroup.v, name, reelIndex, sindex);
        if (kind is FreeSpins or CashAndFreeSpins)
            awardResult.AddFreespinAward(GetFreespinTime(), reelIndex, sindex, DataSwitch.NormalMachineData);
    }

    public virtual int GetFreespinTime() => NeedTable(FreespinTable)?.GetAndCreateOne() ?? -1;

    public virtual void AddJackpot()
    {
        // Compares held cells, not visible ones, with the size of the grid. This jackpot comes on
        // top of the awards of the single cells.
        if (LinkAward.its.Count == machineSubConfig.GetSymbolCount())
            awardResult.AddJackpotAward(0, GetJackpotAwardWithCoins(0), "GrandJackpot", 0, 0, false);
    }

    /// <summary>
    /// The visible cells of the current grid, columns from the left; on a grid each from its last cell to its first.
    /// </summary>
    protected IEnumerable<(int Number, int Column, int Row, ItemManager.ItemInfo Symbol)> Cells()
    {
        var display = awardProcess.getCurrentDisplaySymbols() ?? [];
        var symbols = itemManager.elementInfos;
        if (machineSubConfig.IsGridModle())
        {
            // On a grid the display is one flat list of one-cell reels, and "before" counts the
            // cells of the columns to the left. With two columns of 3, the second has before = 3
            // and yields the numbers 5, 4, 3. The step adds the height of the column just done,
            // then moves x on.
            for (int x = 0, before = 0; x < machineSubConfig.GetXReelCount(); before += machineSubConfig.GetYReelCount(
                x++))
                for (var row = machineSubConfig.GetYReelCount(x) - 1; row >= 0; row--)
                    if (before + row < display.Count && symbols.TryGetValue(display[before + row][0], out var symbol))
                        yield return (before + row, x, row, symbol);
            yield break;
        }
        // With half symbols overlapping, the first and last row of each reel are left out, but the
        // other rows keep their index.
        var edge = overlapHalfSymbol ? 1 : 0;
        // Row 1 of reel 2 gets the number 2001, so keys stay distinct while a reel has fewer than
        // 1000 rows.
        for (var reel = 0; reel < display.Count; reel++)
            for (var row = edge; row < display[reel].Count - edge; row++)
                if (symbols.TryGetValue(display[reel][row], out var symbol))
                    yield return (row + 1000 * reel, reel, row, symbol);
    }
}
