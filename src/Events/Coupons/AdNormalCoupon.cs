namespace Events.Coupons;

/// <summary>What the ladder's last coupon adds, on its banner.</summary>
public sealed class AdNormalCoupon : RateText
{
    protected override float GetPromotion() => NormalCouponItemUI.Share(4);
}
