/*
 * Wins the free game, buys the paid one and kills the game at once, then checks that the next
 * start finishes the purchase. The board must open with the paid game, counted as one purchase and
 * without a new offer, whether the server's answers come at once or late.
 */
using Events.LevelClash;
using Game.Core;
using Server.Live;

namespace Events.Tests.LevelClash;

/// <summary>The store has charged the paid game, and the game is killed before the server has booked it.</summary>
public sealed class PaidClashTests
{
    const string Board = "LevelClashGameDialog/";

    static LevelClashManager Clash => LevelClashManager.Instance;

    [Theory]
    [InlineData(0)]
    [InlineData(60)]
    public void A_paid_game_isnt_sold_again_after_a_kill(int delay) => PlayedGame.Run(
        Seat.Seasoned with { Level = 22, Events = ["LevelClash"] }, game =>
        {
            game.Server.Setup.Change(game.Uid,
                static call => new TaskList("LevelClash").All(call)[0].Data["status"] = 1L);
            game.Restart();
            game.Meet<LevelClashTargetEndDialog>();
            game.Click("LevelClashTargetEndDialog/ContentPanel/BtnAccept");
            // Three picks use up the free game; each waits for its count to drop before the next
            // is made.
            foreach (var place in new[] { 1, 9, 4 })
            {
                game.Until(() => game.Shows(Board + "Ledge/Text"));
                var left = Clash.levelClashGameData!.Count;
                game.Click($"{Board}ContentPanel/CoinItemPanel/Item{place}/Btn");
                game.Until(() => Clash.levelClashGameData!.Count < left);
            }
            game.Until(() => game.Dialogs.OfType<LevelClashGameEndDialog>().Any());
            game.Meet<LevelClashGameEndDialog>();
            game.Click("LevelClashGameEndDialog/ContentPanel/BtnAccept");
            game.Meet<LevelClashGameSaleDialog>();
            game.Click("LevelClashGameSaleDialog/ContentPanel/BtnAccept");
            // Nothing waits for the purchase to succeed, so the kill below falls between paying
            // and booking.
            game.Meet("LocalStoreDialog").Node.Get<Engine.Controls.Button>("ContentPanel/BtnAccept")!.Clicked.Raise();
            // The offer has been met once already; without clearing, the check for a second one
            // would fail on the first.
            game.Met.Clear();
            // The answers of the next start may be slow.
            game.Lag = () => (delay, delay);
            game.Restart(killed: true);
            // The lag stays on until the purchase has been booked, so the late answers cover the
            // part that matters.
            game.Until(static () => GroupConfig.purchases == 1);
            game.Lag = null;
            game.Until(() => game.Shows(Board + "Ledge/Text"), 15);
            Assert.DoesNotContain("LevelClashGameSaleDialog", game.Met);
            // The pattern fails on null as well, so the game has to be there, paid and no longer
            // on offer.
            Assert.True(Clash.levelClashGameData is { Purchase: true, Offer: false });
        });
}
