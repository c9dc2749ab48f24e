using Game.Actions.Awards;

namespace Game.Shop;

/// <summary>One thing that came with a purchase: picture, amount, and its name on the child "Type".</summary>
public class PurchaseItemUI : GoodMoreUI;

/// <summary>The same with the second picture of its kind.</summary>
public sealed class PurchaseItemOneUI : PurchaseItemUI
{
    public override void Init(AwardNode goodsNode)
    {
        base.Init(goodsNode);
        if (TypeUtil.LoadAwardIconByName(goodsNode.Type + "1") is { } picture)
            MonoFun.FindImageAndSetTexture(Node, "Icon", picture);
    }
}
