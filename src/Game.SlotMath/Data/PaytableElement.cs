namespace Game.Slots.Data;

/// <summary>
/// A rule that can be held against the symbols of one line, leftmost first. Every check clears the award it is given,
/// marks the cells that take part and sets name and value. A wild rule is one whose first symbol is a wild.
/// </summary>
public partial class PaytableElement : BasePaytableElement
{
    private readonly List<int> _missing = [];

    /// <summary>The symbols must stand in an unbroken run from the leftmost reel.</summary>
    public readonly bool isContinuity;

    /// <summary>Every listed symbol must appear.</summary>
    public readonly bool isFixed;

    /// <summary>Counted anywhere on the grid, not on lines.</summary>
    public readonly bool isScatter;

    /// <summary>The listed symbols must appear in the list's order.</summary>
    public readonly bool isInorder;

    /// <summary>For scatter jackpots: only the run of reels from the leftmost counts.</summary>
    public readonly bool StartAtZero;

    /// <summary>Wilds don't stand in for the rule's symbols.</summary>
    public readonly bool CannotWild;

    public PaytableElement(Dict info) : base(info)
    {
        isContinuity = DictionaryUtil.GetBoolValue(info, false, Paytable.IS_CONTINUITY);
        isFixed = DictionaryUtil.GetBoolValue(info, false, Paytable.IS_FIXED);
        isScatter = DictionaryUtil.GetBoolValue(info, false, Paytable.IS_SCATTER);
        isInorder = DictionaryUtil.GetBoolValue(info, false, Paytable.IS_INORDER);
        StartAtZero = DictionaryUtil.GetBoolValue(info, false, "StartAtZero");
        CannotWild = DictionaryUtil.GetBoolValue(info, false, "CannotWild");
    }

    /// <summary>
    /// Its symbols pay only as a run from the left. A wild that doesn't stand in for others may lead a run without being
    /// part of it, and symbols that only have to come in their order may lie apart.
    /// </summary>
    public bool PaysRunsOnly => isContinuity && !isInorder && !CannotWild && this is not PaytableJackpotElement;

    public bool SingleElement() => symbolList.Count == 1;
    public int GetFirstSymbol() => symbolList[0];
    public bool IsContainsCount(int count) => awardMap.ContainsKey(count);
    public float GetAwardMapValue(int count) => awardMap.GetValueOrDefault(count);
    public string GetAwardName(int count) => awardNames.GetValueOrDefault(count, "");

    /// <summary>The pay for three when the line's first two cells fit the rule, else -1.</summary>
    public double IsMaybeWinInLine(ItemManager symbolMap, List<int> results)
    {
        if (isInvalid || results.Count < 2) return -1;
        for (var i = 0; i < 2; i++)
            if (!symbolList.Contains(results[i]) && !CountsAsWild(Info(symbolMap, results[i]))) return -1;
        return GetAwardMapValue(3);
    }

    /// <summary>Whether the line, counted one cell ahead, reaches a pay of at least the threshold.</summary>
    public bool MaybeWinBigAward(double thresholdValue, ItemManager symbolMap, List<int> results, bool wildAccumulation)
    {
        if (isInvalid) return false;
        var count = 1;
        var multiplier = 1f;
        foreach (var value in results)
        {
            var symbol = Info(symbolMap, value);
            if (symbol.isWild)
            {
                if (multiplier == 1 || wildAccumulation) multiplier *= symbol.Mutipler;
            }
            else if (!symbolList.Contains(value))
            {
                return false;
            }
            count += symbol.Weight;
            if (count >= results.Count && awardMap.TryGetValue(count, out var pay))
                return multiplier * pay >= thresholdValue;
        }
        return false;
    }

    // The rule's symbols, to be crossed off. The list is the same every time.
    private protected List<int> AllMissing()
    {
        _missing.Clear();
        _missing.AddRange(symbolList);
        return _missing;
    }

    private protected static ItemManager.ItemInfo Info(ItemManager symbolMap, int value) =>
        symbolMap.elementInfos.GetValueOrDefault(value) ?? Unknown;

    // A value without a record takes part in nothing.
    private static readonly ItemManager.ItemInfo Unknown = new(null, "");

    private bool CountsAsWild(ItemManager.ItemInfo symbol) => symbol.isWild && !CannotWild;

    private bool IsWildRule(ItemManager symbolMap) => Info(symbolMap, symbolList[0]).isWild;
}
