using System.Collections.Concurrent;
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// What a data set's lines pay by the plain rules: on average, exactly, and on one grid. Every row of symbols that pays
/// is priced once and kept in a tree, so that a line costs a few steps.
/// </summary>
sealed class LineReturn
{
    const int Most = 3_000_000;

    static readonly ConcurrentDictionary<string, Lazy<LineReturn?>> Known = [];

    readonly int[][] _lines;
    readonly int[] _symbols;
    readonly Dictionary<int, int> _places;

    // For each node and symbol: the next node, or -1 where the line's pay is decided.
    readonly List<int> _next = [];
    readonly List<float> _pays = [];
    readonly int[] _placeOf;

    LineReturn(MachineData data, int[] symbols, int[][] lines)
    {
        (_symbols, _lines) = (symbols, lines);
        _places = symbols.Index().ToDictionary(s => s.Item, s => s.Index);
        _placeOf = [.. Enumerable.Range(0, symbols[^1] - symbols[0] + 1)
            .Select(v => _places.GetValueOrDefault(v + symbols[0], -1))];
        var rules = data.payTable.allPaytebles.FindAll(rule => !rule.isScatter && !rule.isInvalid);
        var runsOnly = rules.TrueForAll(rule => rule.PaysRunsOnly);
        var sieve = new LineSieve(data.payTable, data.itemManager);
        var pool = new AwardPool();
        List<int> row = [.. lines[0].Select(_ => symbols[0])], seen = [];
        Grow(0, ulong.MaxValue);

        int Grow(int reel, ulong run)
        {
            var node = _next.Count;
            if (node > Most) throw new OverflowException();
            _next.AddRange(symbols.Select(_ => -1));
            _pays.AddRange(symbols.Select(_ => 0f));
            for (var s = 0; s < symbols.Length; s++)
            {
                for (var r = reel; r < row.Count; r++) row[r] = symbols[s];
                // Once no run goes on, what follows changes nothing.
                var still = run & sieve.Fits(symbols[s]);
                if (reel == row.Count - 1 || runsOnly && still == 0) _pays[node + s] = sieve.MayPay(row) ? Price() : 0;
                else _next[node + s] = Grow(reel + 1, still);
            }
            return node;
        }

        float Price()
        {
            seen.Clear();
            foreach (var value in row)
                if (data.itemManager.elementInfos.TryGetValue(value, out var s))
                    seen.Add(s.ReplaceIndex >= 0 ? s.ReplaceIndex : value);
            var award = data.payTable.CreateAwardResult(data.itemManager, 0, seen,
                data.machineSubConfig.wildAccumulation, pool);
            pool.Return(award);
            return (float)(award.v / data.machineSubConfig.coins);
        }
    }

    /// <summary>
    /// Null for a data set without lines, with lines of unlike lengths, or with too many rows of symbols.
    /// </summary>
    public static LineReturn? Of(MachineData data, string set)
    {
        var (layout, config) = (data.machineSubConfig, data.machineConfig.PlistDict);
        var lines = data.lineTable.Lines.Select(l => l.RowNumbers().Take(data.resultData.RandomStrips.Count).ToArray())
            .ToArray();
        if (layout.IsGridModle() || lines.Length == 0) return null;
        if (lines.Any(l => l.Length != lines[0].Length
            || l.Where((row, r) => row < 0 || row >= layout.GetReelLenth(r)).Any())) return null;
        var symbols = data.resultData.resultRawData.reelStripCombinations.Values
            .SelectMany(strips => strips.reelStrips!).SelectMany(strip => strip.Table.Values).Distinct().Order()
                .ToArray();
        var names = DictionaryUtil.GetDictionaryValue(data.machineConfig.machinesDatas, set)!;
        var key = Json.Write(new List<object?>
        {
            symbols, lines, layout.coins, layout.wildAccumulation,
            DictionaryUtil.GetObject(config, "Paytables", names.Text(MachineData.PAY_TABLE)),
            DictionaryUtil.GetObject(config, "SymbolMaps", names.Text(MachineData.SYMBOL_MAP)),
        });
        if (Known.Count > 32) Known.Clear();
        return Known.GetOrAdd(key, _ => new(() =>
        {
            try
            {
                return new LineReturn(data, symbols, lines);
            }
            catch (OverflowException)
            {
                return null;
            }
        })).Value;
    }

    /// <summary>In bets, on a fresh draw from these strips.</summary>
    public double Expected(RandomStripCombination<int> strips, MachineSubConfig layout)
    {
        var chances = _lines[0].Select((_, r) => Chances(strips.GetRandomStrip(r)!.Table, layout.GetReelLenth(r)))
            .ToArray();
        return _lines.Sum(line => Walk(line, 0, 0));

        double Walk(int[] line, int reel, int node)
        {
            var (sum, row) = (0d, chances[reel][line[reel]]);
            for (var s = 0; s < row.Length; s++)
                if (row[s] > 0)
                    sum += row[s] * (_next[node + s] < 0 ? _pays[node + s] : Walk(line, reel + 1, _next[node + s]));
            return sum;
        }
    }

    /// <summary>In bets, on the windows that these strips show.</summary>
    public double Won(List<RandomStrip<int>> strips)
    {
        var won = 0d;
        foreach (var line in _lines)
            for (int reel = 0, node = 0; ; reel++)
            {
                var at = node + _placeOf[strips[reel].results[line[reel]] - _symbols[0]];
                if ((node = _next[at]) >= 0) continue;
                won += _pays[at];
                break;
            }
        return won;
    }

    // For each row the chance of each symbol.
    double[][] Chances(StripTable<int> strip, int rows)
    {
        var chances = Enumerable.Range(0, rows).Select(_ => new double[_symbols.Length]).ToArray();
        var count = strip.Values.Length;
        for (var stop = 0; stop < count; stop++)
            for (var row = 0; row < rows; row++)
                chances[row][_places[strip.Values[(stop + row
                    + rows * count - rows / 2) % count]]] += (double)strip.Weights[stop] / strip.Total;
        return chances;
    }
}
