namespace Events.Coupons;

/// <summary>What the price cut takes off the smallest package.</summary>
public sealed class PriceCutUptoSaleText : RateText
{
    protected override float GetPromotion() => ShopPriceCutData.Of(Registration.Cut)?.GetMinPriceCut()?.Off ?? 0;
}
