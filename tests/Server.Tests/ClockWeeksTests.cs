using Game.Data;
using Server.Economy;
using Server.Events.Album;
using Server.Events.Clans;
using Server.Events.Leagues;
using Server.Events.Lotto;
using Server.Events.Missions;
using Server.Features;
using Server.Live;
using Server.Requests;

namespace Server.Tests;

/// <summary>Weeks and seasons that begin or end while the computer's clock is wrong.</summary>
public sealed class ClockWeeksTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestClient client;

    public ClockWeeksTests()
    {
        client = new TestClient(server.Live);
        client.Signup();
        server.Live.Setup.SetLevel(client.Uid, 100);
        server.Live.Setup.SetCoins(client.Uid, 1_000_000_000);
        client.Signup();
    }

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    private void Start(double days)
    {
        server.Clock.Advance(TimeSpan.FromDays(days));
        client.Signup();
        client.Post("brixaLeagues/switch", "", []);
    }

    /// <summary>The player is there each week.</summary>
    private void GoToEnd(string name, double daysBefore)
    {
        var end = DateTimeOffset.FromUnixTimeMilliseconds(server.Live.Setup.RoundOf(name)!.Value.End);
        for (double left; (left = (end - server.Clock.GetUtcNow()).TotalDays - daysBefore) > 0;)
            Start(Math.Min(left, 7));
    }

    private T Read<T>(Func<Call, T> read)
    {
        T value = default!;
        server.Live.Setup.Change(client.Uid, call => value = read(call));
        return value;
    }

    private int Letters(string id) => Read(call => call.Player.Part("events").Keys
        .Count(key => key.StartsWith(id, StringComparison.Ordinal)));

    /// <summary>
    /// The player wins four weeks, one after the other. In the last one the clock is wrong, and he wins little by it.
    /// </summary>
    /// <param name="before">So many days before that week's end.</param>
    /// <param name="days">The last of them comes after the end, by the right clock.</param>
    [Theory]
    [InlineData(0.1, 0.3)]
    [InlineData(0.1, -40.0, 0.2, 40.1)]
    [InlineData(0.1, -800.0, 0.2, 800.1)]
    [InlineData(3.0, -14.0, 1.0, 14.0, 3.0)]
    [InlineData(3.0, -21.0, 1.0, 21.0, 3.0)]
    [InlineData(1.5, 12.0, 1.0, 1.0, 1.0, 1.0, -12.0)]
    [InlineData(1.5, 33.0, 1.0, 1.0, 1.0, 1.0, -33.0)]
    public void Each_week_of_the_league_pays_and_moves_up_once_however_the_clock_is_put(double before,
        params double[] days)
    {
        for (var week = 1; week <= 4; week++)
        {
            GoToEnd("BrixaLeagues", week == 4 ? before : 3);
            Earn(100_000_000);
            if (week < 4) Start(4);
        }
        Assert.Equal((4, 3), (Read(BrixaLeaguesEvent.Division), Letters("BrixaLeagues")));
        foreach (var step in days)
        {
            Start(step);
            Earn(30_000);
        }
        Assert.Equal(5, Read(BrixaLeaguesEvent.Division));
        Assert.True(Letters("BrixaLeagues") > 3);

        void Earn(long points) =>
            Read(call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points += points);
    }

    /// <summary>By the wrong date it had ended with few.</summary>
    [Fact]
    public void A_week_that_goes_on_moves_the_player_by_all_his_points()
    {
        GoToEnd("BrixaLeagues", 3);
        Read(static call => BrixaLeaguesEvent.ForGood(call)["lv"] = 5L);
        foreach (var (points, step) in new[] { (40_000, 4.0), (30_000, -4), (300_000_000, 3.5) })
        {
            Read(call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points += points);
            Start(step);
        }
        Assert.Equal(6, Read(BrixaLeaguesEvent.Division));
    }

    [Fact]
    public void The_clubs_chest_opens_though_the_clock_was_behind_when_the_week_ended()
    {
        client.Post("club/join", "", new() { ["groupId"] = "104729" });
        GoToEnd("BrixaClan", 0.1);
        server.Live.Setup.Change(client.Uid, static call => FeatureTable.Get<ClanEvent>().LifeOf(call)!.Earn(800));
        foreach (var step in new[] { -40, 0.2, 40.1, 1 }) Start(step);
        Assert.Equal([800L], Read(static call => call.Player.Part("events").Values.Select(static letter =>
                DictionaryUtil.GetObject((Dict)letter!, "Para", "ButtonAction", "Para", "Score"))
            .Where(static score => score != null)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void Players_join_the_club_on_days_on_which_the_clock_was_ahead(int ahead)
    {
        client.Post("club/join", "", new() { ["groupId"] = "104729" });
        GoToEnd("BrixaClan", 0);
        Start(0.5);
        var seen = server.Clock.GetUtcNow().ToUnixTimeMilliseconds();
        Start(ahead);
        Start(1.5 - ahead);
        Assert.Contains(Read(static call => FeatureTable.Get<ClanEvent>().LifeOf(call)!.State.Club!.Mates),
            mate => mate.Joined > seen);
    }

    /// <summary>The pass isn't had for the next season too.</summary>
    /// <param name="first">From the last evening of a season to the day on which the player wins something.</param>
    /// <param name="then">From there to another day of the same season.</param>
    [Theory]
    [InlineData("MissionPass", new[] { 40.0, 1, -40 }, new[] { 1.0 })]
    [InlineData("BrixaLotto", new[] { 40.0, 1, -40 }, new[] { 1.0 })]
    [InlineData("BrixaCardGame", new[] { 40.0, 1, -40 }, new[] { 1.0 })]
    [InlineData("MissionPass", new[] { 3.0 }, new[] { -32.0, 1, 1, 30 })]
    [InlineData("BrixaLotto", new[] { 3.0 }, new[] { -32.0, 1, 1, 30 })]
    [InlineData("BrixaCardGame", new[] { 3.0 }, new[] { -32.0, 1, 1, 30 })]
    [InlineData("MissionPass", new[] { 7.0 }, new[] { -6.9, 13.9 })]
    [InlineData("BrixaLotto", new[] { 7.0 }, new[] { -6.9, 13.9 })]
    [InlineData("BrixaCardGame", new[] { 7.0 }, new[] { -6.9, 13.9 })]
    public void Pass_draws_and_cards_outlast_a_clock_that_was_wrong_when_their_season_began(string season,
        double[] first, double[] then)
    {
        GoToEnd(season, 0.5);
        foreach (var step in first) Start(step);
        server.Live.Setup.Change(client.Uid, static call =>
        {
            Awards.Give(call, [Awards.Of("GoldCardPack5", 5)]);
            FeatureTable.Get<MissionPass>().StateOf(call)!.Bought = true;
            FeatureTable.Get<LottoEvent>().StateOf(call)!.Draws += 7;
        });
        var before = Held();
        foreach (var step in then) Start(step);
        Assert.All(before.Zip(Held()), static held => Assert.True(held.First <= held.Second, $"{held}"));
        Start(28);
        Assert.Equal(0, Held()[0]);

        int[] Held() => Read(static call => new[]
        {
            FeatureTable.Get<MissionPass>().StateOf(call)!.Bought ? 1 : 0,
            FeatureTable.Get<LottoEvent>().StateOf(call)!.Draws,
            FeatureTable.Get<AlbumEvent>().StateOf(call)!.Counts.Sum(),
        });
    }

    [Fact]
    public void A_second_pass_that_is_bought_under_a_wrong_date_is_for_the_next_season()
    {
        Buy();
        Start(56);
        Assert.False(IsBought());
        Buy();
        Start(-56);
        Assert.True(IsBought());
        foreach (var isBought in new[] { true, false })
        {
            GoToEnd("MissionPass", 0);
            Assert.Equal(isBought, IsBought());
        }

        void Buy() => Read(static call => FeatureTable.Get<MissionPass>().StateOf(call)!.Bought = true);
        bool IsBought() => Read(static call => FeatureTable.Get<MissionPass>().StateOf(call)!.Bought);
    }

    /// <summary>
    /// The player wins his week. For an evening in it the clock is ahead, in the next one, from which he is away.
    /// </summary>
    /// <param name="looks">When the next one comes, he is there without a spin.</param>
    [Theory]
    [InlineData(2, 8, false)]
    [InlineData(5, 8, false)]
    [InlineData(2, 15, false)]
    [InlineData(2, 8, true)]
    public void A_week_that_only_a_clock_ahead_has_begun_moves_nobody_down(int ahead, int away, bool looks)
    {
        GoToEnd("BrixaLeagues", 1.3);
        Read(static call => BrixaLeaguesEvent.ForGood(call)["lv"] = 5L);
        Earn(20_000_000);
        Start(0.1 + ahead);
        Earn(6_000);
        Start(0.9 - ahead);
        Earn(3_000_000);
        if (looks) Start(1);
        Start(away);
        Assert.Equal(6, Read(BrixaLeaguesEvent.Division));

        void Earn(long points) =>
            Read(call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points += points);
    }

    /// <summary>At one of the visits the clock is ahead, and the player wins the weeks after it.</summary>
    [Theory]
    [InlineData(15)]
    [InlineData(366)]
    public void Who_comes_once_a_week_wins_each_week_after_a_clock_that_was_ahead(int ahead)
    {
        GoToEnd("BrixaLeagues", 3);
        Start(ahead);
        Start(7 - ahead);
        for (var week = 0; week < 2; week++)
        {
            Read(static call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points += 100_000_000);
            Start(7);
        }
        Assert.Equal((3, 2), (Read(BrixaLeaguesEvent.Division), Letters("BrixaLeagues")));
    }

    /// <summary>Two days after a season has begun, the clock is behind for an evening.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(-7)]
    [InlineData(-30)]
    [InlineData(-9000)]
    public void Cards_won_by_a_clock_in_the_last_season_are_there_when_it_is_right(int behind)
    {
        GoToEnd("BrixaCardGame", 0);
        Start(2.1);
        var before = Cards();
        Start(0.1 + behind);
        server.Live.Setup.Give(client.Uid, "GoldCardPack5", 5);
        Start(0.1);
        Start(0.6 - behind);
        Start(1);
        Assert.True(Cards() >= before + 25);

        int Cards() => Read(static call => FeatureTable.Get<AlbumEvent>().StateOf(call)!.Counts.Sum());
    }
}
