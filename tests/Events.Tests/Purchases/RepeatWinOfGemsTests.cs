/*
 * Buys a package of gems during the promotion and compares the award stored on the server with a
 * share of the coins that the shop's package at the same price is worth.
 */
using Game.Data;
using Game.Shop;

namespace Events.Tests.Purchases;

/// <summary>The shop shows "50%" on the largest package of gems too.</summary>
public sealed class RepeatWinOfGemsTests
{
    [Theory]
    [InlineData("99_99", 0.5)]
    [InlineData("9_99", 0.3)]
    public void A_package_of_gems_pays_the_share_that_its_card_shows(string price, double share) => PlayedGame.Run(
        Seat.Seasoned with { Level = 35, Events = ["RepeatWin"] }, game =>
        {
            var worth = PaymentManager.GetInstance.getSku("Shop_" + price)!.defaultCoins;
            game.Buy("Gems_" + price);
            game.CloseDialogs();
            // The tolerance of one coin allows for rounding to whole coins.
            game.Server.Setup.Change(game.Uid, call => Assert.Equal(worth * share,
                DictionaryUtil.GetLongByKey(call.Player.Part("RepeatWin"), "awardCoins"), 1.0));
        });
}
