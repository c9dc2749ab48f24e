/*
 * Plays days or weeks of starts on a test server, moves its clock ahead or back in between, and
 * counts what the player is given. Apart from the last test, times are days from a begin that is
 * read once, and the clock is advanced by the difference from now, which may be negative. After
 * each sign-up the tests look into the player's events, where gifts lie as letters under their
 * ids. Sets of ids count a letter once though it is still there at later starts.
 */
using Game.Data;

namespace Server.Tests;

/// <summary>What weeks of play bring when the computer's date is wrong for a while each evening, or was at first.
/// </summary>
public sealed class ClockMonthTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestClient client;

    public ClockMonthTests() => client = new TestClient(server.Live);

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    /// <summary>He plays 30 days, and the clock is ahead for a while each evening.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(30)]
    [InlineData(365)]
    public void An_evening_is_one_day_of_play_though_the_clock_was_ahead_in_it(int ahead)
    {
        client.Signup();
        server.Live.Setup.SetLevel(client.Uid, 100);
        server.Live.Setup.Change(client.Uid, static call => call.SetGroup("welcome", true));
        var (begin, had, lotteries) = (server.Clock.GetUtcNow(), new HashSet<string>(), 0);
        for (var day = 1; day <= 30; day++)
        {
            // With 7 days ahead, day 1 has starts at 1, 8.3 and 1.35. The third shows what the
            // server makes of a clock that has gone back by almost a week.
            Play(day);
            Play(day + 0.3 + ahead);
            Play(day + 0.35);
        }
        // Ten in 30 days is one every third day. Starts by the wrong date that brought one more
        // each evening would go far beyond the range.
        Assert.InRange(lotteries, 9, 11);
        Assert.InRange(had.Count(static id => id.StartsWith("FreeGame", StringComparison.Ordinal)), 5, 7);
        Assert.InRange(had.Count(static id => id.StartsWith("VipGift", StringComparison.Ordinal)), 29, 32);

        void Play(double day)
        {
            server.Clock.Advance(begin.AddDays(day) - server.Clock.GetUtcNow());
            client.Signup();
            var before = client.Coins;
            client.Change("LotteryBonus", 1000, new Dict { ["isSignUp"] = true, ["isForDays"] = true });
            // The request is sent at all three starts of a day, and only a rise in coins tells
            // that the bonus was granted.
            if (client.Coins > before) lotteries++;
            server.Live.Setup.Change(client.Uid, call => had.UnionWith(call.Player.Part("events").Keys));
        }
    }

    /// <summary>Each evening the clock is a week ahead for a while, and then a week behind.</summary>
    [Fact]
    public void A_clock_that_was_ahead_and_behind_brings_one_gift_a_day()
    {
        client.Signup();
        server.Live.Setup.SetLevel(client.Uid, 100);
        server.Live.Setup.Change(client.Uid, static call => call.SetGroup("welcome", true));
        var begin = server.Clock.GetUtcNow();
        var had = new HashSet<string>();
        // The first day is 11 because one start of each evening is 6.9 days back: that is 4.1,
        // still later than the first sign-up.
        for (var day = 11; day <= 20; day++)
            foreach (var time in new[] { day, day + 7.1, day + 0.1, day - 6.9, day + 0.2 })
            {
                server.Clock.Advance(begin.AddDays(time) - server.Clock.GetUtcNow());
                client.Signup();
                server.Live.Setup.Change(client.Uid, call => had.UnionWith(call.Player.Part("events").Keys
                    .Where(static id => id.StartsWith("VipGift", StringComparison.Ordinal))));
            }
        // Ten evenings with five starts each may bring ten gifts and at most two more. One for
        // each date that the clock has shown would be far more.
        Assert.InRange(had.Count, 10, 12);
    }

    /// <summary>On one visit the clock is for a while where it was on the visit before.</summary>
    /// <param name="pause">Days from one visit to the next.</param>
    [Theory]
    [InlineData(2)]
    [InlineData(7)]
    public void A_clock_that_was_behind_takes_no_gift_from_the_next_visit(int pause)
    {
        client.Signup();
        server.Live.Setup.SetLevel(client.Uid, 100);
        server.Live.Setup.Change(client.Uid, static call => call.SetGroup("welcome", true));
        var begin = server.Clock.GetUtcNow();
        var had = new HashSet<string>();
        // With a pause of 2 the starts are at 2, 4, 2.1, 4.1 and 6. That makes three visits, and
        // the third must have its gift although the clock was back at the first one during the
        // second.
        foreach (var day in new[] { pause, 2 * pause, pause + 0.1, 2 * pause + 0.1, 3 * pause })
        {
            server.Clock.Advance(begin.AddDays(day) - server.Clock.GetUtcNow());
            client.Signup();
            server.Live.Setup.Change(client.Uid, call => had.UnionWith(call.Player.Part("events").Keys
                .Where(static id => id.StartsWith("VipGift", StringComparison.Ordinal))));
        }
        Assert.Equal(3, had.Count);
    }

    /// <summary>He never tries a key: the round's end opens the vaults.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(10)]
    [InlineData(30)]
    [InlineData(365)]
    public void Each_round_of_the_vaults_pays_its_keys_once(int ahead)
    {
        client.Signup();
        server.Live.Setup.SetLevel(client.Uid, 100);
        var rounds = new HashSet<long>();
        long paid = 0;
        var begin = server.Clock.GetUtcNow();
        for (var day = 0; day < 30; day++)
        {
            Play(day);
            Play(day + 0.3 + ahead);
            Play(day + 0.35);
        }
        // Starts on every fourth day from 31 to 67 let the rounds that are still open come to
        // their end and pay.
        for (var day = 31; day < 70; day += 4) Play(day);
        // Gold and silver are worth 40 hourly bonuses, and up to 90 % more by the other keys.
        Assert.InRange(paid, 1, rounds.Count * 76_000_000L);

        void Play(double day)
        {
            server.Clock.Advance(begin.AddDays(day) - server.Clock.GetUtcNow());
            client.Signup();
            client.Spin(3_000_000, 0);
            // Rounds are told apart by their start, and those that only the wrong date showed are
            // in the set too. Between two rounds there is none to add.
            if (server.Live.Setup.RoundOf("LuckyVaultGame") is { } round) rounds.Add(round.Start);
            client.Change("daily");
            server.Live.Setup.Change(client.Uid, call =>
            {
                Missions.Finish(call, 9);
                var events = call.Player.Part("events");
                // The ids are copied to a list first, since letters are removed while it is gone
                // through.
                foreach (var id in events.Keys.Where(static id => id.StartsWith("LuckyVaultGameKeys",
                    StringComparison.Ordinal)).ToList())
                {
                    paid += DictionaryUtil.GetLongValue(events, 0L, id, "Para", "ButtonAction", "Para", "Count");
                    // A removed letter can't be added to the sum again at the next start. If the
                    // server sends it once more for the same round, it does count twice, and that
                    // is what the upper limit would show.
                    events.Remove(id);
                }
            });
        }
    }

    /// <summary>The clock is ahead when he plays for the first time, and right from the next day on.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(30)]
    [InlineData(365)]
    public void Who_began_by_a_wrong_date_has_his_weekly_presents(int ahead)
    {
        var begin = server.Clock.GetUtcNow();
        var weeks = new HashSet<string>();
        // The first sign-up comes by the wrong date, and only then is there a player whose level
        // and group can be set. With 0 ahead the clock was right from the start.
        Play(ahead);
        server.Live.Setup.SetLevel(client.Uid, 30);
        server.Live.Setup.Change(client.Uid, static call => call.SetGroup("welcome", true));
        for (var day = 1; day <= 28; day++) Play(day);
        Assert.InRange(weeks.Count, 3, 4);

        void Play(int day)
        {
            server.Clock.Advance(begin.AddDays(day) - server.Clock.GetUtcNow());
            client.Signup();
            server.Live.Setup.Change(client.Uid, call => weeks.UnionWith(call.Player.Part("events").Keys
                .Where(static id => id.StartsWith("Week-", StringComparison.Ordinal))));
        }
    }

    /// <summary>Earlier versions noted what they needed to undo a wrong clock.</summary>
    [Fact]
    public void A_saved_game_goes_on_without_its_notes_of_wrong_clocks_and_has_nothing_twice()
    {
        string[] notes = ["visits", "dayBefore", "swept", "BingoGameTaskDays", "BrixaCardGameOver"];
        client.Signup();
        server.Live.Setup.Change(client.Uid, static call => call.SetGroup("welcome", true));
        for (var day = 0; day < 8; day++) Start();
        server.Live.Setup.Change(client.Uid, call =>
        {
            foreach (var note in notes) call.Player.State[note] = new Dict();
            var presents = call.Player.Part("presents");
            // The week's number becomes a list of the one before and itself, for example 5 becomes
            // 4 and 5. The next start has to read this form too.
            presents["week"] = new List<object?> { (long)presents["week"]! - 1, presents["week"] };
            // With the letters gone, a present of the week that is found after the next start
            // could only have been given a second time.
            call.Player.Part("events").Clear();
        });
        // The next is another day of that week.
        Start();
        var saved = server.Live.Setup.Read(client.Uid);
        Assert.Empty(notes.Intersect(saved.State.Keys));
        Assert.DoesNotContain(saved.Part("events").Keys, static id => id.StartsWith("Week-", StringComparison.Ordinal));

        void Start()
        {
            server.Clock.Advance(TimeSpan.FromDays(1));
            client.Signup();
        }
    }
}
