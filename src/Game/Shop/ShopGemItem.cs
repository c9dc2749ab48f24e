namespace Game.Shop;

/// <summary>One package of gems in the shop.</summary>
public sealed class ShopGemItem : ShopCoinItem
{
    protected override Sku? Find(string name) => PaymentManager.GetInstance.getGemSku(name);

    protected override void Show(Dict package, Dict more)
    {
        Amounts(Sku.finalGems, Sku.defaultGems);
        Badge("Extra", Sku.GemPromotion);
    }
}
