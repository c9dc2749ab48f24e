/*
 * Checks that the end of a league season is shown to each player once, whatever interrupts it.
 * Each test writes points on the server and moves the time 7.1 days on, past a season's end: in
 * mid-spin, in a machine or while the game is closed. The result, the level dialog and IsCanSwitch
 * then tell whether the end is still to be shown. SignIn changes the player on the same computer.
 */
using Events.Leagues;
using Game.Account;
using Game.Core;
using Game.Slots.Data;
using Server.Events.Leagues;
using Server.Features;

namespace Events.Tests.Leagues;

public sealed class SeasonEndTests
{
    [Fact]
    public void A_season_that_the_player_closes_during_a_spin_isnt_shown_again() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Leagues"] }, game =>
        {
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 90_000);
            game.Restart();
            game.CloseDialogs();
            game.Enter();
            game.StartSpin();
            // Only the clock moves, so the spin is still under way when the season ends.
            game.Stage.Clock.Skip(TimeSpan.FromDays(7.1));
            game.Wait(0.2);
            game.Click("SlotBrixaLeaguesButton");
            game.Meet<BrixaLeaguesResultDialog>();
            // Closed while the reels still turn: the end of the spin and the five seconds after it
            // must not bring the result back.
            game.CloseDialogs();
            game.FinishSpin();
            game.Wait(5);
            // Assert.Single with a value demands that the name occurs exactly once among the
            // dialogs met.
            Assert.Single(game.Met, nameof(BrixaLeaguesResultDialog));
        });

    /// <summary>In a machine the result waits for the way home, and the next season runs by then.</summary>
    [Fact]
    public void A_big_win_counts_while_the_result_waits() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Leagues"] }, static game =>
        {
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 100);
            game.Enter();
            game.Skip(7.1);
            // The win falls after the old season's end, so it belongs to the next one although the
            // old result has not been seen.
            game.SpinFor(20, 49);
            game.GoToLobby();
            game.CloseDialogs();
            // One unit for the spin and Big for its win, and none of the hundred old points.
            Assert.Equal((1 + LeagueScore.Big) * BrixaLeaguesManager.Instance.SpinScore,
                BrixaLeaguesManager.Instance.MyScore);
        });

    /// <summary>A place without a prize leaves nothing else that would tell of it.</summary>
    [Fact]
    public void The_end_of_a_season_outlasts_a_killed_game_and_shows_once() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Leagues"] }, static game =>
        {
            game.Server.Setup.Change(game.Uid, static call =>
            {
                // A hundred points in division 3 make the player fall, with no prize to collect.
                FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 100;
                BrixaLeaguesEvent.ForGood(call)["lv"] = 3L;
            });
            game.Restart(days: 7.1);
            game.Meet<BrixaLeaguesResultDialog>();
            game.Click("BrixaLeaguesResultDialog/ContentPanel/BtnAccept");
            // Once OldLevel is known the pool is known too, and it is kept to compare with what
            // the next start shows.
            game.Until(static () => BrixaLeaguesManager.Instance.OldLevel == 3);
            var pool = BrixaLeaguesManager.Instance.LastPrizePoolAward;

            // Killed before the result was seen to its end. The fall to division 2 already stands,
            // but the result has to come again with the same figures.
            game.Restart(killed: true);
            Assert.Equal(2, BrixaLeaguesManager.Instance.Level);
            game.Meet<BrixaLeaguesResultDialog>();
            game.Click("BrixaLeaguesResultDialog/ContentPanel/BtnAccept");
            game.Until(() => game.Shows("Ledge/BtnNext"));
            Assert.Equal("100", game.Text("ContentPanel/YouRankPanel/Text"));
            Assert.Equal(pool, BrixaLeaguesManager.Instance.LastPrizePoolAward);
            game.Click("Ledge/BtnNext");
            game.Meet<BrixaLeaguesLevelDialog>();
            Assert.Equal("MOVED DOWN", game.Text("BrixaLeaguesLevelDialog/ContentPanel/Title"));

            // The level dialog has been shown by now, so after this second kill nothing may be
            // left to show.
            game.Restart(killed: true);
            Assert.False(BrixaLeaguesManager.Instance.IsCanSwitch());
        });

    [Fact]
    public void Players_who_share_a_computer_see_each_end_once() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Leagues"] }, static game =>
        {
            // Each player has a season of their own that ends 7.1 days on. The dialogs met are
            // counted over both, so two are expected.
            foreach (var player in new[] { "one", "other" })
            {
                SignIn(game, player);
                game.Server.Setup.Change(game.Uid,
                    static call => FeatureTable.Get<BrixaLeaguesEvent>().StateOf(call)!.Points = 100);
                game.Restart(days: 7.1);
                game.CloseDialogs();
            }
            // The string's own Equals serves as the test for each name.
            Assert.Equal(2, game.Met.Count(nameof(BrixaLeaguesLevelDialog).Equals));
            // What the first player has seen must still be known after the other has played on the
            // same computer.
            SignIn(game, "one");
            Assert.False(BrixaLeaguesManager.Instance.IsCanSwitch());
        });

    /// <summary>
    /// The account is read at the start, so the restart is what changes the player. In the text
    /// only double braces insert a value, so "one" becomes {"platformId":"one"}.
    /// </summary>
    static void SignIn(PlayedGame game, string player)
    {
        SharedPrefs.SetStringEncrypt(AccountManager.UID, "");
        SharedPrefs.SetStringEncrypt(AccountManager.ACCOUNT_INFO, $$"""{"platformId":"{{player}}"}""");
        game.Restart();
    }
}
