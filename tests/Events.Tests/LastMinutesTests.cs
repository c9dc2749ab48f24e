/*
 * Starts a player at 23:50 UTC on the day a promotion ends and plays on past midnight. PlayLate
 * sets up the seat and closes the dialogs of the start, and each test then does something before
 * midnight and looks at what the game shows after it. What was bought has to stay on show, while
 * sales and invitations for what has ended must not appear.
 */
using System.Globalization;

namespace Events.Tests;

/// <summary>Who plays through the midnight on which a promotion ends.</summary>
public sealed class LastMinutesTests
{
    /// <summary>The panels that show what was bought, and how long it lasts.</summary>
    [Theory]
    [InlineData("2026-05-24", "CashbackPanel")]
    [InlineData("2026-06-07", "RepeatWinPendantItem")]
    [InlineData("2026-06-09", "WinAgainPanel")]
    [InlineData("2026-05-27", "MegaWinner")]
    [InlineData("2026-06-02", "JackpotWinPanel")]
    [InlineData("2026-06-11", "UltimateWinnerSlotRightPendant")]
    public void A_booster_that_outlasts_its_promotion_stays_beside_the_reels(string day, string panel) =>
        PlayLate(day, game =>
        {
            // The purchase has to come before the skip, while the promotion still runs. The first
            // look at the panel proves that it was there at all.
            game.Buy("Shop_9_99");
            game.CloseDialogs();
            game.Enter();
            Assert.True(game.Shows(panel + "/UnLock"));
            // Eleven minutes lead from 23:50 to at least 00:01.
            game.Skip(TimeSpan.FromMinutes(11));
            game.GoToLobby();
            game.Wait(25);
            game.Enter();
            Assert.True(game.Shows(panel + "/UnLock"));
            // A new start has to build the panel again from what was stored, not from what the
            // running game remembers.
            game.Restart();
            game.Enter();
            Assert.True(game.Shows(panel + "/UnLock"));
        });

    [Fact]
    public void Nobody_is_sold_a_faster_way_to_a_goal_whose_time_is_up() => PlayLate("2026-04-26", static game =>
    {
        game.Click("LevelClashBuffPanel/Animation");
        game.Meet("LevelClashTargetDialog");
        game.Skip(TimeSpan.FromMinutes(11));
        // Only dialogs met from here on count, so the sale is looked for after midnight, when the
        // target dialog closes.
        game.Met.Clear();
        game.CloseDialogs();
        Assert.DoesNotContain("LevelClashSaleDialog", game.Met);
    });

    /// <summary>Automatic spins have earned balls before midnight, and are stopped after it.</summary>
    [Theory]
    [InlineData("2026-05-24", "BingoGameStartDialog")]
    [InlineData("2026-05-28", "TreasureHunterGameStartDialog")]
    public void Nobody_is_invited_to_an_event_that_has_ended_meanwhile(string day, string invitation) =>
        PlayLate(day, game =>
        {
            game.Enter();
            game.Click("BottomBar/BtnMaxBet");
            game.Spin();
            // Six minutes here and 240 seconds of automatic spins use up the ten before midnight,
            // and the time already spent in the machine carries the last spins past it.
            game.Skip(TimeSpan.FromMinutes(6));
            game.StartSpin();
            game.Machine.autoRun = true;
            game.Wait(240);
            game.Met.Clear();
            game.Machine.autoRun = false;
            game.Wait(25);
            Assert.DoesNotContain(invitation, game.Met);
        });

    /// <summary>
    /// The parsed time has no zone of its own. SpecifyKind marks it as UTC without shifting the
    /// hour.
    /// </summary>
    static void PlayLate(string day, Action<PlayedGame> play) => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 180, ByCalendar = true,
        Start = DateTime.SpecifyKind(DateTime.Parse(day + " 23:50", CultureInfo.InvariantCulture), DateTimeKind.Utc),
    }, game =>
    {
        game.CloseDialogs();
        play(game);
    });
}
