/*
 * Holds one rule against one line, with a method for each way in which the symbols may have to
 * lie; Paytable chooses among the coin checks by the rule's kind. A check refills the caller's
 * award and returns that same object, so a result worth keeping must not be passed to the next
 * check. Most methods go through the cells from the left, mark them and hand weights and
 * multipliers to a LineWin made for the award. CheckAwardContinue also needs allIsWild and
 * hasNormal to be set on the award beforehand.
 */
namespace Game.Slots.Data;

public partial class PaytableElement
{
    /// <summary>
    /// For a single symbol, on the first <paramref name="count"/> cells. A wild rule first tries the leading run of its
    /// own wild, which pays without multiplier.
    /// </summary>
    public AwardPayLine CheckAwardSingle(ItemManager symbolMap, List<int> results, int count, AwardPayLine awardPayLine)
    {
        awardPayLine.Clear();
        if (isInvalid) return awardPayLine;
        if (IsWildRule(symbolMap))
        {
            // Measured over the whole line, not just count cells, and another wild ends it. With a
            // pay for 3, the line W,W,W,7,7 marks three cells and takes the plain pay. If the
            // run's length has no pay, the ordinary count below decides.
            var run = 0;
            while (run < results.Count && results[run] == symbolList[0]) run++;
            if (awardMap.TryGetValue(run, out var pay))
            {
                for (var i = 0; i < results.Count; i++) awardPayLine.awardPosition.Add(i < run);
                awardPayLine.n = GetAwardName(run);
                awardPayLine.v = pay;
                return awardPayLine;
            }
        }
        var win = new LineWin(this, awardPayLine);
        for (var i = 0; i < results.Count; i++)
        {
            // Cells from count on have no symbol and are marked false, so there is still one mark
            // for each cell.
            var symbol = i < count ? Info(symbolMap, results[i]) : null;
            // Under CannotWild a wild is treated like any other symbol and takes part only if it
            // is listed.
            var listed = symbol != null && !CountsAsWild(symbol) && symbolList.Contains(results[i]);
            var takesPart = listed || symbol != null && CountsAsWild(symbol);
            awardPayLine.awardPosition.Add(takesPart);
            if (!takesPart) continue;
            win.Listed |= listed;
            win.Add(symbol!.Weight);
            win.Multiply(symbol);
        }
        win.FinishListed();
        return awardPayLine;
    }

    /// <summary>For several symbols in a run from the left. Only wilds multiply.</summary>
    public AwardPayLine CheckAwardContinue(ItemManager symbolMap, List<int> results, AwardPayLine awardPayLine)
    {
        awardPayLine.Clear();
        if (isInvalid) return awardPayLine;
        // Wilds alone must show the list itself from the left: a list W1,W2,W3 fits the line
        // W1,W2,W3 but not W2,W1,W3.
        if (awardPayLine.allIsWild && IsWildRule(symbolMap) && awardMap.ContainsKey(results.Count))
        {
            var length = symbolList.Count;
            for (var i = 0; i < length && i < results.Count; i++)
                if (results[i] != symbolList[i]) return awardPayLine;
            // The loop above stops at the shorter of list and line, so a list longer than the line
            // is turned down only here.
            if (length > results.Count || !awardMap.TryGetValue(length, out var pay)) return awardPayLine;
            for (var i = 0; i < length; i++) awardPayLine.awardPosition.Add(true);
            awardPayLine.n = GetAwardName(length);
            awardPayLine.v = pay;
            return awardPayLine;
        }
        // For these rules, wilds and blanks without a normal symbol don't make a run.
        if (!awardPayLine.hasNormal) return awardPayLine;
        var win = new LineWin(this, awardPayLine);
        foreach (var value in results)
        {
            var symbol = Info(symbolMap, value);
            var wild = CountsAsWild(symbol);
            if (!wild && !symbolList.Contains(value)) break;
            awardPayLine.awardPosition.Add(true);
            if (wild) win.Multiply(symbol);
            else win.Listed = true;
            win.Add(symbol.Weight);
        }
        while (awardPayLine.awardPosition.Count < results.Count) awardPayLine.awardPosition.Add(false);
        win.FinishListed();
        return awardPayLine;
    }

    /// <summary>Every listed symbol must be there, or, except in a wild rule, a wild in its place.</summary>
    public AwardPayLine CheckFixed(ItemManager symbolMap, List<int> results, AwardPayLine awardPayLine)
    {
        awardPayLine.Clear();
        if (isInvalid) return awardPayLine;
        // The list belongs to the rule and is refilled by each call, so it must not be kept beyond
        // this check.
        var missing = AllMissing();
        var win = new LineWin(this, awardPayLine);
        if (IsWildRule(symbolMap))
        {
            foreach (var value in results)
            {
                var listed = symbolList.Contains(value);
                awardPayLine.awardPosition.Add(listed);
                if (!listed) continue;
                // Takes out one entry at a time, so a symbol listed twice has to appear twice.
                missing.Remove(value);
                win.Add(1);
            }
            // No other wild fills a gap here, so a single missing symbol undoes the marks and the
            // value set in the loop.
            if (missing.Count > 0) awardPayLine.Clear();
            return awardPayLine;
        }
        var wilds = 0;
        foreach (var value in results)
        {
            var symbol = Info(symbolMap, value);
            var wild = CountsAsWild(symbol);
            var listed = !wild && symbolList.Contains(value);
            awardPayLine.awardPosition.Add(wild || listed);
            if (!wild && !listed) continue;
            win.Add(symbol.Weight);
            win.Multiply(symbol);
            if (wild) wilds++;
            else missing.Remove(value);
            win.Listed |= listed;
        }
        if (wilds < missing.Count) awardPayLine.v = 0;
        else win.FinishListed();
        return awardPayLine;
    }

    /// <summary>The symbols may stand anywhere on the line.</summary>
    public AwardPayLine CheckAward(ItemManager symbolMap, List<int> results, AwardPayLine awardPayLine)
    {
        awardPayLine.Clear();
        if (isInvalid) return awardPayLine;
        var win = new LineWin(this, awardPayLine);
        if (IsWildRule(symbolMap))
        {
            // Sums the multipliers of the adding wilds, which take part even if they aren't
            // listed: 2 and 3 make the pay five times as large, not six.
            var adder = 0;
            foreach (var value in results)
            {
                var symbol = Info(symbolMap, value);
                var adding = symbol.isWild && symbol.isAdd;
                var takesPart = adding || symbolList.Contains(value);
                awardPayLine.awardPosition.Add(takesPart);
                if (!takesPart) continue;
                if (adding) adder += symbol.Mutipler;
                win.Add(adding ? symbol.Weight : 1);
            }
            // Without adding wilds the sum is 0, and multiplying by it would wipe out the pay.
            if (adder >= 1) awardPayLine.v *= adder;
            return awardPayLine;
        }
        foreach (var value in results)
        {
            var symbol = Info(symbolMap, value);
            var wild = CountsAsWild(symbol);
            var listed = !wild && symbolList.Contains(value);
            awardPayLine.awardPosition.Add(wild || listed);
            if (!wild && !listed) continue;
            win.Add(symbol.Weight, listed);
            win.Multiply(symbol);
            win.Listed |= listed;
        }
        win.FinishListed();
        return awardPayLine;
    }

    /// <summary>
    /// The listed symbols must appear in their order, with gaps allowed; cells after the last needed one get no mark.
    /// </summary>
    public AwardPayLine CheckInorder(ItemManager symbolMap, List<int> results, AwardPayLine awardPayLine)
    {
        awardPayLine.Clear();
        if (isInvalid) return awardPayLine;
        // The index of the listed symbol to be found next. The position in the line is kept
        // outside the loops so that the second one goes on where the first stopped.
        var wanted = 0;
        var at = 0;
        var win = new LineWin(this, awardPayLine);
        if (IsWildRule(symbolMap))
        {
            for (; at < results.Count && wanted < symbolList.Count; at++)
            {
                var next = results[at] == symbolList[wanted];
                awardPayLine.awardPosition.Add(next);
                if (!next) continue;
                wanted++;
                win.Add(1);
            }
            // When a wild rule pays, later cells with a listed symbol are marked as well: the list
            // W1,W2 on the line W1,9,W2,W1 marks all but the 9.
            for (; awardPayLine.v > 0 && at < results.Count; at++)
                awardPayLine.awardPosition.Add(symbolList.Contains(results[at]));
            return awardPayLine;
        }
        for (; at < results.Count && wanted < symbolList.Count; at++)
        {
            var symbol = Info(symbolMap, results[at]);
            var wild = CountsAsWild(symbol);
            var next = wild || results[at] == symbolList[wanted];
            awardPayLine.awardPosition.Add(next);
            if (!next) continue;
            wanted++;
            // Adds one for each match, whatever the symbol's weight.
            win.Count++;
            win.MultiplyOnly(symbol);
            win.Listed |= !wild;
        }
        // Part of the list pays nothing, so name and value are set only now, when the whole list
        // has been found.
        if (wanted < symbolList.Count || !awardMap.TryGetValue(win.Count, out var pay)) return awardPayLine;
        awardPayLine.n = GetAwardName(win.Count);
        awardPayLine.v = pay;
        win.FinishListed();
        return awardPayLine;
    }

    /// <summary>
    /// For rules that open a feature, on the first <paramref name="count"/> cells. Neither wilds nor multipliers count.
    /// </summary>
    public AwardPayLine CheckAwardSingleByAwardType(ItemManager symbolMap, List<int> results, int count,
        AwardPayLine awardPayLine)
    {
        awardPayLine.Clear();
        var sum = 0;
        for (var i = 0; i < results.Count; i++)
        {
            // A wild counts only if the list names it.
            var listed = i < count && symbolList.Contains(results[i]);
            awardPayLine.awardPosition.Add(listed);
            if (!listed) continue;
            sum += Info(symbolMap, results[i]).Weight;
            // Each sum that has a pay overwrites the award, so the last one reached stands. With
            // pays for 3 and 4 and weights of 1, five listed cells end with the pay for 4.
            if (!awardMap.TryGetValue(sum, out var pay)) continue;
            awardPayLine.v = pay;
            awardPayLine.n = $"{GetAwardName(sum)}_{awardType}";
            awardPayLine.awardType = awardType;
            awardPayLine.machineData = machineDataName;
        }
        return awardPayLine;
    }
}
