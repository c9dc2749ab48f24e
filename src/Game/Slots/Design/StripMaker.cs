using System.Globalization;
using System.Text;

namespace Game.Slots.Design;

/// <summary>What the tuner turns: how much the dear symbols come before the cheap ones, and how unlike the reels are.</summary>
internal readonly record struct Tuning(double Value, double Unlike);

/// <summary>Lays symbols out on a strip, evenly, and weighs its stops.</summary>
internal static class StripMaker
{
    // Fine enough for the return to be met within a hundredth of a percent.
    private const int Weight = 1000;

    /// <param name="symbols">The machine's.</param>
    /// <param name="counts">How often each is on this strip.</param>
    /// <param name="rows">How many symbols the reel shows.</param>
    /// <param name="reel">Strips of the same counts differ by reel.</param>
    /// <param name="seed">Of the machine.</param>
    /// <param name="tuning">How to weigh them.</param>
    public static string Make(List<SymbolDescription> symbols, int[] counts, int rows, int reel, int seed, Tuning tuning)
    {
        counts = Divide(symbols, counts, reel, tuning.Unlike);
        var places = rows == 1 ? Thin(symbols, counts) : counts;
        var strip = Spread(symbols, places, new Random(seed * 31 + reel));
        var weights = Weigh(symbols, strip, tuning.Value);
        var text = new StringBuilder();
        // A weighted list's text is read from its end.
        for (var i = strip.Count - 1; i >= 0; i--)
        {
            text.Append(CultureInfo.InvariantCulture, $"{symbols[strip[i]].Index},{weights[i] * (long)counts[strip[i]] / places[strip[i]]}");
            if (i > 0) text.Append(';');
        }
        return text.ToString();
    }

    // Each paying symbol is at home on every third reel and rarer on the two others, so that neighbours agree less often.
    private static int[] Divide(List<SymbolDescription> symbols, int[] counts, int reel, double unlike)
    {
        if (unlike == 0) return counts;
        var ranked = Ranked(symbols);
        var shares = counts.Select((c, s) => symbols[s].TopPay > 0 ? c * Math.Exp((ranked.IndexOf(symbols[s]) + reel) % 3 == 0 ? unlike : -unlike / 2) : 0).ToArray();
        var scale = counts.Where((_, s) => symbols[s].TopPay > 0).Sum() / shares.Sum();
        return [.. counts.Select((c, s) => c == 0 || symbols[s].TopPay <= 0 ? c : Math.Max(1, (int)Math.Round(shares[s] * scale)))];
    }

    // A reel of one cell shows nothing beside its stop. There what is nearly always shown stands in fewer places that weigh more:
    // then the rest passes by more often while the reel runs.
    private static int[] Thin(List<SymbolDescription> symbols, int[] counts)
    {
        var total = counts.Sum();
        return [.. counts.Select((c, s) => symbols[s].TopPay > 0 || c <= total - c ? c : Math.Max(total - c, 1))];
    }

    private static List<SymbolDescription> Ranked(List<SymbolDescription> symbols) => [.. symbols.Where(s => s.TopPay > 0).OrderBy(s => s.TopPay)];

    // Always takes the symbol that is most behind its share, with some chance, but none just shown: up to three others come
    // between, fewer for symbols that are too many for that.
    private static List<int> Spread(List<SymbolDescription> symbols, int[] counts, Random random)
    {
        var total = counts.Sum();
        var left = (int[])counts.Clone();
        var due = counts.Select(c => c == 0 ? double.MaxValue : (double)total / c * random.NextDouble()).ToArray();
        var strip = new List<int>(total);
        while (strip.Count < total)
        {
            var next = Enumerable.Range(0, counts.Length).Where(s => left[s] > 0)
                .OrderBy(s => strip.TakeLast(Math.Min(3, total / counts[s] - 1)).Contains(s)).ThenBy(s => due[s]).First();
            var stack = Math.Min(symbols[next].Stack, left[next]);
            for (var i = 0; i < stack; i++) strip.Add(next);
            left[next] -= stack;
            due[next] += stack * (double)total / counts[next] * (0.8 + 0.4 * random.NextDouble());
        }
        return strip;
    }

    // Symbols that pay no line keep their share: features come as often as described.
    private static int[] Weigh(List<SymbolDescription> symbols, List<int> strip, double dear)
    {
        var ranked = Ranked(symbols);
        var factors = strip.ConvertAll(s => Factor(symbols[s]));
        var paying = strip.FindAll(s => symbols[s].TopPay > 0).Count;
        var share = paying == 0 ? 1 : paying / Enumerable.Range(0, strip.Count).Where(i => symbols[strip[i]].TopPay > 0).Sum(i => factors[i]);
        return [.. strip.Select((s, i) => Math.Max(1, (int)Math.Round(Weight * factors[i] * (symbols[s].TopPay > 0 ? share : 1))))];

        double Factor(SymbolDescription symbol)
        {
            var rank = ranked.IndexOf(symbol);
            if (rank < 0 || ranked.Count < 2) return 1;
            return Math.Exp(dear * (2.0 * rank / (ranked.Count - 1) - 1));
        }
    }
}
