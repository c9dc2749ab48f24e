namespace Game.Slots.Data;

/// <summary>What a name of a result data set stands for at one draw.</summary>
public sealed class SelectedResult(string stripName, RandomStripCombination<int>? reelStripCombination,
    FixedResult? fixedResult)
{
    /// <summary>The strip set's name; "" when there is none.</summary>
    public string stripName = stripName;

    public RandomStripCombination<int>? randomStripCombination = reelStripCombination;
    public FixedResult? fixedResult = fixedResult;

    /// <summary>The combination through which the selection was made.</summary>
    public string? rName;

    /// <summary>Only when the selection comes from <see cref="MachineConfig.GetDataComb"/>.</summary>
    public ItemManager? itemManager;

    /// <summary>Uses the first strip as a plain weighted table.</summary>
    public int GenOneValue() =>
        randomStripCombination?.GetRandomStrip(0)?.GetAndCreateOne() ?? RandomStrip<int>.invalidValue;

    public ItemManager.ItemInfo? GetInfo() => itemManager?.getSymbolInfo(GenOneValue());
}
