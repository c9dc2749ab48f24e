namespace Events.Missions.Pass;

/// <summary>What the pass's promotion adds to the shop's largest package.</summary>
public sealed class MissionPassUpto : RateText
{
    protected override float GetPromotion() => ShopManager.Instance.GetMaxUptoCoupon("MissionPassBossterDialog");
}
