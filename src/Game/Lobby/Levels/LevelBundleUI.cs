using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Dialogs;
using Game.Shop;

namespace Game.Lobby;

/// <summary>What the bundle of a level offers, and its purchase: part of the dialog and of the banner.</summary>
public sealed class LevelBundleUI : Component
{
    public const string LevelBundlePurchase = "LevelBundlePurchase";

    [Child("LevelText")] Label? level;
    [Child("Percent")] Label? percent;
    [Child("CoinsText")] Label? coinsText;
    [Child("Unit/Text")] Label? gemsText;
    [Child("BtnAccept")] Button? buy;
    [Child("BtnAccept/Text")] Label? price;

    string _event = "", _ad = "";

    /// <param name="para">"Level", "Sku" and "Multiplier". Without a package on sale nothing is offered.</param>
    /// <param name="adKey">Banners whose key contains it go with the purchase.</param>
    public void OnLevelBundle(Dict? para, string eventID, string adKey)
    {
        if (PaymentManager.GetInstance.getSku(DictionaryUtil.GetDictStringByKey(para, "Sku")) is not { } sku) return;
        var multiple = DictionaryUtil.GetFloatByKey(para, "Multiplier");
        var coins = PackageAmounts.LevelBundleCoins(multiple,
            PaymentManager.GetInstance.getSku("Shop_0_99")?.OldCoins ?? 0, sku.multiplier, sku.price);
        var gems = PackageAmounts.LevelBundleGems(multiple,
            DictionaryUtil.GetLongByKey(sku.GetRewardItemByType("Gems"), "Count"));
        (_event, _ad) = (eventID, adKey);
        sku.GetRewardItemByType("Gems")?["Count"] = gems;
        MonoFun.FindButtonAndSetOnClick(Node, "Benefits", () => ShopMoreDialog.Show(Goods.Of(sku)));
        if (Node.GetAbove<UIDialog>() is { } dialog) MonoFun_Slot.CreatePurchaseBenefits(sku, dialog.Node);
        MonoFun.SetTextWithEmpty_text(level, $"LEVEL {DictionaryUtil.GetDictStringByKey(para, "Level")}");
        MonoFun.SetTextWithEmpty_text(percent, Utilities.TestPercentString(multiple));
        MonoFun.SetTextWithEmpty_text(coinsText, Utilities.AbbreviateNumber(coins));
        MonoFun.SetTextWithEmpty_text(gemsText, Utilities.ThousandSeparatorNumber(gems));
        MonoFun.SetTextWithEmpty_text(price, sku.PriceText);
        MonoFun.SetButtonOnClick(buy, () => PaymentManager.BuyCoins(sku, new Dict
        {
            ["EventID"] = eventID, ["BuyAction"] = (Action<PurchaseResult>)OnPaymentSucceededMsg,
            ["finalCoins"] = coins, ["Gems"] = gems,
        }));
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
