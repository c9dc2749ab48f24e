/*
 * Lets a club member live through days of play and checks that coins and prizes kept for him as
 * server events neither pile up, get lost nor block one another. PlayADay is the usual unit: a
 * short visit to a machine and a restart one day later, which leaves the game in the lobby for the
 * next call. Waiting entries are read from the player's "events" part on the server, and dialogs
 * that were shown from Met. The tests differ in the seat they start from and in what they put on
 * the server beforehand.
 */
using Game.Data;
using Server.Events.TopWinner;
using Server.Features;

namespace Events.Tests.WinnerClub;

/// <summary>A member who plays one machine a day, and so meets one prize a day.</summary>
public sealed class ClubCoinsTurnTests
{
    /// <summary>
    /// A test that sets Prepare in a with expression replaces this one altogether, so it has to
    /// give the club and set the welcome group again if it needs them.
    /// </summary>
    static Seat Member => Seat.Seasoned with
    {
        Level = 250, ByCalendar = true, Greeted = true, Start = new(2030, 1, 27, 18, 0, 0, DateTimeKind.Utc),
        Prepare = static (server, uid) =>
        {
            server.Setup.Give(uid, "WinnerClub", 30);
            server.Setup.Change(uid, static call => call.SetGroup("welcome", true));
        },
    };

    /// <summary>
    /// Dialogs are closed at both ends: at the start for what the caller left open, and after the
    /// restart for what the new day brings.
    /// </summary>
    static void PlayADay(PlayedGame game)
    {
        game.CloseDialogs();
        game.Enter();
        game.Spin(2);
        game.GoToLobby();
        game.Restart(days: 1);
        game.CloseDialogs();
    }

    [Fact]
    public void The_coins_of_the_day_dont_pile_up() => PlayedGame.Run(Member, static game =>
    {
        for (var day = 0; day < 10; day++) PlayADay(game);
        var waiting = 0;
        // Counts the entries that would open the coins dialog; an id without an entry counts as
        // none. One left over from each of the ten days would make ten, while two are allowed.
        game.Server.Setup.Change(game.Uid, call => waiting = call.Player.Part("events").Keys
            .Count(id => Equals(ServerEvents.Find(call, id)?["Result"], "OpenWinnerClubCoinsDialog")));
        Assert.InRange(waiting, 0, 2);
    });

    [Fact]
    public void What_has_waited_is_paid_to_the_last_coin() => PlayedGame.Run(Member, static game =>
    {
        for (var day = 0; day < 4; day++) PlayADay(game);
        long due = 0;
        game.Server.Setup.Change(game.Uid, call =>
        {
            // Drops what the four days have left behind, so the two entries added below are the
            // only ones in the sum.
            call.Player.Part("events").Clear();
            foreach (var id in new[] { "WinnerClubA", "WinnerClubB" }) ServerEvents.Add(call, id, new()
            {
                ["Result"] = "OpenWinnerClubCoinsDialog", ["TriggerPoint"] = "WinnerClubWelcome,EnterApp",
                ["EndTime"] = call.Now + 50 * 86_400_000L,
                ["Para"] = new Dict { ["ButtonAction"] = new Dict { ["Type"] = "AddCoin",
                    ["Para"] = new Dict { ["Count"] = 3L, ["AddCoinType"] = "WinnerClub", ["hCoinBefore"] = 1000L } } },
            });
            // Each entry pays its Count times hCoinBefore, 3 * 1000 = 3000, and there are two of
            // them.
            due = 6000;
        });
        game.Restart(days: 1);
        game.Meet("BonusKeptDialog");
        game.Wait(2);
        // Read while the dialog is open and not yet accepted, so the difference afterwards is the
        // payment alone.
        var coins = game.Coins;
        game.Click("BonusKeptDialog/ContentPanel/BtnAccept");
        game.Settle();
        // The game and the server must agree on the sum, so a payment that is only shown, or only
        // booked, fails.
        Assert.Equal((coins + due, coins + due), (game.Coins, game.Server.Setup.Read(game.Uid).Coins));
    });

    /// <summary>The round ends with the eighth day.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_prize_of_a_weeks_race_comes_in_the_next_days(bool member) =>
        PlayedGame.Run(member ? Member : Member with
    {
        Prepare = Seat.Welcomed,
    }, static game =>
    {
        PlayADay(game);
        game.Click("TopWinnerButton");
        game.Click("Medium/Btn");
        game.Settle();
        // Sets the points straight on the server, scaled by the player's usual bet, in place of
        // days of spinning. The race has to be joined first, since the state is taken to exist.
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<TopWinnerEvent>().StateOf(call)!.Points =
            50_000 * Server.Economy.Bets.Usual(call));
        // Seven more days follow the one played above, which makes the eight of the round.
        for (var day = 1; day < 8; day++) PlayADay(game);
        var days = 0;
        // If the prize has already come during the round, the loop is skipped and days stays 0.
        // The cap of 20 ends the search when it doesn't come at all.
        while (!game.Met.Contains("TopWinnerRewardDialog") && days < 20)
        {
            game.Met.Clear();
            PlayADay(game);
            days++;
        }
        Assert.InRange(days, 0, 4);
    });

    /// <summary>He closes the free booster that a new level has brought, since he is about to stop.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(250)]
    public void They_dont_wait_behind_what_he_closes_each_day(int level) =>
        PlayedGame.Run(Member with { Level = level }, static game =>
    {
        // Done once before the loop, so the new level falls into the first day's spins.
        game.Server.Setup.Change(game.Uid,
            static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
        for (var day = 0; day < 8; day++)
        {
            game.CloseDialogs();
            game.Enter();
            game.Spin(2);
            game.GoToLobby();
            game.Restart(days: 1);
        }
        // Met is not cleared in this test, so both dialogs may have come on any of the eight days.
        Assert.Contains(nameof(Events.WinnerClub.WinnerBoosterMainDialog), game.Met);
        Assert.Contains(nameof(Events.WinnerClub.WinnerClubCoinsDialog), game.Met);
    });

    /// <summary>The coins of each day last for 60 days. He only looks in, and collects nothing.</summary>
    [Fact]
    public void Those_of_two_months_dont_run_out_with_the_first() => PlayedGame.Run(Member with
    {
        Prepare = static (server, uid) =>
        {
            server.Setup.Give(uid, "WinnerClub", 90);
            server.Setup.Change(uid, static call => call.SetGroup("welcome", true));
        },
    }, static game =>
    {
        long waits = 0, most = 0;
        for (var day = 0; day < 64; day++)
        {
            game.Restart(days: 1);
            // Adds up Count times hCoinBefore over the entries that can open at the start of the
            // app. A missing hCoinBefore counts as 1, so an entry with a plain Count keeps its
            // value.
            game.Server.Setup.Change(game.Uid, call => waits = call.Player.Part("events").Keys
                .Select(id => ServerEvents.Find(call, id)).OfType<Dict>()
                .Where(static entry => DictionaryUtil.GetDictStringByKey(entry, "TriggerPoint").Contains("EnterApp"))
                .Select(static entry => DictionaryUtil.GetDictionaryValue(entry, "Para", "ButtonAction", "Para"))
                .Sum(static pays => DictionaryUtil.GetLongByKey(pays, "Count")
                    * DictionaryUtil.GetLongByKey(pays, "hCoinBefore", 1)));
            // The sum may stay or grow but not fall below that of the day before, as a fall would
            // mean that coins ran out uncollected.
            Assert.InRange(waits, most, long.MaxValue);
            most = waits;
        }
    });

    /// <summary>He starts the game three times a day, and closes the free booster of the winner club.</summary>
    [Fact]
    public void What_was_closed_doesnt_come_again_at_each_start_of_the_day() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 150, ByCalendar = true, Greeted = true, Start = new(2030, 1, 27, 8, 0, 0, DateTimeKind.Utc),
        Prepare = static (server, uid) =>
        {
            server.Setup.Give(uid, "WinnerClub", 30);
            server.Setup.Change(uid, static call => call.SetGroup("welcome", true));
        },
    }, static game =>
    {
        game.Server.Setup.Change(game.Uid,
            static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
        for (var day = 0; day < 3; day++)
        {
            game.Met.Clear();
            for (var start = 0; start < 3; start++)
            {
                game.CloseDialogs();
                for (var machines = 0; machines < 2; machines++)
                {
                    game.Enter();
                    game.Spin(2);
                    game.GoToLobby();
                }
                // Two steps of 2 hours and one of 20 make a full day: starts at 8:00, 10:00 and
                // 12:00, then 8:00 on the next day.
                game.Restart(days: start == 2 ? 5 / 6.0 : 1 / 12.0);
            }
            // Met was cleared at the start of the day, so this counts its three starts together.
            // None is fine, a second one is not.
            Assert.InRange(game.Met.Count(static name => name == "WinnerBoosterMainDialog"), 0, 1);
        }
    });
}
