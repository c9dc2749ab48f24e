/*
 * Fills one booster page and keeps its goods in step with what the package holds now. Init settles
 * the package id and the kind once; afterwards Package looks the package up anew at each use, and
 * Refresh redraws only on a change. The buy button runs Refresh first, so a tap that finds changed
 * goods redraws them instead of buying.
 */
using Game.Actions.Awards;

namespace Game.Shop;

/// <summary>One package of a booster. The player's first bundle is a larger one for the same price.</summary>
public sealed class BoosterItem : Component
{
    string _sku = "", _kind = "", _goods = "";

    Sku? Package => PaymentManager.GetInstance.getSku(_sku);

    /// <returns>False when the package isn't on sale.</returns>
    internal bool Init(ShopDialog shop, string shopInfo, BoosterType boosterType)
    {
        var bundle = boosterType == BoosterType.BoosterBundle;
        var first = bundle && GroupConfig.firstBoosterBundle == 0;
        _sku = first ? shopInfo.Replace("BoosterBundle", "BoosterBundleFirst") : shopInfo;
        // The bundle takes the time it shows from its LevelBlast award, and Refresh leaves that
        // kind out of the goods.
        _kind = (bundle ? BoosterType.LevelBlast : boosterType).ToString();
        if (Package is not { } sku) return false;

        MonoFun.FindTextAndSetText(Node, "Text", Time(sku, _kind));
        MonoFun.FindSceneObjectAndSetActive(Node, "OldText", first);
        if (first)
            MonoFun.FindTextAndSetText(Node, "OldText", Time(PaymentManager.GetInstance.getSku(shopInfo), _kind));
        MonoFun.FindTextAndSetText(Node, "BuyBtn/Text", sku.PriceText);
        MonoFun.FindButtonAndSetOnClick(Node, "BuyBtn", () =>
        {
            if (!Refresh()) shop.Purchase(Package ?? sku, new Dict { ["type"] = boosterType.ToString() });
        });
        MonoFun.FindButtonAndSetOnClick(Node, "MoreBtn", () => ShopMoreDialog.Show(Goods.Of(Package ?? sku)));
        Refresh();
        return true;
    }

    /// <summary>Events add goods and take them back; false when nothing has changed.</summary>
    internal bool Refresh()
    {
        // _goods starts empty, so the call in Init draws as soon as there are goods to tell; a
        // package that is gone leaves the last drawing.
        if (Package is not { } sku || string.Concat(Goods.Told(sku)) is var now && now == _goods) return false;
        _goods = now;
        ShopCoinItem.ShowGoods(Node, Goods.Of(sku).Where(node => node.Type != _kind));
        return true;
    }

    static string Time(Sku? sku, string kind) =>
        AwardNodeManager.GetAwardNodeDurationFromRewardListByType(sku?.reward, kind, "{0} {1}");
}
