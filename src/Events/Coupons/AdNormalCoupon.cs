namespace Events.Coupons;

/// <summary>What the ladder's last coupon adds, on its banner.</summary>
public sealed class AdNormalCoupon : RateText
{
    protected override float GetPromotion() => DictionaryUtil.GetFloatValue(
        QMConfig.Instant.GetListValue(NormalCouponDialog.Key, "BingoGameSpecial", "4")?.FirstOrDefault() as Dict,
        0, "ExtraData", "multipler");
}
