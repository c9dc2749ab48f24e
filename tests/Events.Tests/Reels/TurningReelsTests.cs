/*
 * Makes sure that an event's figure beside the reels doesn't give the result away: the server has
 * answered while they still turn, so the client knows it early. Each round reads the figure at
 * rest, starts a spin and compares at once.
 */
using Game.Slots.Data;
using Server.Live;

namespace Events.Tests.Reels;

public sealed class TurningReelsTests
{
    /// <summary>A spin is answered while its reels turn.</summary>
    [Theory]
    [InlineData("CashBack", "CashbackPanel/UnLock/Text")]
    [InlineData("Cooking", "SlotCookingMasterBtn/Text")]
    public void Nothing_beside_them_tells_whether_they_win(string name, string figure) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = [name] }, game =>
        {
            game.Server.Setup.Change(game.Uid, static call =>
            {
                // Orders that count wins move with the result, and a target of 50 keeps them open
                // over the twelve spins.
                foreach (var order in new TaskList("CookingMasterCurrencyTask").All(call))
                    (order.Data["type"], order.Data["targetx"]) = ("WinTime", 50L);
            });
            game.Restart();
            game.Enter();
            game.Buy("Shop_1_99");
            game.CloseDialogs();
            BetConfig.GetInstance().MaximumBetting();
            var first = game.Text(figure);
            for (var spin = 0; spin < 12; spin++)
            {
                game.FinishSpin();
                var before = game.Text(figure);
                game.StartSpin();
                // Comparing both at once proves that the figure was read while the reels were
                // turning.
                Assert.Equal((before, true), (game.Text(figure), game.Machine.machineController.isSpining()));
            }
            // The figure has to change over the spins; one that stood still would pass the checks
            // above without proving anything.
            Assert.NotEqual(first, game.Text(figure));
        });
}
