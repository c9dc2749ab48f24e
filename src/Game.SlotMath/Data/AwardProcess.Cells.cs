/*
 * Turns a symbol index, name or tag into a test on one cell's value and runs it over the grid that
 * getCurrentDisplaySymbols gives. That is the last grid while the result is made and the presented
 * one afterwards, so the same call can answer differently once AddProcess has moved on. Nothing is
 * cached or changed here.
 */
namespace Game.Slots.Data;

/// <summary>
/// Where symbols stand in the current grid. Maps have an entry for every column, empty where nothing matches.
/// </summary>
public sealed partial class AwardProcess
{
    /// <summary>With blanks, the first and last cell of a column are left out.</summary>
    public Dictionary<int, List<int>> GetSpecialSymbolIndex(string speicalTag, ItemManager symbolMap, bool hasBlank) =>
        Find(v => symbolMap.HasTag(v, speicalTag), hasBlank);

    public Dictionary<int, List<int>> GetSymbolIndexMap(string symbolName, ItemManager symbolMap, bool hasBlank) =>
        GetSymbolIndexMap(symbolMap.getSymbolIndex(symbolName), hasBlank);

    public Dictionary<int, List<int>> GetSymbolIndexMap(int symbolIndex, bool hasBlank) =>
        Find(v => v == symbolIndex, hasBlank);

    /// <summary>
    /// Compares names cell by cell, where GetSymbolIndexMap looks the name up once and then
    /// compares indexes.
    /// </summary>
    public Dictionary<int, List<int>> GetSymbolIndexByName(string symbolName, ItemManager symbolMap, bool hasBlank) =>
        Find(v => symbolMap.NameOf(v) == symbolName, hasBlank);

    public Dictionary<int, List<int>> GetSpecialSymbolIndexInReelData(string speicalTag, ItemManager symbolMap) =>
        Find(v => symbolMap.HasTag(v, speicalTag), false);

    public Dictionary<int, List<int>> GetMiddleLineSymbolByTag(string speicalTag, ItemManager symbolMap) =>
        FindInMiddle(v => symbolMap.HasTag(v, speicalTag));

    public Dictionary<int, List<int>> GetMiddleLineSymbolByName(string symbolName, ItemManager symbolMap) =>
        GetMiddleLineSymbolByName(symbolMap.getSymbolIndex(symbolName), symbolMap);

    public Dictionary<int, List<int>> GetMiddleLineSymbolByName(int symbolIndex, ItemManager symbolMap) =>
        FindInMiddle(v => v == symbolIndex);

    /// <summary>
    /// Gives symbol values, not positions, one per column: of 3 cells the one at 1, of 4 the one at
    /// 2. Every column needs a cell.
    /// </summary>
    public List<int> GetMiddleLineSymbolIndex() => [.. (getCurrentDisplaySymbols() ?? []).Select(c => c[c.Count / 2])];

    /// <summary>
    /// Before the first grid is pushed, an empty one is searched instead of null.
    /// </summary>
    private Dictionary<int, List<int>> Find(Func<int, bool> fits, bool hasBlank) =>
        GridSearch.Find(getCurrentDisplaySymbols() ?? [], fits, hasBlank ? 1 : 0);
    private Dictionary<int, List<int>> FindInMiddle(Func<int, bool> fits) =>
        GridSearch.FindInMiddle(getCurrentDisplaySymbols() ?? [], fits);
}
