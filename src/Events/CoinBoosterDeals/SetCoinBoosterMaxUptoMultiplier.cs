namespace Events.CoinBoosterDeals;

/// <summary>The largest bonus of all deals.</summary>
public sealed class SetCoinBoosterMaxUptoMultiplier : RateText
{
    protected override float GetPromotion() => CoinBoosterDealsManager.MaxUpToMultiplier;
}
