namespace Events.Sales;

/// <summary>What the sale adds to every package of coins.</summary>
public sealed class AdShopAddMore : RateText
{
    protected override float GetPromotion() =>
        PaymentManager.GetShopFactor(QMConfig.Instant.GetFloatValue(0, "ShopAddMore", "Event", "Para", "Promotion",
            "Rate"));
}
