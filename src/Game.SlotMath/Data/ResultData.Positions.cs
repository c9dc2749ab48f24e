/*
 * Copies the working grid and searches it for symbols. The searches by tag, value or name build a
 * test for one symbol and hand it, with the current windows, to GridSearch through Find or
 * FindInMiddle. The position maps that come back can be given to GetValueByPosition to read the
 * symbols there. Nothing here draws or changes a window.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Game.Slots.Data;

/// <summary>
/// Where symbols stand in the drawn grid. Maps have an entry for every reel, empty where nothing matches.
/// </summary>
public sealed partial class ResultData
{
    /// <summary>
    /// A new list, so changing it leaves the strip's window alone; a reel without a window gives an
    /// empty list.
    /// </summary>
    public List<int> GetReelSymbols(int reelIndex) => [.. RandomStrips.GetStripResults(reelIndex) ?? []];

    /// <summary>A copy of the grid.</summary>
    public List<List<int>> GetCurrentSymbols() => CopyCurrentSymbols(null);

    /// <summary>Copies the grid into lists that nobody needs any more.</summary>
    internal List<List<int>> CopyCurrentSymbols(List<List<int>>? spare)
    {
        // Surplus reels are dropped from the end and missing ones added below, so a spare grid of
        // another shape fits too.
        var grid = spare ?? new List<List<int>>(RandomStrips.Count);
        while (grid.Count > RandomStrips.Count) grid.RemoveAt(grid.Count - 1);
        for (var reel = 0; reel < RandomStrips.Count; reel++)
        {
            var window = CollectionsMarshal.AsSpan(RandomStrips.reelStrips![reel].results);
            if (reel == grid.Count) grid.Add(new List<int>(window.Length));
            // The length is set before the span is taken, since growing may replace the list's
            // storage. New cells hold no defined values until the copy fills them all.
            CollectionsMarshal.SetCount(grid[reel], window.Length);
            window.CopyTo(CollectionsMarshal.AsSpan(grid[reel]));
        }
        return grid;
    }

    /// <summary>The windows themselves.</summary>
    internal void ListWindows(List<List<int>> grid)
    {
        // Unlike CopyCurrentSymbols this lists the strips' own lists, so later edits of a window
        // show in the grid and the other way round.
        grid.Clear();
        foreach (var strip in RandomStrips.reelStrips ?? []) grid.Add(strip.results);
    }

    /// <summary>The values at those of the positions that exist.</summary>
    public Dictionary<int, Dictionary<int, int>> GetValueByPosition(Dictionary<int, List<int>>? position)
    {
        var values = new Dictionary<int, Dictionary<int, int>>();
        foreach (var (reel, rows) in position ?? [])
        {
            // Entered before its rows are tested, so a reel whose rows all lie outside the window
            // still has an empty entry.
            var found = values[reel] = [];
            foreach (var row in rows)
                if (row >= 0 && row < RandomStrips.GetResultsCount(reel))
                    found[row] = RandomStrips.GetResultValue(reel, row);
        }
        return values;
    }

    /// <summary>The same with reels and rows in decimal text.</summary>
    public Dictionary<string, Dictionary<string, int>> GetValueByPosition(Dictionary<string, List<int>>? position)
    {
        var values = new Dictionary<string, Dictionary<string, int>>();
        foreach (var (key, rows) in position ?? [])
        {
            // The text key is parsed only to read the reel; the result keeps it as it was given.
            var reel = int.Parse(key, CultureInfo.InvariantCulture);
            var found = values[key] = [];
            foreach (var row in rows)
                if (row >= 0 && row < RandomStrips.GetResultsCount(reel))
                    found[row.ToString(CultureInfo.InvariantCulture)] = RandomStrips.GetResultValue(reel, row);
        }
        return values;
    }

    /// <summary>With blanks, that many rows at either end are left out.</summary>
    public Dictionary<int, List<int>> GetPositionByTag(string speicalTag, ItemManager symbolMap, bool hasBlank,
        int offset) =>
        Find(symbolMap.Tagged(speicalTag).Contains, hasBlank ? offset : 0);

    /// <summary>
    /// With blanks, the first and the last row are left out.
    /// </summary>
    public Dictionary<int, List<int>> GetPositionByVaule(int symbolValue, bool hasBlank) =>
        Find(v => v == symbolValue, hasBlank ? 1 : 0);

    /// <summary>
    /// Turns the name into one symbol index first and then compares values; GetSymbolPositionByName
    /// compares the name of each cell instead.
    /// </summary>
    public Dictionary<int, List<int>> GetPositionByName(string symbolName, ItemManager symbolMap, bool hasBlank) =>
        GetPositionByVaule(symbolMap.getSymbolIndex(symbolName), hasBlank);

    public Dictionary<int, List<int>> GetMiddleLinePositionByTag(string speicalTag, ItemManager symbolMap) =>
        FindInMiddle(symbolMap.Tagged(speicalTag).Contains);

    public Dictionary<int, List<int>> GetMiddleLinePositionByVaule(int symbolValue) =>
        FindInMiddle(v => v == symbolValue);

    public Dictionary<int, List<int>> GetMiddleLinePositionByName(string symbolName, ItemManager symbolMap) =>
        GetMiddleLinePositionByVaule(symbolMap.getSymbolIndex(symbolName));

    public List<int> GetMiddleLineSymbolValues()
    {
        var values = new List<int>();
        // The middle row is half the count rounded down: row 1 of 3, row 2 of 4.
        for (var reel = 0; reel < RandomStrips.Count; reel++)
            values.Add(RandomStrips.GetResultValue(reel, RandomStrips.GetResultsCount(reel) / 2));
        return values;
    }

    public Dictionary<int, List<int>> GetSymbolPositionByTag(string speicalTag, ItemManager symbolMap, bool hasBlank) =>
        Find(symbolMap.Tagged(speicalTag).Contains, hasBlank ? 1 : 0);

    /// <summary>
    /// Looks up the name of every cell tested, so different symbols that share a name all match.
    /// </summary>
    public Dictionary<int, List<int>> GetSymbolPositionByName(string symbolName, ItemManager symbolMap,
        bool hasBlank) =>
        Find(v => symbolMap.NameOf(v) == symbolName, hasBlank ? 1 : 0);

    /// <summary>
    /// Evaluated when it is walked, so a search sees the strips as they are at that moment; without
    /// strips there is nothing to search.
    /// </summary>
    private IEnumerable<List<int>> Windows => (RandomStrips.reelStrips ?? []).Select(static s => s.results);

    private Dictionary<int, List<int>> Find(Func<int, bool> fits, int edge) => GridSearch.Find(Windows, fits, edge);
    private Dictionary<int, List<int>> FindInMiddle(Func<int, bool> fits) => GridSearch.FindInMiddle(Windows, fits);
}
