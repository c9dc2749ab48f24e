/*
 * Buys one package with the extra spin and a second without it, which leaves three wheels waiting,
 * and plays them in turn. Each wheel's coins are compared with the package it belongs to, and a
 * restart must not find any bonus left over.
 */
using Game.Shop;

namespace Events.Tests.Purchases;

public sealed class DoubleLuckyWheelTests
{
    /// <summary>
    /// The extra spin brings a second one, multiplies its package alone, and both purchases are thanked for at once.
    /// </summary>
    [Fact]
    public void Each_wheel_adds_a_share_of_its_own_package() => PlayedGame.Run(
        Seat.Newcomer with { Level = 38, Events = ["DoubleLuckyWheel"] }, static game =>
        {
            game.CloseDialogs();
            game.Do("OpenShop");
            game.Meet("ShopDialog");
            var first = game.Number("Credits4/Text");
            game.Pay("Credits4/BuyBtn");
            game.Meet("ExtraSpinDialog");
            game.Pay("Offer/BtnAccept");
            game.Click("Result/BtnCollect");
            game.Meet("PurchaseSuccessDialog");
            var second = PaymentManager.GetInstance.getSku("Shop_1_99")!.finalCoins;
            game.Buy("Shop_1_99");
            game.Until(() => game.Dialogs.Count(static open => open.Node.Name == "PurchaseSuccessDialog") == 2);

            // The latest purchase comes up first, followed by the two wheels of the first package.
            // The calls run from left to right, so their order matters.
            Assert.Equal((second, first, first), (Spin(), Spin(), Spin()));
            game.Restart();
            game.CloseDialogs();
            Assert.DoesNotContain("BonusKeptDialog", game.Met);

            long Spin()
            {
                var wheel = game.Meet("DoubleLuckyWheelMainDialog");
                var coins = game.Number("DoubleLuckyWheelMainDialog/ContentPanel/Coins");
                game.Click("DoubleLuckyWheelMainDialog/ContentPanel/BtnAccept");
                game.Click("SettlementPanel/ContentPanel/BtnAccept");
                // The next wheel has the same name, so this waits for this very dialog to go.
                game.Until(() => !game.Dialogs.Contains(wheel));
                return coins;
            }
        });
}
