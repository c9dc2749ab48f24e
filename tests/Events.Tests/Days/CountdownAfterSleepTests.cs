using Game.Actions;

namespace Events.Tests.Days;

/// <summary>The computer is shut with a window open, and woken the next morning.</summary>
public sealed class CountdownAfterSleepTests
{
    [Fact]
    public void A_countdown_shows_no_time_that_is_over() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 60, ByCalendar = true, Zone = TimeZoneInfo.Utc,
            Start = new(2030, 1, 18, 21, 0, 0, DateTimeKind.Utc),
        }, game =>
        {
            const string Countdown = "CashBackBigWinWheelActivityDialog/ContentPanel/Time/Text";
            game.CloseDialogs();
            game.Do("OpenCashBackBigWinWheelDialog");
            game.Until(() => game.Shows(Countdown));
            game.Wait(2);
            Assert.Contains("02:5", game.Text(Countdown));
            game.Skip(TimeSpan.FromHours(10));
            Assert.EndsWith(" 00:00", game.Text(Countdown));
        });
}
