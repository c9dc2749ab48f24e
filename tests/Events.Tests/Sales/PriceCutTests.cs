/*
 * Takes up a price cut and checks what hangs on the price at the moment of paying: the stamp, the
 * number of orders and the points. The price cut is accepted in its own dialog first, and the shop
 * then sells at the lower price. Two tests act in the gap between paying and the end of the
 * purchase, one by pressing the button again, one by letting the cut run out.
 */
using Game.Shop;
using Server;

namespace Events.Tests.Sales;

/// <summary>Between paying and the server's answer, the shop is still open and shows the old prices.</summary>
public sealed class PriceCutTests
{
    static Seat Seat => Seat.Newcomer with { Level = 5, Events = ["PriceCutUptoSale"] };

    [Fact]
    public void Its_stamp_is_that_of_the_price_which_is_paid() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["PriceCutUptoSale", "NewStampIt"] }, static game =>
        {
            // Asks for the package anew at each call, so it gives the usual stamp before the cut
            // and the changed one after it.
            string? Stamp(string sku) =>
                PaymentManager.GetInstance.getSku(sku)!.GetRewardItemByType("Stamp")!["Type"] as string;
            var usual = ShopManager.Packages("ShopPidData").Select(ShopManager.SkuOf).ToDictionary(sku => sku, Stamp);
            game.Banner("PriceCutUptoSale", "PriceCutUptoSaleDialog");
            game.Click("PriceCutUptoSaleDialog/ContentPanel/BtnAccept");
            game.CloseDialogs();
            // Takes a package whose stamp the cut has changed. First throws if there is none, so
            // the test can't pass without a difference.
            game.Buy(usual.First(package => Stamp(package.Key) != package.Value).Key);
            game.CloseDialogs();
            Assert.Equal(0, Convert.ToInt32(Assert.Single(Game.Stamps.StampCard.Stamps)));
        });

    [Fact]
    public void A_used_price_cut_is_offered_no_more() => PlayedGame.Run(Seat, static game =>
    {
        game.Banner("PriceCutUptoSale", "PriceCutUptoSaleDialog");
        game.Click("PriceCutUptoSaleDialog/ContentPanel/BtnAccept");
        game.Meet("ShopDialog");
        var (again, orders) = (game.Find("Credits5/BuyBtn"), 0);
        // The hook causes no fault and only counts the orders. It counts with Interlocked, so the
        // number holds even if calls come in on several threads.
        game.Server.Faults = path =>
        {
            if (path.EndsWith("neworder", StringComparison.Ordinal)) Interlocked.Increment(ref orders);
            return Fault.None;
        };
        float? price = null;
        // Presses the same button at the very moment the purchase ends, while the shop is still
        // open. The price must be back at 4.99 by then, and no second order may go out.
        game.Stage.Bus.Listen(PaymentManager.PurchaseEndedMsg, () =>
        {
            price = PaymentManager.GetInstance.getSku("Shop_4_99")!.price;
            again.Get<Engine.Controls.Button>()!.Clicked.Raise();
        });
        game.Pay("Credits5/BuyBtn");
        game.Meet("PurchaseSuccessDialog");
        Assert.Equal((4.99f, 1), (price, orders));
    });

    /// <summary>The cut ends while the store asks.</summary>
    [Fact]
    public void The_thanks_tell_the_points_of_the_price_that_was_paid() => PlayedGame.Run(Seat, static game =>
    {
        var end = DateTimeOffset.FromUnixTimeMilliseconds(game.Server.Setup.RoundOf("PriceCutUptoSale")!.Value.End);
        // Leaves two minutes of the cut. The wait of three minutes with the store's dialog open
        // then outlasts it.
        game.Skip(end - DateTimeOffset.FromUnixTimeMilliseconds(game.Now) - TimeSpan.FromMinutes(2));
        game.Banner("PriceCutUptoSale", "PriceCutUptoSaleDialog");
        game.Click("PriceCutUptoSaleDialog/ContentPanel/BtnAccept");
        game.Meet("ShopDialog");
        game.Click("Credits5/BuyBtn");
        game.Wait(3 * 60);
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Meet("PurchaseSuccessDialog");
        Assert.Contains(game.Find("PurchaseSuccessDialog").GetAllBelow<Engine.Graphics.Label>(hidden: false),
            static label => label.Text == "300");
        // The server must have booked the same 300 points that the thanks have told.
        Assert.Equal(300, game.Server.Setup.Read(game.Uid).VipPoints);
    });
}
