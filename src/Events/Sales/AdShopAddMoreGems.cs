namespace Events.Sales;

/// <summary>What the sale adds to every package of gems.</summary>
public sealed class AdShopAddMoreGems : RateText
{
    protected override float GetPromotion() =>
        QMConfig.Instant.GetFloatValue(0, "ShopAddMoreGem", "Event", "Para", "GemPromotion");
}
