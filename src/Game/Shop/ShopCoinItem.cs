using Engine.Graphics;
using Game.Actions.Awards;
using Game.UI.Displays;

namespace Game.Shop;

/// <summary>One package of coins in the shop: a line for each promotion, and a seal with their sum.</summary>
public class ShopCoinItem : Component
{
    const int MostIcons = 4;
    const float RollSeconds = 1.5f, LineHeight = 26;

    Dict _package = [];
    float _artBottom;
    (long Coins, long Gems, float Price, string Goods) _shown;

    public Sku Sku { get; private set; } = null!;

    /// <param name="size">From 0 for the smallest package to 1 for the largest.</param>
    /// <returns>False when the package isn't on sale.</returns>
    internal bool Init(ShopDialog shop, Dict package, float size)
    {
        (_package, _artBottom) = (package, Node.Find("Art")!.OffsetMin.Y);
        if (!Refresh()) return false;
        Dress(DictionaryUtil.GetDictStringByKey(package, "Label"), size);
        var spin = DictionaryUtil.GetBoolByKey(package, "ExtraSpin");
        MonoFun.FindSceneObjectAndSetActive(Node, "Art/ExtraSpin", spin);
        MonoFun.FindButtonAndSetOnClick(Node, "BuyBtn", () =>
        {
            // What has changed under the finger is shown, not sold.
            if (!Refresh()) shop.Purchase(Sku, spin ? new Dict { ["ExtraSpin"] = "ShopItemPanel" } : []);
        });
        MonoFun.FindButtonAndSetOnClick(Node, "MoreBtn", () => ShopMoreDialog.Show(Goods.Of(Sku)));
        return true;
    }

    /// <summary>Shows the package as it is now; false when nothing has changed.</summary>
    internal bool Refresh()
    {
        if (Find(ShopManager.SkuOf(_package)) is not { } sku) return false;
        var now = (sku.finalCoins, sku.finalGems, sku.price, string.Concat(Goods.Told(sku)));
        if (now == _shown) return false;
        (Sku, _shown) = (sku, now);
        Show();
        ShowPrice();
        ShowGoods(Node, Goods.Of(sku));
        StackLines();
        return true;
    }

    /// <summary>The promotions pile up from the amount, and the picture takes the room above them.</summary>
    void StackLines()
    {
        var (art, top) = (Node.Find("Art")!, 0f);
        foreach (var line in Node.Find("SalePanel")!.Children.Where(static line => line.ActiveSelf).Reverse())
        {
            line.AnchoredPosition = new(0, top);
            top += LineHeight;
        }
        art.OffsetMin = art.OffsetMin with { Y = _artBottom + top };
    }

    protected virtual Sku? Find(string name) => PaymentManager.GetInstance.getSku(name);

    protected virtual void Show()
    {
        Amounts(Sku.finalCoins, Sku.defaultCoins, Sku.totalPromotion - 1);
        Badge("Extra", Sku.UptoPromotion);
        Badge("Coupon", Sku.CouponPromotion);
        Badge("FirstPurchase",
            GroupConfig.hasBuyCoinPack ? 0 : QMConfig.Instant.GetFloatValue(0, "Payment", "FirstPurChase", "Rate"));
        MonoFun.FindTextAndSetText(Node, "SalePanel/Coupon/Name",
            Terms.Coupon(CouponManager.ShopCouponID) <= 0 ? "SALE"
            : PaymentManager.GetInstance.PromotionRate > 0 ? "SUPER SALE" : "COUPON");
    }

    /// <summary>The amount rolls up from what it was without promotions.</summary>
    protected void Amounts(long now, long before, float more)
    {
        // Without a promotion both are the same amount, but for their rounding.
        var raised = more > 0 && now > before;
        var amount = Node.Get<IncreaseText>("Text")!;
        amount.SetTo(raised ? before : now, 0);
        if (raised) amount.SetTo(now, RollSeconds);
        MonoFun.FindTextAndSetText(Node, "OldText", "WAS " + Utilities.ThousandSeparatorNumber(before));
        MonoFun.FindSceneObjectAndSetActive(Node, "OldText", raised);
        MonoFun.FindSceneObjectAndSetActive(Node, "Unit", !raised);
        MonoFun.FindTextAndSetText(MonoFun.FindSceneObjectAndSetActive(Node, "More", more > 0), "Text",
            Utilities.TestPercentString(more));
    }

    protected void Badge(string name, float share) =>
        MonoFun.FindTextAndSetText(MonoFun.FindSceneObjectAndSetActive(Node, "SalePanel/" + name, share > 0), "Text",
            "+" + Utilities.TestPercentString(share));

    /// <summary>Under a price cut, a tag with the old price takes the button's left end.</summary>
    void ShowPrice()
    {
        var (text, old) = (Node.Find("BuyBtn/Text")!, Sku.oldPricePoint);
        var tag = MonoFun.FindSceneObjectAndSetActive(Node, "BuyBtn/OldPanel", old != null)!;
        MonoFun.FindTextAndSetText(Node, "BuyBtn/Text", Sku.PriceText);
        text.OffsetMin = text.OffsetMin with { X = old == null ? 12 : tag.Size.X };
        text.OffsetMax = text.OffsetMax with { X = -12 };
        if (old == null) return;
        MonoFun.FindTextAndSetText(tag, "OldText", FormattableString.Invariant($"${old.price}"));
        MonoFun.FindTextAndSetText(tag, "PriceCut", "-" + Utilities.TestPercentString(Sku.shopPriceCutOff));
    }

    /// <summary>
    /// The heap grows with the package; the largest and those with a label have colours of their own.
    /// </summary>
    void Dress(string label, float size)
    {
        var heaps = Node.Find("Art/Heaps")!.Children;
        foreach (var (i, heap) in heaps.Index()) heap.ActiveSelf = i == (int)MathF.Round(size * (heaps.Count - 1));
        MonoFun.FindTextAndSetText(MonoFun.FindSceneObjectAndSetActive(Node, "Label", label != ""), "Text", label);
        var card = Get<Image>()!;
        if (size >= 1) (card.Style, card.Palette) = ("shopCardBest", "shop-best");
        else if (label != "") card.Palette = "shop-popular";
    }

    /// <summary>The first goods, as icons under "ShowItemPanel".</summary>
    internal static void ShowGoods(Node cell, IEnumerable<AwardNode> goods)
    {
        var grid = cell.Find("ShowItemPanel")!;
        foreach (var old in grid.Children.ToList()) old.DestroyNow();
        var shown = goods.Where(static node => node.HasIcon()).Take(MostIcons).ToList();
        foreach (var node in shown)
        {
            var icon = Goods.AddIcon(node, grid, cell);
            if (shown.Count <= MostIcons / 2) Enlarge(icon);
        }
    }

    /// <summary>A single line has room for larger pictures, with their amounts below.</summary>
    static void Enlarge(Node icon)
    {
        var (picture, text) = (icon.Find("Icon")!, icon.Find("Text")!);
        (picture.AnchoredPosition, picture.Scale) = (new(0, 10), new(1.35f));
        (text.AnchoredPosition, text.SizeDelta) = (new(0, -20), text.SizeDelta with { X = icon.Size.X });
        text.Get<Label>()!.Align = Align.Centre;
    }
}
