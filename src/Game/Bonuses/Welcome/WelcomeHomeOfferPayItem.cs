/*
 * Shows one step of the offer row as locked, open or done by comparing its own round with the
 * record's. Created first lets InitSku fill the step and wire its button, then sets the state, and
 * sets it again on each unlock message. InitSku is the part a subclass replaces, as the free step
 * does, while the locking stays the same for both.
 */
using Engine.Controls;
using Game.Dialogs;
using Game.Shop;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Welcome;

/// <summary>
/// One offer of the row: a package with more coins than usual. Only that of the current round can be taken.
/// </summary>
public class WelcomeHomeOfferPayItem : Component
{
    /// <summary>
    /// mRound is the step's place in the row, mSkuIndex its place in the lists of packages; they
    /// are counted separately.
    /// </summary>
    public int mRound, mSkuIndex;

    /// <summary>
    /// Stays null when the package is missing or a subclass's InitSku doesn't create it.
    /// </summary>
    PurChaseBenefits? purChaseBenefits;

    protected static WelcomeHomeManager Home => WelcomeHomeManager.Instance;

    protected Button Accept => Node.Get<Button>("Doing/BtnAccept")!;

    protected override void Created()
    {
        Listen(WelcomeHomeManager.OnUnlockWelcomeHomeOfferMsg, OnUnlockWelcomeHomeOffer);
        // A step without its package can't be taken, so its button is hidden; the state is still
        // shown.
        if (PaymentManager.GetInstance.getSku(Home.GetSkuByIndex(mSkuIndex)) is { } sku) InitSku(sku);
        else Accept.Node.ActiveSelf = false;
        // After InitSku, because the benefits it creates must be hidden too if the step isn't the
        // current one.
        OnUnlockWelcomeHomeOffer();
    }

    public void OnUnlockWelcomeHomeOffer()
    {
        var round = WelcomeHomeManager.GetWelcomeHomeOfferRound();
        // At round 2, step 1 is done, step 2 can be taken and step 3 is locked.
        Accept.Interactable = round == mRound;
        purChaseBenefits?.Node.ActiveSelf = round == mRound;
        FindSceneObjectAndSetActive(Node, "Light", round == mRound);
        FindSceneObjectAndSetActive(Node, "Lock", round < mRound);
        FindSceneObjectAndSetActive(Node, "Done", round > mRound);
        Node.ShowState(round < mRound ? "lock" : round == mRound ? "doing" : "done");
    }

    protected virtual void InitSku(Sku sku)
    {
        var share = Home.GetMoreByIndex(mSkuIndex);
        var old = PaymentManager.GetInstance.getSku(Home.GetOldSkuByIndex(mSkuIndex));
        FindTextAndSetText(FindSceneObjectAndSetActive(Node, "Doing/MorePanel", true), "Text",
            "+" + Utilities.ToPercentNumber_INT(share));
        FindTextAndSetText(Node, "Doing/OldText", old == null ? "" : "WAS " + old.PriceText);
        var dialog = Node.GetAbove<TradeUIDialog>()!;
        purChaseBenefits = MonoFun_Slot.CreatePurchaseBenefits(dialog.Node, sku, SkuType.WelcomeHomeOffer, posY: -322);
        FindTextAndSetText(Accept.Node, "Text", sku.PriceText);
        var coins = Show();
        Accept.Clicked.Add(() =>
        {
            // A VIP booster may have ended meanwhile: then the tap only shows what holds now.
            var shown = coins;
            // Buys only if the amount is unchanged. If 1,200 was shown and 1,000 holds now, this
            // tap rewrites the text and the next one buys, so finalCoins is what the player has
            // seen.
            coins = Show();
            if (coins == shown) dialog.Buy(sku, new() { ["round"] = (long)mRound, ["finalCoins"] = coins });
        });

        // The shop's sales don't count here.
        long Show()
        {
            var now = PackageAmounts.Raised(sku.defaultCoins, share);
            FindTextAndSetText(Node, "Doing/CoinsText", Utilities.GoldCoins(now));
            FindTextAndSetText(Node, "Doing/OldCoinsText", "WAS " + BonusViews.Coins(sku.defaultCoins));
            return now;
        }
    }
}
