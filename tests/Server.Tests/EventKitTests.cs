/*
 * Checks what events have in common by playing one of them, Probe, through a server and a client:
 * its rounds, keys, ranking, tasks, dashes, rivals and configuration files. xUnit builds the class
 * anew for each case, so each starts with its own server, a running round and a player at level 5.
 * The tests act through client posts or directly through Setup, move the clock, and then read the
 * reply. Since replies carry only what has changed, a missing entry is often the very thing that
 * is checked.
 */
using Game.Data;
using Server.Live;
using static Game.Data.DictionaryUtil;

namespace Server.Tests;

public sealed class EventKitTests : IDisposable
{
    /// <summary>The usual bet at level 5.</summary>
    const long Bet = 6000;

    readonly TestServer _server = new(("Probe", ProbeEvent.File));
    readonly TestClient _client;
    readonly Round _round;

    /// <summary>
    /// The order matters: the round runs and the hook for new players is set before the client
    /// exists, so that its first signup already meets both. Level 5 is the event's levelLimit, so
    /// the player is just admitted.
    /// </summary>
    public EventKitTests()
    {
        _round = Setup.StartEvent("Probe");
        Setup.OnNewPlayer = call => call.Player.Level = 5;
        _client = new TestClient(_server.Live);
    }

    Setup Setup => _server.Live.Setup;
    long Gems => Setup.Read(_client.Uid).Gems;

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    /// <summary>
    /// Gives -1 when the reply says nothing of Probe, which keeps "not sent" apart from a real
    /// score of 0.
    /// </summary>
    static double Score(Dict reply) => GetDoubleValue(reply, -1, "Probe", "score");
    /// <summary>
    /// The configuration is JSON text inside the JSON reply, so it has to be parsed a second time.
    /// </summary>
    static Dict Config(Dict reply) => Json.ParseDict(GetDictStringByKey(reply, "config"))!;
    /// <summary>
    /// Single makes this a check too: it throws unless the reply holds exactly one task under that
    /// name.
    /// </summary>
    static Dict Task(Dict reply, string name) => (Dict)GetDictionaryValue(reply, "task", name)!.Values.Single()!;

    /// <summary>
    /// Plays one key. Passing the same id twice stands for a resend of the same request.
    /// </summary>
    Dict Move(string? id = null) => _client.Post("receiveReward", "Move", new Dict { ["receiveType"] = "Probe" }, id);
    Dict Claim(Dict task) =>
        _client.Post("receiveReward", "Claim", new Dict { ["taskId"] = task["_id"], ["taskName"] = task["taskName"] });
    Dict Order() => _client.Post("neworder", "NewOrder", new Dict { ["sku"] = "ProbeKeys", ["pid"] = "coins.099" });

    [Fact]
    public void An_event_is_told_and_sold_only_while_a_round_runs()
    {
        var config = Config(_client.Signup());
        Assert.Equal((_round.End, _round.End - TimeMark.Day, 5, 4), (GetLongValue(config, 0L, "Probe", "EndTime"),
            GetLongValue(config, 0L, "Probe", "LastDay"), GetIntValue(config, 0, "Probe", "levelLimit"),
            GetIntValue(config, 0, "Probe", "SpinMax")));
        Assert.True(Order().ContainsKey("id"));

        // Three days on, the round is over and the next hasn't begun. The restart shows that this
        // also holds for a server that starts in between.
        Setup.Skip(TimeSpan.FromDays(3));
        _server.Restart();
        var between = _client.Signup();
        Assert.False(between.ContainsKey("Probe") || Config(between).ContainsKey("Probe"));
        // This action is there between rounds too, unlike the event's own entry.
        Assert.NotNull(GetObject(Config(between), "QMActions", "OpenProbe"));
        Assert.True(Order().ContainsKey("error") && Move().ContainsKey("error"));

        // Keys that are won between two rounds are kept for the next: its 2 starting keys and
        // these 10 make 12.
        Setup.Give(_client.Uid, "ProbeKey", 10);
        Setup.Skip(TimeSpan.FromDays(4));
        Assert.Equal(12, Score(_client.Signup()));
        Assert.Equal(_round.Number + 1, Setup.RoundOf("Probe")!.Value.Number);
    }

    [Fact]
    public void Paid_spins_earn_by_their_bet_up_to_the_most_and_only_changes_are_sent()
    {
        _client.Signup();
        // From the 2 keys at the start, the usual bet earns 0.25. Four times that bet earns 0.5,
        // twice as much and not four times.
        Assert.Equal(2.25, Score(_client.Spin(Bet, 0)));
        Assert.Equal(2.75, Score(_client.Spin(4 * Bet, 0)));
        // A free spin earns nothing, so the reply leaves the event out.
        Assert.False(_client.Spin(Bet, 0, free: true).ContainsKey("Probe"));
        // Five times the bet earns 0.5 as well. The third spin would reach 4.25 but stops at
        // SpinMax, 4, and the fourth changes nothing and so sends nothing, which Score reads as
        // -1.
        Assert.Equal([3.25, 3.75, 4, -1], Enumerable.Range(0, 4).Select(_ => Score(_client.Spin(5 * Bet, 0))));

        // One level below the limit, a move is refused even though there are keys.
        Setup.SetLevel(_client.Uid, 4);
        Assert.True(Move().ContainsKey("error"));
    }

    [Fact]
    public void A_move_counts_once_and_a_refused_one_not_at_all()
    {
        _client.Signup();
        // The resend of "a" gets the same answer and takes no second key: 2 keys become 1, stay 1,
        // then become 0. Move "c" finds none left and is refused.
        Assert.Equal([1, 1, 0, -1], new[] { Move("a"), Move("a"), Move("b"), Move("c") }.Select(Score));
        var users = GetListValue(_client.Post("getGameRank", "Rank", new Dict { ["GameType"] = "Probe" }),
            "Users")!.Cast<Dict>().ToList();
        // Two moves counted, so the ranking shows two points: neither the resend nor the refused
        // move added one.
        Assert.Equal(2L, users.Single(user => _client.Uid.Equals(user["uid"]))["score"]);
        Assert.Equal(10, users.DistinctBy(user => user["name"]).Count());
    }

    [Fact]
    public void A_round_is_settled_once_also_after_weeks_and_its_prize_waits_for_the_claim()
    {
        _client.Signup();
        Setup.Give(_client.Uid, "ProbeKey", 20);
        // These 21 moves use up all but one of the 2 + 20 keys.
        for (var i = 0; i < 21; i++) Move();
        // Several rounds go by unseen. The one key left over isn't carried on, as the new round
        // shows 2 and not 3.
        Setup.Skip(TimeSpan.FromDays(29));
        Assert.Equal(2, Score(_client.Signup()));

        // The signup before this one settled the round. Finding the prize in a second signup shows
        // that it waits, and Single shows that it was given once.
        var prize = GetListValue(_client.Signup(), "reward")!.Cast<Dict>()
            .Single(entry => GetObject(entry, "Para", "rank") != null);
        var (coins, gems) = (_client.Coins, Gems);
        // The client names a sum of its own and claims twice. The server pays its own prize,
        // 3,750,000 coins and 9 gems, and only the first time.
        for (var i = 0; i < 2; i++)
            _client.Change("activity", 999_999_999, new Dict { ["EventID"] = prize["EventID"] });
        Assert.Equal((50 * 75_000, 9), (_client.Coins - coins, Gems - gems));
        Assert.Equal(1, Setup.Read(_client.Uid).VipPoints);
    }

    [Fact]
    public void A_clock_that_is_behind_for_once_ends_no_round()
    {
        _client.Signup();
        Setup.Give(_client.Uid, "ProbeKey", 20);
        // A visit a week too early and one back at the right date both leave the 22 keys alone.
        foreach (var days in (int[])[-7, 7])
        {
            _server.Clock.Advance(TimeSpan.FromDays(days));
            Assert.Equal(22, Score(_client.Signup()));
        }
        for (var i = 0; i < 3; i++) Move();
        // This time the player comes twice by the earlier date, a day apart, and with the second
        // visit the round is settled.
        _server.Clock.Advance(TimeSpan.FromDays(-7));
        _client.Signup();
        _server.Clock.Advance(TimeSpan.FromDays(1));
        var settled = _client.Signup();
        // A round begins with two keys, and 17 are left of those that were won.
        Assert.Equal(2 + 17, Score(settled));
        // Three points are no first place, though the round's rivals haven't begun at this date.
        Assert.DoesNotContain(GetListValue(settled, "reward")!,
            entry => GetObject((Dict)entry!, "Para", "rank") != null);
    }

    [Fact]
    public void The_dash_pays_once_waits_overnight_for_its_claim_and_is_followed_by_the_next()
    {
        var task = Task(_client.Signup(), "ProbeTask");
        // Claiming before the task is done is refused. Two spins then finish it, which shows as
        // status 1.
        Assert.True(Claim(task).ContainsKey("error"));
        _client.Spin(Bet, 0);
        Assert.Equal(1L, Task(_client.Spin(Bet, 0), "ProbeTask")["status"]);

        Setup.Skip(TimeSpan.FromDays(1));
        var gems = Gems;
        // The answer brings the new day's along.
        Assert.Equal([2L, 0L], GetDictionaryValue(Claim(task), "task", "ProbeTask")!.Values.Cast<Dict>()
            .Select(static sent => sent["status"]));
        Assert.True(Claim(task).ContainsKey("error"));
        Assert.Equal(7, Gems - gems);
        // By now only the new task is sent, with no progress yet; Task would throw if the claimed
        // one were still listed.
        Assert.Equal(0L, Task(_client.Signup(), "ProbeTask")["currentx"]);
    }

    [Fact]
    public void An_event_that_throws_is_undone_and_the_spin_stands()
    {
        _client.Signup();
        var (coins, gems) = (_client.Coins, Gems);
        // The event throws on this spin, so the reply has nothing of Probe. The bet and the win of
        // 100 still count, and the log gets a single entry.
        Assert.Equal(-1, Score(_client.Spin(Bet, 100, "Broken")));
        Assert.Equal((coins - Bet + 100, gems), (_client.Coins, Gems));
        Assert.Contains("out of order", Assert.Single(_server.Log));
        // Had the failed spin left its 0.25 behind, this would be 2.5.
        Assert.Equal(2.25, Score(_client.Spin(Bet, 0)));
    }

    /// <summary>
    /// Four spins: a loss, a big win that starts free spins, a free spin with a mega win, and a small win at a higher
    /// bet. Then a bonus game's big win.
    /// </summary>
    [Theory]
    [InlineData("Bet", 99_000, 0, 22_000)]
    [InlineData("Win", 199_000, 0, 158_500)]
    [InlineData("Win", 1000, 0, 1000)]
    [InlineData("SpinTime", 9, 0, 3)]
    [InlineData("WinTime", 9, 0, 4)]
    [InlineData("BigWin", 9, 0, 3)]
    [InlineData("MegaWin", 9, 0, 1)]
    [InlineData("BiggerBet", 10_000, 9, 1)]
    [InlineData("BiggerWin", 30_000, 9, 3)]
    [InlineData("PlayFreeSpin", 9, 0, 1)]
    [InlineData("PlayRespin", 9, 0, 0)]
    [InlineData("WinInFeature", 199_000, 0, 128_000)]
    [InlineData("CollectSymbol", 9, 0, 4)]
    [InlineData("UpToLevel", 9, 0, 5)]
    [InlineData("WinInTime", 199_000, 2, 128_500)]
    public void Tasks_count_what_their_kind_asks(string type, long count, long times, long expected)
    {
        // The wins are 30,000, 60,000, 500 and 68,000, together 158,500; the paid bets are 6,000,
        // 6,000 and 10,000. Most rows ask for more than can be reached, so that the whole count
        // shows. The row with Win 1000 shows that progress stops at its goal. A mega win counts as
        // a big win too, and BiggerBet and BiggerWin include a bet or win that equals their limit.
        _client.Signup();
        Setup.Change(_client.Uid,
            call => ProbeEvent.List.Add(call, new TaskRow { Type = type, Count = count, Times = times }, _round.End));
        _client.Spin(Bet, 0);
        _client.Change("spin", 30_000,
            new Dict { ["bet"] = Bet, ["isBigwin"] = true, ["triggerFreeSpin"] = true, ["collectSymbol"] = 4L });
        _client.Change("spin", 60_000,
            new Dict { ["bet"] = Bet, ["freeRun"] = true, ["isFreespin"] = true, ["isMegawin"] = true });
        _client.Change("spin", 500, new Dict { ["bet"] = 10_000L, ["triggerBonus"] = true });
        _client.Change("bonusgame", 68_000, new Dict { ["bet"] = 10_000L, ["isBigwin"] = true });
        var status = _client.Post("updateStatus", "Status",
            new Dict { ["type"] = "task", ["data"] = new List<object?> { "ProbeList" } });
        // The "Bigger" kinds use Count as the limit for a single bet or win, so their progress
        // towards Times is in currenty.
        Assert.Equal(expected, Task(status,
            "ProbeList")[type.StartsWith("Bigger", StringComparison.Ordinal) ? "currenty" : "currentx"]);
    }

    /// <summary>
    /// Free spins that were cut off: two small wins and a mega win with a bonus game, which are a big win together.
    /// </summary>
    [Theory]
    [InlineData("Win", 199_000, 90_000)]
    [InlineData("WinTime", 9, 3)]
    [InlineData("BigWin", 9, 2)]
    [InlineData("MegaWin", 9, 1)]
    [InlineData("CollectSymbol", 9, 3)]
    [InlineData("PlayBonus", 9, 1)]
    [InlineData("SpinTime", 9, 0)]
    public void Tasks_count_each_win_of_what_was_still_to_be_played(string type, long count, long expected)
    {
        _client.Signup();
        Setup.Change(_client.Uid,
            call => ProbeEvent.List.Add(call, new TaskRow { Type = type, Count = count }, _round.End));
        // The wins of 10,000, 20,000 and 60,000 make up the 90,000. The entry for a purchase
        // counts for no task, though its number is far larger. The last spin has no number: it
        // adds a big win to the mega win, but no fourth win. None of these spins was paid for, so
        // SpinTime stays 0.
        _client.Change("playedOut", 90_000, new Dict
        {
            ["bet"] = Bet, ["wins"] = Json.Parse("""
                [{"reason": "spin", "number": 10000, "collectSymbol": 3}, {"reason": "spin", "number": 20000},
                 {"reason": "spin", "triggerBonus": true}, {"reason": "bonusgame", "number": 60000, "isMegawin": true},
                 {"reason": "spin", "isBigwin": true}, {"reason": "buy", "number": 9000000}]
                """),
        });
        var status = _client.Post("updateStatus", "Status",
            new Dict { ["type"] = "task", ["data"] = new List<object?> { "ProbeList" } });
        Assert.Equal(expected, Task(status, "ProbeList")["currentx"]);
    }

    [Fact]
    public void A_node_is_reached_with_its_last_child_which_gems_can_finish_at_the_servers_price()
    {
        _client.Signup();
        TaskRecord node = default, far = default;
        Setup.Change(_client.Uid, call =>
        {
            node = ProbeEvent.List.AddNode(call, [], _round.End);
            // Both children need one spin, but the second only counts on the machine "Other". The
            // spin below therefore finishes the first alone, and the node stays at 0.
            ProbeEvent.List.Add(call, new TaskRow { Type = "SpinTime", Count = 1 }, _round.End, node);
            far = ProbeEvent.List.Add(call, new TaskRow { Type = "SpinTime", Count = 1, Machine = "Other", Gems = 15 },
                _round.End, node);
        });
        Assert.Equal(0, GetIntValue(_client.Spin(Bet, 0), -1, "task", "ProbeList", node.Id, "status"));
        var gems = Gems;
        // The request names no price; the 15 gems come from the task's row. With its last child
        // done, the node is reached in the same reply.
        var bought = _client.Post("updateStatus", "Status",
            new Dict { ["type"] = "task", ["taskID"] = far.Id, ["taskName"] = "ProbeList", ["useGems"] = 1L });
        Assert.Equal((1, gems - 15), (GetIntValue(bought, -1, "task", "ProbeList", node.Id, "status"), Gems));

        // A late update without gems neither takes the finished task back nor charges again.
        var late = _client.Post("updateStatus", "Status",
            new Dict { ["type"] = "task", ["taskID"] = far.Id, ["taskName"] = "ProbeList" });
        Assert.Equal((1, gems - 15), (GetIntValue(late, -1, "task", "ProbeList", far.Id, "status"), Gems));
    }

    [Fact]
    public void Rivals_never_lose_points_and_end_near_their_aim()
    {
        _client.Signup();
        Setup.Change(_client.Uid, call =>
        {
            var rivals = Rivals.Of(call, "Probe", _round.Start);
            for (var rival = 0; rival < 50; rival++)
            {
                // One score for each of 100 hours from the round's start. Equality with the sorted
                // list means that no score ever falls.
                var scores = Enumerable.Range(0, 100)
                    .Select(hour => rivals.Score(rival, 50, 1e6, _round, _round.Start + hour * 3_600_000L)).ToList();
                Assert.Equal(scores.Order(), scores);
                // The first rival must come within 6 percent of the aim of 1,000,000; the others
                // need only 50,000, and none may pass the aim.
                Assert.InRange(scores[^1], rival == 0 ? 940_000 : 50_000, 1_000_000);
            }
        });
    }

    [Theory]
    [InlineData("{ 'always': { 'QMActions': { 'OpenShop': { 'Type': 'AddCoin' } } } }",
        "QMActions/OpenShop/Type is given twice")]
    [InlineData("{ 'calendar': { 'perod': 7 } }", "unknown key \"perod\"")]
    [InlineData("{ 'key': 'Probe' }", "is taken")]
    [InlineData("{ 'running': { 'Wrong': { 'Skus': { 'A': { 'PricePoint': 'none' } } } } }", "no id or price")]
    [InlineData("{ 'key': 'BingoGame', 'rules': { 'chests': 'many' } }", "rules/chests")]
    [InlineData("{ 'rules': ", "Wrong.json")]
    public void A_mistake_in_a_file_shuts_that_event_alone(string text, string said)
    {
        // Probe is loaded beside the faulty file. It must still be there afterwards, even when the
        // other claims its key, and the log must hold just one complaint.
        using var server = new TestServer(("Probe", ProbeEvent.File), ("Wrong", text));
        Assert.Contains(said, Assert.Single(server.Log));
        Assert.Equal(["Probe"], server.Live.Setup.Events);
    }
}
