using System.Runtime.CompilerServices;

namespace Themes.Locks.ZadiDoderoviRorediz;

/// <summary>
/// Bullion Burrow: figures spell the win and a wild multiplies it; locks hold their reels; gold brings runs of the
/// ring.
/// </summary>
public sealed class ZadiDoderoviRoredizMachineData : NumberMachineData
{
    /// <summary>The prizes in the order of the ring: their table's, backwards.</summary>
    public readonly List<ItemManager.ItemInfo> bonusItemInfos = [];

    public Dictionary<int, List<int>> goldPrizeIndex = [];

    public ZadiDoderoviRoredizMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        var map = Ring.goldPrizeGameSymbolMap = machineConfig.GetSymbolMap("GoldPrizeGameSymbolMap")!;
        foreach (var entry in NeedTable(ZadiDoderoviRoredizBonusData.Table)?.weightDatas.Reverse() ?? [])
            bonusItemInfos.Add(map.getSymbolInfo(entry.value)!);
    }

    public ZadiDoderoviRoredizBonusData Ring => (ZadiDoderoviRoredizBonusData)bonusGameData!;
    public override IEnumerable<int> BonusJackpots => Ring.Award.vs.Where(v => v <= 0).Select(v => (int)-v);

    public override void CreatNormal() => CreateScatterWin();

    /// <summary>Of several wilds the last one counts.</summary>
    protected override int Multiplier(List<SymbolIndex> cells)
    {
        var times = 1;
        foreach (var (cell, wild) in SymbolsAt(GetPositionByTag(ItemManager.IS_WILD)))
            if ((times = wild.Mutipler) >= 1) cells.Add(cell);
        return Math.Max(1, times);
    }

    public int Times => Multiplier([]);

    /// <summary>The figure of each reel, -1 for none.</summary>
    public List<int> GetNumberByReelIndex() => [.. scoreNumbers.Select(reel => reel.Value
        .Select(row => GetResultSymbolInfo(reel.Key, row)!.getIntValue("ScoreNumber", 0))
        .LastOrDefault(figure => figure >= 0, -1))];

    public override void CheckNewLock()
    {
        HoldLocks();
        var (held, respin) = (awardProcess.ntl.Count, lockPosition.Count > 0);
        // With all reels held none is left to spin.
        var more = held > lockPosition.Count && held < machineSubConfig.GetXReelCount();
        awardProcess.fh = more ? respin ? 1 : 0 : respin ? 2 : -1;
        if (!more) awardProcess.ntl.Clear();
    }

    public override void CheckWinBonus()
    {
        goldPrizeIndex = GetPositionByTag("IsGoldStack");
        awardProcess.wb = goldPrizeIndex.Values.Any(rows => rows.Count > 0);
        Ring.Award.bc = SymbolsAt(goldPrizeIndex).Sum(gold => Math.Max(0, gold.Symbol.getIntValue("BonusTimes", 0)));
    }

    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<ZadiDoderoviRoredizMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<ZadiDoderoviRoredizBonusData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<ZadiDoderoviRoredizReplaceGameData>(DataSwitch.ClassPrefix);
    }
}
