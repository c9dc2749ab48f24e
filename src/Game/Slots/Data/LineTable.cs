using System.Globalization;
using Game.Core;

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
        table.SetName(name);
        return table;
    }

    public string Name() => _name;
    public void SetName(string newName) => _name = newName;
    public int TotalPayLineCount() => _payLines?.Count ?? 0;

    /// <summary>A new list.</summary>
    public List<PayLine> PayLines() => [.. Lines];

    public PayLine? GetPayLineAtIndex(int index) => index >= 0 && index < TotalPayLineCount() ? _payLines![index] : null;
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
    public int RowCountInFrame_deprecated() => Lines.SelectMany(l => l.RowNumbers()).Select(r => r + 1).DefaultIfEmpty(0).Max();
}

/// <summary>For each reel, leftmost first, the cell of its column that the line passes through; 0 is the top.</summary>
public sealed class PayLine
{
    private readonly int[] _rowNumbers;

    public PayLine(int[] rowNumbers)
    {
        ArgumentNullException.ThrowIfNull(rowNumbers);
        _rowNumbers = rowNumbers;
    }

    public int[] RowNumbers() => _rowNumbers;
    public int RowNumberAt(int reelIndex) => _rowNumbers[reelIndex];
    public int GetSize() => _rowNumbers.Length;
    public override string ToString() => string.Join(',', _rowNumbers.Select(r => r.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Both lines run through the same cells on that reel and the next.</summary>
    public bool isSameAtIndex(PayLine payLine, int index) =>
        index >= 0 && index + 1 < Math.Min(payLine.GetSize(), GetSize())
        && _rowNumbers[index] == payLine._rowNumbers[index] && _rowNumbers[index + 1] == payLine._rowNumbers[index + 1];

    public bool startWithSameLine(PayLine payLine) => isSameAtIndex(payLine, 0);
}
