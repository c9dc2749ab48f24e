using Game.Actions.Awards;

namespace Game.UI.Displays;

/// <summary>One award of a list: its picture on the child "Icon", how much of it on "Text".</summary>
public class GoodsIconUI : Component
{
    /// <summary>The group of texts that screens with these icons show.</summary>
    protected const string Group = "group3";

    public virtual void Init(AwardNode goodsNode)
    {
        MonoFun.FindImageAndSetTexture(Node, "Icon", goodsNode.LoadAwardIconByName(goodsNode.GetIconName(), "AwardIcon"));
        MonoFun.FindTextAndSetText(Node, "Text", Amount(goodsNode));
    }

    public virtual void OnShopItemPanelInit(int shopItemPanelIndex) { }

    protected virtual string Amount(AwardNode goodsNode) =>
        goodsNode.GetAwardTextGroupText(Group) is { Length: > 0 } text ? text : Utilities.ThousandSeparatorNumber(goodsNode.GetCount());
}

/// <summary>An award as a number of pieces: "X5".</summary>
public class GoodsOneIconUI : GoodsIconUI
{
    protected override string Amount(AwardNode goodsNode) => string.Format(System.Globalization.CultureInfo.InvariantCulture, "X{0}", goodsNode.Count);
}

/// <summary>An award with its name on the child "Type".</summary>
public class GoodMoreUI : GoodsIconUI
{
    public override void Init(AwardNode goodsNode)
    {
        base.Init(goodsNode);
        MonoFun.FindTextAndSetText(Node, "Type", goodsNode.InWords());
    }
}

/// <summary>A row of its own for one award.</summary>
public class GoodOneMoreUI : GoodMoreUI;
