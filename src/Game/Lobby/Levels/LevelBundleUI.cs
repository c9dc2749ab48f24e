using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Actions.Awards;
using Game.Dialogs;
using Game.Shop;

namespace Game.Lobby;

/// <summary>What the bundle of a level offers, and its purchase: part of the dialog and of the banner.</summary>
public sealed class LevelBundleUI : Component
{
    public const string LevelBundlePurchase = "LevelBundlePurchase";

    [Child("LevelText")] Label? level = null;
    [Child("Percent")] Label? percent = null;
    [Child("CoinsText")] Label? coinsText = null;
    [Child("Unit/Text")] Label? gemsText = null;
    [Child("BtnAccept")] Button? buy = null;
    [Child("BtnAccept/Text")] Label? price = null;

    string _event = "", _ad = "";
    Dict? _para;
    Sku? _sku;
    long _coins, _gems;

    /// <param name="para">"Level", "Sku" and "Multiplier". Without a package on sale nothing is offered.</param>
    /// <param name="adKey">Banners whose key contains it go with the purchase.</param>
    public void OnLevelBundle(Dict? para, string eventID, string adKey)
    {
        (_para, _event, _ad) = (para, eventID, adKey);
        Fill();
        if (_sku == null) return;
        MonoFun.FindButtonAndSetOnClick(Node, "Benefits", () => ShopMoreDialog.Show(Benefits()));
        if (Node.GetAbove<UIDialog>() is { } dialog) MonoFun_Slot.CreatePurchaseBenefits(_sku, dialog.Node);
        // Who tells the store no may change his mind.
        MonoFun.SetButtonOnClick1(buy, Buy);
    }

    /// <summary>A banner outlasts the level and the VIP level that its coins follow.</summary>
    protected override void Shown()
    {
        if (_sku != null) Fill();
    }

    void Fill()
    {
        if (PaymentManager.GetInstance.getSku(DictionaryUtil.GetDictStringByKey(_para, "Sku")) is not { } sku) return;
        var (multiple, gems) = (DictionaryUtil.GetFloatByKey(_para, "Multiplier"), sku.GetRewardItemByType("Gems"));
        _coins = PackageAmounts.LevelBundleCoins(multiple,
            PaymentManager.GetInstance.getSku("Shop_0_99")?.OldCoins ?? 0, sku.multiplier, sku.price);
        _gems = PackageAmounts.LevelBundleGems(multiple, DictionaryUtil.GetLongByKey(gems, "Count"));
        // The gems stand beside the coins, and not once more among what comes on top.
        (_sku = sku).reward.Remove(gems);
        MonoFun.SetTextWithEmpty_text(level, $"LEVEL {DictionaryUtil.GetDictStringByKey(_para, "Level")}");
        MonoFun.SetTextWithEmpty_text(percent, Utilities.TestPercentString(multiple));
        MonoFun.SetTextWithEmpty_text(coinsText, Utilities.AbbreviateNumber(_coins));
        MonoFun.SetTextWithEmpty_text(gemsText, Utilities.ThousandSeparatorNumber(_gems));
        MonoFun.SetTextWithEmpty_text(price, sku.PriceText);
    }

    List<AwardNode> Benefits()
    {
        var all = _sku!.Clone();
        if (_gems > 0) all.reward.Add(new Dict { ["Type"] = "Gems", ["Count"] = _gems });
        return Goods.Of(all);
    }

    void Buy()
    {
        var shown = _coins;
        Fill();
        if (_coins < shown) return;
        PaymentManager.BuyCoins(_sku!, new Dict
        {
            ["EventID"] = _event, ["BuyAction"] = (Action<PurchaseResult>)OnPaymentSucceededMsg,
            ["finalCoins"] = _coins, ["Gems"] = _gems,
        });
    }

    /// <summary>The game was closed after a bundle was paid for: its offer goes now.</summary>
    /// <returns>The gems that were offered.</returns>
    internal static long TakeResumed(Sku sku)
    {
        var gems = DictionaryUtil.GetLongByKey(sku.GetRewardItemByType("Gems"), "Count");
        if (LevelBundleBuyPanel.Best is not { } offer) return gems;
        Withdraw(offer.eventID, nameof(SkuType.LevelBundle));
        return PackageAmounts.LevelBundleGems(offer.GetParaFloatByPath("Multiplier"), gems);
    }

    void OnPaymentSucceededMsg(PurchaseResult result)
    {
        if (this.Exists()) Node.GetAbove<UIDialog>()?.Close();
        Withdraw(_event, _ad);
    }

    static void Withdraw(string eventID, string adKey)
    {
        EventManager.Instance.RemoveServerEventByID(eventID);
        LobbyCarouselAdsMgr.Instance.RemoveCarouselAdEventList(adKey);
        Stage.Current.Bus.Send(LevelBundlePurchase);
    }
}
