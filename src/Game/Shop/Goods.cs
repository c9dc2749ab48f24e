using Game.Actions.Awards;

namespace Game.Shop;

/// <summary>What comes with a package besides its coins, and the views that show it.</summary>
public static class Goods
{
    /// <summary>Highest priority first.</summary>
    /// <param name="skuType">Null takes the package's own kind.</param>
    public static List<AwardNode> Of(Sku sku, string? skuType = null) =>
        AwardNodeManager.RewardObjectListToAwardNode(sku.GetGoodsType(skuType ?? sku.CoinType, ""));

    /// <summary>
    /// What an open view tells of a package, entry by entry. Events and VIP boosters change it at their ends.
    /// </summary>
    internal static List<string> Told(Sku sku) =>
        [.. sku.reward.Select(static entry => Json.Write(entry)),
            $"x{Vip.VipConfig.GetInstance().GetCurrentVIPPointMultiple()}"];

    /// <summary>A small picture with its amount, as on a package of the shop.</summary>
    public static Node AddIcon(AwardNode goods, Node parent, Node holder) =>
        Add(goods, parent, holder, "GoodsIconUI", goods.GetGoodsIconUIPrefab(), "GoodsIcon");

    /// <summary>A line with picture, name and amount.</summary>
    public static Node AddMore(AwardNode goods, Node parent, Node holder) =>
        Add(goods, parent, holder, "GoodMoreUI", goods.GetGoodsMoreUIPrefab(), "GoodsLine");

    /// <summary>An entry of the list after a purchase.</summary>
    /// <param name="tile">The list has no room for a line, which a kind's own screen is.</param>
    public static Node AddPurchased(AwardNode goods, Node parent, Node holder, bool tile = false) =>
        Add(goods, parent, holder, "PurchaseItemUI", tile ? null : goods.GetPurchaseItemUIPrefab(), "GoodsLine");

    /// <summary>
    /// The kind's own screen; else what the holder keeps under "HidePanel" for the kind, or for all; else the common
    /// one.
    /// </summary>
    static Node Add(AwardNode goods, Node parent, Node holder, string place, string? own, string common)
    {
        var hidden = holder.Find($"HidePanel/{goods.Type}{place}") ?? holder.Find("HidePanel/" + place);
        var view = (own == null ? null : Templates.Load(own))
            ?? (hidden == null ? Templates.Load(common)! : Copy.Of(hidden));
        MonoFun.SetParent(view, parent);
        view.Get<GoodsIconUI>()?.Init(goods);
        return view;
    }
}
