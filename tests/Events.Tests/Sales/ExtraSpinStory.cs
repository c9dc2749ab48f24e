/*
 * Buys the marked package three times and follows what its extra spin does: won and paid for,
 * passed over, and won on top of a running machine. BuyMarked opens the shop through the sale's
 * banner, notes the balance and the shown coins, and stops at the spin's offer. Between the first
 * two, a direct purchase checks that a used offer can't multiply again.
 */
using Engine.Graphics;
using Game.Shop;
using Game.Slots.Kit;

namespace Events.Tests.Sales;

/// <summary>A marked package is multiplied by its extra spin, or stays as it is.</summary>
public sealed class ExtraSpinStory : StoryTest
{
    protected override Seat Seat => Seat.Newcomer with { Level = 5, Events = ["ExtraSpinSale"] };

    protected override void Play(PlayedGame game)
    {
        var (before, first) = BuyMarked(game);
        // The extra spin has reels of its own. It must not send the settlement message of an
        // ordinary machine spin.
        var settled = false;
        game.Stage.Bus.Listen("TriggerMachineStatusSettlementMsg", () => settled = true);
        game.Pay("Offer/BtnAccept");
        game.Until(() => game.Shows("Result/BtnCollect"));
        game.Wait(1.2);
        Assert.False(settled);
        game.Picture("spun");
        var total = game.Number("Result/CoinsText");
        // The total includes the package itself: on the best line, a package of 1,000 becomes
        // 20,000, of which 19,000 are the spin's.
        Assert.InRange(total, 3.5 * first, 20 * first);
        var reels = game.Find("ExtraSpinDialog").GetBelow<InnerMachineController>()!.Reels;
        var won = $"ExtraSpinSymbol:{game.Text("Result/MultiplyText")}:";
        // A reel holds more pictures than the one that counts, so the winning symbol must also lie
        // within 20 units of the pay line's height.
        Assert.All(reels, reel => Assert.Contains(reel.Node.GetAllBelow<Image>(),
            image => image.Picture.StartsWith(won, StringComparison.Ordinal)
            && Math.Abs(image.Node.ToWorld(default).Y - game.Find("ContentPanel/PayLine").ToWorld(default).Y) < 20));
        game.Click("Result/BtnCollect");
        game.Meet("PurchaseSuccessDialog");
        Assert.Equal((total, before + total), (game.Number("Prize/CoinsText"), game.Booked()));

        // A second spin on the same package is only the package.
        game.CloseDialogs();
        var sku = PaymentManager.GetInstance.getSku("Shop_9_99")!;
        var expected = game.Booked() + sku.finalCoins;
        // The order names the deal directly, without an open offer, and must bring no more than
        // finalCoins.
        PaymentManager.BuyCoins(sku, new() { ["deal"] = "ExtraSpin" });
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Meet("PurchaseSuccessDialog");
        Assert.Equal(expected, game.Booked());

        (before, first) = BuyMarked(game);
        // The spin's offer is not paid this time, so the package keeps the coins that the shop
        // showed.
        game.Meet("PurchaseSuccessDialog");
        Assert.Equal((first, before + first), (game.Number("Prize/CoinsText"), game.Booked()));

        // Over a machine, which plays on as before.
        game.CloseDialogs();
        game.Enter();
        game.Spin();
        var bet = game.Machine.currentBetNumber;
        game.Do("OpenShop");
        game.Meet("ShopDialog");
        game.Pay("Credits4/BuyBtn");
        game.Meet("ExtraSpinDialog");
        game.Pay("Offer/BtnAccept");
        game.Until(() => game.Shows("Result/BtnCollect"));
        game.CloseDialogs();
        game.Picture("back in the machine");
        game.Spin();
        game.Settle();
        // The bet must survive the extra spin, and the coins on screen must again match the booked
        // ones.
        Assert.Equal((bet, game.Booked()), (game.Machine.currentBetNumber, game.Coins));
    }

    static (long Before, long Coins) BuyMarked(PlayedGame game)
    {
        game.Banner("ExtraSpinSale", "ExtraSpinSaleDialog");
        game.Click("ExtraSpinSaleDialog/ContentPanel/BtnAccept");
        game.Meet("ShopDialog");
        // Both values are read before paying, since the purchase changes the balance. Callers get
        // the game back with ExtraSpinDialog open.
        var shown = (game.Booked(), game.Number("Credits4/Text"));
        game.Pay("Credits4/BuyBtn");
        game.Meet("ExtraSpinDialog");
        return shown;
    }
}
