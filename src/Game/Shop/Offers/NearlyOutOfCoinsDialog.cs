namespace Game.Shop.Offers;

/// <summary>The offer for a player whose coins last only a few more spins.</summary>
public sealed class NearlyOutOfCoinsDialog() : OfferDialog("NearlyOutOfCoinsOffer")
{
    public override void InitUI()
    {
        base.InitUI();
        if (sku == null) return;
        Node.Write("ContentPanel/BtnAccept/Text", "FOR " + sku.PriceText);
        Node.Write("ContentPanel/Worth/Original_Price", FormattableString.Invariant($"${sku.oldPrice:0.00}"));
        Node.Switch("ContentPanel/Worth", sku.oldPrice > sku.price);
    }
}
