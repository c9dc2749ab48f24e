/*
 * Fills one row of the special offer with its price, coins and benefits, and sells it on a tap.
 * Init asks Find for the package at an index and hands it to Show, which writes the texts. The tap
 * asks Find again, so the sale rests on current terms and not on those from when the row was
 * drawn.
 */
using Game.Shop.Offers;

namespace Events.Sales;

/// <summary>One package of the special offer.</summary>
public class SpecialOfferItem : Component
{
    protected sealed record Package(Sku Sku, long Coins, long Before, float More);

    /// <summary>
    /// A derived row can override this to take its packages from elsewhere. Null means that no SKU
    /// was found, and Init then leaves the row untouched.
    /// </summary>
    protected virtual Package? Find(int index) =>
        PaymentManager.GetInstance.getSku(
            ShopManager.SkuOf(ShopManager.Packages("SpeicalOffer").ElementAtOrDefault(index))) is { } sku
            ? new(sku, sku.finalCoins, sku.OldCoins, sku.offerMore)
            : null;

    /// <returns>False when there is no package at this place.</returns>
    internal bool Init(TradeUIDialog dialog, int index)
    {
        if (Find(index) is not { } package) return false;
        Show(package);
        MonoFun.FindButtonAndSetOnClick(Node, "BtnAccept", () =>
        {
            // A promotion may have begun or ended meanwhile: then the tap only shows what holds now.
            var now = Find(index) ?? package;
            // Only the coins are compared. If 1,000 are shown and 1,500 hold now, this tap redraws
            // the row and stores the new package in the captured variable, so that the next tap
            // can buy.
            if (now.Coins == package.Coins) dialog.Buy(now.Sku, new Dict { ["finalCoins"] = now.Coins });
            else Show(package = now);
        });
        return true;
    }

    void Show(Package package)
    {
        MonoFun.FindTextAndSetText(Node, "Badge/Text", OfferDialog.Percent(package.More));
        MonoFun.FindTextAndSetText(Node, "OldCoinsText", Utilities.ThousandSeparatorNumber(package.Before));
        MonoFun.FindTextAndSetText(Node, "CoinsText", Utilities.ThousandSeparatorNumber(package.Coins));
        MonoFun.FindTextAndSetText(Node, "BtnAccept/Text", package.Sku.PriceText);
        MonoFun.FindTextAndSetText(Node, "OldPrice/OldPriceText",
            FormattableString.Invariant($"${package.Sku.oldPrice:0.00}"));
        Node.Get<PackageBenefits>("PurchaseBenefits")!.Show(package.Sku);
    }
}
