/*
 * Checks that a prize offered while the player sits in a machine still reaches him if he never
 * returns to the lobby. The offer is made on the server after he has entered, and the game is then
 * restarted from within the machine.
 */
using Server.Economy;
using Server.Live;

namespace Events.Tests;

public sealed class NoWayBackTests
{
    /// <summary>The prize was to come on the way back, which he never takes.</summary>
    [Fact]
    public void Who_closes_the_game_in_a_machine_meets_his_prize_at_the_next_start_of_the_day() => PlayedGame.Run(
        Seat.Seasoned with { Level = 28, ByCalendar = true, Greeted = true, Prepare = Seat.Welcomed }, static game =>
        {
            game.Enter();
            game.Server.Setup.Change(game.Uid, static call => Rewards.Offer(call, "prize", "OpenComebackGift",
                "EnterApp,BackLobby", [Awards.Of("Coins", 1000)]));
            game.Spin();
            // Forgets the dialogs met so far, so that only those after the restarts can satisfy
            // the check.
            game.Met.Clear();
            // Each start comes 0.1 days, or 2.4 hours, after the one before, and the prize may
            // show up at either.
            for (var start = 0; start < 2; start++)
            {
                game.Restart(days: 0.1);
                game.Enter();
                game.Spin();
            }
            Assert.Contains("ComebackGiftDialog", game.Met);
        });
}
