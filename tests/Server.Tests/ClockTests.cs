using Game.Data;
using Server.Economy;
using Server.Events.DefendFarm;
using Server.Features;

namespace Server.Tests;

/// <summary>What a player still has when the computer's clock was wrong for a while.</summary>
public sealed class ClockTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestClient client;

    public ClockTests()
    {
        client = new TestClient(server.Live);
        client.Signup();
        server.Live.Setup.SetLevel(client.Uid, 100);
        server.Live.Setup.SetCoins(client.Uid, 1_000_000_000);
        client.Signup();
    }

    private long Now => server.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    private Dict Start(double days)
    {
        server.Clock.Advance(TimeSpan.FromDays(days));
        return client.Signup();
    }

    private double Minutes(Dict? record) =>
        Math.Round((DictionaryUtil.GetLongByKey(record, "EndTime") - Now) / 60_000.0);

    private static Dict? Letter(Dict reply, string id) => ((List<object?>)reply["reward"]!).OfType<Dict>()
        .FirstOrDefault(entry => ((string)entry["EventID"]!).StartsWith(id, StringComparison.Ordinal));

    [Fact]
    public void A_start_with_the_clock_ahead_takes_nothing_away_and_what_has_ended_goes()
    {
        server.Live.Setup.Change(client.Uid, static call =>
        {
            Awards.Give(call, [Awards.Of("DoubleXp", 60)]);
            ServerEvents.Add(call, "offer", new() { ["EndTime"] = call.Now + 3_600_000 });
        });
        Assert.Null(Letter(Start(366), "offer"));
        var reply = Start(-366);
        Assert.Equal((60, 60), (Minutes(DictionaryUtil.GetDictionaryValue(reply, "buff", "DoubleXp")),
            Minutes(Letter(reply, "offer"))));
        for (var i = 0; i < 3; i++) Assert.Null(Letter(Start(1), "offer"));
        var kept = server.Live.Setup.Read(client.Uid).State;
        Assert.Null(DictionaryUtil.GetObject(kept, "events", "offer"));
        Assert.Null(DictionaryUtil.GetObject(kept, "buff", "DoubleXp"));
    }

    [Fact]
    public void Both_cards_of_the_club_are_as_long_as_they_were_though_the_clock_was_ahead()
    {
        Start(366);
        server.Live.Setup.Change(client.Uid, static call =>
            Awards.Give(call, [Awards.Of("WinnerClub", 2), Awards.Of("WinnerClub", 3)]));
        var club = DictionaryUtil.GetDictionaryValue(Start(-366), "buff", "WinnerClub");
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
                FeatureTable.Get<BoostMe>().OnSpin(call, new Spin("Any", 1, 1, 0));
            });
            Start(1 / 1440.0);
        }
        Assert.Equal(29, Minutes(DictionaryUtil.GetDictionaryValue(client.Signup(), "buff", "BoostMe")));
    }

    [Theory]
    [InlineData(100, false)]
    [InlineData(10_000_000_000, true)]
    public void A_tournament_is_settled_as_at_its_end_when_the_clock_goes_back_from_it(long win, bool pays)
    {
        client.Change("spin", win, new() { ["bet"] = 3_000_000L, ["themeName"] = "Any" });
        Assert.Equal(pays, Letter(Start(-3), "Tournament") != null);
        Assert.Equal(pays, Letter(Start(3), "Tournament") != null);
    }

    [Fact]
    public void A_night_on_the_farm_that_began_days_ahead_goes_on_from_the_next_midnight()
    {
        server.Live.Setup.StartEvent("DefendFarm");
        Start(3);
        client.Change("spin", 0, new() { ["bet"] = 3_000_000L, ["themeName"] = "Any" });
        Assert.InRange(Begun(), Now, Now);
        Start(-3);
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
