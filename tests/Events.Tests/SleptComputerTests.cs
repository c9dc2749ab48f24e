/*
 * Opens a window with a countdown three hours before midnight, lets ten hours pass at once, and
 * checks that the countdown has stopped at zero.
 */
using Game.Actions;

namespace Events.Tests;

/// <summary>The computer is shut with a window open, and woken the next morning.</summary>
public sealed class SleptComputerTests
{
    [Theory]
    [InlineData("Pendants/Item1/BtnDailyBonus", "DailyBonusDialog/Ledge/Next/Text")]
    [InlineData("", "CashBackBigWinWheelActivityDialog/ContentPanel/Time/Text")]
    public void A_countdown_shows_no_time_that_is_over(string door, string countdown) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 60, ByCalendar = true, Zone = TimeZoneInfo.Utc,
            Start = new(2030, 1, 18, 21, 0, 0, DateTimeKind.Utc),
        }, game =>
        {
            game.CloseDialogs();
            if (door != "")
            {
                game.Click(door);
                game.CloseDialogs();
                game.Click(door);
            }
            else game.Do("OpenCashBackBigWinWheelDialog");
            game.Until(() => game.Shows(countdown));
            game.Wait(2);
            // The clock started at 21:00 UTC, so a little less than three hours are left until
            // midnight.
            Assert.Contains("02:5", game.Text(countdown));
            game.Skip(TimeSpan.FromHours(10));
            // It is past 07:00 now. The leading space matters: a count that had begun anew, such
            // as "17:00:00", would not match.
            Assert.EndsWith(" 00:00", game.Text(countdown));
        });
}
