using Game.Shop;

namespace Game.Piggy;

/// <summary>How much more the sale pays.</summary>
public sealed class PiggySaleAd : RateText
{
    protected override float GetPromotion() => PiggyEvents.SaleFactor - 1;
}
