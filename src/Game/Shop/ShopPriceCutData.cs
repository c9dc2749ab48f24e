using Game.Actions;

namespace Game.Shop;

/// <summary>The table of one price cut: what each package is sold as.</summary>
public sealed class ShopPriceCutData(Dict priceCutDict)
{
    /// <summary>From the section that the event's letter names; null without one.</summary>
    public static ShopPriceCutData? Of(QMEvent? qmEvent) =>
        qmEvent != null && QMConfig.Instant.GetDictionaryValue(qmEvent.GetParaStringByPath("inbox", "name"),
            "PriceCut") is { } table ? new(table) : null;

    public PriceCut? GetPriceCutByPid(string sku)
    {
        if (!priceCutDict.TryGetValue(sku, out var entry)) return null;
        if (entry is Dict cut)
            return new(DictionaryUtil.GetFloatByKey(cut, "Off"), DictionaryUtil.GetDictStringByKey(cut, "PricePoint"));
        CloudReport.LogCodeException("PriceCut " + sku);
        return null;
    }

    /// <summary>The cut of the shop's smallest package.</summary>
    public PriceCut? GetMinPriceCut() =>
        GetPriceCutByPid(ShopManager.SkuOf(ShopManager.Packages("ShopPidData").LastOrDefault()));
}
