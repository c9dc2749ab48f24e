/*
 * Plays the events' calendars through day by day, asking at noon whether each one runs. The first
 * test looks at one event over all the days, the second at all games on one day. Both read the
 * same static lists, which are built once from the shipped content.
 */
using Game.Data;
using Server.Live;

namespace Server.Tests;

/// <summary>The shipped calendar over many years.</summary>
public sealed class ScheduleTests
{
    /// <summary>
    /// Static fields are set in the order they are written: Events needs Folder, and Games needs
    /// Events, so they can't change places.
    /// </summary>
    static readonly string Folder = Path.Combine(TestServer.Root, "content");
    static readonly List<EventFile> Events =
        [.. new Content(Path.Combine(Folder, "server"), new Machines(Path.Combine(Folder, "machines"))).Events.Values];

    /// <summary>They are played, unlike sales and the promotions that ride on them.</summary>
    static readonly List<EventFile> Games = Events.FindAll(static file =>
        file.Name is "LevelClash" or "DailyMissionChallenge" || Json.Write(file.Running) is var running
        && (running.Contains("MachineLeftButton") || running.Contains("\"LobbyBottom")) && file.Name != "Videos");

    /// <summary>Noon of each day until after 2100, which is no leap year.</summary>
    static readonly DateTimeOffset[] Days = [.. Enumerable.Range(0, 80 * 365)
        .Select(static day => new DateTimeOffset(2025, 1, 1, 12, 0, 0, TimeSpan.Zero).AddDays(day))];

    static bool Runs(EventFile file, DateTimeOffset time) => file.Calendar.At(time.ToUnixTimeMilliseconds()) != null;

    [Fact]
    public void Each_event_comes_within_any_four_weeks_but_that_of_December() => Assert.All(Events, static file =>
    {
        var rested = 0;
        foreach (var day in Days)
        {
            // Counts the days in a row without the event; the 28th fails. KickOffVIPPoint is held
            // to the month instead: it fails if it runs on 30 November or rests on 1 December.
            rested = Runs(file, day) ? 0 : rested + 1;
            if (file.Name == "KickOffVIPPoint" ? rested == 0 != (day.Month == 12) : rested >= 28)
                Assert.Fail($"{file.Name} on {day:d}");
        }
    });

    [Fact]
    public void Three_or_four_passing_games_run_at_a_time_and_no_two_games_open_at_one_level() =>
        Assert.All(Days.Take(4 * 365), static day =>
        {
            // The number of three or four counts just the games whose calendar passes, while the
            // levels must differ among all that run.
            var running = Games.FindAll(file => Runs(file, day));
            Assert.InRange(running.Count(static file => file.Calendar.Passes), 3, 4);
            Assert.Distinct(running.Select(static file => file.Calendar.Level));
        });
}
