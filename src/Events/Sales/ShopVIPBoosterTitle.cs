using Game.Shop.Vip;

namespace Events.Sales;

/// <summary>The factor on packages of the VIP level that the booster lends.</summary>
public sealed class ShopVIPBoosterTitle : RateText
{
    protected override float GetPromotion() => VipConfig.GetInstance().GetCurrentPurchaseBonusAddition();

    protected override string Figure => FormattableString.Invariant($"X{1 + GetPromotion():0.##}");
}
