using Game.Core;
using Game.Lobby;
using Server;

namespace Events.Tests.Days;

/// <summary>The game's day turns while its player sleeps, wherever he lives.</summary>
public sealed class DayTurnsAtNightTests
{
    [Theory]
    [InlineData("America/New_York", "2030-01-13T23:50", 4)]
    [InlineData("Europe/Berlin", "2030-07-14T21:40", 5)]
    public void An_evening_is_one_day(string where, string start, int hour)
    {
        var home = TimeZoneInfo.FindSystemTimeZoneById(where);
        PlayedGame.Run(Seat.Seasoned with
        {
            ByCalendar = true, Start = DateTime.Parse(start), Zone = home,
            Options = options => options with { Zone = ServerOptions.ZoneFor(home) },
        }, game =>
        {
            var turns = SystemTime.OnTheWall(TimeUtils.ToDateTimeFromMillTimeStamp(GroupConfig.NextDay));
            Assert.Equal(TimeSpan.FromHours(hour), turns.TimeOfDay);
            // The last evening of a week, in which most events end.
            Assert.Equal(DayOfWeek.Monday, turns.DayOfWeek);
            game.Skip(TimeSpan.FromHours(4));
            Assert.False(NewDay.IsDue);
            game.Skip(TimeSpan.FromHours(6));
            Assert.True(NewDay.IsDue);
            // Who leaves while it waits is reminded by his own clock.
            game.Click("Hourly/BtnCollect");
            game.Click("SuperCoins/CollectPanel/BtnAccept");
        });
    }
}
