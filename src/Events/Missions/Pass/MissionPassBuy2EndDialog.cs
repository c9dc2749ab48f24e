/*
 * Hands the pass's booster product to the base class to be offered.
 */
namespace Events.Missions.Pass;

/// <summary>Sells the star booster.</summary>
public sealed class MissionPassBuy2EndDialog : MissionOfferDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Offer(Pass.BoosterSku);
    }
}
