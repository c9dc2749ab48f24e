using Game.Shop;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Welcome;

/// <summary>A free step of the row; its package only gives the gift its size.</summary>
public sealed class WelcomeHomeOfferFreeItem : WelcomeHomeOfferPayItem
{
    public int mSkuFactorIndex;

    protected override void InitSku(Sku sku)
    {
        var coins = sku.defaultCoins.Times(Home.GetSkuFactorByIndex(mSkuFactorIndex));
        FindTextAndSetText(Node, "Doing/CoinsText", Utilities.GoldCoins(coins));
        Accept.Clicked.Add(() =>
        {
            Accept.Interactable = false;
            BonusViews.FlyCoins(Accept.Node, 10);
            // Also after a failure: the items then show the round as it still is.
            UserProfile.Instance.IncreaseBalance(coins, AddCoinType.WelcomeHomeOffer,
                new() { ["round"] = (long)mRound }, true,
                BonusViews.Answer(static _ => Stage.Current.Bus.Send(WelcomeHomeManager.OnUnlockWelcomeHomeOfferMsg)));
        });
    }
}
