/*
 * Checks that the server keeps the accounts and does not take the client's word for them. Each
 * test has its own server and one signed-in client, sends claims with Change or Post, and compares
 * client.Coins with what the rules allow. Time passes only through server.Clock, and Signup is
 * called again wherever a test needs the server's present record, such as the balance, the day
 * counts or the open orders.
 */
using Game.Data;
using Server.Economy;
using Server.Features;

namespace Server.Tests;

public sealed class BalanceTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestClient client;

    public BalanceTests()
    {
        client = new TestClient(server.Live);
        client.Signup();
    }

    public void Dispose()
    {
        // The client goes first, while the server it talks to is still there.
        client.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_spin_costs_its_bet_and_the_level_rises_with_it()
    {
        var start = client.Coins;
        client.Spin(1000, 2500);
        Assert.Equal(start + 1500, client.Coins);
        // A free spin books its win of 700 and takes no bet.
        client.Spin(1000, 700, free: true);
        Assert.Equal(start + 2200, client.Coins);

        // The bets add up until this one brings level 2. Its bonus is part of the new balance, so
        // it is read from the reply and added to the expected sum.
        var reply = client.Spin(9000, 0);
        Assert.True(DictionaryUtil.GetBoolByKey(reply, "lvUp"));
        var bonus = DictionaryUtil.GetLongByKey(reply, "lvUpBonus");
        Assert.Equal((start + 2200 - 9000 + bonus, 2), (client.Coins, DictionaryUtil.GetIntByKey(client.Record, "lv")));
        Assert.Equal(2, DictionaryUtil.GetIntByKey(Json.ParseDict((string)reply["lvData"]!), "lv"));
    }

    [Fact]
    public void What_follows_a_paid_spin_is_won_at_its_bet()
    {
        // Returns by how much the balance changed, which for a paid spin includes its bet. The
        // flags are sent as true under their own names.
        long Booked(string reason, long win, long bet, string machine, params string[] flags)
        {
            var before = client.Coins;
            var report = new Dict { ["themeName"] = machine, ["bet"] = bet };
            foreach (var flag in flags) report[flag] = true;
            client.Change(reason, win, report);
            return client.Coins - before;
        }

        // Sets up the cases below: 300 and then 100 are paid on machine One, and the second spin
        // also earns a bonus game.
        Booked("spin", 0, 300, "One");
        Booked("spin", 0, 100, "One", "triggerBonus");
        Assert.Equal(500, Booked("spin", 500, 100, "One", "freeRun"));
        // The last paid bet was 100, so a win claimed at 500 is cut to a fifth.
        Assert.Equal(100, Booked("spin", 500, 500, "One", "freeRun"));
        Assert.Equal(500, Booked("spin", 500, 300, "One", "freeRun", "atAverageBet"));
        // At the average bet up to 300 is accepted, the higher of the two bets paid and not their
        // mean of 200: 500 * 300 / 500 is 300.
        Assert.Equal(300, Booked("spin", 500, 500, "One", "freeRun", "atAverageBet"));
        Assert.Equal(0, Booked("spin", 500, 100, "Another", "freeRun"));

        Assert.Equal(0, Booked("bonusgame", 7000, 100, "Another"));
        // The bonus game earned above pays once and only on its own machine; the same claim is
        // worth nothing before on Another and nothing again afterwards.
        Assert.Equal(7000, Booked("bonusgame", 7000, 100, "One"));
        Assert.Equal(0, Booked("bonusgame", 7000, 100, "One"));
        Booked("spin", 0, 100, "One", "freeRun", "triggerBonus");
        // The free spin has earned a new bonus game, but still at the bet of 100: 7000 * 100 /
        // 1000 is 700.
        Assert.Equal(700, Booked("bonusgame", 7000, 1000, "One"));
        // One log line for each claim that was cut or refused: two lowered free spins, one on the
        // wrong machine, two bonus games without a claim, and the last one lowered.
        Assert.Equal(6, server.Log.Count(static line => line.Contains("was earned")));
    }

    /// <summary>
    /// In turn: a negative bet, a negative win, a bet beyond the balance, an unknown reason, and a
    /// purchase without an order.
    /// </summary>
    [Theory]
    [InlineData("spin", 0, -5)]
    [InlineData("spin", -1, 1000)]
    [InlineData("spin", 0, long.MaxValue)]
    [InlineData("NoSuchReason", 1000, 0)]
    [InlineData("buy", 1000, 0)]
    public void What_cannot_be_true_is_refused_and_changes_nothing(string reason, long number, long bet)
    {
        var start = client.Coins;
        var reply = client.Change(reason, number, new Dict { ["bet"] = bet });
        Assert.NotEqual("", DictionaryUtil.GetDictStringByKey(reply, "error"));
        // Fetches the balance from the server anew, so a change it had booked in spite of the
        // error would show.
        client.Signup();
        Assert.Equal(start, client.Coins);
    }

    [Theory]
    [InlineData("DedodOrar", 5000)]
    [InlineData("", 0)]
    public void A_jackpot_apart_from_a_spin_is_booked_when_it_names_its_machine(string machine, long booked)
    {
        var start = client.Coins;
        client.Change("JackpotWin", 5000,
            new Dict { ["themeName"] = machine, ["JackpotID"] = new List<object?> { 2L } });
        Assert.Equal(start + booked, client.Coins);
    }

    [Fact]
    public void Timed_and_single_gifts_pay_once()
    {
        var start = client.Coins;
        client.Change("welcome", 999_999_999, new Dict { ["gems"] = 999L });
        var welcome = client.Coins - start;
        // The server pays its own amount, whatever the client has claimed.
        Assert.Equal(2_000_000, welcome);
        client.Change("welcome", 1);
        Assert.Equal(start + welcome, client.Coins);

        var hourly = new Dict { ["source"] = "HourlyRewardCoins" };
        client.Change("hourly", 50_000, hourly);
        // The second claim comes within the same hour and adds nothing.
        client.Change("hourly", 50_000, hourly);
        Assert.Equal(start + welcome + 50_000, client.Coins);
        server.Clock.Advance(TimeSpan.FromHours(1));
        client.Change("hourly", 50_000, hourly);
        Assert.Equal(start + welcome + 100_000, client.Coins);
    }

    [Fact]
    public void The_daily_bonus_counts_days_in_a_row_and_days_in_all()
    {
        var seen = new List<(long Row, long All, bool Paid)>();
        foreach (var away in new[] { 0, 1, 1, 3, 1 })
        {
            server.Clock.Advance(TimeSpan.FromDays(away));
            // Read before the claim, so the record already counts the day that is about to be
            // collected.
            var record = DictionaryUtil.GetDictionaryValue(client.Signup(), "ActivityRecord", "DailyBonus",
                "ExtraData");
            var before = client.Coins;
            client.Change("daily");
            var first = client.Coins;
            client.Change("daily");
            // Paid holds only if the first claim raised the balance and the second left it there.
            // Three days away start the row at 1 again, while the total goes on to 4.
            seen.Add((DictionaryUtil.GetLongByKey(record, "continueDay"),
                DictionaryUtil.GetLongByKey(record, "dailyBonusDay"), first > before && client.Coins == first));
        }
        Assert.Equal([(1, 1, true), (2, 2, true), (3, 3, true), (1, 4, true), (2, 5, true)], seen);
    }

    /// <summary>1.4 is a little less in single precision.</summary>
    [Fact]
    public void A_VIP_level_raises_the_daily_bonus_to_the_coin()
    {
        var hourly = 0L;
        server.Live.Setup.Change(client.Uid, call =>
        {
            // Finds the lowest VIP level whose factor is above 1.3, which the sum below takes to
            // be 1.4.
            call.Player.VipLevel = Enumerable.Range(0, 9).First(level =>
                call.World.Vip.Perk(level, "DailyBonusAddition") > 1.3f);
            hourly = call.World.Levels.Amount(call.Player.Level, "hcoin");
        });
        var before = client.Coins;
        client.Change("daily");
        // Worked out in whole numbers. A product with the single-precision factor, cut to a whole
        // number, could fall one coin short.
        Assert.Equal(2 * hourly * 14 / 10, client.Coins - before);
    }

    [Fact]
    public void A_daily_bonus_that_is_collected_after_midnight_is_that_days()
    {
        // Signs in, lets time pass, then collects, and returns the day in the row that was shown
        // at the sign-in.
        long Collect(double later)
        {
            var row = DictionaryUtil.GetLongValue(client.Signup(), 0L, "ActivityRecord", "DailyBonus", "ExtraData",
                "continueDay");
            server.Clock.Advance(TimeSpan.FromDays(later));
            client.Change("daily");
            return row;
        }

        // The calls run from left to right on one clock. The third sign-in is on the day the
        // second bonus was collected, and still sees day 3, because that bonus counted for the day
        // before.
        Assert.Equal((1, 2, 3), (Collect(0.9), Collect(1), Collect(0)));
    }

    /// <summary>An invitation may have led him past it, and he closed the game in a machine.</summary>
    [Fact]
    public void Who_was_here_without_his_daily_bonus_keeps_his_week()
    {
        client.Change("daily");
        for (var visit = 0; visit < 2; visit++)
        {
            server.Clock.Advance(TimeSpan.FromDays(1));
            // Day 2 both times: a visit without collecting neither breaks the row nor moves it on.
            Assert.Equal(2, DictionaryUtil.GetLongValue(client.Signup(), 0L, "ActivityRecord", "DailyBonus",
                "ExtraData", "continueDay"));
        }
    }

    /// <summary>
    /// From one evening to the next in New York, from a morning in Sydney to the next evening, and over a day without a
    /// visit.
    /// </summary>
    [Theory]
    [InlineData(-9, "23:50", 24.5, 2)]
    [InlineData(6, "22:00", 38.5, 2)]
    [InlineData(0, "23:50", 24.5, 1)]
    public void The_daily_bonus_counts_days_in_a_row_by_his_own_clock(int zone, string first, double later, long day)
    {
        server.Zone = TimeSpan.FromHours(zone);
        server.Restart();
        // Sets the clock to the given UTC time of the same date, which can mean moving it back.
        server.Clock.Advance(TimeSpan.Parse(first) - server.Clock.GetUtcNow().TimeOfDay);
        client.Signup();
        client.Change("daily");
        server.Clock.Advance(TimeSpan.FromHours(later));
        // 23:50 and 24.5 hours later are two UTC dates apart. At zone -9 they fall on neighbouring
        // dates, so the row goes on to 2; at zone 0 a whole date lies between them and it starts
        // again at 1.
        Assert.Equal(day, DictionaryUtil.GetLongValue(client.Signup(), 0L, "ActivityRecord", "DailyBonus", "ExtraData",
            "continueDay"));
    }

    [Fact]
    public void What_comes_once_a_day_neither_comes_twice_nor_stays_away_when_the_clock_was_wrong()
    {
        // Counted from the start, the visits fall on days 0, 0, 1, 0, 2, 368, 2 and 3. Days
        // already collected stay refused after the clock goes back, yet day 3 pays although day
        // 368 was collected before it.
        foreach (var (days, comes) in new[] { (0, true), (0, false), (1, true), (-1, false), (2, true), (366, true),
            (-366, false), (1, true) })
        {
            server.Clock.Advance(TimeSpan.FromDays(days));
            server.Live.Setup.StartEvent("ScratchCard");
            var had = DictionaryUtil.GetObject(client.Signup(), "ActivityRecord", "ScratchBonus") != null;
            var before = client.Coins;
            client.Change("ScratchBonus", 100);
            // The record is there only once the day's card has been taken. The days are compared
            // with themselves just to name the step that fails.
            Assert.Equal((days, comes, comes), (days, !had, client.Coins > before));
        }
    }

    [Fact]
    public void A_booster_that_was_ended_early_and_is_won_again_has_its_whole_time()
    {
        foreach (var level in new[] { 110, 111, 120 })
        {
            server.Live.Setup.Change(client.Uid, call =>
            {
                (call.Player.Level, call.Reply["lvUp"]) = (level, true);
                // Called directly with lvUp in the reply, so each pass looks like a spin that has
                // just reached the level.
                FeatureTable.Get<BoostMe>().OnSpin(call, new Spin("Any", 1, 1, 0));
            });
            server.Clock.Advance(TimeSpan.FromMinutes(1));
        }
        var end = DictionaryUtil.GetLongValue(client.Signup(), 0L, "buff", "BoostMe", "EndTime");
        // The last minute passes after level 120, so 29 left means a full 30 from there. Time kept
        // from level 110 would leave only 27.
        Assert.Equal(29, (end - server.Clock.GetUtcNow().ToUnixTimeMilliseconds()) / 60_000);
    }

    [Fact]
    public void A_purchase_is_booked_once_whatever_amount_the_client_names()
    {
        var order = new Dict { ["sku"] = "Shop_4_99", ["pid"] = "coins.499" };
        // The product has to match the shop item; a cheaper one is turned down before there is any
        // order.
        Assert.NotNull(client.Post("neworder", "NewOrder",
            new Dict { ["sku"] = "Shop_4_99", ["pid"] = "coins.099" })["error"]);
        order["id"] = client.Post("neworder", "NewOrder", new Dict(order))["id"];
        // Without a payload the receipt fails, but the order stays open and the same id succeeds
        // once it is paid.
        Assert.Equal("failed", client.Post("checkOrderState", "ReceiptVerify", new Dict(order))["state"]);
        order["Payload"] = "paid";
        Assert.Equal("success", client.Post("checkOrderState", "ReceiptVerify", new Dict(order))["state"]);
        // A paid order that has not been collected is handed out at sign-in, so it is not lost if
        // the game closes in between.
        Assert.Single(DictionaryUtil.GetListValue(client.Signup(), "order")!);

        var start = client.Coins;
        var buy = new Dict { ["orderid"] = order["id"] };
        client.Change("buy", 999_999_999_999, buy);
        // 4,500,000 with 50 % more for a first purchase.
        Assert.Equal(start + 6_750_000, client.Coins);
        client.Change("buy", 6_750_000, buy);
        Assert.Equal(start + 6_750_000, client.Coins);
        // Checking a booked order again is answered apart from success, and the order is no longer
        // handed out.
        Assert.Equal("repeat", client.Post("checkOrderState", "ReceiptVerify", new Dict(order))["state"]);
        Assert.Empty(DictionaryUtil.GetListValue(client.Signup(), "order")!);
    }

    [Fact]
    public void An_event_pays_what_it_says_once_through_whichever_request_claims_it()
    {
        var start = client.Coins;
        var reply = client.Change("activity", 999_999_999, new Dict { ["EventID"] = "house-gift" });
        // The event's own 250,000 is booked instead of the amount claimed.
        Assert.Equal(("house-gift", start + 250_000), ((string?)reply["EventID"], client.Coins));
        client.Change("activity", 250_000, new Dict { ["EventID"] = "house-gift" });
        // The other way to claim it shares the same record, so it pays nothing after the first.
        client.Post("updateReward", "UpdateReward", new Dict { ["EventID"] = "house-gift", ["command"] = "Coins" });
        Assert.Equal(start + 250_000, client.Coins);
        Assert.Empty(DictionaryUtil.GetListValue(client.Signup(), "reward")!);
    }
}
