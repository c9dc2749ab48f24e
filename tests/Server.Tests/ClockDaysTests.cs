using Game.Data;
using Server.Economy;
using Server.Events.Album;
using Server.Events.Clans;
using Server.Events.Leagues;
using Server.Events.Missions;
using Server.Features;
using Server.Live;
using Server.Requests;

namespace Server.Tests;

/// <summary>What each day brings, and what lasts over days, when the computer's date was wrong for a while.</summary>
public sealed class ClockDaysTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestClient client;
    private readonly DateTimeOffset begin;

    public ClockDaysTests()
    {
        client = new TestClient(server.Live);
        client.Signup();
        server.Live.Setup.SetLevel(client.Uid, 100);
        server.Live.Setup.SetCoins(client.Uid, 1_000_000_000);
        client.Signup();
        begin = server.Clock.GetUtcNow();
    }

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    private void Start(DateTimeOffset time)
    {
        server.Clock.Advance(time - server.Clock.GetUtcNow());
        client.Signup();
        client.Spin(3_000_000, 0);
    }

    private void Start(double day) => Start(begin.AddDays(day));

    private T Read<T>(Func<Call, T> read)
    {
        T value = default!;
        server.Live.Setup.Change(client.Uid, call => value = read(call));
        return value;
    }

    private long Collect()
    {
        var before = client.Coins;
        client.Change("daily");
        return client.Coins - before;
    }

    private int Finish(int most = 9) => Read(call => Missions.Finish(call, most).Count);

    /// <summary>
    /// The gift grows with each day in a row. At one start of the third day the clock is a week ahead.
    /// </summary>
    /// <param name="isFirst">That is the day's first start.</param>
    /// <param name="collects">
    /// The player collects the gift that the wrong date brings. After the day's own it is that of the next.
    /// </param>
    [Theory]
    [InlineData(true, true, 4, 5)]
    [InlineData(false, true, 0, 6)]
    [InlineData(false, false, 5, 6)]
    public void A_week_of_daily_gifts_goes_on_after_a_clock_that_was_ahead(bool isFirst, bool collects, int fourth,
        int fifth)
    {
        foreach (var day in new[] { 1, 2, 3 })
        {
            if (day == 3 && isFirst) break;
            Start(day);
            Collect();
        }
        Start(10.1);
        if (collects) Collect();
        Start(3.2);
        Start(4);
        var then = Collect();
        Start(5);
        Assert.Equal((fourth * 1_000_000, fifth * 1_000_000), (then, Collect()));
    }

    /// <summary>The second day's gift has been had, and then the clock is wrong until it is put right.</summary>
    /// <param name="nights">Midnights that pass meanwhile; he comes after each.</param>
    /// <param name="away">Days until he comes again.</param>
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(3, 8, 0)]
    [InlineData(7, 1, 0)]
    [InlineData(30, 6, 0)]
    [InlineData(365, 1, 1)]
    [InlineData(-2, 2, 0)]
    [InlineData(-7, 1, 0)]
    [InlineData(-30, 0, 1)]
    [InlineData(-30, 1, 0)]
    [InlineData(-30, 1, 1)]
    [InlineData(-30, 1, 7)]
    [InlineData(-30.5, 1, 0)]
    [InlineData(-365, 6, 0)]
    public void A_wrong_clock_brings_as_many_gifts_as_days(double off, int nights, int away)
    {
        var gifts = 0;
        Play(1);
        Play(2);
        for (var night = 0; night <= nights; night++) Play(2.01 + night + off);
        var right = 2 + nights + away;
        foreach (var day in new[] { right + 0.02, right + 1, right + 2, right + 3 }) Play(day);
        Assert.Equal(5 + nights + (away > 0 ? 1 : 0), gifts);

        void Play(double day)
        {
            Start(day);
            if (Collect() > 0) gifts++;
        }
    }

    /// <summary>He plays four weeks, and on most evenings once more by the wrong clock.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(30)]
    [InlineData(-7)]
    [InlineData(-30)]
    public void Each_week_brings_its_present_once(int off)
    {
        var had = new List<string>();
        server.Live.Setup.Change(client.Uid, static call => call.SetGroup("welcome", true));
        for (var day = 60; day < 88; day++)
        {
            Play(day);
            if (day % 7 > 1) Play(day + 0.1 + off);
        }
        Assert.Distinct(had);
        // Any 28 days reach into four weeks or five.
        var last = had.Select(static id => int.Parse(id["Week-".Length..])).Order().ToList();
        Assert.InRange(last.Count, 4, off == 0 ? 5 : 10);
        Assert.Equal(last[^1] - last[0] + 1, last.Count);

        void Play(double day)
        {
            Start(day);
            server.Live.Setup.Change(client.Uid, call =>
            {
                var events = call.Player.Part("events");
                foreach (var id in events.Keys.Where(static id => id.StartsWith("Week-", StringComparison.Ordinal))
                    .ToList())
                {
                    had.Add(id);
                    events.Remove(id);
                }
            });
        }
    }

    /// <summary>The clock is a week ahead from the sixth day to the fourteenth, and nobody plays on the seventh.</summary>
    [Fact]
    public void An_evening_missed_by_a_wrong_clock_takes_no_other_gift()
    {
        for (var day = 1; day <= 6; day++) Play(day);
        Play(13.1);
        for (var day = 15.1; day < 22; day++) Play(day);
        Play(14.2);
        for (var day = 15; day <= 20; day++) Assert.True(Play(day) > 0);

        long Play(double day)
        {
            Start(day);
            return Collect();
        }
    }

    /// <summary>He comes each evening, and from the sixth on only by the wrong date.</summary>
    [Theory]
    [InlineData(7, 1)]
    [InlineData(365, 1)]
    [InlineData(-30, 1)]
    [InlineData(-30, 2)]
    public void Whole_evenings_of_a_wrong_clock_dont_break_the_week_of_gifts(int off, int evenings)
    {
        long gift = 0;
        for (var day = 1; day <= 5; day++)
        {
            Start(day);
            gift = Collect();
        }
        var right = 6 + evenings;
        for (var day = 6; day < right; day++)
        {
            Start(day + off);
            Collect();
        }
        Start(right);
        var next = Collect();
        Start(right + 1);
        Assert.True((next == 0 ? Collect() : next) > gift);
    }

    /// <summary>The second day's missions are begun by a clock that is ahead, and that date has its own too.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(9)]
    public void No_day_is_without_missions_though_the_clock_was_ahead(int ahead)
    {
        List<int> done = [];
        for (var day = 1; day <= ahead + 3; day++)
        {
            var early = 0;
            if (day == 2)
            {
                Start(day + ahead);
                early = Finish(3);
            }
            Start(day + 0.1);
            done.Add(early + Finish());
        }
        Assert.All(done, static missions => Assert.Equal(6, missions));
    }

    [Theory]
    [InlineData(14)]
    [InlineData(365)]
    public void A_season_of_diamonds_goes_on_when_the_clock_is_right_again(int ahead)
    {
        var end = (server.Live.Setup.RoundOf("DiamondChallenge")!.Value.End - begin.ToUnixTimeMilliseconds())
            / (double)TimeMark.Day;
        Start(end + 1);
        Assert.Equal((500, 2), Earn(500));
        Start(end + 1 + ahead);
        Assert.Equal((10, 3), Earn(10));
        Start(end + 1.1);
        Assert.Equal((500, 2), Earn(0));
        // What was earned by the wrong date comes into it when a new day has shown which one that was.
        Start(end + 2);
        Assert.Equal((510, 2), Earn(0));
        Start(end + 15);
        Assert.Equal((300, 3), Earn(300));
        // A clock that is behind for once takes none away either.
        Start(end + 12);
        Start(end + 15.1);
        Assert.Equal((300, 3), Earn(0));

        (long Diamonds, long Season) Earn(long diamonds) => Read(call =>
        {
            var state = FeatureTable.Get<DiamondChallenge>().StateOf(call)!;
            state.Points += diamonds;
            return (state.Points,
                DictionaryUtil.GetLongValue(call.Player.State, 1L, "DiamondChallengeHistory", "Season"));
        });
    }

    /// <summary>The computer begins on 1 January 2000, at midnight by its own time zone.</summary>
    /// <param name="minutes">After midnight in UTC; the player is seen at each.</param>
    [Theory]
    [InlineData(-10, 10)]
    [InlineData(3, 1500)]
    public void Days_by_an_empty_battery_bring_missions_and_end_no_season(params int[] minutes)
    {
        client.Post("club/join", "", new() { ["groupId"] = "104729" });
        server.Live.Setup.Change(client.Uid, static call =>
        {
            Awards.Give(call, [Awards.Of("MissionStar", 3000), Awards.Of("GoldCardPack5", 20)]);
            FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 60_000;
            FeatureTable.Get<ClanEvent>().LifeOf(call)!.Earn(500);
        });
        Finish();
        var before = Held();
        foreach (var hours in new[] { 5, 10 })
        {
            foreach (var minute in minutes) Start(new DateTimeOffset(2000, 1, 1, 0, 0, 0, default).AddMinutes(minute));
            Assert.Equal(hours == 5 ? 6 : 0, Finish());
            Start(hours / 24.0);
            Assert.Equal(0, Finish());
        }
        Start(1);
        Assert.All(before.Zip(Held()), static held => Assert.True(held.First <= held.Second));

        double[] Held() => Read(static call => new[]
        {
            FeatureTable.Get<MissionPass>().StateOf(call)!.Level,
            FeatureTable.Get<AlbumEvent>().StateOf(call)!.Counts.Sum(),
            FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points,
            FeatureTable.Get<ClanEvent>().LifeOf(call)!.State.Club!.Points,
        });
    }

    /// <summary>At a start of the second day the clock is ahead, and right again on that day.</summary>
    /// <param name="isFirst">Or else the day had begun before: what the wrong date brings is the next day's.</param>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(7, true)]
    public void Each_day_brings_its_gift_and_its_missions_once(int ahead, bool isFirst)
    {
        var (gifts, missions) = (-1, -6);
        Play(1);
        if (!isFirst) Play(2);
        foreach (var day in new[] { 2.05 + ahead, 2.1, 3, 4, 5 }) Play(day);
        Assert.Equal((4, 24), (gifts, missions));

        void Play(double day)
        {
            Start(day);
            if (Collect() > 0) gifts++;
            missions += Finish();
        }
    }

    /// <summary>The clock is a week ahead for a while each evening. Then the player is away for real.</summary>
    [Fact]
    public void A_clock_that_is_ahead_again_and_again_welcomes_nobody_back_each_time()
    {
        List<bool> welcomed = [];
        foreach (var day in new[] { 1, 8.1, 1.2, 2, 9.1, 2.2, 3, 10.1, 3.2, 4, 9 })
        {
            Start(day);
            var before = client.Coins;
            client.Change("welcomeback");
            if (client.Coins > before) welcomed.Add(day is 8.1 or 9);
        }
        Assert.Equal([true, true], welcomed);
    }

    /// <summary>The clock was ahead for one start on the first day, and right since.</summary>
    /// <param name="ahead">Days.</param>
    /// <param name="last">The last day of play before the pause.</param>
    /// <param name="back">The first one after it.</param>
    [Theory]
    [InlineData(7, 4, 9)]
    [InlineData(30, 20, 32)]
    [InlineData(365, 355, 367)]
    public void Who_was_really_away_is_welcomed_though_the_clock_was_wrong_once(int ahead, int last, int back)
    {
        Start(1);
        Start(1.1 + ahead);
        Start(1.2);
        for (var day = 2; day <= last; day++) Start(day);
        Start(back);
        var before = client.Coins;
        client.Change("welcomeback");
        Assert.True(client.Coins > before);
    }
}
