using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// Finds the grid that a data set shows before its first spin: dear symbols, but nothing that would have won.
/// </summary>
static class OpeningGrid
{
    const int Tries = 2000;

    /// <summary>Writes it into the set's layout.</summary>
    public static void Choose(SetDescription set, MachineConfig config, Dict layout)
    {
        var data = new MachineData(config, set.Name);
        var strips = data.resultData.RandomStrips;
        var rows = data.machineSubConfig.GetLenths();
        var ranks = set.Symbols.OrderByDescending(s => s.TopPay).Select(s => s.Index).ToList();
        var dearest = Enumerable.Range(0, strips.Count).Select(r => strips.GetRandomStrip(r)!)
            .Select(strip => Enumerable.Range(0, strip.Count).OrderBy(stop => ranks.IndexOf(strip.GetValue(stop)))
                .ToList()).ToList();
        var random = new Random(1);
        var (best, fewest) = (new List<int>(), int.MaxValue);
        for (var i = 0; i < Tries && fewest > 0; i++)
        {
            // From the dearest quarter of each strip at first, from all of it in the end.
            var stops = dearest.ConvertAll(all =>
                all[random.Next(Math.Min(all.Count, 1 + all.Count * (i + 100) / 400))]);
            strips.CreateResult(rows, stops);
            if (Faults(data) is var faults && faults < fewest) (best, fewest) = (stops, faults);
        }
        var places = new Queue<int>(best.Select((stop, reel) => strips.GetStripCount(reel) - 1 - stop));
        layout["startPositions"] = string.Join(';',
            set.Reels.Select(column => string.Join(',', column.Select(_ => places.Dequeue()))));
    }

    // Awards, and symbols from which a machine's class would make a feature when there are a few.
    static int Faults(MachineData data)
    {
        data.awardProcess.Reset(true);
        data.awardProcess.PushDisplay(data.resultData.GetCurrentSymbols());
        data.awardResult.Reset();
        if (data.lineTable.tableType == LineTable.TableType.Line) data.CreateLineWin();
        var rules = data.payTable.scatterPays.Concat(data.payTable.scatterGamePay)
            .Concat(data.payTable.scaterJackpotPays);
        var shown = data.awardProcess.getFirstDisplaySymbols().SelectMany(reel => reel).ToList();
        var scattered = rules.Count(rule => shown.Count(rule.symbolList.Contains) >= rule.LeastCount);
        var special = shown.Count(value =>
            data.itemManager.getSymbolInfo(value) is { } s && (s.isLock || s.isBonus || s.isFreespin));
        // A row of one symbol looks like a win wherever it begins, and so does a jackpot in it.
        var middle = data.awardProcess.GetMiddleLineSymbolIndex();
        var pairs = data.machineSubConfig.IsGridModle() ? 0
            : middle.Zip(middle.Skip(1)).Count(pair => pair.First == pair.Second)
                + middle.Count(value => data.itemManager.getSymbolInfo(value) is { isJackpot: true });
        return pairs + 100 * (data.awardResult.awardPayLineInfo.Count + scattered) + Math.Max(0, special - 1);
    }
}
