/*
 * Adds a button to the shop that pays coins once the due time has passed and shows a countdown
 * until then. Refresh redraws it from the profile's timer on creation, on a buff message, after a
 * successful claim, and as the callback given to the countdown. Collect sends the claim and lets
 * the answer decide what follows.
 */
using System.Runtime.CompilerServices;
using Game.Shop;
using static Game.UI.MonoFun;

namespace Game.Bonuses;

/// <summary>The shop's gift of coins, every few minutes.</summary>
public sealed class CollectBonus : Component
{
    bool _collecting;

    static DateTime Due => UserProfile.Instance.GetShopBonusTimer();
    static float Booster => Perks.Factor(Perks.DailyRewardBooster);
    /// <summary>
    /// The cast drops the fraction of the VIP factor, so 1.5 counts as 1, while the booster keeps
    /// its own.
    /// </summary>
    static long Coins =>
        GroupConfig.levelData.shopcoin.Times(Booster, (int)Perks.Vip("StoreBonus", otherwise: 1));

    /// <summary>
    /// The runtime calls this when the module loads, so the shop knows the button without any other
    /// code naming this class.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        ShopDialog.Opened.Add(10, "store bonus", static shop => shop.AddButton(nameof(CollectBonus)));

    protected override void Created()
    {
        FindButtonAndSetOnClick(Node, "BonusBtn", Collect);
        Listen(BuffDataManager.RefreshBuffMsg, Refresh);
        Refresh();
    }

    void Refresh()
    {
        var ready = Due <= ServerTime.Now;
        FindSceneObjectAndSetActive(Node, "BonusBtn", ready);
        FindSceneObjectAndSetActive(Node, "TimePanel", !ready);
        FindSceneObjectAndSetActive(Node, "WinnerClub", ready && Perks.Has(Perks.DailyRewardBooster));
        FindTextAndSetText(Node, "WinnerClub/Text", Utilities.ToPercentNumber(Booster));
        FindTextAndSetText(Node, "CoinsPanel/CoinsText", Utilities.AbbreviateNumber(Coins));
        if (!ready) CountdownText.Start(Node, "TimePanel/Text", Due, Refresh, form: TimeForm.AllHours);
    }

    void Collect()
    {
        // The due time is checked again at the tap, and the flag blocks a second claim while the
        // first is unanswered.
        if (_collecting || Due > ServerTime.Now) return;
        _collecting = true;
        var para = new Dict { ["sc"] = (long)GroupConfig.shopCoinCoolTime };
        UserProfile.Instance.IncreaseBalance(Coins, AddCoinType.sc, para, true, BonusViews.Answer(success =>
        {
            // Cleared before the outcome is looked at, so a failed claim can be repeated.
            _collecting = false;
            if (!success) return;
            if (Destroyed)
            {
                UserProfile.Instance.JustSendMessage();
                return;
            }
            // Who has come for the gift leaves without an offer.
            Node.GetAbove<ShopDialog>()!.onClick = false;
            BonusViews.FlyCoins(Node);
            Refresh();
            Stage.Bus.Send("RefreshBuyPanlIcon");
        }, "ShopBonus"));
    }
}
