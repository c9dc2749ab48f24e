using System.Globalization;

namespace Game.Slots.Data;

/// <summary>For each reel, leftmost first, the cell of its column that the line passes through; 0 is the top.</summary>
public sealed class PayLine
{
    internal const int Column = 100;

    private readonly int[] _rowNumbers;

    /// <summary>
    /// On a grid: each number is a column times 100 plus a row, so that a line may run down a column.
    /// </summary>
    public bool NamesCells { get; internal set; }

    public PayLine(int[] rowNumbers)
    {
        ArgumentNullException.ThrowIfNull(rowNumbers);
        _rowNumbers = rowNumbers;
    }

    public int[] RowNumbers() => _rowNumbers;
    public int RowNumberAt(int reelIndex) => _rowNumbers[reelIndex] % Column;

    /// <summary>Where its nth cell lies: not in the nth column on a line that names its cells.</summary>
    public int ColumnAt(int place) => NamesCells ? _rowNumbers[place] / Column : place;

    public int GetSize() => _rowNumbers.Length;
    public override string ToString() =>
        string.Join(',', _rowNumbers.Select(r => r.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Both lines run through the same cells on that reel and the next.</summary>
    public bool isSameAtIndex(PayLine payLine, int index) =>
        index >= 0 && index + 1 < Math.Min(payLine.GetSize(), GetSize())
        && _rowNumbers[index] == payLine._rowNumbers[index] && _rowNumbers[index + 1] == payLine._rowNumbers[index + 1];

    public bool startWithSameLine(PayLine payLine) => isSameAtIndex(payLine, 0);
}
