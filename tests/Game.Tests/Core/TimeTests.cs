/*
 * Checks how remaining time is written out, how server time relates to the device's clock, and how
 * records of waits and login days carry on over restarts. Time is moved by skipping the stage's
 * clock or by restarting later, so hours and days pass at once. A record is stored by OnQuit
 * followed by SharedPrefs.Save, in that order, before the next Restart.
 */
using Engine.Objects;
using Engine.Timing;
using Game.Account;
using Game.Core;
using Game.Platform;
using Spare.Tools;

namespace Game.Tests.Core;

public class TimeTests : CoreFixture
{
    /// <summary>
    /// The upper-case forms count a day that has begun, so exactly one day reads "2 DAYS", while
    /// the "d h" form counts full days and reads "1 d 0 h". The two total forms put days into the
    /// hours, 2 days and 5 minutes being 48:05:00, and differ in whether empty hours are left out.
    /// </summary>
    [Theory]
    [InlineData("1.00:00:00", "2 DAYS", "2 DAYS", "1 d 0 h", "24:00:00", "24:00:00", "2 days")]
    [InlineData("23:59:59", "23:59", "23:59:59", "23:59:59", "23:59:59", "23:59:59", "1 day")]
    [InlineData("00:05:03", "05:03", "05:03", "00:05:03", "05:03", "00:05:03", "1 day")]
    [InlineData("2.00:05:00", "3 DAYS", "3 DAYS", "2 d 0 h", "48:05:00", "48:05:00", "3 days")]
    public void Countdowns(string span, string short_, string days, string hours, string total, string whole,
        string only)
    {
        var left = TimeSpan.Parse(span);
        Assert.Equal([short_, days, hours, total, whole, only], new[]
        {
            TimeUtils.GetRemain_Day_OR_HM_OR_MS(left, true), TimeUtils.GetRemain_Day_OR_HMSR(left, true),
            TimeUtils.GetRemain_DH_OR_HMS(left),
            TimeUtils.GetRemain_Day_TO_HMSR(left, true), TimeUtils.GetRemain_Day_TO_HMSR(left),
            TimeUtils.GetRemain_Day(left),
        });
    }

    [Fact]
    public void Server_time_follows_the_last_reply()
    {
        Assert.Equal(TimeSpan.Zero, SystemTime.Now - ServerTime.Now);
        ServerTime.SetNowLocalAndServerTime(SystemTime.Now, TimeUtils.CurrentTimeMilliSeconds() + 90_000);
        // Both clocks move on together, so the lead of 90 seconds from the reply is unchanged
        // after five hours.
        Stage.Clock.Skip(TimeSpan.FromHours(5));
        Assert.Equal(90, (ServerTime.Now - SystemTime.Now).TotalSeconds);
        Assert.Equal(TimeUtils.CurrentTime() + 90, TimeUtils.CurrentServerTimeMilliSeconds() / 1000);
        // A stamp of 0 takes the difference back to zero.
        ServerTime.SetNowLocalAndServerTime(SystemTime.Now, 0);
        Assert.Equal(TimeSpan.Zero, ServerTime.RelativeTime);
    }

    /// <summary>Clocks in Berlin went back at 1 o'clock UTC, and forward in spring.</summary>
    [Theory]
    [InlineData("2030-10-27T00:30")]
    [InlineData("2030-03-31T00:30")]
    public void A_wait_lasts_as_long_while_clocks_change(string start)
    {
        using var stage = new Stage(new Clock(DateTime.Parse(start)));
        stage.SetService(new Device { TimeZone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin") });
        // Makes this second stage the current one, which the static time helpers then use. The
        // last line of the test enters the fixture's stage again.
        stage.Enter();
        var stamp = TimeUtils.CurrentServerTimeMilliSeconds() + 3_600_000;
        var end = TimeUtils.ToDateTimeFromMillTimeStamp(stamp);
        Assert.Equal(60, (end - ServerTime.Now).TotalMinutes);
        stage.Clock.Skip(TimeSpan.FromMinutes(59));
        Assert.Equal(1, (end - ServerTime.Now).TotalMinutes);
        Assert.Equal(stamp, TimeUtils.ConvertDateToLongMilliSeconeds(end));
        // The end is 01:30 UTC. In October Berlin is by then one hour ahead, which gives 2
        // o'clock, and in March two hours, which gives 3.
        Assert.Equal(start.Contains("-10-") ? 2 : 3, SystemTime.OnTheWall(end).Hour);
        Stage.Enter();
    }

    [Fact]
    public void A_cool_down_goes_on_while_the_game_is_closed()
    {
        var record = new TimeRecord("Wait", 3600, activeInSegment: true);
        record.StartTimer();
        Stage.Clock.Skip(TimeSpan.FromMinutes(10));
        // 3600 seconds less 10 minutes leaves 3000.
        Assert.Equal(3000, record.GetLeftTime());
        record.OnQuit();
        SharedPrefs.Save();

        Restart(later: TimeSpan.FromMinutes(20));
        record = new TimeRecord("Wait", 3600, activeInSegment: true);
        // The 20 minutes between the runs count as well: 3000 - 1200 = 1800. The next gap of 31
        // minutes is longer than what is left, so the wait is over.
        Assert.Equal((1800, true), (record.GetLeftTime(), record.isValid()));
        record.OnQuit();
        SharedPrefs.Save();

        Restart(later: TimeSpan.FromMinutes(31));
        Assert.False(new TimeRecord("Wait", 3600, activeInSegment: true).isValid());
    }

    [Fact]
    public void A_streak_of_days_breaks_when_one_is_missed()
    {
        var counts = new List<int>();
        // Days between one launch and the next. The step of 3 skips two days and must bring the
        // count at index 3 back to 0.
        foreach (var days in new[] { 0, 1, 1, 3, 1 })
        {
            Restart(later: TimeSpan.FromDays(days));
            var record = new DialyLoginRecord();
            // The count is read before StartTimer is called for this run.
            counts.Add(record.LoginCount);
            record.StartTimer();
            record.OnQuit();
            SharedPrefs.Save();
        }
        Assert.Equal(0, counts[3]);
        Assert.True(counts[2] > counts[1]);
    }
}
