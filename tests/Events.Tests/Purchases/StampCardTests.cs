/*
 * Buys packages of coins and counts the stamps on the card, which is full at four. One test checks
 * that a package and the extra spin sold right after it are announced together; the other leaves
 * the game with a full card and checks that it opens a single time at the next start.
 */
using Events.Tests.Sales;
using Game.Stamps;

namespace Events.Tests.Purchases;

public sealed class StampCardTests
{
    /// <summary>The card opens once for both.</summary>
    [Fact]
    public void A_package_and_its_extra_spin_both_bring_a_new_stamp() => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["Stamps", "ExtraSpinSale"] }, static game =>
        {
            game.Buy("Shop_4_99");
            game.CloseDialogs();
            game.Do("OpenShop");
            game.Meet("ShopDialog");
            game.Pay("Credits4/BuyBtn");
            game.Meet("ExtraSpinDialog");
            game.Pay("Offer/BtnAccept");
            game.Until(() =>
            {
                game.Answer();
                return game.Shows("StampItDialog");
            });
            // The first purchase brought one stamp, the package and its extra spin one each, which
            // makes three.
            Assert.Equal(3, StampCard.Stamps.Count);
            game.Until(() => game.Text("ContentPanel/StampItPanel/Text") == "NEW STAMPS X2", most: 2);
        });

    /// <summary>The window is closed while the fourth package is being thanked for.</summary>
    [Fact]
    public void A_full_card_opens_once_on_the_next_visit() => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["Stamps"] }, static game =>
        {
            // Dialogs are closed before each purchase, not after it, so the fourth one's are still
            // open when the game restarts.
            for (var i = 0; i < 4; i++)
            {
                game.CloseDialogs();
                game.Buy("Shop_4_99");
            }
            game.Restart();
            game.Met.Clear();
            game.CloseDialogs();
            // The full card has been played on this visit: one card is counted and the new one is
            // empty.
            Assert.Equal((1, 0), (StampCard.Number("card"), StampCard.Stamps.Count));
            Assert.Single(game.Met, nameof(StampItDialog));
        });
}
