namespace Game.Slots.Data;

/// <summary>
/// Tells at a glance which lines can't pay, so that only the few others are held against the rules. Each line rule is a
/// bit; for every symbol the sieve knows which rules it can take part in. It may let a losing line through, never hold
/// a winning one back.
/// </summary>
internal sealed class LineSieve
{
    private const int Most = 7;

    private static readonly int[] InOrder = [.. Enumerable.Range(0, 32)];

    private readonly ulong[] _fits;

    /// <summary>By cells from the left: rules that such a run may satisfy.</summary>
    private readonly ulong[] _runs = new ulong[Most + 1];

    /// <summary>By cells anywhere on the line: rules that so many may satisfy.</summary>
    private readonly ulong[] _anywhere = new ulong[Most + 1];

    private readonly bool _hasAnywhere;

    public LineSieve(Paytable paytable, ItemManager symbols)
    {
        _fits = new ulong[symbols.elementInfos.Keys.Where(v => v < 1024).DefaultIfEmpty(0).Max() + 2];
        Array.Fill(_fits, ulong.MaxValue);
        foreach (var (value, _) in symbols.elementInfos)
            if (value + 1 < _fits.Length && value >= -1) _fits[value + 1] = 0;

        var bit = 0;
        foreach (var rule in paytable.allPaytebles)
        {
            if (rule.isScatter || rule.isInvalid || rule.LeastCount == int.MaxValue) continue;
            var mark = 1UL << (bit++ & 63);
            var heaviest = 1;
            foreach (var (value, symbol) in symbols.elementInfos)
            {
                // Lines see a symbol's replacement in its place.
                var seen = symbol.ReplaceIndex >= 0
                    ? symbols.elementInfos.GetValueOrDefault(symbol.ReplaceIndex) : symbol;
                if (seen != null && !seen.isWild && !rule.symbolList.Contains(seen.Index)) continue;
                heaviest = Math.Max(heaviest, seen?.Weight ?? 1);
                if (value + 1 < _fits.Length && value >= -1) _fits[value + 1] |= mark;
            }
            var cells = Math.Min((rule.LeastCount + heaviest - 1) / heaviest, Most);
            (rule.PaysRunsOnly ? _runs : _anywhere)[cells] |= mark;
        }
        _hasAnywhere = _anywhere.Any(r => r != 0);
    }

    /// <summary>The symbols known here, the blank included; others fit every rule.</summary>
    public int Size => _fits.Length;

    /// <summary>The rules that a symbol can take part in.</summary>
    public ulong Fits(int value) => (uint)(value + 1) < (uint)_fits.Length ? _fits[value + 1] : ulong.MaxValue;

    /// <param name="symbols">A line as drawn.</param>
    public bool MayPay(List<int> symbols)
    {
        if (symbols.Count > InOrder.Length) return true;
        Span<ulong> fits = stackalloc ulong[symbols.Count];
        for (var i = 0; i < fits.Length; i++) fits[i] = Fits(symbols[i]);
        return MayPay(fits, InOrder.AsSpan(0, fits.Length));
    }

    /// <param name="cells">What the cells of the display fit.</param>
    /// <param name="line">The line's cells, leftmost first.</param>
    public bool MayPay(ReadOnlySpan<ulong> cells, ReadOnlySpan<int> line)
    {
        if (_hasAnywhere && MayPayAnywhere(cells, line)) return true;
        var run = ulong.MaxValue;
        for (var i = 0; i < line.Length; i++)
        {
            run &= cells[line[i]];
            if (run == 0) return false;
            if ((run & _runs[Math.Min(i + 1, Most)]) != 0) return true;
        }
        return false;
    }

    // Counts the fitting cells of all rules at once, in three bits for each.
    private bool MayPayAnywhere(ReadOnlySpan<ulong> cells, ReadOnlySpan<int> line)
    {
        if (line.Length > Most) return true;
        ulong ones = 0, twos = 0, fours = 0;
        foreach (var cell in line)
        {
            var fits = cells[cell];
            var carry = ones & fits;
            ones ^= fits;
            fours ^= twos & carry;
            twos ^= carry;
        }
        return ((ones | twos | fours) & _anywhere[1]) != 0
            || ((twos | fours) & _anywhere[2]) != 0
            || ((ones & twos | fours) & _anywhere[3]) != 0
            || (fours & _anywhere[4]) != 0
            || (fours & (ones | twos) & _anywhere[5]) != 0
            || (fours & twos & _anywhere[6]) != 0
            || (fours & twos & ones & _anywhere[7]) != 0;
    }
}
