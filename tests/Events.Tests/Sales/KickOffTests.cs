/*
 * Checks which VIP points count for December, what the page promises, and what is paid in the new
 * year. Most tests start the clock at a chosen moment, earn points by purchase or play, and then
 * restart days later so that the month is settled. Running counts are read from the player's
 * purchaseBonuses, and settled ones through Settled from the saved event. Evening turns a day into
 * 18:00 UTC, which keeps the starts independent of the clock of the computer.
 */
using Game.Core;
using Game.Data;
using static Game.Data.DictionaryUtil;

namespace Events.Tests.Sales;

/// <summary>The VIP kick-off pays every point of December again, by the player's own level.</summary>
public sealed class KickOffTests
{
    /// <summary>
    /// Within this class the name Seat means this method, so the type has to be written as
    /// Support.Seat.
    /// </summary>
    static Seat Seat(int level, DateTime start) => Support.Seat.Seasoned with
    {
        Level = level, Greeted = true, Events = ["GrowthTask"], Start = start,
        Prepare = Support.Seat.Welcomed,
    };

    [Fact]
    public void Points_of_prizes_count_on_the_years_last_evening_too() =>
        PlayedGame.Run(Seat(110, Evening("2027-12-30")), static game =>
    {
        game.CloseDialogs();
        var before = game.Server.Setup.Read(game.Uid).VipPoints;
        // The growth path hands over what his level has reached.
        game.Enter();
        game.Click("SlotGrowthTaskBtn");
        game.CloseDialogs();
        game.GoToLobby();
        var earned = game.Server.Setup.Read(game.Uid).VipPoints - before;
        // Guards the comparison below, which would pass without any points earned.
        Assert.True(earned >= 700, $"{earned} points");
        // Three days after 30 December is 2 January, when December can be settled.
        game.Restart(days: 3);
        var bonus = GetLongByKey(Settled(game), "addedVipPointInActivity");
        // The bonus may be larger, as December points earned before the first reading count as
        // well.
        Assert.True(bonus >= earned, $"{earned} points were earned in December, and {bonus} are paid for them");
    });

    [Fact]
    public void Points_of_new_levels_are_on_its_page_at_once() => PlayedGame.Run(Seat(20, Evening("2027-12-15")) with
    {
        Events = [],
    }, static game =>
    {
        game.CloseDialogs();
        game.Enter();
        // One point of experience short of the threshold, so that the spins bring the new level
        // and its VIP points.
        game.Server.Setup.Change(game.Uid, static call => call.Player.Exp = call.World.Levels.Exp(20) - 1);
        game.Spin(2);
        game.GoToLobby();
        game.Do("OpenKickOffVIPPoint");
        game.Meet("KickOffVIPPointActivityDialog");
        Assert.Equal(game.Server.Setup.Read(game.Uid).VipPoints, game.Number("ContentPanel/DecPoint"));
    });

    /// <summary>The VIP booster lends a level from 10 to 12 December, and again from 7 to 9 January.</summary>
    [Theory]
    [InlineData("2027-12-11", "2028-01-02")]
    [InlineData("2027-12-15", "2028-01-08")]
    public void A_lent_level_changes_neither_the_promise_nor_the_bonus(string day, string back) =>
        PlayedGame.Run(Seat(35, Evening(day)) with { Events = [] }, game =>
    {
        game.CloseDialogs();
        game.Buy("Shop_9_99");
        game.CloseDialogs();
        game.Do("OpenKickOffVIPPoint");
        game.Meet("KickOffVIPPointActivityDialog");
        // The promise is kept only for the failure message. The number beside it is what gets
        // compared.
        var (shown, promise) = (game.Number("ContentPanel/TotalPoint"), game.Text("ContentPanel/BottomText"));
        game.CloseDialogs();
        // From 11 December to 2 January are 22 days, bought during the loan and settled outside
        // it. From 15 December to 8 January are 24, the other way round.
        game.Restart((Evening(back) - Evening(day)).TotalDays);
        // The payment is saved in two parts, and the page shows their sum.
        var paid = GetLongByKey(Settled(game), "normalAddedVipPoint")
            + GetLongByKey(Settled(game), "addedVipPointInActivity");
        Assert.True(shown == paid, $"'{promise}' {shown} points were shown, {paid} are paid");
    });

    /// <summary>It ends at midnight of UTC, which is later on clocks further east.</summary>
    [Fact]
    public void On_new_years_night_it_speaks_of_its_own_december() => PlayedGame.Run(
        Seat(35, Evening("2027-12-31").AddHours(2)) with { Zone = TimeZoneInfo.FindSystemTimeZoneById("Asia/Tokyo") },
        static game =>
    {
        game.CloseDialogs();
        game.Do("OpenKickOffVIPPoint");
        game.Meet("KickOffVIPPointActivityDialog");
        // The seat starts at 20:00 UTC on 31 December, which is 05:00 on 1 January in Tokyo. A
        // text made from the local date would name the wrong year.
        Assert.EndsWith("December 2027", game.Text("ContentPanel/DecText"));
        Assert.Contains("start 2028", game.Text("ContentPanel/BottomText"));
    });

    /// <summary>The player spins on into December, and no sign-up has begun its count.</summary>
    [Fact]
    public void The_first_purchase_of_december_counts_as_decembers()
    {
        var start = new DateTime(2027, 12, 1, 0, 0, 0, DateTimeKind.Utc);
        PlayedGame.Run(Support.Seat.Seasoned with { Level = 110, Start = start.AddMinutes(-4) }, game =>
        {
            game.CloseDialogs();
            game.Enter();
            while (TimeUtils.CurrentTimeSeconds() < new DateTimeOffset(start).ToUnixTimeSeconds() + 60) game.Spin();
            // The clock is now at least a minute into December, and the game has not been
            // restarted since November.
            game.Buy("Shop_9_99");
            game.Settle();
            Assert.Equal(1000, GetLongValue(game.Server.Setup.Read(game.Uid).Part("purchaseBonuses"), 0L,
                "KickOffVIPPoint", "addedVipPointInActivity"));
        });
    }

    /// <summary>The VIP page tells of it from the first level on.</summary>
    [Fact]
    public void A_newcomers_first_purchase_counts_too() => PlayedGame.Run(new() { Start = Evening("2027-12-10") },
        static game =>
    {
        game.Buy("Shop_4_99");
        // $4.99 counts as 500 points, read from the running count without any settlement.
        Assert.Equal(500, GetLongValue(game.Server.Setup.Read(game.Uid).Part("purchaseBonuses"), 0L,
            "KickOffVIPPoint", "addedVipPointInActivity"));
    });

    /// <summary>The game stays open over New Year, and settles December only then.</summary>
    [Fact]
    public void The_first_purchase_of_january_counts_for_the_next_december() => PlayedGame.Run(
        Support.Seat.Seasoned with
    {
        Level = 110, Start = new(2027, 12, 31, 23, 56, 0, DateTimeKind.Utc),
    }, static game =>
    {
        game.CloseDialogs();
        game.Buy("Shop_4_99");
        game.CloseDialogs();
        // From 23:56 this passes midnight, so the two purchases fall into different years within
        // one session.
        game.Skip(TimeSpan.FromMinutes(6));
        game.Buy("Shop_9_99");
        game.Settle();
        game.Restart(days: 340);
        // Only the 1,000 points of January remain after 340 days. The 500 of the old December must
        // not be carried along.
        Assert.Equal(1000, GetLongValue(game.Server.Setup.Read(game.Uid).Part("purchaseBonuses"), 0L,
            "KickOffVIPPoint", "normalAddedVipPoint"));
    });

    /// <summary>Who comes back after a year is paid for the last December. That doesn't count for this one.</summary>
    [Fact]
    public void The_bonus_itself_earns_none() => PlayedGame.Run(Support.Seat.Seasoned with
    {
        Level = 110, Start = new(2027, 12, 20, 12, 0, 0, DateTimeKind.Utc),
    }, static game =>
    {
        game.CloseDialogs();
        game.Buy("Shop_49_99");
        game.Settle();
        // 360 days after 20 December 2027 is 14 December 2028, so the old bonus is paid while a
        // new December is already counting.
        game.Restart(days: 360);
        var count = GetDictionaryValue(game.Server.Setup.Read(game.Uid).Part("purchaseBonuses"), "KickOffVIPPoint")!;
        // $49.99 brings 5,000 points by itself. A higher total tells that the bonus has been paid,
        // without which the zeros below would mean little.
        Assert.True(game.Server.Setup.Read(game.Uid).VipPoints > 5000);
        Assert.Equal((0, 0), (GetLongByKey(count, "normalAddedVipPoint"),
            GetLongByKey(count, "addedVipPointInActivity")));
    });

    /// <summary>
    /// The entry is found by the start of its key. If there is none, FirstOrDefault gives an empty
    /// pair, whose Value is null.
    /// </summary>
    static Dict? Settled(PlayedGame game) => GetDictionaryValue(game.Server.Setup.Read(game.Uid).Part("events")
        .FirstOrDefault(static entry => entry.Key.StartsWith("KickOffVIPPoint", StringComparison.Ordinal)).Value as Dict,
        "Para");

    /// <summary>
    /// SpecifyKind only marks the parsed time as UTC and shifts nothing.
    /// </summary>
    static DateTime Evening(string day) => DateTime.SpecifyKind(DateTime.Parse(day + " 18:00"), DateTimeKind.Utc);
}
