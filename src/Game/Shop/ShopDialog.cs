using System.Globalization;
using System.Runtime.CompilerServices;
using Engine.Controls;
using Engine.Files;
using Engine.Graphics;
using Engine.Screens;
using Game.Actions;
using Game.Dialogs;
using Game.UI.Displays;

namespace Game.Shop;

/// <summary>The shop: packages of coins and of gems, with what applies to them now.</summary>
public sealed class ShopDialog : UIDialog, ISample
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
            if (sku != null) items[i].Show(sku, gem, Bought);
        }
    }

    /// <summary>For pictures: the packages that the server sells.</summary>
    internal static void ReadPackages()
    {
        var payment = new Dict();
        foreach (var file in Directory.GetFiles(Content.File("server/config/Payment"))) payment[Path.GetFileNameWithoutExtension(file)] = Json.Parse(File.ReadAllBytes(file));
        QMConfig.Instant.Merge(new Dict { ["Payment"] = payment });
        Singleton<PaymentManager>.Clear();
    }

    public void FillSample()
    {
        ReadPackages();
        Open("Credits");
        Show(gem: false);
    }

    void Bought(PurchaseResult result) => this.After(0.3, () => Close());
}

/// <summary>One package of the shop.</summary>
public sealed class ShopItem : Component
{
    [Child("Coins")] Image pile = null!;
    [Child("CoinsText")] Label amount = null!;
    [Child("OldCoinsText")] Label old = null!;
    [Child("Strike")] Node strike = null!;
    [Child("More")] Node more = null!;
    [Child("More/Text")] Label moreText = null!;
    [Child("BtnAccept")] Button buy = null!;
    [Child("BtnAccept/Text")] Label price = null!;

    /// <summary>The picture in place of the coins when it sells gems.</summary>
    public string gemHeap = "1f48e";

    Action? _buy;
    string? _coinHeap;

    protected override void Created() => buy.Clicked.Add(() => _buy?.Invoke());

    public void Show(Sku sku, bool gem, Action<PurchaseResult> bought)
    {
        var (now, before) = gem ? (sku.finalGems, sku.defaultGems) : (sku.finalCoins, sku.defaultCoins);
        amount.Text = Utilities.ThousandSeparatorNumber(now);
        old.Text = Utilities.ThousandSeparatorNumber(before);
        price.Text = string.Create(CultureInfo.InvariantCulture, $"${sku.price}");
        moreText.Text = $"+{Utilities.TestPercentString((double)now / Math.Max(1, before) - 1)}";
        old.Node.ActiveSelf = strike.ActiveSelf = more.ActiveSelf = now > before;
        _coinHeap ??= pile.Picture;
        foreach (var hero in Node.Children)
            if (hero.Name.StartsWith("Hero", StringComparison.Ordinal)) hero.ActiveSelf = !gem;
        pile.Picture = gem ? gemHeap : _coinHeap;
        _buy = () => PaymentManager.BuyCoins(sku, new Dict { ["BuyAction"] = bought, ["source"] = "Shop" });
    }
}

/// <summary>Opens the shop, once at a time.</summary>
sealed class ShopOpener : IShopOpener
{
    [ModuleInitializer]
    internal static void Register() => GameHooks.SignedUp.Add(21, "shop", static _ => Stage.Current.SetService<IShopOpener>(new ShopOpener()));

    public bool Open(string source, string tab, bool onClick, Action? closed)
    {
        if (DialogManager.Instance.Showing.Any(static d => d.Exists() && d is ShopDialog)) return false;
        var action = new ManualQMAction();
        action.log["PlaceMent"] = source;
        DialogManager.OpenAtOnce<ShopDialog>(action, dialog =>
        {
            dialog.onClick = onClick;
            dialog.Open(tab);
        }, closed);
        return true;
    }
}
