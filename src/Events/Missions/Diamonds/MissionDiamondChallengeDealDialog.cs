/*
 * Looks up the SKU that the diamond challenge last parsed and offers it once the base dialog is
 * set up.
 */
namespace Events.Missions.Diamonds;

/// <summary>Sells the diamond booster.</summary>
public sealed class MissionDiamondChallengeDealDialog : MissionOfferDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Offer(PaymentManager.GetInstance.getSku(MissionDiamondChallengeManager.Instance.SkuName ?? ""));
    }
}
