/*
 * Registers the coupon ladder, the exclusive coupon and the price cut as the module loads: dialogs
 * to open, conditions to test and steps that follow a purchase. The properties look their events
 * up on each call, so conditions and steps see the present state. The purchase steps hand the
 * ladder its purchase, remove the banner of an exclusive coupon that is gone, and take the price
 * cut or remove its banner.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Events.Coupons;

/// <summary>The rows of the coupon ladder, the exclusive coupon and the price cut.</summary>
static class Registration
{
    public const string Exclusive = "ExclusiveCoupon", PriceCut = "PriceCutUptoSale";

    static NormalFeatureManager Features => NormalFeatureManager.Instance;

    internal static QMEvent? ExclusiveCoupon => CouponManager.Instance.GetCouponEventByFeature(Exclusive);

    /// <summary>
    /// An event whose own conditions fail counts as none, so callers need only test for null.
    /// </summary>
    internal static QMEvent? Cut =>
        ShopManager.Instance.GetNowShopPriceCutInboxEventByName(PriceCut) is { } cut && cut.CheckSatisfy() ? cut : null;

    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Dialog("OpenNormalCouponDialog", nameof(NormalCouponDialog),
            static () => Features.GetkGameMainBundleName(NormalCouponDialog.Key));
        ActionTable.Dialog("OpenExclusiveCouponDialog", "ExclusiveCouponDialog",
            static () => Features.GetActivityBundleName(Exclusive));
        ConditionTable.Test("CouponSwitch", static () => NormalCouponDialog.Coupon != null);
        ConditionTable.Test("ExclusiveCouponSwitch", static () => ExclusiveCoupon != null);
        ConditionTable.Test("PriceCutUptoSwitch", static () => Cut != null);
        // Asks only whether the feature exists; it can hold while PriceCutUptoSwitch doesn't,
        // because no cut can be taken now.
        ConditionTable.Test("PriceCutKnown", static () => Features.CheckNormalFeatureExist(PriceCut));
        PurchaseSteps.Cards.Add(3, "coupon", NormalCouponDialog.OpenSpecial);
        PurchaseSteps.Cards.Add(4, "exclusive coupon", static _ =>
        {
            // The feature still exists but has no coupon to give, so its banner would lead
            // nowhere.
            if (Features.CheckNormalFeatureExist(Exclusive) && ExclusiveCoupon == null)
                LobbyCarouselAdsMgr.Instance.RemoveCarouselAdEventList(Exclusive + "Ad");
        });
        PurchaseSteps.Cards.Add(5, "price cut", TakePriceCut);
    }

    /// <summary>Who has paid the full price gets the cut for the next package without asking.</summary>
    static void TakePriceCut(Purchased purchased)
    {
        // Only a package of coins counts. Other purchases leave both the cut and its banner alone.
        if (purchased.Sku.CoinType != nameof(SkuType.CoinPack) || !Features.CheckNormalFeatureExist(PriceCut)) return;
        // A missing cut and a cut without an action both end in the else branch, which takes the
        // banner down.
        if (Cut?.GetButtonAction() is { } action)
        {
            // Set before doAction, which reads its parameters when it runs: the cut is to be taken
            // here without opening the shop.
            action.para["isOpenShop"] = false;
            action.SetOwnerName("Purchase").doAction();
        }
        else LobbyCarouselAdsMgr.Instance.RemoveCarouselAdEventList(PriceCut + "Ad");
    }
}
