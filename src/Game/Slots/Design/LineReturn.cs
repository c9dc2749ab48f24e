/*
 * Works out what a data set's lines win on average, in bets, without playing a spin. Of lets
 * Chances turn each strip into the odds of each symbol in each row, then Walk fills the shared
 * list symbols reel by reel. Once the list is full, the mix is priced a single time and weighed by
 * its chance on each line, and sum gathers the results.
 */
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>The exact expected win of a data set's lines on a fresh grid.</summary>
internal static class LineReturn
{
    /// <summary>In bets. Jackpots on lines are left out.</summary>
    public static double Of(MachineData data)
    {
        var strips = data.resultData.RandomStrips;
        var layout = data.machineSubConfig;
        // For each reel and row the chance of each symbol.
        var chances = Enumerable.Range(0, strips.Count).Select(r => Chances(strips.GetRandomStrip(r)!, layout.GetReelLenth(r))).ToArray();
        var lines = data.lineTable.PayLines().ConvertAll(l => l.RowNumbers());
        var length = Math.Min(strips.Count, lines.Max(l => l.Length));
        var sieve = new LineSieve(data.payTable, data.itemManager);
        var symbols = Enumerable.Repeat(0, length).ToList();
        var sum = 0d;
        Walk(0);
        return sum / layout.coins;

        void Walk(int reel)
        {
            if (reel < length)
            {
                foreach (var symbol in chances[reel].SelectMany(row => row.Keys).Distinct())
                {
                    symbols[reel] = symbol;
                    Walk(reel + 1);
                }
                return;
            }
            if (!sieve.MayPay(symbols)) return;
            var seen = symbols.FindAll(data.itemManager.elementInfos.ContainsKey)
                .ConvertAll(s => data.itemManager.elementInfos[s].ReplaceIndex is var other and >= 0 ? other : s);
            var award = data.payTable.CreateAwardResult(data.itemManager, 0, seen, layout.wildAccumulation);
            if (!award.isAwarded() || award.jackpotIndex >= 0) return;
            foreach (var line in lines)
            {
                var chance = 1d;
                // Reels stop independently, so their chances multiply; a symbol that the line's
                // row can't show makes the product 0.
                for (var r = 0; r < length; r++) chance *= chances[r][line[r]].GetValueOrDefault(symbols[r]);
                sum += award.v * chance;
            }
        }
    }

    private static Dictionary<int, double>[] Chances(RandomStrip<int> strip, int rows)
    {
        var chances = Enumerable.Range(0, rows).Select(_ => new Dictionary<int, double>()).ToArray();
        for (var stop = 0; stop < strip.Count; stop++)
            for (var row = 0; row < rows; row++)
            {
                // The stop lands in row rows / 2, and twice the strip's length keeps the index
                // from going negative. With 3 rows and 4 stops, stop 0 shows stop 3's symbol in
                // row 0: (0 + 0 - 1 + 8) % 4.
                var value = strip.GetValue((stop + row - rows / 2 + 2 * strip.Count) % strip.Count);
                chances[row][value] = chances[row].GetValueOrDefault(value) + (double)strip.weightDatas[stop].weight / strip.TotalWeights;
            }
        return chances;
    }
}
