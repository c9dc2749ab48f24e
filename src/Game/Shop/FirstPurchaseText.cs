namespace Game.Shop;

/// <summary>What the first package of coins brings on top.</summary>
public sealed class FirstPurchaseText : RateText
{
    protected override float GetPromotion() => QMConfig.Instant.GetFloatValue(0, "Payment", "FirstPurChase", "Rate");
}
