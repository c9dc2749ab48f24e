namespace Game.Slots.Design;

/// <summary>Lays symbols out on a strip, evenly, and weighs its stops.</summary>
sealed class StripMaker(SymbolSet symbols, Tuning tuning)
{
    // Fine enough for the return to be met within a hundredth of a percent.
    const int Weight = 1000;

    readonly List<SymbolDescription> _ranked = [.. symbols.Where(s => s.TopPay > 0).OrderBy(s => s.TopPay)];

    /// <param name="shares">How often each symbol is on this strip; a part of a place is a place that weighs
    /// less.</param>
    /// <param name="rows">How many symbols the reel shows.</param>
    /// <param name="reel">Strips of the same shares differ by reel.</param>
    /// <param name="seed">Of the machine.</param>
    public string Make(double[] shares, int rows, int reel, int seed)
    {
        shares = Divide(shares, reel);
        var between = symbols.FindIndex(s => s.IsBetween);
        var places = shares.Select((share, s) => s == between ? 0 : (int)Math.Ceiling(share)).ToArray();
        if (places.Sum() == 0) throw new FormatException($"no symbol is on reel {reel}");
        if (rows == 1) places = Thin(places);
        var stops = Spread(places, new Random(seed * 31 + reel)).ConvertAll(s => (symbols[s], shares[s] / places[s]));
        if (between < 0) return Write(stops);
        var blank = (symbols[between], shares[between] > 0 ? shares[between] / stops.Count : 1);
        return Write([.. stops.SelectMany(stop => new[] { stop, blank })]);
    }

    /// <summary>
    /// The strip's text. Symbols that pay no line keep their share: features come as often as described.
    /// </summary>
    /// <param name="stops">From row 0 on.</param>
    public string Write(List<(SymbolDescription Symbol, double Weight)> stops)
    {
        var paying = stops.FindAll(stop => stop.Symbol.TopPay > 0);
        var share = paying.Sum(stop => stop.Weight) / paying.Sum(stop => stop.Weight * Factor(stop.Symbol));
        return TableMaker.Write(stops.Select(stop =>
        {
            var weight = Weight * stop.Weight * (stop.Symbol.TopPay > 0 ? Factor(stop.Symbol) * share : 1);
            return (Keys.Write(stop.Symbol.Index), stop.Weight == 0 ? 0 : Math.Max(1, Math.Round(weight)));
        }));
    }

    double Factor(SymbolDescription symbol) =>
        _ranked.Count < 2 ? 1 : Math.Exp(tuning.Value * (2.0 * _ranked.IndexOf(symbol) / (_ranked.Count - 1) - 1));

    // Each paying symbol is at home on every third reel and rarer on the two others, so that neighbours agree less
    // often.
    double[] Divide(double[] counts, int reel)
    {
        var unlike = tuning.Unlike;
        if (unlike == 0) return counts;
        var shares = counts.Select((count, s) => !Moves(s) ? 0
            : count * Math.Exp((_ranked.IndexOf(symbols[s]) + reel) % 3 == 0 ? unlike : -unlike / 2)).ToArray();
        var scale = counts.Where((_, s) => Moves(s)).Sum() / shares.Sum();
        return [.. counts.Select((count, s) => Moves(s) ? Math.Max(1, Math.Round(shares[s] * scale)) : count)];

        bool Moves(int s) => symbols[s].TopPay > 0 && counts[s] >= 1;
    }

    // A reel of one cell shows nothing beside its stop. There what is nearly always shown stands in fewer places that
    // weigh more: then the rest passes by more often while the reel runs.
    int[] Thin(int[] counts)
    {
        var total = counts.Sum();
        return [.. counts.Select((c, s) => symbols[s].TopPay > 0 || c <= total - c ? c : Math.Max(total - c, 1))];
    }

    // Always takes the symbol that is most behind its share, with some chance, but none just shown: up to three others
    // come between, fewer for symbols that are too many for that.
    List<int> Spread(int[] counts, Random random)
    {
        var total = counts.Sum();
        var left = (int[])counts.Clone();
        var due = counts.Select(c => c == 0 ? double.MaxValue : (double)total / c * random.NextDouble()).ToArray();
        var strip = new List<int>(total);
        while (strip.Count < total)
        {
            var (next, best) = (-1, (true, double.MaxValue));
            for (var s = 0; s < counts.Length; s++)
            {
                if (left[s] == 0) continue;
                var gap = Math.Min(Math.Min(3, total / counts[s] - 1), strip.Count);
                var rank = (strip.IndexOf(s, strip.Count - gap) >= 0, due[s]);
                if (next < 0 || rank.CompareTo(best) < 0) (next, best) = (s, rank);
            }
            var stack = Math.Min(symbols[next].Stack, left[next]);
            for (var i = 0; i < stack; i++) strip.Add(next);
            left[next] -= stack;
            due[next] += stack * (double)total / counts[next] * (0.8 + 0.4 * random.NextDouble());
        }
        return strip;
    }
}
