namespace Game.Shop.Offers;

/// <summary>The offer for a player whose coins last only a few more spins.</summary>
public sealed class NearlyOutOfCoinsDialog() : OfferDialog("NearlyOutOfCoinsOffer")
{
    public override void InitUI()
    {
        base.InitUI();
        if (sku != null) MonoFun.FindTextAndSetText(Node, "ContentPanel/BtnAccept/Text", "FOR " + sku.PriceText);
    }
}
