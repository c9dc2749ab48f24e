namespace Events.Sales;

/// <summary>What an event adds to the shop's largest package.</summary>
public sealed class UptoSaleText : RateText
{
    /// <summary>The event's key in the shop.</summary>
    public string key = "UptoSale";

    protected override float GetPromotion() => ShopManager.Instance.GetMaxUptoCoupon(key);
}
