using Engine.Graphics;
using Game.Actions.Awards;

namespace Game.Shop;

/// <summary>One package of coins in the shop, with all that applies to it.</summary>
public class ShopCoinItem : Component
{
    internal const float Width = 384;
    const int MostIcons = 4;

    public Sku Sku { get; private set; } = null!;

    /// <param name="size">From 0 for the smallest package to 1 for the largest.</param>
    /// <returns>False when the package isn't on sale.</returns>
    internal bool Init(ShopDialog shop, Dict package, float size)
    {
        if (Find(ShopManager.SkuOf(package)) is not { } sku) return false;
        Sku = sku;
        var more = new Dict();
        Show(package, more);
        Dress(DictionaryUtil.GetDictStringByKey(package, "Label"), size);
        MonoFun.FindTextAndSetText(Node, "BuyBtn/Text", sku.PriceText);
        MonoFun.FindButtonAndSetOnClick(Node, "BuyBtn", () => shop.Purchase(sku, more));
        ShowGoods(Node, Goods.Of(sku));
        return true;
    }

    protected virtual Sku? Find(string name) => PaymentManager.GetInstance.getSku(name);

    /// <param name="more">Goes along with a purchase.</param>
    protected virtual void Show(Dict package, Dict more)
    {
        var first = GroupConfig.hasBuyCoinPack
            ? 0 : QMConfig.Instant.GetFloatValue(0, "Payment", "FirstPurChase", "Rate");
        Amounts(Sku.finalCoins, Sku.defaultCoins);
        Badge("FirstPurchase", first);
        Badge("PriceCut", Sku.shopPriceCutOff, "-{0}");
        Badge("Extra", Sku.UptoPromotion);
        Badge("Coupon", Sku.CouponPromotion);
        if (Sku.oldPricePoint is { } old)
        {
            MonoFun.FindSceneObjectAndSetActive(Node, "BuyBtn/OldPanel", true);
            MonoFun.FindTextAndSetText(Node, "BuyBtn/OldPanel/OldText", FormattableString.Invariant($"${old.price}"));
        }
        if (!DictionaryUtil.GetBoolByKey(package, "ExtraSpin")) return;
        MonoFun.FindSceneObjectAndSetActive(Node, "ExtraSpin", true);
        more["ExtraSpin"] = "ShopItemPanel";
    }

    protected void Amounts(long now, long before)
    {
        MonoFun.FindTextAndSetText(Node, "Text", Utilities.ThousandSeparatorNumber(now));
        MonoFun.FindTextAndSetText(Node, "OldText", "WAS " + Utilities.ThousandSeparatorNumber(before));
        MonoFun.FindSceneObjectAndSetActive(Node, "OldText", now > before);
    }

    protected void Badge(string name, float share, string format = "+{0}")
    {
        var badge = MonoFun.FindSceneObjectAndSetActive(Node, "SalePanel/" + name, share > 0);
        MonoFun.FindTextAndSetText(badge, "Text", format.Replace("{0}", Utilities.TestPercentString(share)));
    }

    /// <summary>The heap grows with the package, and the largest lies on gold.</summary>
    void Dress(string label, float size)
    {
        var heaps = Node.Find("Heaps")!.Children;
        foreach (var (i, heap) in heaps.Index()) heap.ActiveSelf = i == (int)MathF.Round(size * (heaps.Count - 1));
        MonoFun.FindTextAndSetText(MonoFun.FindSceneObjectAndSetActive(Node, "Label", label != ""), "Text", label);
        if (size < 1) return;
        Get<Image>()!.Style = "cardBest";
        foreach (var path in (ReadOnlySpan<string>)["Text", "OldText"])
            MonoFun.FindTextAndDoAction(Node, path, static text => text.Style = "gold");
    }

    /// <summary>The first goods as icons under "ShowItemPanel", and all of them behind "MoreBtn".</summary>
    internal static void ShowGoods(Node cell, List<AwardNode> goods, string without = "")
    {
        MonoFun.FindButtonAndSetOnClick(cell, "MoreBtn", () => ShopMoreDialog.Show(goods));
        var row = cell.Find("ShowItemPanel")!;
        var shown = goods.Where(node => node.HasIcon() && node.Type != without).Take(MostIcons).ToList();
        foreach (var node in shown)
        {
            var icon = Goods.AddIcon(node, row, cell);
            icon.SizeDelta = icon.SizeDelta with { X = Math.Min(icon.SizeDelta.X, row.Size.X / shown.Count) };
            // Four leave no room to read their amounts.
            MonoFun.FindSceneObjectAndSetActive(icon, "Text", shown.Count < MostIcons);
        }
    }
}
