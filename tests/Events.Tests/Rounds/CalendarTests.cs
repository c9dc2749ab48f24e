/*
 * Plays four weeks of the calendar with two visits a day and watches three things: windows that
 * open unasked, room on the screens, and prizes that run out unseen. Four_weeks drives the loop,
 * and Visit takes the player from the lobby to a machine and back, handing each stage to the
 * shared Interruptions. That object gathers rows over the whole run, and they are judged after the
 * last visit. Prizes reads what the server still holds between visits.
 */
using Game.Data;
using Game.Features.Entry;
using Support.Wear;
using static Game.Data.DictionaryUtil;

namespace Events.Tests.Rounds;

/// <summary>The shipped calendar, for somebody who plays a little twice a day and never opens the inbox.</summary>
public sealed class CalendarTests
{
    [Theory]
    [InlineData("2030-12-18", 60)]
    [InlineData("2032-02-12", 300)]
    public void Four_weeks_crowd_neither_the_screens_nor_the_player_and_lose_no_prize(string first, int level)
    {
        var unasked = new Interruptions();
        using var game = new PlayedGame(Seat.Seasoned with
        {
            Level = level, Coins = 100_000_000_000, ByCalendar = true, Greeted = true, Onlooker = unasked,
            Prepare = Seat.Welcomed, Seed = 2,
            Start = DateTime.SpecifyKind(DateTime.Parse(first + " 09:00"), DateTimeKind.Utc),
        });
        // Begins as the set of events that haven't run yet. Each visit removes those that have a
        // round at that moment, so an empty set at the end proves that the calendar brought them
        // all.
        var resting = game.Server.Setup.Events.Except(["KickOffVIPPoint"]).ToHashSet();
        for (var visit = 0; visit < 2 * 28; visit++)
        {
            // Two visits share a day: 0 and 1 give day 1, and 54 and 55 give day 28.
            unasked.Day = visit / 2 + 1;
            resting.RemoveWhere(key => game.Server.Setup.RoundOf(key) != null);
            Visit(game, unasked);
            // The two pauses make one day: from 09:00 the first leads to about 16:12, and the
            // second to the next morning.
            var days = visit % 2 == 0 ? 0.3 : 0.7;
            // EndTime is in milliseconds, so 0.3 days are 25,920,000. No prize may end before the
            // next visit, when the player could still get it. One without an EndTime counts as
            // endless.
            Assert.DoesNotContain(Prizes(game), prize =>
                GetLongByKey(prize, "EndTime", long.MaxValue) < game.Now + days * 86_400_000);
            unasked.Begin();
            game.Restart(days);
        }
        Assert.Empty(resting);
        Assert.All(unasked.Rows, static row => Assert.False(row.Crowds, row.ToString()));
        Assert.InRange(Prizes(game).Count, 0, 4);

        // Sums over all rows, so the figures below are totals for the four weeks, such as 28 daily
        // bonuses and 4 league results.
        int Met(string name) => unasked.Rows.Sum(row => row.Dialogs.Count(dialog => dialog.Name == name));
        Assert.Equal((28, 4), (Met("DailyBonusDialog"), Met("BrixaLeaguesResultDialog")));
        Assert.Equal((1, 1), (Met("BingoGameActivityDialog"), Met("BingoGameLastChanceDialog")));
        Assert.Equal(5, Met("WealthWheelGameDialog") + Met("HourlyWheelDialog") + Met("LotteryGameDialog"));
    }

    static void Visit(PlayedGame game, Interruptions unasked)
    {
        unasked.During(game, "arrival");
        // The welcome home may come in any week.
        var wanted = game.Shows("WelcomeHomePendantItem") ? 0 : 1;
        // One place in the strip must stay free for the welcome home item, unless that item
        // already takes its place.
        Assert.True(game.Stage.Root.GetBelow<LobbyBottomPendantSlot>()!.FreePlaces >= wanted,
            $"Day {unasked.Day} overfills the strip");
        unasked.During(game, "way in", () => game.Enter());
        AssertColumnHoldsAll(game);
        Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
        for (var spin = 0; spin < 5; spin++) unasked.During(game, "spin", () => game.Spin(), pause: 0.5);
        unasked.During(game, "spin", pause: 3);
        unasked.During(game, "way back", () => game.GoToLobby());
    }

    /// <summary>It ends above the bottom bar, and what doesn't fit into it can be scrolled to.</summary>
    static void AssertColumnHoldsAll(PlayedGame game)
    {
        var column = game.Stage.Root.GetBelow<MachineLeftButtonPanel>()!;
        var (rail, bar) = (column.Node, game.Find("BottomBar/BtnLess"));
        // ToWorld brings both nodes into one space before they are compared. Y grows upwards here,
        // so the column's lower edge may touch the bar's upper edge but not go below it.
        Assert.True(rail.ToWorld(rail.Corner).Y >= bar.ToWorld(bar.Corner + bar.Size).Y);
        Assert.True(column.isUp || rail.Find("BtnBottom")!.Active);
    }

    /// <summary>What waits on the server for an arrival or a way back; a club's key is only a notice.</summary>
    internal static List<Dict> Prizes(PlayedGame game) =>
        [.. game.Server.Setup.Read(game.Uid).Part("events").Values.OfType<Dict>()
            .Where(static entry => GetDictStringByKey(entry, "TriggerPoint").Contains("EnterApp")
                && !GetDictStringByKey(entry, "Result").Contains("Key"))];
}
