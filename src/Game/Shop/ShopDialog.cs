using Engine.Controls;

namespace Game.Shop;

/// <summary>The shop: packages of coins and of gems, with what applies to them now.</summary>
public sealed class ShopDialog : TradeUIDialog
{
    [Child("ContentPanel/Tabs/Coins")] Toggle coins = null!;
    [Child("ContentPanel/Tabs/Gems")] Toggle gems = null!;
    [Child("ContentPanel/List")] ShopItem[] items = [];

    /// <summary>The player asked for it.</summary>
    public bool onClick { get; set; }

    public override void InitUI()
    {
        base.InitUI();
        coins.Changed.Add(on => Show(gem: !on));
        Show(gem: false);
    }

    /// <param name="page">"Credits" or "Gems".</param>
    public void Open(string page)
    {
        if (page == "Gems") gems.IsOn = true;
    }

    protected override void Started()
    {
        base.Started();
        Balances.ShowNow(Node);
    }

    void Show(bool gem)
    {
        var list = QMConfig.Instant.GetListValue("Payment", gem ? "ShopGemData" : "ShopPidData") ?? [];
        for (var i = 0; i < items.Length; i++)
        {
            // The list begins with the largest package, the shop with the smallest.
            var name = DictionaryUtil.GetDictStringByKey(list.ElementAtOrDefault(list.Count - 1 - i) as Dict, "Sku");
            var payment = PaymentManager.GetInstance;
            var sku = name == "" ? null : gem ? payment.getGemSku(name) : payment.getSku(name);
            items[i].Node.ActiveSelf = sku != null;
            if (sku != null) items[i].Show(sku, gem, Purchase);
        }
    }

    void Purchase(Sku sku) => Buy(sku, new Dict { ["source"] = "Shop" });

    public override void OnPaymentSucceededMsg(PurchaseResult purchaseResult)
    {
        base.OnPaymentSucceededMsg(purchaseResult);
        if (this.Exists()) this.After(0.3, () => Close());
    }
}
