/*
 * Sorts a machine's rules by kind when it is built, and then holds lines of symbol numbers against
 * them, where a negative number is a blank. CreateAwardResult first gathers facts about the line,
 * such as its leading run and its wilds, then tries one kind of line rule after another and keeps
 * the best result in one of two award objects that change places. It leaves scatter and feature
 * rules alone. The remaining queries search the same collections for a pay, a jackpot rule or a
 * line that may still win.
 */
namespace Game.Slots.Data;

/// <summary>
/// The rules of a machine, sorted by kind. A line pays the best of all rules that fit it; of equal ones the first.
/// </summary>
public sealed class Paytable
{
    public const string PAY_TABLE = "PayTable";
    public const string BLACK_OUT_PAYTABLE = "BlackOutPayTable";
    public const string SYMBOL_LIST = "SymbolList";
    public const string AWARD_MAP = "AwardMap";
    /// <summary>
    /// PaytableElement reads this flag, IsScatter, IsFixed and IsInOrder with false as the default,
    /// so a rule without the key lacks the property.
    /// </summary>
    public const string IS_CONTINUITY = "IsContinuity";
    public const string IS_SCATTER = "IsScatter";
    public const string AwardName = "AwardName";
    public const string IS_FIXED = "IsFixed";
    public const string WAY_PAY_TABLE = "WayPayTable";
    public const string IS_INORDER = "IsInOrder";
    public const string IS_JACKPOT = "IsJackpot";

    /// <summary>Several symbols, in a run, all of them, or anywhere on the line.</summary>
    public readonly List<PaytableElement> paysWithSymbols = [];

    /// <summary>
    /// CreateAwardResult doesn't try these, so they can't win on a line.
    /// </summary>
    public readonly List<PaytableElement> scatterPays = [];

    /// <summary>By symbol: a run from the left.</summary>
    public readonly OrderedDictionary<int, PaytableElement> singleSymbolPaysCon = [];

    /// <summary>By symbol: anywhere on the line.</summary>
    public readonly OrderedDictionary<int, PaytableElement> singleSymbolPaysNoCon = [];

    /// <summary>
    /// Holds rules of one symbol too, since Add asks for the order before it counts the symbols.
    /// </summary>
    public readonly List<PaytableElement> inorderPays = [];
    public readonly List<PaytableJackpotElement> lineJackpotPays = [];
    public readonly List<PaytableJackpotElement> scaterJackpotPays = [];

    /// <summary>Everything that isn't coins: free spins, bonus games and machines' own features.</summary>
    public readonly List<PaytableElement> scatterGamePay = [];

    /// <summary>All coin rules, jackpots included.</summary>
    public readonly List<PaytableElement> allPaytebles = [];

    /// <summary>
    /// A null list gives a paytable without rules. An entry that isn't a dictionary is read as an
    /// empty one. Add runs under the rule's index, counted from 0.
    /// </summary>
    public Paytable(List<object?>? infos)
    {
        for (var i = 0; i < (infos?.Count ?? 0); i++)
        {
            var info = infos![i] as Dict ?? [];
            MachineFileException.In($"rule {i}", () => Add(info));
        }
    }

    /// <summary>
    /// Only rules of one symbol count here; a run rule with several symbols is in paysWithSymbols
    /// and is checked regardless.
    /// </summary>
    public bool hasContinuity => singleSymbolPaysCon.Count > 0;

    private void Add(Dict info)
    {
        // A missing or empty AwardType means coins. Feature rules leave here, so they don't get
        // into allPaytebles.
        if (DictionaryUtil.GetStringValue(info, "Coins", "AwardType") is not ("Coins" or ""))
        {
            scatterGamePay.Add(new PaytableElement(info));
            return;
        }
        PaytableElement rule;
        if (DictionaryUtil.GetBoolValue(info, false, IS_JACKPOT))
        {
            var jackpot = new PaytableJackpotElement(info);
            (jackpot.isScatter ? scaterJackpotPays : lineJackpotPays).Add(jackpot);
            rule = jackpot;
        }
        else
        {
            rule = new PaytableElement(info);
            // The first test that fits decides, so a scatter rule that is also in order goes to
            // scatterPays. A symbol may have one run rule and one anywhere rule side by side, but
            // a second of the same kind is an error.
            if (rule.isScatter) scatterPays.Add(rule);
            else if (rule.isInorder) inorderPays.Add(rule);
            else if (!rule.SingleElement()) paysWithSymbols.Add(rule);
            else if (!(rule.isContinuity ? singleSymbolPaysCon : singleSymbolPaysNoCon)
                .TryAdd(rule.GetFirstSymbol(), rule))
                throw new MachineFileException(SYMBOL_LIST,
                    $"symbol {rule.GetFirstSymbol()} has two rules of this kind");
        }
        allPaytebles.Add(rule);
    }

    /// <summary>The line's best award, not awarded when nothing fits.</summary>
    public AwardPayLine CreateAwardResult(ItemManager symbolMap, int lineNumber, List<int>? results,
        bool wildAccumulation) =>
        CreateAwardResult(symbolMap, lineNumber, results, wildAccumulation, new AwardPool());

    internal AwardPayLine CreateAwardResult(ItemManager symbolMap, int lineNumber, List<int>? results,
        bool wildAccumulation, AwardPool pool)
    {
        var best = pool.Take(lineNumber);
        // Leaves before a second award is taken, so there is nothing to give back to the pool.
        if (results == null || results.Count == 0) return best;
        var next = pool.Take(lineNumber);
        var same = AllIsSame(symbolMap, results, out var sameSymbol);
        int blanks = getBlankNumber(results), wilds = getWildNumber(symbolMap, results);
        Describe(best);
        Describe(next);

        // With W as a wild, the line W,W,7,7,3 has a run of 4 and the symbol 7. The rule of W is
        // tried first, then that of 7, as the two wilds may pay more by themselves than within the
        // four.
        if (hasContinuity && ContiniutySame(symbolMap, results, out var runSymbol) is var run and > 0)
        {
            if (symbolMap.elementInfos.TryGetValue(results[0], out var first) && first.isWild
                && singleSymbolPaysCon.TryGetValue(results[0], out var wildRule))
                Compare(wildRule.CheckAwardSingle(symbolMap, results, run, next));
            if (singleSymbolPaysCon.TryGetValue(runSymbol, out var rule))
                Compare(rule.CheckAwardSingle(symbolMap, results, run, next));
        }
        if (same && singleSymbolPaysNoCon.TryGetValue(sameSymbol, out var all))
            Compare(all.CheckAwardSingle(symbolMap, results, results.Count, next));
        // A rule that is both a run and fixed is checked as a run only.
        foreach (var rule in paysWithSymbols)
            Compare(rule.isContinuity ? rule.CheckAwardContinue(symbolMap, results, next)
                : rule.isFixed ? rule.CheckFixed(symbolMap, results, next)
                : rule.CheckAward(symbolMap, results, next));
        // Tried on every line, also when the symbol fills only some cells. Equal pays go to the
        // rule tried earlier, so the order of these blocks matters.
        for (var i = 0; i < singleSymbolPaysNoCon.Count; i++)
            Compare(singleSymbolPaysNoCon.GetAt(i).Value.CheckAward(symbolMap, results, next));
        foreach (var rule in inorderPays) Compare(rule.CheckInorder(symbolMap, results, next));
        foreach (var rule in lineJackpotPays) Compare(rule.CheckJackpotAward(symbolMap, results, next));
        // After the last swap this is the loser. The best award goes to the caller and must stay
        // out of the pool here.
        pool.Return(next);
        return best;

        // Both awards need these facts, since either may end up as the result. CheckAwardContinue
        // reads allIsWild and hasNormal after calling Clear, so Clear must leave them as they are.
        void Describe(AwardPayLine award)
        {
            award.wildAccumulation = wildAccumulation;
            award.allIsSame = same;
            award.blankNumber = blanks;
            award.wildNumer = wilds;
            award.normalNumber = results.Count - wilds - blanks;
            award.allIsWild = results.Count == wilds;
            award.hasNormal = award.normalNumber > 0;
        }

        // The loser is the one that the next rule fills.
        void Compare(AwardPayLine checkedAward)
        {
            // A check returns the object it was given as next, so the swap keeps the winner from
            // being cleared by the following check. Of the pays 5, 5 and 8 the first 5 holds
            // against the second and gives way to 8.
            if (checkedAward.v > best.v) (best, next) = (checkedAward, best);
        }
    }

    /// <summary>The length of the leading run, and its symbol: a wild only when the run has nothing else.</summary>
    public static int ContiniutySame(ItemManager symbolMap, List<int>? results, out int symbol)
    {
        // Stays -1, with a length of 0, when the line is null, empty or starts with a blank.
        symbol = -1;
        var normal = false;
        for (var i = 0; i < (results?.Count ?? 0); i++)
        {
            var value = results![i];
            if (value < 0) return i;
            if (IsWild(symbolMap, value))
            {
                // Until a normal symbol turns up, the last wild seen is the symbol; after that
                // wilds only lengthen the run. With W as a wild, W,5,W,5,8 gives the length 4 and
                // the symbol 5.
                if (!normal) symbol = value;
            }
            else
            {
                if (normal && value != symbol) return i;
                normal = true;
                symbol = value;
            }
        }
        return results?.Count ?? 0;
    }

    /// <summary>Wilds count as any symbol, blanks as none. A line of wilds alone gives -1 as its symbol.</summary>
    public static bool AllIsSame(ItemManager symbolMap, List<int>? results, out int symbol)
    {
        symbol = -1;
        if (results == null || results.Count == 0) return false;
        foreach (var value in results)
        {
            if (value < 0) return false;
            if (IsWild(symbolMap, value)) continue;
            if (symbol != -1 && value != symbol) return false;
            symbol = value;
        }
        return true;
    }

    /// <summary>
    /// An empty line doesn't count as all wild, although its wilds equal its cells in number.
    /// </summary>
    public static bool AllIsWild(ItemManager symbolMap, List<int>? results) =>
        results?.Count > 0 && getWildNumber(symbolMap, results) == results.Count;

    /// <summary>The pay for three of the first rule that the line's first two cells fit, else -1.</summary>
    public double IsMaybeWinInLine(ItemManager itemManager, List<int> results)
    {
        // Goes through the rules in the order they were given, scatters and jackpots included. A
        // rule that fits but has no pay for three gives 0 and ends the search too, since only -1
        // means no fit.
        foreach (var rule in allPaytebles)
            if (rule.IsMaybeWinInLine(itemManager, results) is var pay and not -1) return pay;
        return -1;
    }

    /// <summary>Whether some rule, counting the line one cell ahead, pays at least the threshold.</summary>
    public bool MaybeWinBigAward(ItemManager symbolMap, double thresholdValue, List<int>? results,
        bool wildAccumulation)
    {
        if (results == null || results.Count == 0) return false;
        // Wilds alone give true whatever the threshold is.
        if (AllIsWild(symbolMap, results)) return true;
        // The run and the shared symbol each pick one rule; then the rules with several symbols
        // and all anywhere rules are asked. A fixed rule is asked only if it is also a run, and
        // in-order and jackpot rules are not asked.
        return ContiniutySame(symbolMap, results, out var run) > 0 && singleSymbolPaysCon.TryGetValue(run, out var rule)
            && Big(rule)
            || AllIsSame(symbolMap, results, out var same) && singleSymbolPaysNoCon.TryGetValue(same, out rule)
                && Big(rule)
            || paysWithSymbols.Exists(r => (r.isContinuity || !r.isFixed) && Big(r))
            || singleSymbolPaysNoCon.Values.Any(Big);

        // With weights of 1, the cells 7,7 count as 2 and then 3, so a rule for 7 that pays only
        // for 3 is judged by that pay.
        bool Big(PaytableElement r) => r.MaybeWinBigAward(thresholdValue, symbolMap, results, wildAccumulation);
    }

    /// <summary>By the symbol's anywhere rule.</summary>
    public float GetAwardValueBySymbolIndex(int symbolIndex, int symbolAllCount, out string awardName)
    {
        // The count must match a pay exactly: with pays for 3 to 5, a count of 6 gives 0 and an
        // empty name.
        awardName = "";
        if (!singleSymbolPaysNoCon.TryGetValue(symbolIndex, out var rule) || !rule.IsContainsCount(symbolAllCount))
            return 0;
        awardName = rule.GetAwardName(symbolAllCount);
        return rule.GetAwardMapValue(symbolAllCount);
    }

    /// <summary>The rule that pays this jackpot, those on lines first.</summary>
    public PaytableJackpotElement? GetJackpotElement(int index) =>
        lineJackpotPays.Find(r => r.ValidJackpotElement(index))
            ?? scaterJackpotPays.Find(r => r.ValidJackpotElement(index));

    /// <summary>
    /// A number without a record isn't wild. Unless it is negative, CreateAwardResult then counts
    /// it as normal.
    /// </summary>
    private static bool IsWild(ItemManager symbolMap, int value) =>
        symbolMap.elementInfos.TryGetValue(value, out var symbol) && symbol.isWild;

    private static int getWildNumber(ItemManager symbolMap, List<int> results)
    {
        var count = 0;
        foreach (var value in results)
            if (value >= 0 && IsWild(symbolMap, value)) count++;
        return count;
    }

    private static int getBlankNumber(List<int> results)
    {
        var count = 0;
        foreach (var value in results)
            if (value < 0) count++;
        return count;
    }
}
