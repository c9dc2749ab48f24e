namespace Game.Shop.Offers;

/// <summary>The offer that follows the shop when there is no other.</summary>
public sealed class DefaultOfferDialog() : OfferDialog("DefaultOffer")
{
    protected override DateTime? Begin()
    {
        if (Event != null) return IsMachineOffer ? base.Begin() : null;
        OfferTime.Default.Run();
        Stage.Bus.Send(BtnDeal.SetDealTime);
        return null;
    }

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        OfferTime.Default.Stop();
    }
}
