namespace Game.Slots.Data;

/// <summary>
/// Where symbols stand in the result, and how many. On a machine of exactly one line only the middle row counts, unless
/// all rows are asked for.
/// </summary>
public partial class MachineData
{
    /// <summary>The machine pays on other than one line.</summary>
    public bool n_singleLine => lineTable != null && lineTable.TotalPayLineCount() != 1;

    public bool overlapHalfSymbol => machineSubConfig.overlapHalfSymbol;

    /// <summary>The first and last cell of every column aren't searched.</summary>
    public virtual bool NotAllLine() => machineSubConfig.overlapHalfSymbol;

    public Dictionary<int, List<int>> GetPositionByTag(string symbolTag, bool getAll = false) => n_singleLine || getAll
        ? resultData.GetPositionByTag(symbolTag, itemManager, NotAllLine(), 1)
        : resultData.GetMiddleLinePositionByTag(symbolTag, itemManager);

    public Dictionary<int, List<int>> GetPositionsByName(string symbolName) => n_singleLine
        ? resultData.GetPositionByName(symbolName, itemManager, NotAllLine())
        : resultData.GetMiddleLinePositionByName(symbolName, itemManager);

    public Dictionary<int, List<int>> GetPositionByValue(int symbolValue, bool scatter = false) =>
        n_singleLine || scatter
        ? resultData.GetPositionByVaule(symbolValue, NotAllLine())
        : resultData.GetMiddleLinePositionByVaule(symbolValue);

    /// <summary>
    /// The cells of <see cref="GetPositionByValue"/> for several symbols, each cell once, reel by reel.
    /// </summary>
    internal void ListCells(List<int> symbols, bool scatter, List<SymbolIndex> cells)
    {
        var all = n_singleLine || scatter;
        var edge = all && NotAllLine() ? 1 : 0;
        for (var reel = 0; reel < resultData.RandomStrips.Count; reel++)
        {
            var window = resultData.RandomStrips.reelStrips![reel].results;
            for (var s = 0; s < symbols.Count; s++)
            {
                if (symbols.IndexOf(symbols[s]) < s) continue;
                for (var row = all ? edge : window.Count / 2; row < (all
                    ? window.Count - edge : Math.Min(window.Count, window.Count / 2 + 1)); row++)
                    if (window[row] == symbols[s]) cells.Add(new SymbolIndex(reel, row));
            }
        }
    }

    public int GetSymbolNumberByTag(string symbolTag) => Utilities.GetCountInDictList(GetPositionByTag(symbolTag)!);
    public virtual int GetCollectSymbol() => Utilities.GetCountInDictList(GetPositionByTag("IsCollect", true)!);
    public virtual int GetWildSymbol() => Utilities.GetCountInDictList(GetPositionByTag(ItemManager.IS_WILD, true)!);
    public virtual int GetLockSymbol() => Utilities.GetCountInDictList(GetPositionByTag(ItemManager.IsLock, true)!);

    public ItemManager.ItemInfo? GetResultSymbolInfo(int reelIndex, int itemIndex) =>
        itemManager.getSymbolInfo(resultData.RandomStrips.GetResultValue(reelIndex, itemIndex));

    /// <summary>Null when there is no such line.</summary>
    public List<int>? GetResultByPayLine(int index) =>
        lineTable.GetPayLineAtIndex(index) is { } payLine ? [.. GetResultByLine(payLine)] : null;

    public double IsMaybeWinInLine(int lineIndex) =>
        GetResultByPayLine(lineIndex) is { } result ? payTable.IsMaybeWinInLine(itemManager, result) : -1;

    /// <summary>For developers.</summary>
    public string GetResultStripName() =>
        $"R = {resultData.currentSelectResult.rName},  Strip = {resultData.currentSelectResult.stripName}";

    /// <summary>Award cells are column and place on a grid, and must be turned into reels.</summary>
    public virtual bool ChangeSymbolIndex() => machineSubConfig.IsGridModle();
}
