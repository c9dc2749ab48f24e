using Game.Actions.Awards;
using Game.Shop;

namespace Spare.Displays;

/// <summary>A thing that came with a purchase, with the second picture of its kind.</summary>
public sealed class PurchaseItemOneUI : PurchaseItemUI
{
    public override void Init(AwardNode goodsNode)
    {
        base.Init(goodsNode);
        if (TypeUtil.LoadAwardIconByName(goodsNode.Type + "1") is { } picture)
            MonoFun.FindImageAndSetTexture(Node, "Icon", picture);
    }
}
