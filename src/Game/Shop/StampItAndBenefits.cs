namespace Game.Shop;

/// <summary>
/// What a purchase brings besides its goods, in front of the offer. The row rises after the offer has been read.
/// </summary>
public sealed class StampItAndBenefits : Component
{
    const float Delay = 4;

    public void PurchaseBenefits(Sku sku, SkuType skuType, int order)
    {
        MonoFun.AddCanvas(Node, order);
        MonoFun.AddCanvas(Node.Find("StampitItem"), order);
        Node.Get<PurChaseBenefits>("PurchaseBenefits")?.PurchaseBenefits(sku, skuType, move: true, Delay);
    }
}
