namespace Game.Shop.Offers;

/// <summary>What the one-time offer adds to its package.</summary>
public sealed class OnetimeOfferAd : RateText
{
    protected override float GetPromotion() =>
        PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", "Payment", "OneTimeOffer",
            "Sku"))?.offerMore ?? 0;

    protected override string Figure => OfferDialog.Percent(GetPromotion());
}
