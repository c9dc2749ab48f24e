/*
 * Buys a package through the store's own dialog while the server answers with a set delay, and
 * checks that what the purchase has brought is still told. The first test varies the package, the
 * events and the delay, and looks for one follow-up dialog. The second kills the game before the
 * delayed answer, starts it again and expects the leftover scratch card to be paid there.
 */
using Engine.Input;
using Game.Shop;

namespace Events.Tests.Sales;

/// <summary>What a purchase has brought is told after it, also when the server's answer takes some seconds.</summary>
public sealed class LateSequelTests
{
    [Theory]
    [InlineData("Shop_9_99", "", "VipLevelUpDialog", 0)]
    [InlineData("Shop_9_99", "", "VipLevelUpDialog", 240)]
    [InlineData("Shop_9_99", "", "VipLevelUpDialog", 480)]
    [InlineData("Shop_4_99", "Stamps", "StampItDialog", 0)]
    [InlineData("Shop_4_99", "Stamps", "StampItDialog", 480)]
    [InlineData("MissionPassUnlockAndLvUp_0", "DailyMission MissionPass", "MissionPassUnlockDialog", 0)]
    [InlineData("MissionPassUnlockAndLvUp_0", "DailyMission MissionPass", "MissionPassUnlockDialog", 480)]
    public void A_purchase_tells_what_it_has_brought(string sku, string events, string dialog, int answer) =>
        PlayedGame.Run(Seat.Seasoned with
        {
            Level = 70, Events = events.Split(' ', StringSplitOptions.RemoveEmptyEntries),
        }, game =>
        {
            PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku(sku)!);
            game.Meet("LocalStoreDialog");
            // Set only when the store's dialog is up, so opening it isn't slowed and the delay
            // falls on what follows the click.
            game.Lag = () => (0, answer);
            game.Input.Click("LocalStoreDialog/ContentPanel/BtnAccept");
            game.Until(() => game.Met.Exists(static met => met.StartsWith("Purchase")));
            game.CloseDialogs();
            // With a late answer the sequel may not be there at the first closing, so the dialogs
            // are closed once more after a wait.
            game.Wait(12);
            game.CloseDialogs();
            // Cuts the six letters of "Dialog": "StampItDialog" is looked for as "StampIt", so
            // whatever was met with that beginning will do.
            Assert.Contains(game.Met, met => met.StartsWith(dialog[..^6]));
        });

    /// <summary>The store has charged, and the game is killed before the server has booked the card.</summary>
    [Fact]
    public void A_scratch_card_bought_in_an_earlier_run_pays_in_the_next() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["ScratchCard"] }, static game =>
    {
        PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku("Scratch_4_99")!);
        game.Meet("LocalStoreDialog");
        game.Lag = static () => (100, 100);
        game.Input.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Wait(2);
        // The delay is lifted before the restart, or it would hold up the next run as well.
        game.Lag = null;
        game.Restart(killed: true);
        game.Meet("PurchaseAwardSuccessDialog");
        game.CloseDialogs();
        game.Wait(3);
        game.CloseDialogs();
        Assert.Single(game.Met, "ScratchCardLeftDialog");
        Assert.Equal(game.Coins, game.Server.Setup.Read(game.Uid).Coins);
    });
}
