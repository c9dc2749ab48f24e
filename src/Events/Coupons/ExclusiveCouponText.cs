namespace Events.Coupons;

/// <summary>What the exclusive coupon adds.</summary>
public sealed class ExclusiveCouponText : RateText
{
    protected override float GetPromotion() => Registration.ExclusiveCoupon?.GetInboxMultipler() ?? 0;
}
