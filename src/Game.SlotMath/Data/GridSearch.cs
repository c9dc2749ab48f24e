namespace Game.Slots.Data;

/// <summary>Finds symbols in columns. The maps have an entry for every column, empty where nothing fits.</summary>
internal static class GridSearch
{
    /// <param name="columns">From the left, each from its top.</param>
    /// <param name="fits">Tells of a symbol's value whether it is looked for.</param>
    /// <param name="edge">So many cells at either end of a column are left out.</param>
    public static Dictionary<int, List<int>> Find(IEnumerable<List<int>> columns, Func<int, bool> fits, int edge)
    {
        // Room for the usual five reels: this runs for every draw of many machines.
        var map = new Dictionary<int, List<int>>(5);
        foreach (var column in columns)
        {
            List<int> cells = [];
            for (var cell = edge; cell < column.Count - edge; cell++)
                if (fits(column[cell])) cells.Add(cell);
            map.Add(map.Count, cells);
        }
        return map;
    }

    /// <summary>Looks at the middle cells alone; of an even number, at the lower one.</summary>
    public static Dictionary<int, List<int>> FindInMiddle(IEnumerable<List<int>> columns, Func<int, bool> fits)
    {
        var map = new Dictionary<int, List<int>>();
        foreach (var column in columns)
            map.Add(map.Count, column.Count > 0 && fits(column[column.Count / 2]) ? [column.Count / 2] : []);
        return map;
    }
}
