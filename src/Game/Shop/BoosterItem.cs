using Game.Actions.Awards;

namespace Game.Shop;

/// <summary>One package of a booster. The player's first bundle is a larger one for the same price.</summary>
public sealed class BoosterItem : Component
{
    /// <returns>False when the package isn't on sale.</returns>
    internal bool Init(ShopDialog shop, string shopInfo, BoosterType boosterType)
    {
        var payment = PaymentManager.GetInstance;
        var bundle = boosterType == BoosterType.BoosterBundle;
        var first = bundle && GroupConfig.firstBoosterBundle == 0;
        if (payment.getSku(first ? shopInfo.Replace("BoosterBundle", "BoosterBundleFirst") : shopInfo) is not { } sku)
            return false;

        var kind = (bundle ? BoosterType.LevelBlast : boosterType).ToString();
        MonoFun.FindTextAndSetText(Node, "Text", Time(sku, kind));
        MonoFun.FindSceneObjectAndSetActive(Node, "OldText", first);
        if (first) MonoFun.FindTextAndSetText(Node, "OldText", Time(payment.getSku(shopInfo), kind));
        MonoFun.FindTextAndSetText(Node, "BuyBtn/Text", sku.PriceText);
        MonoFun.FindButtonAndSetOnClick(Node, "BuyBtn",
            () => shop.Purchase(sku, new Dict { ["type"] = boosterType.ToString() }));
        MonoFun.FindButtonAndSetOnClick(Node, "MoreBtn", () => ShopMoreDialog.Show(Goods.Of(sku)));
        ShopCoinItem.ShowGoods(Node, Goods.Of(sku).Where(node => bundle || node.Type != kind));
        return true;
    }

    static string Time(Sku? sku, string kind) =>
        AwardNodeManager.GetAwardNodeDurationFromRewardListByType(sku?.reward, kind, "{0} {1}");
}
