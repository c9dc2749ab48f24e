namespace Game.Slots.Data;

/// <summary>A named list of pay lines. Machines share the tables; nothing changes one after it is built.</summary>
public sealed class LineTable(LineTable.TableType tableType)
{
    public enum TableType
    {
        Line = 0,

        /// <summary>No lines: the machine pays every counted symbol on the grid.</summary>
        CountSymbol = 1,
    }

    private List<PayLine>? _payLines;
    private string _name = "LineTable";

    public TableType tableType { get; } = tableType;

    internal List<PayLine> Lines => _payLines ?? [];

    /// <summary>Each text holds one line's cells, comma-separated, leftmost reel first.</summary>
    public static LineTable ParseLineTable(string name, IEnumerable<string> lines)
    {
        var table = new LineTable(TableType.Line);
        table.SetPayLines([.. lines.Select(l => new PayLine(CommonUtil.ParseIntArray(l)))]);
        var cells = table.Lines.Exists(line => line.RowNumbers().Any(number => number >= PayLine.Column));
        foreach (var line in table.Lines) line.NamesCells = cells;
        table.SetName(name);
        return table;
    }

    public string Name() => _name;
    public void SetName(string newName) => _name = newName;
    public int TotalPayLineCount() => _payLines?.Count ?? 0;

    /// <summary>A new list.</summary>
    public List<PayLine> PayLines() => [.. Lines];

    public PayLine? GetPayLineAtIndex(int index) =>
        index >= 0 && index < TotalPayLineCount() ? _payLines![index] : null;
    public int GetRowPosition(int payLineIndex, int reelIndex) => _payLines![payLineIndex].RowNumberAt(reelIndex);

    public void AddPayLine(PayLine payline)
    {
        ArgumentNullException.ThrowIfNull(payline);
        (_payLines ??= []).Add(payline);
    }

    public void SetPayLines(List<PayLine>? newPayLines) => _payLines = [.. newPayLines ?? []];

    /// <summary>One line for each row of the array.</summary>
    public void Init(int[,] lines)
    {
        for (var row = 0; row < lines.GetLength(0); row++)
            AddPayLine(new PayLine([.. Enumerable.Range(0, lines.GetLength(1)).Select(reel => lines[row, reel])]));
    }

    /// <summary>How many rows the lines reach.</summary>
    public int RowCountInFrame_deprecated() =>
        Lines.SelectMany(l => l.RowNumbers()).Select(r => r + 1).DefaultIfEmpty(0).Max();
}
