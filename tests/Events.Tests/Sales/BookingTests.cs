/*
 * Buys packages in various states of the game and compares the balance on the server, read through
 * Booked, with what the screen or the package had promised. BuyShown does this for shop cells; the
 * other stories take the balance before and after themselves. Prices, factors and goods are
 * changed on the server first, and a purchase that is cut off by a kill must be booked exactly
 * once.
 */
using Game.Core;

namespace Events.Tests.Sales;

/// <summary>The shop and the server have to agree to the coin, whatever runs and whenever the game is killed.</summary>
public sealed class BookingTests
{
    [Theory]
    [InlineData(1, "")]
    [InlineData(45, "ShopAddMore")]
    [InlineData(45, "UptoSale VIPBooster")]
    [InlineData(60, "NormalCoupon OrvelDaySale")]
    [InlineData(60, "ExclusiveCoupon BrixaLeagues")]
    [InlineData(300, "PriceCutUptoSale ShopAddMore UptoSale VIPBooster BrixaLeagues")]
    public void A_package_books_what_it_shows(int level, string promotions)
    {
        // Dropping empty entries matters for the first case: an empty text gives no events instead
        // of one without a name. UptoSale VIPBooster gives two.
        var events = promotions.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        PlayedGame.Run(Seat.Seasoned with { Level = level, Events = events }, static game =>
        {
            // The first has the first purchase's bonus and uses up coupon and cut; the dear ones raise the VIP level.
            foreach (var cell in (string[])["Credits2", "Credits1", "Credits3"])
            {
                game.CloseDialogs();
                // The shop is opened anew for each cell, because a purchase may change the prices
                // and bonuses of the next one. BuyShown then compares the server's balance with
                // the cell.
                game.Click("BtnBuy");
                game.Meet("ShopDialog");
                game.BuyShown(cell);
            }
        });
    }
    [Fact]
    public void The_factor_of_one_time_offers_is_booked_too() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Server.Setup.Change(game.Uid, static call => call.SetGroup("oneTimeOffer", 1.5));
        // The factor is set on the server, and the game learns of it only when it starts again.
        game.Restart();
        var offer = Game.Shop.PaymentManager.GetInstance.getSku("OneTimeOffer_4_99")!;
        // Worked out before the purchase, from the coins that the game itself reckons for the
        // package with the factor in force.
        var expected = game.Booked() + offer.finalCoins;
        game.Buy(offer.name);
        Assert.Equal((1.5f, expected), (GroupConfig.hasOneTimeOfferValue, game.Booked()));
    });

    [Fact]
    public void The_goods_of_a_price_come_with_its_packages() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        // Ties 77 gems to the price point P_1_99 and not to a package. Shop_1_99, bought below,
        // has that price and must bring them.
        game.Server.Setup.Change(game.Uid, static call =>
            call.World.Content.Section("Payment")["AwardRelatedAllPricePoint"] =
                Game.Data.Json.Parse("""{"P_1_99":{"Reward":[{"Type":"Gems","Count":77}]}}"""));
        var gems = game.Server.Setup.Read(game.Uid).Gems;
        game.Buy("Shop_1_99");
        Assert.Equal(gems + 77, game.Server.Setup.Read(game.Uid).Gems);
    });

    /// <summary>Also with those whose own screen tells only what it sells.</summary>
    [Theory]
    [InlineData("DealWheel_2_99")]
    [InlineData("LevelClashGame_4_99")]
    [InlineData("Scratch_4_99")]
    [InlineData("WinnerBooster_4_99")]
    public void The_gems_of_a_sale_reach_the_balance_with_every_package(string sku) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["OrvelDaySale", "WinnerClub", "ScratchCard", "WinnerBooster"] }, game =>
        {
            var before = game.Number("TopBar/Middle/Gems");
            game.Buy(sku);
            game.CloseDialogs();
            game.Wait(3);
            Assert.True(game.Number("TopBar/Middle/Gems") > before);
            // Growing alone isn't enough: the number in the top bar must also be the server's, or
            // the gems were shown but not booked, or booked but only partly shown.
            Assert.Equal(game.Server.Setup.Read(game.Uid).Gems, game.Number("TopBar/Middle/Gems"));
        });

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(40)]
    [InlineData(240)]
    public void A_piggy_bank_with_its_wheel_is_paid_once_whenever_the_game_is_killed(int frames) => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["PiggyWheel", "NewStampIt"] }, game =>
        {
            game.Click("BtnPiggy/Pig");
            game.Meet("PiggyBankDialog");
            var (before, shown) = (game.Booked(), game.Number("NormalPanel/CoinsText"));
            game.Click("NormalPanel/BtnAccept");
            // Raises the button's event directly, so that no time passes between the payment and
            // the wait that follows.
            game.Meet("LocalStoreDialog").Node.Get<Engine.Controls.Button>("ContentPanel/BtnAccept")!.Clicked.Raise();
            // Frames at 60 a second: 0 kills the game at once, 40 after two thirds of a second,
            // 240 after four seconds, so the kill hits different steps of the payment.
            game.Wait(frames / 60.0);
            // The first start may have to finish the payment; the second shows that it isn't made
            // again.
            for (var start = 0; start < 2; start++)
            {
                game.Restart(killed: true);
                game.CloseDialogs();
                Assert.Equal(1, GroupConfig.purchases);
                Assert.Single(Game.Stamps.StampCard.Stamps);
                // The wheel adds from a tenth to twice the pot; a second payment would bring a second stamp and
                // purchase.
                Assert.InRange(game.Booked() - before, shown * 1.05, shown * 3.05);
                Assert.Equal(game.Booked(), game.Coins);
            }
        });
}
