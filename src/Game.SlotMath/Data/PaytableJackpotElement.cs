using static Game.Slots.Data.AwardPayLine;

namespace Game.Slots.Data;

/// <summary>
/// A rule whose counts stand for jackpots. A jackpot may be on only from a bet: a fixed one, one relative to the
/// player's highest, or both. With both it can be won at any bet, but the server's growth of the pool is added only
/// from the larger.
/// </summary>
public sealed class PaytableJackpotElement : PaytableElement
{
    /// <summary>Counts to jackpots.</summary>
    public readonly Dictionary<int, int> jackpotIndex = [];

    /// <summary>Jackpots to counts.</summary>
    public readonly Dictionary<int, int> jackpotIndexAndNumber = [];

    public readonly Dictionary<int, bool> openJackpotDialog = [];

    /// <summary>By count.</summary>
    public readonly Dictionary<int, int> miniBet = [];

    /// <summary>By jackpot: steps below the player's highest bet.</summary>
    public readonly Dictionary<int, int> miniBetShift = [];

    /// <summary>By count.</summary>
    public readonly Dictionary<int, float> addRate = [];

    /// <summary>The machine's bet and credits per bet; the jackpot room keeps them.</summary>
    public long bet = 1;

    public float coins = 1;

    public PaytableJackpotElement(Dict info) : base(info)
    {
        ReadMap("JackpotIndex", jackpotIndex, static o => Utilities.CastValueInt(o));
        foreach (var (count, level) in jackpotIndex)
            if (!jackpotIndexAndNumber.TryAdd(level, count))
                throw new MachineFileException("JackpotIndex", $"jackpot {level} stands for two counts");
        ReadMap("OpenJackpotDialog", openJackpotDialog, static o => Utilities.CastValueBool(o));
        ReadMap("Minibet", miniBet, static o => Utilities.CastValueInt(o));
        var shifts = new Dictionary<int, int>();
        ReadMap("MinibetShift", shifts, static o => Utilities.CastValueInt(o));
        foreach (var (count, shift) in shifts)
            miniBetShift[jackpotIndex.TryGetValue(count, out var level)
                ? level : throw new MachineFileException("MinibetShift", $"count {count} has no jackpot")] = shift;
        ReadMap("AddRate", addRate, static o => Utilities.CastValueFloat(o));
    }

    public bool ValidJackpotElement(int index) =>
        jackpotIndexAndNumber.TryGetValue(index, out var count) && awardMap.ContainsKey(count);
    public double GetpoolByIndexWithOutBet(int index) =>
        jackpotIndexAndNumber.TryGetValue(index, out var count) ? awardMap.GetValueOrDefault(count) : 0;
    public double GetpoolByIndex(int index, long currentBet) => GetpoolByIndexWithOutBet(index) * currentBet;
    public double GetpoolByIndexWithoutCoins(int index, long currentBet, float coins) =>
        GetpoolByIndexWithOutBet(index) * currentBet / coins;
    public float GetAddRate(int index) =>
        jackpotIndexAndNumber.TryGetValue(index, out var count) ? addRate.GetValueOrDefault(count) * bet : 0;
    public int GetMiniBetByIndex(int index) =>
        jackpotIndexAndNumber.TryGetValue(index, out var count) ? miniBet.GetValueOrDefault(count) : 0;

    /// <summary>A shift of 0 asks for the player's highest bet.</summary>
    public long GetMiniBetShiftByIndex(int index) =>
        jackpotIndexAndNumber.ContainsKey(index) && miniBetShift.TryGetValue(index, out var shift)
            ? BetConfig.GetInstance().MaxSubBetForCurrentLevel(shift) : 0;

    /// <summary>The larger threshold of a jackpot that has both; else -1.</summary>
    public long GetEnableBoth(int JackpotIndex) =>
        GetMiniBetByIndex(JackpotIndex) is var least and not 0 && miniBetShift.ContainsKey(JackpotIndex)
            ? Math.Max(least, GetMiniBetShiftByIndex(JackpotIndex)) : -1;

    /// <summary>Whether the bet reaches both thresholds; true for a jackpot that doesn't have both.</summary>
    public bool GetEnableByMiniBetAndShiftBet(int JackpotIndex) =>
        jackpotIndexAndNumber.ContainsKey(JackpotIndex)
            && (GetEnableBoth(JackpotIndex) is var least && (least == -1 || bet >= least));

    /// <summary>Whether the jackpot can be won at this bet.</summary>
    public bool GetEnable(int Number, int JackpotIndex) =>
        GetEnableBoth(JackpotIndex) != -1 || bet >= GetLeastBet(Number, JackpotIndex);

    /// <summary>The bet from which all of the jackpot can be won.</summary>
    public long GetLeastBet(int JackpotIndex) => !jackpotIndexAndNumber.TryGetValue(JackpotIndex, out var count) ? 0
        : GetEnableBoth(JackpotIndex) is not -1 and var both ? both : GetLeastBet(count, JackpotIndex);

    private long GetLeastBet(int count, int index) =>
        miniBet.TryGetValue(count, out var least) ? least : GetMiniBetShiftByIndex(index);

    public bool GetEnableByIndex(int index) =>
        jackpotIndexAndNumber.TryGetValue(index, out var count) && GetEnable(count, index);
    public bool OpenDialog(int index) =>
        jackpotIndexAndNumber.TryGetValue(index, out var count) && openJackpotDialog.GetValueOrDefault(count);

    /// <summary>Counts the symbols anywhere on the line; the highest count whose jackpot is on wins.</summary>
    public AwardPayLine CheckJackpotAward(ItemManager symbolMap, List<int> results, AwardPayLine awardPayLine)
    {
        awardPayLine.Clear();
        if (isInvalid) return awardPayLine;
        awardPayLine.awardType = AwardType.Jackpot;
        var missing = isFixed ? AllMissing() : null;
        var count = 0;
        foreach (var value in results)
        {
            var listed = symbolList.Contains(value);
            awardPayLine.awardPosition.Add(listed);
            if (!listed) continue;
            missing?.Remove(value);
            count += Info(symbolMap, value).Weight;
            TryWin(count, awardPayLine);
        }
        if (missing?.Count > 0) awardPayLine.Clear();
        return awardPayLine;
    }

    /// <summary>
    /// Counts the symbols on the grid; the highest count whose jackpot is on wins. The award lists the cells in any
    /// case.
    /// </summary>
    public override AwardPayLine CheckScatterAward(MachineData machineData)
    {
        var award = machineData.NewAward(-4);
        var cells = award.symbolIndexs;
        machineData.ListCells(symbolList, allposition, cells);
        var count = cells.Count;
        if (StartAtZero)
        {
            var reel = 0;
            for (count = 0; count < cells.Count && cells[count].rIdx <= reel
                && cells[count].rIdx < machineData.machineSubConfig.GetXReelCount(); count++)
                reel = cells[count].rIdx + 1;
        }
        while (count > 0 && !TryWin(count, award)) count--;
        return award;
    }

    private bool TryWin(int count, AwardPayLine award)
    {
        if (!awardMap.TryGetValue(count, out var pay) || !jackpotIndex.TryGetValue(count, out var level)
            || !GetEnable(count, level))
            return false;
        award.awardType = AwardType.Jackpot;
        award.jackpotIndex = level;
        award.openJackpotDialog = openJackpotDialog.GetValueOrDefault(count);
        award.n = GetAwardName(count);
        award.v = pay;
        if (JackpotData.Instance.GetCurrentJackpotRoom() is { } room && GetEnableByMiniBetAndShiftBet(level))
            award.v += (double)coins * room.GetServerAddPoolCoins(level) / bet;
        return true;
    }
}
