using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>A booster for sale. During the sale it is a cheaper package, beside the price that it was.</summary>
public sealed class CookingMasterBuffItem : IndieGameBuffItemUI
{
    protected override string SkuKey => (Kitchen.mDisCount ? "Sale" : "") + base.SkuKey;

    protected override void Created()
    {
        base.Created();
        Node.Switch("ContentPanel/TodayPanel", Kitchen.mDisCount);
        if (SkuAt(base.SkuKey) is { } usual) Node.Write("ContentPanel/TodayPanel/Text", "WAS " + usual.PriceText);
    }
}
