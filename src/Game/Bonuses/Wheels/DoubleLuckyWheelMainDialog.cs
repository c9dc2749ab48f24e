/*
 * Gives buyers of certain shop packages a double spin, where one wheel adds a share of the coins
 * bought and the other adds gems. Register hooks into the shop: it attaches a reward item to the
 * configured packages, and OpenWheel looks for that item after a purchase. InitWheel then fills
 * both wheels from the tables of the package's tier and starts them together. OnWheelRollEnd shows
 * the result, and the balance grows only when the player accepts it there.
 */
using System.Runtime.CompilerServices;
using Engine.Controls;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Features;
using Game.Shop;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Wheels;

/// <summary>Two wheels after a purchase in the shop: one adds a share of its coins, the other gems.</summary>
public sealed class DoubleLuckyWheelMainDialog : UIDialog
{
    const string Feature = "DoubleLuckyWheel";

    Node Panel => Node.Find("ContentPanel")!;

    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Dialog("OpenDoubleLuckyWheelMainDialog", nameof(DoubleLuckyWheelMainDialog),
            static () => NormalFeatureManager.Instance.GetkGameMainBundleName(Feature));
        ActionTable.Dialog("OpenDoubleLuckyWheelActivityDialog", "DoubleLuckyWheelActivityDialog",
            static () => NormalFeatureManager.Instance.GetActivityBundleName(Feature));
        PurchaseSteps.Unlocked.Add(5, "double lucky wheel", OpenWheel);
        ShopDialog.Opened.Add(35, "double lucky wheel", static shop =>
        {
            if (IsOn()) shop.AddButton("DoubleLuckyWheelShopButton", IsOn);
        });
        // Marks a package as bringing a spin. The configured extra data travels inside the reward
        // item, where InitWheel later finds the tier.
        PaymentManager.onGetSku.Add(35, "double lucky wheel", static sku =>
        {
            if (QMConfig.Instant.GetDictionaryValue(Feature, "Packages", sku.name) is not { } extra) return;
            // A package may pass through this hook again, and a second item of the same type would
            // be one too many.
            if (!IsOn() || sku.GetRewardItemByType(Feature) != null) return;
            sku.reward = [.. sku.reward, new Dict { ["Type"] = Feature, ["Count"] = 1L, ["ExtraData"] = extra }];
        });
    }

    static bool IsOn() => NormalFeatureManager.Instance.CheckNormalFeatureExist(Feature);

    /// <summary>
    /// Does nothing for a package without paid coins or without the reward item. The item's count
    /// sets the number of dialogs, with 1 assumed when it is missing: a count of 2 adds two steps,
    /// and each hands its onEnd to its own dialog.
    /// </summary>
    static void OpenWheel(Purchased purchased)
    {
        if (purchased.Sku.Paid == 0 || purchased.Sku.GetRewardItemByType(Feature) is not { } bought
            || !IsOn()) return;
        // An extra spin brings a second one.
        for (var left = DictionaryUtil.GetIntByKey(bought, "Count", 1); left > 0; left--)
            purchased.Add(98, step =>
                BonusViews.Open<DoubleLuckyWheelMainDialog>(dialog => dialog.InitWheel(purchased.Sku), step.onEnd));
    }

    public void InitWheel(Sku sku)
    {
        // The tier picks the tables, so a Tap of 2 reads WheelData2, and a missing Tap reads
        // WheelData0.
        var tier = DictionaryUtil.GetIntValue(sku.GetRewardItemByType(Feature), 0, "ExtraData", "Tap");
        // For sale again, the package may hold less by now: without a coupon or the first purchase's bonus.
        var coins = sku.Paid;
        BonusViews.Roll(Panel, "Coins/Text", coins);
        // Both tables are needed. This return comes before the close button and the back button
        // are turned off, so a dialog without its tables can still be left.
        if (BonusViews.Table<float>(Feature, "DoubleLuckyWheelData", $"WheelData{tier}",
            "WheelMultiplerData") is not { } shares
            || BonusViews.Table<int>(Feature, "DoubleLuckyWheelData", $"WheelData{tier}",
                "WheelGemData") is not { } gems) return;
        var (shareWheel, gemWheel) = (Panel.Get<WheelController_Float>("Wheel/Turning")!,
            Panel.Get<WheelController>("GemWheel/Turning")!);
        shareWheel.SetWheelData(shares, 1, static (label, share) => label.Text = Utilities.TestPercentString(share));
        gemWheel.SetWheelData(gems, 1, static (label, count) =>
        {
            label.Text = $"X{(int)count}";
            // A wedge without gems hides the whole parent of its label, not just the text.
            label.Node.Parent!.ActiveSelf = count > 0;
        });
        // The wheels are built from the data and label writers set above, so these calls come
        // after both SetWheelData calls and before any target wedge is read.
        shareWheel.CreateData();
        gemWheel.CreateData();
        (BtnClose!.Node.ActiveSelf, bResponseBackButton) = (false, false);
        FindButtonAndSetOnClick(Panel, "BtnAccept", () =>
        {
            Panel.Get<Button>("BtnAccept")!.Interactable = false;
            // What the wheels are about to show is the player's, also if he leaves before he has collected it.
            UserProfile.Instance.IncreaseBalance(0, AddCoinType.activity, new()
            {
                ["source"] = Feature, ["shown"] = coins.Times(shareWheel.GetTargetWedgeValue()),
                ["shownGems"] = (long)gemWheel.GetTargetWedgeValue(),
            });
            AudioEntity.Instance.PlayEffect("wheel_spin");
            // Only the share wheel reports its end, and the callback has to be in place before
            // StartRoll. The gem wheel's result is read from its target wedge at that moment, so
            // it needs no callback of its own.
            shareWheel.OnInitGameConfig(null, () => this.After(0.8, () =>
                OnWheelRollEnd(coins, shareWheel.GetTargetWedgeValue(), gemWheel.GetTargetWedgeValue())), null);
            gemWheel.StartRoll();
            shareWheel.StartRoll();
        }, repeat: false);
    }

    void OnWheelRollEnd(long bought, float share, int gems)
    {
        // The share applies to the paid coins: 1,000,000 with a share of 0.25 brings 250,000 on
        // top of the purchase.
        var coins = bought.Times(share);
        var end = FindSceneObjectAndSetActive(Node, "SettlementPanel", true)!.Find("ContentPanel")!;
        AudioEntity.Instance.PlayEffect("WheelSettlement");
        BonusViews.Roll(end, "WInCoins", coins, 1);
        FindTextAndSetText(end, "Sum",
            $"{Utilities.TestPercentString(share)} of your pack of {BonusViews.Coins(bought)}");
        // The text is written even for zero gems, but its panel is then hidden.
        FindTextAndSetText(FindSceneObjectAndSetActive(end, "GemPanel", gems > 0), "Text", $"X{gems}");
        FindButtonAndSetOnClick(end, "BtnAccept", () =>
        {
            BonusViews.Roll(end, "WInCoins", coins);
            // Coins and gems are credited in one call, before the flying coins and the delayed
            // close, so neither effect decides whether the player is paid.
            UserProfile.Instance.IncreaseBalanceAndGems(coins, gems, AddCoinType.activity,
                new() { ["source"] = Feature }, true);
            BonusViews.FlyCoins(end.Find("BtnAccept")!, 10);
            if (gems > 0) BonusViews.FlyCoins(end.Find("BtnAccept")!, 10, PathType.GemPosition);
            this.After(0.5, ForceClose);
        }, repeat: false);
    }
}
