/*
 * Copies the strips, lines and pays of a machine with five reels and three rows into arrays, then
 * plays spins on these alone. The constructor does all look-ups, so that Draw only indexes and
 * adds. Draw returns the win divided by the machine's coins. It writes over the same grid each
 * time, so one instance can't serve two threads at once.
 */
using Game.Slots.Data;

namespace Dev.Bench;

/// <summary>
/// The sums of one plain line machine on nothing but arrays: the measure for how much the real one may cost.
/// </summary>
internal sealed class BareMachine
{
    private readonly int[][] _symbols;
    /// <summary>
    /// Running sums of the weights on each reel: 2, 3 and 5 become 2, 5 and 10, and the last is the
    /// total.
    /// </summary>
    private readonly int[][] _ends;
    /// <summary>
    /// Each line as places in the grid, which is laid out reel by reel: row 2 of reel 1 is 5.
    /// </summary>
    private readonly int[][] _lines;
    private readonly double[,] _pays;
    private readonly double[] _scatter;
    private readonly int _wild;
    private readonly int _basket;
    private readonly double _coins;
    private readonly int[] _grid = new int[15];

    public BareMachine(MachineData data)
    {
        var strips = data.resultData.RandomStrips.reelStrips!;
        _symbols = [.. strips.Select(s => s.weightDatas.Select(w => w.value).ToArray())];
        _ends = [.. strips.Select(s =>
            s.weightDatas.Select((_, i) => s.weightDatas.Take(i + 1).Sum(w => w.weight)).ToArray())];
        _lines = [.. data.lineTable.PayLines()
            .Select(l => l.RowNumbers().Select((row, reel) => reel * 3 + row).ToArray())];
        // The columns are counts from 0 to 5; whatever has no pay stays zero.
        _pays = new double[data.itemManager.elementInfos.Count, 6];
        foreach (var (symbol, rule) in data.payTable.singleSymbolPaysCon)
            foreach (var (count, pay) in rule.awardMap) _pays[symbol, count] = pay;
        _scatter = new double[16];
        // A count without a pay of its own takes that of the count below: if 3 pays 5 and 4 isn't
        // listed, 4 pays 5 too. The 16 entries reach from no basket to one in all 15 cells.
        for (var count = 1; count < _scatter.Length; count++)
            _scatter[count] = data.payTable.scatterPays[0].awardMap.GetValueOrDefault(count,
                (float)_scatter[count - 1]);
        _wild = data.itemManager.getOneSpecialValue(ItemManager.IS_WILD);
        _basket = data.payTable.scatterPays[0].symbolList[0];
        _coins = data.machineSubConfig.coins;
    }

    public double Draw(Random random)
    {
        var grid = _grid;
        var baskets = 0;
        for (var reel = 0; reel < 5; reel++)
        {
            var ends = _ends[reel];
            var symbols = _symbols[reel];
            var r = random.Next(ends[^1]);
            int low = 0, high = ends.Length - 1;
            // Finds the first end above r. With ends 2, 5 and 10, r = 1 gives stop 0 and r = 2
            // gives stop 1.
            while (low < high)
            {
                var middle = (low + high) / 2;
                if (ends[middle] <= r) low = middle + 1;
                else high = middle;
            }
            // The stop found is the middle row, so the column starts one symbol earlier, at the
            // strip's end for stop 0.
            var at = low == 0 ? symbols.Length - 1 : low - 1;
            for (var row = 0; row < 3; row++)
            {
                var symbol = symbols[at];
                grid[reel * 3 + row] = symbol;
                if (symbol == _basket) baskets++;
                if (++at == symbols.Length) at = 0;
            }
        }
        var won = _scatter[baskets];
        foreach (var line in _lines)
        {
            var symbol = grid[line[0]];
            var count = 1;
            // Wilds at the start take on the first other symbol: wild, wild, A, A, B ends as four
            // of A. Wilds alone keep their own pay.
            for (; count < 5; count++)
            {
                var next = grid[line[count]];
                if (next == symbol || next == _wild) continue;
                if (symbol != _wild) break;
                symbol = next;
            }
            won += _pays[symbol, count];
        }
        return won / _coins;
    }
}
