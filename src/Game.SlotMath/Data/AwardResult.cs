using static Game.Slots.Data.AwardPayLine;

namespace Game.Slots.Data;

/// <summary>
/// The awards of a spin. Coin and jackpot awards are sorted by value, highest first, others stand before them or where
/// they were added. The total is in pay-table credits while the result is evaluated, in coins afterwards.
/// </summary>
public sealed class AwardResult : GameAward
{
    private readonly AwardPool _pool;
    private int _awardedCells;

    public readonly List<AwardPayLine> awardPayLineInfo = [];

    public AwardResult() : this(new AwardPool()) { }

    internal AwardResult(AwardPool pool) => _pool = pool;

    public void Reset()
    {
        awardPayLineInfo.Clear();
        _awardedCells = 0;
        v = 0;
    }

    /// <summary>Nobody has seen these awards: their objects may be used again.</summary>
    internal void Discard()
    {
        foreach (var line in awardPayLineInfo) _pool.Return(line);
        Reset();
    }

    public void AddAwardElementIndexOfDisplay(int reelIndex, int elementIndexInReel) => _awardedCells++;

    /// <summary>No award uses any cell.</summary>
    public bool IsAwardElementIndexOfDisplayDictEmpty() => _awardedCells == 0;

    /// <summary>
    /// For evaluated awards: what isn't awarded is dropped, a jackpot takes the value of its live pool.
    /// </summary>
    public void AddAwardPayLine(AwardPayLine? awardPayLine, int lineAnimationTag, MachineData machineData)
    {
        if (awardPayLine == null || !awardPayLine.isAwarded()) return;
        if (awardPayLine.jackpotIndex >= 0)
            awardPayLine.v = machineData.GetJackpotAwardWithCoins(awardPayLine.jackpotIndex);
        foreach (var cell in awardPayLine.symbolIndexs) AddAwardElementIndexOfDisplay(cell.rIdx, cell.sInR);
        if (awardPayLine.IsCoins())
        {
            Animate(awardPayLine, awardPayLine.v < lineAnimationTag
                ? AnimationState.WinLowCoins : AnimationState.WinHighCoins);
            InsertAward(awardPayLine);
        }
        else
        {
            Animate(awardPayLine, AnimationState.BounsAndFreespin);
            awardPayLineInfo.Insert(0, awardPayLine);
        }
    }

    /// <summary>Sorts a coin award in, behind those of its value, and adds it to the total.</summary>
    public void InsertAward(AwardPayLine bounusAwardLine)
    {
        var at = 0;
        while (at < awardPayLineInfo.Count
            && !(awardPayLineInfo[at].IsCoins() && awardPayLineInfo[at].v < bounusAwardLine.v))
            at++;
        awardPayLineInfo.Insert(at, bounusAwardLine);
        v += bounusAwardLine.v;
    }

    /// <summary>A coin award at one cell, listed whatever its value.</summary>
    public void AddAwardPayLine(double awardValue, string awardName, int reelIndex, int sindex) =>
        Append(AwardType.Coins, awardValue, awardName, new SymbolIndex(reelIndex, sindex), AnimationState.WinHighCoins,
            true);

    public void AddAwardPayLine(double awardValue, string awardName, IEnumerable<SymbolIndex> symbolIndexs) =>
        Append(AwardType.Coins, awardValue, awardName, symbolIndexs, AnimationState.WinHighCoins, true);

    /// <summary>A coin award without cells.</summary>
    public void AddAwardPayLine(double awardValue, string awardName) =>
        Append(AwardType.Coins, awardValue, awardName, [], AnimationState.WinHighCoins, true);

    public void AddJackpotAward(int jackpotIndex, double awardValue, string awardName, int reelIndex, int sindex,
        bool needInsert) =>
        AddJackpotAward(jackpotIndex, awardValue, awardName, [new SymbolIndex(reelIndex, sindex)], needInsert);

    /// <param name="needInsert">The award goes to the front.</param>
    public void AddJackpotAward(int jackpotIndex, double awardValue, string awardName,
        IEnumerable<SymbolIndex> symbolIndexs, bool needInsert)
    {
        var line = Append(AwardType.Jackpot, awardValue, awardName, symbolIndexs, AnimationState.WinHighCoins, true);
        line.jackpotIndex = jackpotIndex;
        if (!needInsert) return;
        awardPayLineInfo.RemoveAt(awardPayLineInfo.Count - 1);
        awardPayLineInfo.Insert(0, line);
    }

    public void AddFreespinAward(int awardValue, int reelIndex, int sindex, string machineData) =>
        AddFreespinAward(awardValue, [new SymbolIndex(reelIndex, sindex)], machineData);

    public void AddFreespinAward(int awardValue, IEnumerable<SymbolIndex> symbolIndexs, string machineData)
    {
        if (awardValue > 0) Append(AwardType.Freespin, awardValue, "Freespin", symbolIndexs,
            AnimationState.BounsAndFreespin, false).machineData = machineData;
    }

    /// <summary>A feature of the machine's own. It is named like free spins.</summary>
    public void AddCustomAward(double awardValue, int reelIndex, int sindex, string machineData)
    {
        if (awardValue > 0)
            Append(AwardType.Custom, awardValue, "Freespin", new SymbolIndex(reelIndex, sindex),
                AnimationState.BounsAndFreespin, false).machineData = machineData;
    }

    /// <summary>Lists a value that the total already holds.</summary>
    public void AddAwardPayLineWithoutV(double awardValue, int count, AnimationState animationState) =>
        Append(AwardType.Coins, awardValue, string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"Lock_{count}_Coins"), [], animationState, false);

    public List<AwardPayLine> GetFreespinwin() => awardPayLineInfo.FindAll(l => l.IsFreespinAward());
    public List<AwardPayLine> GetCoinswin() => awardPayLineInfo.FindAll(l => l.IsCoins());
    public List<AwardPayLine> GetJackpotAwardPayLine() => awardPayLineInfo.FindAll(IsJackpotWin);

    public AwardPayLine? GetBonuswin()
    {
        foreach (var line in awardPayLineInfo)
            if (line.IsBonusgame()) return line;
        return null;
    }

    /// <summary>The won jackpots, each once, in the order of the awards.</summary>
    public List<int> GetJackpotWin() =>
        [.. awardPayLineInfo.Where(IsJackpotWin).Select(l => l.jackpotIndex).Distinct()];

    public AwardPayLine? GetJackpotWinAwardPayLine()
    {
        foreach (var line in awardPayLineInfo)
            if (IsJackpotWin(line)) return line;
        return null;
    }

    public AwardPayLine? GetJackpotWinAwardPayLine(int jackpotIndex) =>
        awardPayLineInfo.Find(l => l.IsCoins() && l.jackpotIndex == jackpotIndex);
    public bool GetAwardPayLineByLineIndex(int lineIndex) => awardPayLineInfo.Exists(l => l.LineIndex == lineIndex);

    /// <summary>What a line of these symbols would pay. Nothing is added.</summary>
    public static AwardPayLine CreateLineData(MachineData machineData, IEnumerable<string> symbols) =>
        machineData.payTable.CreateAwardResult(machineData.itemManager, 0,
            [.. symbols.Where(machineData.itemManager.indexMap.ContainsKey)
                .Select(machineData.itemManager.getSymbolIndex)],
            machineData.machineSubConfig.wildAccumulation);

    private static bool IsJackpotWin(AwardPayLine line) => line.IsCoins() && line.jackpotIndex >= 0;

    private AwardPayLine Append(AwardType type, double value, string name, SymbolIndex cell, AnimationState animation,
        bool counts)
    {
        var line = _pool.Take(-1);
        line.symbolIndexs.Add(cell);
        return Append(line, type, value, name, animation, counts);
    }

    private AwardPayLine Append(AwardType type, double value, string name, IEnumerable<SymbolIndex> cells,
        AnimationState animation, bool counts)
    {
        var line = _pool.Take(-1);
        line.symbolIndexs.AddRange(cells);
        return Append(line, type, value, name, animation, counts);
    }

    private AwardPayLine Append(AwardPayLine line, AwardType type, double value, string name, AnimationState animation,
        bool counts)
    {
        line.awardType = type;
        line.v = value;
        line.n = name;
        _awardedCells += line.symbolIndexs.Count;
        Animate(line, animation);
        awardPayLineInfo.Add(line);
        if (counts) v += value;
        return line;
    }

    private static void Animate(AwardPayLine line, AnimationState animation)
    {
        line.awardNumberCount = line.symbolIndexs.Count;
        line.CreateDefaultAnimations(animation, 0);
    }
}
