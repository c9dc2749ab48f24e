/*
 * Plays one purchase after another with a price cut, coupons and an inbox letter, checking the
 * labels before each purchase and the effect after it. Take accepts a promotion through its banner
 * and leaves the shop open. The order of steps matters: each purchase uses up what was taken
 * before it, and the next check starts from that state.
 */
using Game.Shop;

namespace Events.Tests.Sales;

/// <summary>Coupons and a price cut count once they are taken, and for one purchase.</summary>
public sealed class CouponsStory : StoryTest
{
    protected override Seat Seat =>
        Seat.Newcomer with { Level = 5, Events = ["NormalCoupon", "ExclusiveCoupon", "PriceCutUptoSale"] };

    protected override void Play(PlayedGame game)
    {
        Take(game, "PriceCutUptoSale");
        Assert.Equal(("$2.99", "$4.99"),
            (game.Text("Credits5/BuyBtn/Text"), game.Text("Credits5/BuyBtn/OldPanel/OldText")));
        game.BuyShown("Credits5");
        // VIP points follow the price paid: $2.99 brings 300.
        Assert.Equal(300, game.Server.Setup.Read(game.Uid).VipPoints);
        game.Meet("NormalCouponDialog");
        game.Wait(2);
        game.Picture("second step");

        Take(game, "ExclusiveCoupon");
        // The full price is back, so the cut went with the one purchase. This coupon raises the
        // coins instead of lowering the price.
        Assert.Equal(("$4.99", "+60%"),
            (game.Text("Credits5/BuyBtn/Text"), game.Text("Credits5/SalePanel/Coupon/Text")));
        game.BuyShown("Credits5");
        game.CloseDialogs();
        game.Restart();
        Assert.Null(CouponManager.Instance.GetCouponEventByFeature("ExclusiveCoupon"));

        // The ladder's coupon is back without being taken, on both sides.
        game.CloseDialogs();
        game.Do("OpenShop");
        game.Meet("ShopDialog");
        Assert.Equal("+45%", game.Text("Credits6/SalePanel/Coupon/Text"));
        game.BuyShown("Credits6");

        // Killed before the used step was traded for the next.
        game.Restart(killed: true);
        // The step of 45% was used just before the kill, so the ladder must stand at 65% and not
        // offer 45% again.
        Assert.Equal(0.65f, CouponManager.Instance.GetCouponMultiplerByKey(CouponManager.ShopCouponID));
        game.CloseDialogs();

        // The shop that is open turns to the gems.
        game.Do("OpenShop");
        game.Meet("ShopDialog");
        var gems = game.Server.Setup.Read(game.Uid).Gems;
        // Single also checks that exactly one letter carries the 50%.
        Game.Actions.EventManager.Instance.GetInboxQmEvent().Single(static letter => letter.GetInboxMultipler() == 0.5f)
            .GetButtonAction()!.doAction();
        game.Wait(1);
        // The letter must turn the open shop to its gems, not lay a second shop over it.
        Assert.Single(game.Dialogs);
        game.Pay("Gems6/BuyBtn");
        game.Meet("PurchaseSuccessDialog");
        Assert.Equal(gems + 30, game.Server.Setup.Read(game.Uid).Gems);
        // 20 gems and 50% made the 30 above. The letter is spent now, so the package is back to
        // 20.
        Assert.Equal(20, PaymentManager.GetInstance.getGemSku("Gems_0_99")!.finalGems);
    }

    static void Take(PlayedGame game, string key)
    {
        game.Banner(key, key + "Dialog");
        game.Click(key + "Dialog/ContentPanel/BtnAccept");
        game.Meet("ShopDialog");
    }
}
