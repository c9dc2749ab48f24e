/*
 * Puts a test server's clock ahead or back, lets one player start the game again, and compares
 * what he holds with what he held before. Start moves the clock by so many days from where it
 * stands and returns the reply to the sign-up, so that steps which add up to zero end at the same
 * time. State is set up and read on the server through Setup.Change and Setup.Read, or taken from
 * the reply by Letter and Minutes. Steps depend on their order, since the server judges a date by
 * the starts before it.
 */
using Game.Data;
using Server.Economy;
using Server.Events.Album;
using Server.Events.Bingo;
using Server.Events.Clans;
using Server.Events.Cooking;
using Server.Events.DefendFarm;
using Server.Events.Leagues;
using Server.Events.Lotto;
using Server.Events.Missions;
using Server.Events.Travel;
using Server.Features;
using Server.Live;
using Server.Requests;

namespace Server.Tests;

/// <summary>What a player still has when the computer's clock was wrong for a while.</summary>
public sealed class ClockTests : IDisposable
{
    /// <summary>
    /// Both are in minutes, for the steps of the test of an hour: a day is 24 * 60 = 1440, and the
    /// year has 366 days. TimeMark.Day, which is used with Now, is in milliseconds.
    /// </summary>
    private const int Day = 1440, Year = 366 * Day;

    private readonly TestServer server = new();
    private readonly TestClient client;

    public ClockTests()
    {
        // The first sign-up makes the player whose level and coins are set. The second is a start
        // at level 100, so what that level brings is there before a test begins.
        client = new TestClient(server.Live);
        client.Signup();
        server.Live.Setup.SetLevel(client.Uid, 100);
        server.Live.Setup.SetCoins(client.Uid, 1_000_000_000);
        client.Signup();
    }

    /// <summary>
    /// Milliseconds since 1970 by the server's clock, the unit of the end times that it is compared
    /// with. It is read anew at each use and so follows the clock.
    /// </summary>
    private long Now => server.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// The step counts from the present time, not from the beginning: Start(366) and then
    /// Start(-366) come back to where they began. Parts of a day are allowed, and 1 / 1440.0 is a
    /// minute.
    /// </summary>
    private Dict Start(double days)
    {
        server.Clock.Advance(TimeSpan.FromDays(days));
        return client.Signup();
    }

    /// <summary>
    /// What is left until the record's EndTime, to the nearest minute. It is negative when the end
    /// has passed, which callers that expect 0 must handle themselves.
    /// </summary>
    private double Minutes(Dict? record) =>
        Math.Round((DictionaryUtil.GetLongByKey(record, "EndTime") - Now) / 60_000.0);

    /// <summary>
    /// Finds the first entry of the reply's reward list whose EventID begins with the given text,
    /// or null. A beginning is enough because ids may go on after it. The reply must have that
    /// list, as one to a sign-up does.
    /// </summary>
    private static Dict? Letter(Dict reply, string id) => ((List<object?>)reply["reward"]!).OfType<Dict>()
        .FirstOrDefault(entry => ((string)entry["EventID"]!).StartsWith(id, StringComparison.Ordinal));

    /// <param name="isOld">The game was saved before visits were noted.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_start_with_the_clock_ahead_takes_nothing_away_and_what_has_ended_goes(bool isOld)
    {
        server.Live.Setup.Change(client.Uid, static call =>
        {
            // The booster and the letter both end in an hour: 60 minutes and 3,600,000
            // milliseconds. One check can then ask the same 60 of both.
            Awards.Give(call, [Awards.Of("DoubleXp", 60)]);
            ServerEvents.Add(call, "offer", new() { ["EndTime"] = call.Now + 3_600_000 });
        });
        Assert.Null(Letter(Start(366), "offer"));
        if (isOld) server.Live.Setup.Change(client.Uid, static call => call.Player.State.Remove("visits"));
        // The clock is back at the moment of the gift, so the whole hour must be left, although
        // the start before this one saw both as long over.
        var reply = Start(-366);
        Assert.Equal((60, 60), (Minutes(DictionaryUtil.GetDictionaryValue(reply, "buff", "DoubleXp")),
            Minutes(Letter(reply, "offer"))));
        for (var i = 0; i < 3; i++) Assert.Null(Letter(Start(1), "offer"));
        // The saved state is read as well, since a reply without the letter could also come from a
        // server that only hides it. Three true days later both must be gone from the save.
        var kept = server.Live.Setup.Read(client.Uid).State;
        Assert.Null(DictionaryUtil.GetObject(kept, "events", "offer"));
        Assert.Null(DictionaryUtil.GetObject(kept, "buff", "DoubleXp"));
    }

    /// <summary>An hour of the usual booster and of that which gathers coins, and a letter of an hour.</summary>
    /// <param name="steps">In minutes. The player is seen after each.</param>
    [Theory]
    [InlineData(60, Year, -Year)]
    [InlineData(60, Year, Day, Day, -Year - 2 * Day)]
    [InlineData(60, Day, Day, Year, 30, -Year - 2 * Day - 30)]
    [InlineData(59, 120, 1, -120)]
    [InlineData(60, -Year, Year)]
    [InlineData(40, -3 * Day, 20, 3 * Day)]
    [InlineData(10, 15, 15, 15, 5, -50)]
    [InlineData(10, 15, 15, 15, 5, -30, 30)]
    [InlineData(0, 15, 15, 15, 16, -31)]
    [InlineData(0, 15, 15, 15, 16, Day, Day, -2 * Day - 31)]
    [InlineData(0, Day)]
    [InlineData(0, Day, -Day + 61)]
    [InlineData(0, 120, -120, 600)]
    [InlineData(0, Day, -Day, 3 * Day)]
    public void What_lasts_an_hour_lasts_an_hour_however_the_clock_is_put(int left, params int[] steps)
    {
        server.Live.Setup.Change(client.Uid, static call =>
        {
            Awards.Give(call, [Awards.Of("DoubleXp", 60), Awards.Of("CashBack", 60)]);
            ServerEvents.Add(call, "offer", new() { ["EndTime"] = call.Now + 3_600_000 });
        });
        Dict reply = [];
        // Only the reply to the last step is looked at. With 15, 15, 15, 5 and -50 the hour was in
        // use for 50 minutes before the clock went back, so 10 are left. With 120, 1 and -120 the
        // clock ends one minute after the gift, and 59 are left.
        foreach (var step in steps) reply = Start(step / 1440.0);
        Assert.Equal((left, left, left),
            (Left(Buff("DoubleXp")), Left(Buff("CashBack")), Left(Letter(reply, "offer"))));

        Dict? Buff(string buff) => DictionaryUtil.GetDictionaryValue(reply, "buff", buff);
        // A record that is missing and one whose end has passed both count as 0, so the cases that
        // expect 0 hold whichever of the two the server does.
        double Left(Dict? record) => Math.Max(0, record == null ? 0 : Minutes(record));
    }

    /// <summary>A booster of an hour, and after a while one of half an hour.</summary>
    [Theory]
    [InlineData(90, 1, -1)]
    [InlineData(90, 366, -366)]
    [InlineData(30, 2)]
    [InlineData(30, 2, 366, -366)]
    public void A_booster_that_is_won_while_the_clock_is_ahead_takes_no_other_away(int left, int between,
        params int[] days)
    {
        server.Live.Setup.Give(client.Uid, "DoubleXp", 60);
        // With 1 and -1 the first booster seems over when the second is won, but the clock was
        // wrong: 60 + 30 = 90 are left. With 2 alone the days have really passed, and only the 30
        // count.
        Start(between);
        server.Live.Setup.Give(client.Uid, "DoubleXp", 30);
        foreach (var step in days) Start(step);
        // The last sign-up moves no clock. It gives the case without further days a reply to read.
        Assert.Equal(left, Minutes(DictionaryUtil.GetDictionaryValue(client.Signup(), "buff", "DoubleXp")));
    }

    [Fact]
    public void The_open_game_learns_with_its_next_spin_how_long_a_booster_lasts_when_the_clock_is_put_back()
    {
        server.Clock.Advance(TimeSpan.FromDays(366));
        client.Signup();
        server.Live.Setup.Give(client.Uid, "DoubleXp", 60);
        // The clock goes back without a new sign-up, as it would under an open game. The reply to
        // the spin therefore has to bring the booster's new end, or the game would go on with one
        // that is a year off.
        server.Clock.Advance(TimeSpan.FromDays(-366));
        Assert.Equal(60, Minutes(DictionaryUtil.GetDictionaryValue(client.Spin(3_000_000, 0), "buff", "DoubleXp")));
    }

    [Fact]
    public void On_the_day_on_which_the_clock_is_right_again_no_end_is_told_by_the_wrong_date()
    {
        server.Live.Setup.SetLevel(client.Uid, 300);
        Start(366);
        var reply = Start(-366);
        // The next midnight after the true time. Daily missions must end exactly then; an end left
        // from the wrong date would be about a year later.
        var tonight = TimeMark.DayStart(Now) + TimeMark.Day;
        Assert.All(Ends("task", "DailyMission").Concat(Ends("DiamondChallenge", "MissionChallenge")),
            end => Assert.Equal(tonight, end));
        // The pass comes as JSON text within the reply, unlike the other records, and must be
        // parsed before its end can be read.
        var pass = Json.ParseDict((string)reply["MissionPass"]!);
        // These run for longer than a day and end at different times. It is enough that none has
        // ended and none ends more than 28 days from now, which an end told by the wrong date
        // would.
        Assert.All([
            .. DictionaryUtil.GetListValue(reply, "task", "MissionPoint")!.Select(EndOf),
            EndOf(DictionaryUtil.GetObject(reply, "ActivityRecord", "BrixaLotto")),
            EndOf(DictionaryUtil.GetObject(reply, "ActivityRecord", "WelcomeHome")),
            DictionaryUtil.GetLongValue(pass, 0L, "MissionChallenge", "limitDateTime"),
        ], end => Assert.InRange(end, Now, Now + 28 * TimeMark.Day));

        IEnumerable<long> Ends(params string[] path) =>
            DictionaryUtil.GetDictionaryValue(reply, path)!.Values.Select(EndOf);
        static long EndOf(object? record) => DictionaryUtil.GetLongByKey(record as Dict, "EndTime");
    }

    /// <param name="isFirst">
    /// The player had none before the clock was ahead. Those of a week that hasn't begun yet go at midnight, when this
    /// week's begin.
    /// </param>
    [Theory]
    [InlineData(3, false)]
    [InlineData(7, false)]
    [InlineData(366, false)]
    [InlineData(7, true)]
    [InlineData(20, true)]
    [InlineData(366, true)]
    public void The_week_of_missions_is_told_to_end_when_it_does(int ahead, bool isFirst)
    {
        // The last day of this week, for the first case.
        var end = server.Live.Setup.RoundOf("DailyMission")!.Value.End;
        // Three and a half days before the week's end, 3 days ahead is half a day before it and
        // still in the same week. 7 and more lead into a later one.
        server.Clock.Advance(TimeSpan.FromMilliseconds(end - 3.5 * TimeMark.Day - Now));
        Start(0);
        if (isFirst)
            server.Live.Setup.Change(client.Uid, static call =>
            {
                // Both the week's own state and its steps go, so that the start by the wrong date
                // is the first to make any.
                call.Player.State.Remove("DailyMission");
                call.Player.Part("tasks").Remove("MissionPoint");
            });
        Start(ahead);
        // Distinct and Single also check that all steps are told the same end.
        var told = Steps(Start(-ahead)).Distinct().Single();
        Assert.Equal(isFirst ? TimeMark.DayStart(Now) + TimeMark.Day : end, told);
        var before = Ids();
        // One minute before the end that was told the steps must still be the same. The start
        // after that is 1 / 720 of a day later, which is two minutes, and so one minute past the
        // end: now they must be others.
        server.Clock.Advance(TimeSpan.FromMilliseconds(told - Now - 60_000));
        client.Signup();
        Assert.Equal(before, Ids());
        Start(1 / 720.0);
        Assert.NotEqual(before, Ids());

        static IEnumerable<long> Steps(Dict reply) => DictionaryUtil.GetListValue(reply, "task", "MissionPoint")!
            .Select(static step => DictionaryUtil.GetLongByKey(step as Dict, "EndTime"));
        string Ids() => string.Join(" ", DictionaryUtil.GetDictionaryValue(
            server.Live.Setup.Read(client.Uid).State, "tasks", "MissionPoint")!.Keys);
    }

    [Theory]
    [InlineData(366, -366)]
    [InlineData(366, 1, -367)]
    [InlineData(84, 282, -282, -84)]
    [InlineData(-366, 1, 366)]
    [InlineData(-366, 1, 366, -366, 1, 366)]
    public void Album_pass_and_lotto_go_on_though_a_wrong_date_had_ended_them(params int[] days)
    {
        server.Live.Setup.Change(client.Uid, static call =>
        {
            // Every season gets something that can be recognised later: stars for the pass, cards,
            // banked stars and spins for the album, draws and a score for the lotto.
            Awards.Give(call, [Awards.Of("MissionStar", 3000), Awards.Of("GoldCardPack5", 20)]);
            var album = FeatureTable.Get<AlbumEvent>().StateOf(call)!;
            (album.BankedStars, album.LuckySpins) = (70, 2);
            var lotto = FeatureTable.Get<LottoEvent>().StateOf(call)!;
            (lotto.Draws, lotto.Score) = (4, 5000);
        });
        var before = Seasons();
        Dict reply = [];
        // The steps of each case add up to zero, so the last start is back in the season of the
        // gifts. Only its reply is kept.
        foreach (var step in days) reply = Start(step);
        var after = Seasons();
        Assert.Equal((29, 70, 4), (after.Pass, after.Stars, after.Draws));
        // Each of the two seasons gave its first stars.
        Assert.InRange(after.LottoStars, 5000, 5200);
        // The spins are put after the card counts so that one comparison covers both. None may be
        // fewer than before; more are allowed, since a season that the wrong date began can have
        // added its own.
        Assert.All(before.Cards.Append(before.Spins).Zip(after.Cards.Append(after.Spins)),
            static held => Assert.True(held.First <= held.Second));
        Assert.Null(Letter(reply, "album-season"));
        // The end of the pass has offered what was reached; it isn't to be had again.
        Assert.NotNull(Letter(reply, "MissionPass"));
        // The steps of the pass are asked for once more. Coins that don't change show that they
        // weren't paid a second time.
        var coins = client.Coins;
        client.Change("MissionPass", 0, new() { ["fReward"] = new List<object?> { 0L, 1L, 2L, 3L, 4L, 5L } });
        Assert.Equal(coins, client.Coins);

        (int Pass, int Draws, double LottoStars, int Stars, int Spins, List<int> Cards) Seasons()
        {
            // The callback of Change returns nothing to its caller, so it hands the three states
            // out through these variables. Their first values are only there until it has run.
            var (pass, lotto, album) = (0, new LottoState(), new AlbumState());
            server.Live.Setup.Change(client.Uid, call => (pass, lotto, album) =
                (FeatureTable.Get<MissionPass>().StateOf(call)!.Level, FeatureTable.Get<LottoEvent>().StateOf(call)!,
                    FeatureTable.Get<AlbumEvent>().StateOf(call)!));
            return (pass, lotto.Draws, lotto.Score, album.BankedStars, album.LuckySpins, album.Counts);
        }
    }

    /// <param name="cards">A group, or the whole album.</param>
    [Theory]
    [InlineData(10, 1)]
    [InlineData(120, 13)]
    public void A_season_that_a_wrong_clock_began_goes_into_the_right_one_and_begins_anew_in_its_time(int cards,
        int prizes)
    {
        server.Live.Setup.Give(client.Uid, "GoldCardPack5", 20);
        // 84 days lead into the next season. The pass is bought and the cards are given there, by
        // the wrong date.
        Start(84);
        server.Live.Setup.Change(client.Uid, call =>
        {
            FeatureTable.Get<MissionPass>().StateOf(call)!.Bought = true;
            // A card's number gives its group and its place in it: 57 is place 7 of group 5. Ten
            // cards fill one group, for one prize; 120 fill twelve and the album, for 13.
            for (var card = 0; card < cards; card++)
                FeatureTable.Get<AlbumEvent>().GiveCard(call, card / 10, card % 10, "");
        });
        Start(-84);
        Assert.Equal((true, true, prizes), Held());
        // Now the next season begins in its own time. The pass and the cards must not be found
        // there, but the letters with the prizes stay.
        Start(84);
        Assert.Equal((false, false, prizes), Held());

        (bool HasPass, bool HasCards, int Prizes) Held()
        {
            (bool, bool, int) held = default;
            // The limit of 100 tells the two seasons apart. The 20 packs bring more than that into
            // the first one, and even the 120 cards given by the wrong date must not lie in the
            // second when it truly begins.
            server.Live.Setup.Change(client.Uid, call => held = (FeatureTable.Get<MissionPass>().StateOf(call)!.Bought,
                FeatureTable.Get<AlbumEvent>().StateOf(call)!.Counts.Sum() > 100, call.Player.Part("events").Keys
                    .Count(static id => id.StartsWith("album-prize-", StringComparison.Ordinal))));
            return held;
        }
    }

    [Fact]
    public void Each_season_of_the_album_pays_its_groups_once_though_a_wrong_clock_had_begun_it()
    {
        Assert.Equal(13, Fill());
        Start(84);
        // The first season paid 12 groups and the album, 13 in all. The second is filled by the
        // wrong date and pays as many again.
        Assert.Equal(26, Fill());
        Start(-84);
        Assert.Equal(26, Fill());
        // This season was paid while the clock was ahead. It must not promise the prize again, and
        // filling it once more leaves the number at 26. Only the season after it adds 13, which
        // makes 39.
        Assert.False(Promises(Start(84)));
        Assert.Equal(26, Fill());
        Assert.True(Promises(Start(84)));
        Assert.Equal(39, Fill());

        static bool Promises(Dict reply) => DictionaryUtil.GetLongByKey(Json.ParseDict(
            DictionaryUtil.GetDictStringByKey((Dict)reply["BrixaCardGame"]!, "levelInfo")), "coinsMultipler") > 0;

        // The number is that of all prize letters so far, not of those from this call. It can only
        // grow here, since nothing in this test collects or removes them.
        int Fill()
        {
            var prizes = 0;
            server.Live.Setup.Change(client.Uid, call =>
            {
                for (var card = 0; card < 120; card++)
                    FeatureTable.Get<AlbumEvent>().GiveCard(call, card / 10, card % 10, "");
                prizes = call.Player.Part("events").Keys
                    .Count(static id => id.StartsWith("album-prize-", StringComparison.Ordinal));
            });
            return prizes;
        }
    }

    /// <summary>
    /// What is left on the board was won each time. The place in the round pays once, and later only what a better one
    /// has more.
    /// </summary>
    [Fact]
    public void A_round_that_a_wrong_clock_has_ended_pays_at_its_own_end_what_was_won_since()
    {
        server.Live.Setup.StartEvent("BingoGame");
        server.Live.Setup.StartEvent("FantacyTravelGame");
        Play(20);
        Start(15);
        // Both events are over by the wrong date and have paid. The claims collect the letters, so
        // whatever is claimed later must have come anew.
        Assert.True(Claim("BingoGameRank") > 0 && Claim("FantacyTravelGame-") > 0);
        Start(-15);
        Play(20);
        Start(8);
        // The player has 20 points again, which is no better a place, so bingo pays nothing more.
        // The box was won since the clock went back, and the journey does pay it.
        Assert.True(Claim("BingoGameRank") == 0 && Claim("FantacyTravelGame-") > 0);
        Start(-8);
        Play(2_000);
        Start(8);
        Assert.True(Claim("BingoGameRank") > 0);

        void Play(long points) => server.Live.Setup.Change(client.Uid, call =>
        {
            // The points are set and not added, so a second 20 stands for the same place and 2,000
            // for a better one. The box below is added at each call.
            FeatureTable.Get<BingoEvent>().StateOf(call)!.Points = points;
            FeatureTable.Get<TravelEvent>().StateOf(call)!.Boxes[3]++;
        });

        long Claim(string id)
        {
            if (Letter(client.Signup(), id) is not { } letter) return 0;
            var before = client.Coins;
            client.Change("Reward", 0, new() { ["EventID"] = letter["EventID"] });
            // Each claim also proves that the coins which arrive are those that the letter names.
            // Without a letter the claim is worth 0.
            Assert.Equal(DictionaryUtil.GetLongValue(letter, 0L, "Para", "ButtonAction", "Para", "Count"),
                client.Coins - before);
            return client.Coins - before;
        }
    }

    /// <summary>After two weeks another one had begun meanwhile.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(14)]
    [InlineData(366)]
    public void The_first_week_goes_on_though_a_wrong_date_had_ended_it(int ahead)
    {
        var before = Tasks(client.Signup());
        Assert.NotEqual(before, Tasks(Start(ahead)));
        Assert.Equal(before, Tasks(Start(-ahead)));
        // After seven true days the first week is over, so the clock that was ahead must not have
        // made it longer.
        Assert.Null(Tasks(Start(7)));

        // Null stands for a player whose first week is over or not shown. Otherwise the ids of its
        // tasks are compared, in their order.
        static string? Tasks(Dict reply) => !reply.ContainsKey("WelcomeHome") ? null
            : string.Join(" ", DictionaryUtil.GetDictionaryValue(reply, "task", "WelcomeHomeTask")!.Keys);
    }

    /// <summary>The season has paid once by then, and so have both stages of its mission.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(366)]
    public void A_club_goes_on_from_the_right_time_when_the_clock_was_ahead(int ahead)
    {
        client.Post("club/join", "", new() { ["groupId"] = "104729" });
        var (end, mission) = (server.Live.Setup.RoundOf("BrixaClan")!.Value.End, Club().Mission!);
        server.Live.Setup.Change(client.Uid, static call =>
        {
            var life = FeatureTable.Get<ClanEvent>().LifeOf(call)!;
            // The stage count of 2 says that the mission has paid both. If the season or the
            // mission were settled anew after the clock is right, the points, the count or the
            // number of letters would change.
            life.Earn(500);
            (life.State.Club!.Mission!.Own, life.State.Club.Mission.Paid) = (9, 2);
        });
        Start(ahead);
        // Counted while the clock is ahead, with what that date has paid. The same number after
        // the way back shows that nothing came twice and nothing was lost.
        var paid = Letters();
        Start(-ahead);
        var club = Club();
        Assert.Equal((500, end, mission.End, 9, 2), ((int)club.Points, club.SeasonEnd, club.Mission!.End,
            (int)club.Mission.Own, club.Mission.Paid));
        Assert.Equal(paid, Letters());
        Start(1);
        // New messages must bear times of the last 24 hours. If the chat went on from the wrong
        // date, none would appear there until the clock had reached it.
        Assert.Contains(Club().Chat, message => message.Time > Now - TimeMark.Day && message.Time <= Now);

        Club Club()
        {
            Club? club = null;
            server.Live.Setup.Change(client.Uid, call => club = FeatureTable.Get<ClanEvent>().LifeOf(call)!.State.Club);
            return club!;
        }

        int Letters() => server.Live.Setup.Read(client.Uid).State.GetValueOrDefault("events") is Dict events
            ? events.Keys.Count(static id => id.StartsWith("club-", StringComparison.Ordinal)) : 0;
    }

    /// <summary>Whom a wrong date has let come or leave does so in their own time.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(28)]
    [InlineData(366)]
    public void A_club_has_its_members_and_their_points_again_after_a_clock_that_was_ahead(int ahead)
    {
        client.Post("club/join", "", new() { ["groupId"] = "104729" });
        while (server.Live.Setup.RoundOf("BrixaClan")!.Value.End - Now > 3 * TimeMark.Day) Start(1);
        // The loop has brought the clock to within three days of the season's end, so even 7 days
        // ahead lie beyond it.
        var before = Members();
        Start(ahead);
        // Without this check the test would prove nothing if the wrong date left the members as
        // they were.
        Assert.NotEqual(before, Members());
        Start(-ahead);
        Assert.Equal(before, Members());

        // The club's score and the names and scores of its members in one text, so that a change
        // in any of them, or in their order, is seen.
        string Members()
        {
            var told = client.Post("club/mates", "", new() { ["groupId"] = "104729" });
            return DictionaryUtil.GetLongValue(told, 0L, "group", "score") + ": " + string.Join(", ",
                DictionaryUtil.GetListValue(told, "userList")!.Cast<Dict>()
                    .Select(static member => $"{member["name"]} {member["score"]}"));
        }
    }

    /// <summary>An empty battery sets the clock to a day before the calendar's first.</summary>
    [Theory]
    [InlineData(2015)]
    [InlineData(2020)]
    public void Clubs_are_open_on_a_date_long_past(int year)
    {
        client.Post("club/join", "", new() { ["groupId"] = "104729" });
        // The way to the first of January is a negative number of days. The same number taken back
        // later returns the clock to the present.
        var back = (new DateTimeOffset(year, 1, 1, 0, 0, 0, TimeSpan.Zero) - server.Clock.GetUtcNow()).TotalDays;
        Start(back);
        client.Spin(3_000_000, 0);
        Assert.NotEmpty((Dict)client.Post("club/open", "", [])["mission"]!);
        Start(-back);
        Assert.Empty(server.Log);
    }

    /// <summary>Too early an end would have moved the player down.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(366)]
    public void A_season_of_the_league_changes_the_division_once_and_at_its_true_end(int ahead)
    {
        var end = server.Live.Setup.RoundOf("BrixaLeagues")!.Value.End;
        server.Live.Setup.Change(client.Uid, static call =>
        {
            BrixaLeaguesEvent.ForGood(call)["lv"] = 5L;
            FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 40_000;
        });
        Start(ahead);
        // By the wrong date the season is over, and 40,000 points were too few to stay in division
        // 5.
        Assert.Equal(4, Switch().Division);
        server.Live.Setup.Change(client.Uid,
            static call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 300_000);
        Start(-ahead);
        // The division, the points and the end are those from before the clock went ahead. The
        // 300,000 aren't counted yet.
        Assert.Equal((5, 40_000, end), Switch());
        // What was earned meanwhile counts when a midnight has shown that the clock is right.
        Start(1);
        Assert.Equal((5, 340_000, end), Switch());
        // A minute after the true end the 340,000 points have moved the player up by one division,
        // not down, and the new season begins at 0 and lasts seven days.
        server.Clock.Advance(TimeSpan.FromMilliseconds(end - Now + 60_000));
        client.Signup();
        Assert.Equal((6, 0, end + 7 * TimeMark.Day), Switch());

        (int Division, long Points, long End) Switch()
        {
            var told = Json.ParseDict((string)client.Post("brixaLeagues/switch", "", [])["brixaLeagues"]!);
            return (DictionaryUtil.GetIntByKey(told, "lv"), DictionaryUtil.GetLongByKey(told, "points"),
                DictionaryUtil.GetLongByKey(told, "endTime"));
        }
    }

    /// <param name="counts">
    /// Of the league points that are earned by the wrong date. Those of a season that the player had been in are its
    /// own.
    /// </param>
    /// <param name="days">On all but the last of them the clock is behind.</param>
    [Theory]
    [InlineData(0, -7, 7)]
    [InlineData(0, -7, 1, 6)]
    [InlineData(5000, -40, 1, 39)]
    [InlineData(10_000, -40, 1, 39, -40, 1, 39)]
    [InlineData(10_000, -800, 1, 1, 798)]
    public void A_clock_that_is_in_a_past_season_for_a_while_takes_no_points_away(long counts, params int[] days)
    {
        client.Post("club/join", "", new() { ["groupId"] = "104729" });
        foreach (var points in new[] { 300, 500 })
        {
            server.Live.Setup.Change(client.Uid, call =>
            {
                BrixaLeaguesEvent.ForGood(call)["lv"] = 5L;
                FeatureTable.Get<ClanEvent>().LifeOf(call)!.Earn(points);
                FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points += 1000 * points;
                FeatureTable.Get<DiamondChallenge>().StateOf(call)!.Points += points;
            });
            // Only the first round is followed by seven days, so that the player has points in the
            // last season and in the present one. The way back by 7 then meets a season that he
            // had been in.
            for (var day = 0; points == 300 && day < 7; day++) Start(1);
        }
        var before = Held();
        foreach (var step in days)
        {
            Start(step);
            // Points are earned only after a step of one day. With -7, 1 and 6 they belong to a
            // season he had played, and 0 are added; with -40, 1 and 39 they come into the present
            // one as 5,000, and twice that if it happens twice.
            if (step == 1)
                server.Live.Setup.Change(client.Uid,
                    static call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points += 5000);
        }
        Assert.Equal(before with { League = before.League + counts }, Held());

        (double Club, long League, int Division, long Diamonds) Held()
        {
            client.Post("brixaLeagues/switch", "", []);
            (double, long, int, long) held = default;
            server.Live.Setup.Change(client.Uid, call => held = (
                FeatureTable.Get<ClanEvent>().LifeOf(call)!.State.Club!.Points,
                FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points, BrixaLeaguesEvent.Division(call),
                FeatureTable.Get<DiamondChallenge>().StateOf(call)!.Points));
            return held;
        }
    }

    [Theory]
    [InlineData("MissionPass")]
    [InlineData("BrixaCardGame")]
    [InlineData("BrixaLotto")]
    public void The_first_hours_of_a_season_outlast_a_clock_that_is_in_the_last_one(string season)
    {
        Play();
        // The clock is put 0.1 days before the season's end, and the next step of 0.2 leads 0.1
        // days past it, into the new one.
        Start((server.Live.Setup.RoundOf(season)!.Value.End - Now) / (double)TimeMark.Day - 0.1);
        Start(0.2);
        Play();
        var before = Held();
        // Back into the last season for one start, and forward again. What was won in the first
        // hours of the new one must be neither lost nor begun anew.
        Start(-0.2);
        Start(0.2);
        Assert.Equal(before, Held());

        void Play() => server.Live.Setup.Change(client.Uid, static call =>
        {
            Awards.Give(call, [Awards.Of("MissionStar", 300), Awards.Of("GoldCardPack5", 5)]);
            FeatureTable.Get<MissionPass>().StateOf(call)!.Bought = true;
            FeatureTable.Get<LottoEvent>().StateOf(call)!.Draws += 2;
        });

        (bool HasPass, int Level, string Cards, int Draws) Held()
        {
            (bool, int, string, int) held = default;
            server.Live.Setup.Change(client.Uid, call => held = (
                FeatureTable.Get<MissionPass>().StateOf(call)!.Bought,
                FeatureTable.Get<MissionPass>().StateOf(call)!.Level,
                string.Join(" ", FeatureTable.Get<AlbumEvent>().StateOf(call)!.Counts),
                FeatureTable.Get<LottoEvent>().StateOf(call)!.Draws));
            return held;
        }
    }

    /// <param name="ahead">So many days lead from a round or a pause into another round, perhaps a past one.</param>
    /// <param name="before">The player wins 50 balls before that, or else when the clock is right again.</param>
    [Theory]
    [InlineData(false, 7, true)]
    [InlineData(true, 28, true)]
    [InlineData(true, 28, false)]
    [InlineData(false, -21, true)]
    public void Balls_outlast_the_rounds_that_a_wrong_clock_begins_and_ends(bool isOpen, int ahead, bool before)
    {
        while (server.Live.Setup.RoundOf("BingoGame") != null != isOpen) Start(1);
        // The loop above goes on by days until there is a round, or until there is none, as the
        // case demands. The player wins the balls on one side of the wrong clock only.
        if (before) server.Live.Setup.Give(client.Uid, "BingoBall", 50);
        Start(ahead);
        Assert.NotNull(server.Live.Setup.RoundOf("BingoGame"));
        Start(-ahead);
        if (!before) server.Live.Setup.Give(client.Uid, "BingoBall", 50);
        Start(1);
        while (server.Live.Setup.RoundOf("BingoGame") == null) Start(1);
        // In the next true round all 50 balls must be there, with 12 more. Balls that were lost
        // with a round or given out twice would change the sum.
        server.Live.Setup.Change(client.Uid,
            static call => Assert.Equal(62, FeatureTable.Get<BingoEvent>().StateOf(call)!.Score));
    }

    /// <param name="before">The race had begun before the clock was ahead.</param>
    [Theory]
    [InlineData(1, false)]
    [InlineData(28, false)]
    [InlineData(28, true)]
    public void A_race_goes_on_from_the_right_time_when_the_clock_was_ahead(int ahead, bool before)
    {
        while (server.Live.Setup.RoundOf("SkyRace") == null) Start(1);
        if (before) Race(true);
        Start(ahead);
        if (!before) Race(true);
        Start(-ahead);
        // No racer has gained a level, whether the race began by the wrong date or before it. The
        // others must not have run on through the days that never passed.
        Assert.All(Race(), static levels => Assert.Equal(0, levels));
        // After 0.4 days some racer has a level, and after 0.6 days in all one has two. The race
        // thus runs on by the right time.
        Start(0.4);
        Assert.Contains(Race(), static levels => levels > 0);
        Start(0.2);
        Assert.Contains(2, Race());

        // Asks for the race, and begins it if told to, then returns the levels that its racers
        // have gained. Their list comes as JSON text within the reply.
        List<int> Race(bool start = false) =>
        [
            .. ((List<object?>)Json.Parse((string)((Dict)client.Post("skyrace", "",
                start ? new() { ["start"] = true } : [])["SkyRace"]!)["userList"]!)!)
                .Select(static racer => DictionaryUtil.GetIntByKey(racer as Dict, "addLv")),
        ];
    }

    /// <summary>
    /// At first the second mission is begun. The next time it is reached, and the end of the day pays it. Steps of the
    /// week are reached from the start, and paid if the clock ends the week.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(8)]
    [InlineData(366)]
    public void Each_day_has_one_chain_of_missions_with_its_boxes_though_the_clock_was_ahead(int ahead)
    {
        server.Live.Setup.StartEvent("DailyMissionChallenge");
        client.Signup();
        server.Live.Setup.Give(client.Uid, "MissionPoint", 200);
        Finish();
        // What the first day holds after one claimed mission, with the second at 3. It must look
        // the same after each time that the clock was ahead.
        var (today, points) = (Today(), Points());
        Start(ahead);
        Finish();
        var then = Today();
        Start(-ahead);
        Assert.Equal(today, Today());
        // The second mission is reached but not claimed. The end of the day that the wrong date
        // brings then has to pay it, once.
        Finish(claims: false);
        Start(ahead);
        Assert.Equal(then, Today());
        Start(-ahead);
        // That payment has begun the third mission and put 1,000,000 more into the box. Further
        // starts by the wrong date must not add to it.
        Assert.Equal((3, today.Boxes + 1_000_000), (Today().Missions.Split(' ').Length, Today().Boxes));
        Assert.True(Points() >= points);
        // Less than 7 days ahead only the mission's letter has come. From 7 on the week has ended
        // too, and its steps have a letter of their own.
        Assert.Equal(ahead < 7 ? 1 : 2, server.Live.Setup.Read(client.Uid).Part("events").Keys
            .Count(static id => id.Contains("Mission", StringComparison.Ordinal)));
        for (var day = 1; day <= Math.Min(ahead, 8); day++)
        {
            Start(1);
            // When the true day comes to the date that was played ahead, the missions begun there
            // are found again. The other days begin with a single one.
            if (day == ahead) Assert.Equal(then.Missions, Today().Missions);
            else Assert.Single(Today().Missions.Split(' '));
        }

        void Finish(bool claims = true) => server.Live.Setup.Change(client.Uid, call =>
        {
            // The last mission in the list is the one that the player is at. Claiming it adds the
            // next, which is then put at 3 so that it can be recognised.
            var task = Missions(call.Player.State)[^1];
            task.Status = TaskState.Reached;
            if (!claims) return;
            call.With(new() { ["taskId"] = task.Id, ["taskName"] = "DailyMission" }, () => Tasks.Claim(call));
            Missions(call.Player.State)[^1].Data["currentx"] = 3L;
        });

        static List<TaskRecord> Missions(Dict state) =>
            [.. DictionaryUtil.GetDictionaryValue(state, "tasks", "DailyMission")!.Values
                .Select(static task => new TaskRecord((Dict)task!)).Where(static task => !task.IsNode)];

        long Points() => DictionaryUtil.GetLongValue(server.Live.Setup.Read(client.Uid).State, 0L,
            "DailyMission", "State", "Points");

        (string Missions, long Boxes) Today()
        {
            var state = server.Live.Setup.Read(client.Uid).State;
            return (string.Join(" ", Missions(state)
                    .Select(static task => $"{task.Id}:{task.Status}:{task["currentx"]}")),
                DictionaryUtil.GetLongValue(state, 0L, "DailyMissionChallenge", "State", "Coins"));
        }
    }

    /// <summary>
    /// From the first hour of a week on, the player finishes whatever missions a start offers. A chain brings 120
    /// points.
    /// </summary>
    /// <param name="chains">So many in all.</param>
    /// <param name="week">So many that count for the week in which it ends.</param>
    /// <param name="hours">From one start to the next.</param>
    [Theory]
    [InlineData(1, 1, -5, 5)]
    [InlineData(1, 1, -168, 168)]
    [InlineData(10, 3, 24, 24, 24, 24, 24, 24, 24, 24, 24, -96, 96, -120, 120, -144, 144, -168, 168, -192, 192)]
    [InlineData(10, 4, 96, 24, 24, 24, 24, -96, 24, 24, 24, 24, 24)]
    [InlineData(3, 2, 8784, -8784, 24, -5, 5)]
    public void Each_day_brings_missions_once_and_their_points_stay_however_the_clock_is_put(int chains, int week,
        params int[] hours)
    {
        // The end of one week is the beginning of the next. The step of 1 that is put before the
        // others makes the first start an hour later.
        server.Clock.Advance(TimeSpan.FromMilliseconds(server.Live.Setup.RoundOf("DailyMission")!.Value.End - Now));
        var done = 0;
        foreach (var step in hours.Prepend(1))
        {
            Start(step / 24.0);
            // One PowerMission stands for one finished chain. A start on a day whose chain is
            // already done must add none.
            server.Live.Setup.Change(client.Uid,
                call => done += Missions.Finish(call).Count(static kind => Equals(kind, "PowerMission")));
        }
        // Nine steps of 24 hours after the first start make ten days, so ten chains. The last
        // three days lie in the second week, so its points are 3 * 120 = 360, whatever the steps
        // back and forth after them.
        Assert.Equal((chains, 120 * week), (done, DictionaryUtil.GetLongValue(
            server.Live.Setup.Read(client.Uid).State, 0L, "DailyMission", "State", "Points")));
    }

    /// <param name="ahead">The event is over by then, or not.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    public void The_goal_of_the_day_goes_on_when_the_clock_was_ahead(int ahead)
    {
        server.Live.Setup.StartEvent("CookingMaster");
        client.Signup();
        Change(static (_, task) => task["currentx"] = 1);
        var begun = Goal();
        There();
        Assert.Equal(begun, Goal());
        Change(static (call, task) =>
        {
            task.Status = TaskState.Reached;
            call.With(new() { ["taskId"] = task.Id, ["taskName"] = task.Data["taskName"] }, () => Tasks.Claim(call));
        });
        var second = Goal();
        There();
        Assert.Equal(second, Goal());
        // The text begins with the goal's index, counted from 0. The first was claimed, so this is
        // the second.
        Assert.StartsWith("1 ", second);
        // It waits for the player, or the end of the event has paid it.
        Change(static (_, task) => task.Status = TaskState.Reached);
        There();
        // A day ahead the event still runs, and the reached goal waits at index 1. After 20 days
        // it is over, has paid the goal, and the next one has index 2.
        Assert.StartsWith(ahead == 1 ? "1 " : "2 ", Goal());

        void There()
        {
            Start(ahead);
            Start(-ahead);
        }

        void Change(Action<Call, TaskRecord> change) => server.Live.Setup.Change(client.Uid,
            call => change(call, Only(call.Player.State)));

        string Goal()
        {
            var task = Only(server.Live.Setup.Read(client.Uid).State);
            return $"{task.Index} {task.Id} {task["currentx"]}";
        }

        // There must be exactly one goal at a time; Single fails the test if a wrong date has left
        // an old one beside it.
        static TaskRecord Only(Dict state) => new((Dict)DictionaryUtil.GetDictionaryValue(state, "tasks",
            "CookingMasterTask")!.Values.Single()!);
    }

    [Fact]
    public void The_hourly_bonus_waits_an_hour_in_the_open_game_too_when_the_clock_is_put_back()
    {
        Assert.True(Collect());
        // Five hours back, the bonus would be six hours away if its time stayed as it was. It must
        // come after one, and the spin is all that the open game sends in between.
        server.Clock.Advance(TimeSpan.FromHours(-5));
        client.Spin(3_000_000, 0);
        Assert.False(Collect());
        server.Clock.Advance(TimeSpan.FromHours(1));
        Assert.True(Collect());

        bool Collect()
        {
            var before = client.Coins;
            client.Change("hourly", 1000, new() { ["source"] = "HourlyRewardCoins" });
            return client.Coins > before;
        }
    }

    [Theory]
    [InlineData(7)]
    [InlineData(366)]
    [InlineData(-28)]
    public void Levels_that_were_gained_for_the_clash_count_when_the_clock_is_right_again(int ahead)
    {
        while (server.Live.Setup.RoundOf("LevelClash") == null) Start(1);
        // The loop has stopped on a day with a round. From 28 days later, the case of -28 leads
        // back to that day and not to a time before the player began.
        Start(28);
        server.Live.Setup.Change(client.Uid, static call => Tasks.Count(call, "LevelUp", 2));
        var before = Goal();
        // Makes sure that the two levels were counted before the clock is moved. Otherwise equal
        // goals afterwards would prove nothing.
        Assert.Contains(2L, before);
        Start(ahead);
        Start(-ahead);
        Assert.Equal(before, Goal());
        Assert.DoesNotContain(server.Live.Setup.Read(client.Uid).Part("events").Keys,
            static id => id.StartsWith("LevelClashEnd", StringComparison.Ordinal));

        List<object?> Goal() => [.. DictionaryUtil.GetDictionaryValue(server.Live.Setup.Read(client.Uid).State,
            "tasks", "LevelClash")!.Select(static task => ((Dict)task.Value!)["currentx"])];
    }

    [Fact]
    public void The_prizes_of_a_round_of_cooking_are_chosen_once_and_a_better_place_brings_more_coins()
    {
        server.Live.Setup.StartEvent("CookingMaster");
        Assert.NotNull(End(900).Chosen);
        // With 2,000 points the second end of the same round sends no prizes to choose from, as
        // that was done with 900. The better place still has a letter of its own.
        var (chosen, paid) = End(2000);
        Assert.Null(chosen);
        Assert.NotNull(paid);

        (Dict? Chosen, Dict? Paid) End(long points)
        {
            server.Live.Setup.Change(client.Uid,
                call => FeatureTable.Get<CookingEvent>().StateOf(call)!.Points = points);
            var reply = Start(20);
            var letters = (Letter(reply, "CookingMasterRank"), Letter(reply, "CookingMasterPlace"));
            // The letters are cleared before the clock goes back, so that those of the next end
            // can't be mistaken for these.
            server.Live.Setup.Change(client.Uid, static call => call.Player.Part("events").Clear());
            Start(-20);
            return letters;
        }
    }

    [Fact]
    public void A_clock_that_is_set_by_seconds_at_the_end_of_a_season_begins_the_next_one_once()
    {
        var left = server.Live.Setup.RoundOf("BrixaCardGame")!.Value.End - Now;
        Start(TimeSpan.FromMilliseconds(left + 1000).TotalDays);
        var begun = Cards();
        // The clock stands one second after the season's end. Three seconds back is two before it,
        // and three forward is the same second again.
        foreach (var seconds in new[] { -3, 3 }) Start(seconds / 86_400.0);
        Assert.Equal(begun, Cards());

        string Cards()
        {
            var cards = "";
            server.Live.Setup.Change(client.Uid,
                call => cards = string.Join(" ", FeatureTable.Get<AlbumEvent>().StateOf(call)!.Counts));
            return cards;
        }
    }

    [Theory]
    [InlineData(366, -366)]
    [InlineData(0, 366, 1, -367)]
    [InlineData(0, 1, -1)]
    public void Both_cards_of_the_club_are_as_long_as_they_were_though_the_clock_was_ahead(int at, params int[] days)
    {
        Start(at);
        // The cards follow one another: the first lasts 2 days, and the second 3 more, so they end
        // after 2 and 5. The reply lists the ends as times, which are turned back into whole days
        // from now.
        server.Live.Setup.Change(client.Uid, static call =>
            Awards.Give(call, [Awards.Of("WinnerClub", 2), Awards.Of("WinnerClub", 3)]));
        Dict reply = [];
        foreach (var step in days) reply = Start(step);
        var club = DictionaryUtil.GetDictionaryValue(reply, "buff", "WinnerClub");
        Assert.Equal([2, 5], DictionaryUtil.GetListValue(club, "ExtraData", "existBuffList")!
            .Select(end => ((long)end! - Now) / TimeMark.Day));
    }

    [Fact]
    public void What_was_ended_early_and_is_won_again_has_its_whole_time()
    {
        foreach (var level in new[] { 110, 111, 120 })
        {
            server.Live.Setup.Change(client.Uid, call =>
            {
                (call.Player.Level, call.Reply["lvUp"]) = (level, true);
                // The spin is handed to the booster directly, with the level and the sign of a new
                // level set by hand. No real spin has to win that much.
                FeatureTable.Get<BoostMe>().OnSpin(call, new Spin("Any", 1, 1, 0));
            });
            Start(1 / 1440.0);
        }
        // One minute has passed since the spin at level 120, so 29 left means that this booster
        // began with a full 30 and not with the rest of an earlier one.
        Assert.Equal(29, Minutes(DictionaryUtil.GetDictionaryValue(client.Signup(), "buff", "BoostMe")));
    }

    [Theory]
    [InlineData(100, false)]
    [InlineData(10_000_000_000, true)]
    public void A_tournament_is_settled_as_at_its_end_when_the_clock_goes_back_from_it(long win, bool pays)
    {
        client.Change("spin", win, new() { ["bet"] = 3_000_000L, ["themeName"] = "Any" });
        // The clock goes back by three days, and a win of 10,000,000,000 is paid at once, while
        // one of 100 brings no letter. When the clock comes forward again, both results must
        // stand.
        Assert.Equal(pays, Letter(Start(-3), "Tournament") != null);
        Assert.Equal(pays, Letter(Start(3), "Tournament") != null);
    }

    [Fact]
    public void A_night_on_the_farm_that_began_days_ahead_goes_on_from_the_next_midnight()
    {
        server.Live.Setup.StartEvent("DefendFarm");
        Start(3);
        client.Change("spin", 0, new() { ["bet"] = 3_000_000L, ["themeName"] = "Any" });
        // With both limits at Now the night must have begun at this very moment, which is that of
        // the spin.
        Assert.InRange(Begun(), Now, Now);
        Start(-3);
        // Seen from the right date the night begins in the future. It must not stay there for
        // three days: a day later it begins at that start.
        Assert.True(Begun() > Now);
        Start(1);
        Assert.InRange(Begun(), Now, Now);

        long Begun()
        {
            long begun = 0;
            server.Live.Setup.Change(client.Uid,
                call => begun = FeatureTable.Get<DefendFarmEvent>().StateOf(call)!.Begun);
            return begun;
        }
    }
}
