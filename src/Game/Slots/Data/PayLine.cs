using System.Globalization;

namespace Game.Slots.Data;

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
