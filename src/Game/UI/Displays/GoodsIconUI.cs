using Game.Actions.Awards;

namespace Game.UI.Displays;

/// <summary>One award of a list: its picture on the child "Icon", how much of it on "Text".</summary>
public class GoodsIconUI : Component
{
    /// <summary>The group of texts that screens with these icons show.</summary>
    protected const string Group = "group3";

    public virtual void Init(AwardNode goodsNode)
    {
        MonoFun.FindImageAndSetTexture(Node, "Icon", goodsNode.Picture);
        MonoFun.FindTextAndSetText(Node, "Text", Amount(goodsNode));
    }

    public virtual void OnShopItemPanelInit(int shopItemPanelIndex) { }

    protected virtual string Amount(AwardNode goodsNode) =>
        goodsNode.GetAwardTextGroupText(Group) is { Length: > 0 } text
            ? text : Utilities.ThousandSeparatorNumber(goodsNode.GetCount());
}
