using Game.Data;
using Game.Stamps;

namespace Events.Tests.Sales;

/// <summary>An order keeps what it was sold with, whatever the player orders or buys before it is delivered.</summary>
public sealed class LateOrderTests
{
    [Fact]
    public void A_piggy_bank_keeps_its_sale_wheel_and_stamps() => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["PiggySale", "PiggyWheel", "Stamps", "StampitTimes"] }, game =>
        {
            var (late, shown) = Order();
            game.Restart(days: 5);
            Order();
            Assert.Contains(Math.Round((double)LateStore.Deliver(game, late) / shown, 2),
                (double[])[1.1, 1.2, 1.3, 1.4, 1.5, 1.75, 2, 3]);
            Assert.Equal(2, StampCard.Stamps.Count);

            (Game.Shop.StorePurchase, long) Order()
            {
                game.CloseDialogs();
                game.Do("OpenPiggyBank");
                game.Meet("PiggyBankDialog");
                return (LateStore.Hold(game, "NormalPanel/BtnAccept"), game.Number("NormalPanel/CoinsText"));
            }
        });

    [Fact]
    public void An_extra_spin_keeps_its_package_and_its_sale() => PlayedGame.Run(
        Seat.Newcomer with { Level = 5, Events = ["ExtraSpinSale"] }, game =>
        {
            game.CloseDialogs();
            game.Do("OpenShop");
            game.Meet("ShopDialog");
            var first = game.Number("Credits4/Text");
            game.Pay("Credits4/BuyBtn");
            game.Meet("ExtraSpinDialog");
            var late = LateStore.Hold(game, "Offer/BtnAccept");
            game.Restart(days: 5);
            game.CloseDialogs();
            game.Buy("Shop_0_99");
            // Only the best line can be drawn.
            game.Server.Setup.Change(game.Uid, static call =>
                call.World.Content.Rules("ExtraSpinSale")["weights"] = Json.Parse("[0,0,0,0,0,0,1]"));
            Assert.Equal(19 * first, LateStore.Deliver(game, late));
        });

    [Fact]
    public void A_file_with_a_single_quote_keeps_it() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["ShopAddMore"] }, game =>
        {
            game.CloseDialogs();
            game.Do("OpenShop");
            game.Meet("ShopDialog");
            var (shown, late) = (game.Number("Credits2/Text"), LateStore.Hold(game, "Credits2/BuyBtn"));
            game.Server.Setup.Change(game.Uid, static call =>
            {
                var (id, quote) = call.Player.Part("quotes").Single();
                call.Player.State["quote"] = new Dict((Dict)quote!) { ["id"] = id };
                call.Player.State.Remove("quotes");
            });
            game.Restart(days: 5);
            Assert.Equal(shown, LateStore.Deliver(game, late));
        });
}
