namespace Events.Sales;

/// <summary>
/// On a sale's card, what else its package brings: VIP points, the goods that fit, and all behind a button.
/// </summary>
public sealed class PackageBenefits : Component
{
    [Child("Items")] Node items = null!;
    [Child("Items/VipPoint")] Node VipPoint = null!;

    /// <summary>How many goods have room beside the points.</summary>
    public int most = 2;

    List<AwardNode> _goods = [];

    protected override void Created() =>
        MonoFun.FindButtonAndSetOnClick(Node, "Corner/MoreBtn", () => ShopMoreDialog.Show(_goods));

    public void Show(Sku sku)
    {
        _goods = Goods.Of(sku);
        VipPoint.Write("Text", $"+{Utilities.ThousandSeparatorNumber(sku.vipPonitByVIPMultiple)} VIP");
        foreach (var old in items.Children.Skip(1).ToList()) old.DestroyNow();
        foreach (var goods in _goods.Where(static goods => goods.HasIcon() && goods.Type != "VipPoint").Take(most))
            Goods.AddIcon(goods, items, Node);
    }
}
