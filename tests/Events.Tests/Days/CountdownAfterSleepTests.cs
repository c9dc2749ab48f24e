/*
 * Opens an event's dialog, lets the clock jump past the event's end while it shows, and checks
 * that its countdown stops at zero.
 */
using Game.Actions;

namespace Events.Tests.Days;

/// <summary>The computer is shut with a window open, and woken the next morning.</summary>
public sealed class CountdownAfterSleepTests
{
    [Fact]
    public void A_countdown_shows_no_time_that_is_over() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["SkyRace"] }, game =>
        {
            const string Countdown = "SkyRaceActivityDialog/ContentPanel/Time/Text";
            game.CloseDialogs();
            game.Do("OpenSkyRaceActivityDialog");
            game.Until(() => game.Shows(Countdown));
            game.Wait(2);
            Assert.Contains("DAYS", game.Text(Countdown));
            // One jump of 14 days, with no restart, so the open dialog itself has to cope with an
            // end that is long past.
            game.Skip(days: 14);
            Assert.EndsWith("in:00:00", game.Text(Countdown));
        });
}
