namespace Game.Slots.Data;

/// <summary>
/// The running sums of one rule on one line, as every check of <see cref="PaytableElement"/> keeps them.
/// </summary>
internal struct LineWin(PaytableElement rule, AwardPayLine award)
{
    private float _multiplier = 1;
    private int _adder;

    /// <summary>A symbol of the rule's own took part, not only wilds.</summary>
    public bool Listed;

    public int Count;

    /// <summary>
    /// When the count is one that pays, the award takes its pay; a higher count reached later replaces it.
    /// </summary>
    /// <param name="weight">How many symbols are added.</param>
    /// <param name="exact">The pay becomes the double that reads like the configured number.</param>
    public void Add(int weight, bool exact = false)
    {
        Count += weight;
        if (!rule.awardMap.TryGetValue(Count, out var pay)) return;
        award.v = exact ? Utilities.FloatToDouble(pay) : pay;
        award.n = rule.GetAwardName(Count);
    }

    public void Multiply(ItemManager.ItemInfo symbol)
    {
        if (symbol.isAdd) _adder += symbol.Mutipler;
        else MultiplyOnly(symbol);
    }

    public void MultiplyOnly(ItemManager.ItemInfo symbol)
    {
        if (!symbol.isAdd && (_multiplier == 1 || award.wildAccumulation)) _multiplier *= symbol.Mutipler;
    }

    /// <summary>Without a listed symbol the line doesn't pay.</summary>
    public readonly void FinishListed()
    {
        if (!Listed) award.v = 0;
        var multiplier = _adder < 1 ? _multiplier : _multiplier > 1 ? _multiplier + _adder : _adder;
        award.v *= multiplier;
    }
}
