namespace Themes.Wheels.Offers;

/// <summary>
/// Offers made of items, which the machine's results and map "Bonus" hold. No offer has an item twice.
/// </summary>
public abstract class OfferBonusData<TAward>(string name, Dict? gameInfos) : TakeOrTryData<TAward>(name, gameInfos)
    where TAward : GameAward, new()
{
    /// <summary>Draws so many different items.</summary>
    /// <param name="notFirst">So many of the last entries can't be the first item.</param>
    protected static List<ItemManager.ItemInfo> DrawItems(MachineData machineData, int count, int notFirst = 0)
    {
        var set = machineData.machineConfig.GetDataComb(machineData.resultData.currentSelectResult, "Bonus");
        var all = set.randomStripCombination!.GetRandomStrip(0)!;
        var first = new RandomStrip<int>(all, [.. Enumerable.Range(all.Count - notFirst, notFirst)]);
        List<int> items = [first.GetAndCreateOne()];
        new RandomStrip<int>(all, [first.resultStartAtReel]).GetDifferentValuesAndDoAction(count - 1, items.Add);
        return [.. items.Select(set.itemManager!.getSymbolInfo).OfType<ItemManager.ItemInfo>()];
    }
}
