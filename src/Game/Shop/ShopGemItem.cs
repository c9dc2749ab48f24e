/*
 * Supplies the gem side of ShopCoinItem: Find looks the package up among the gems, and Show fills
 * in amounts and badge.
 */
namespace Game.Shop;

/// <summary>One package of gems in the shop.</summary>
public sealed class ShopGemItem : ShopCoinItem
{
    protected override Sku? Find(string name) => PaymentManager.GetInstance.getGemSku(name);

    protected override void Show()
    {
        Amounts(Sku.finalGems, Sku.defaultGems, Sku.GemPromotion);
        Badge("Extra", Sku.GemPromotion);
        // The badge's rate sums sale and coupon; the label says SALE as soon as the sale's part is
        // above zero.
        MonoFun.FindTextAndSetText(Node, "SalePanel/Extra/Name",
            PaymentManager.GetInstance.GemPromotion > 0 ? "SALE" : "COUPON");
    }
}
