/*
 * Ends a running game by a kill, a closed window or a fresh start, and checks what the next game
 * tells, pays and has stored. The long theory takes a recorded feature from a Scout, puts its
 * stored progress back, plays its spins up to a chosen moment and compares told coins, progress
 * and balance with a replay. The two shorter tests kill the game several times in a row and count
 * how often PlayedOutDialog comes. Each test works on the game that PlayedGame.Run hands it.
 */
using Game.Account;
using Game.Core;
using Game.Slots.Data;
using Game.UI.Displays;
using Support.Machines;

namespace Themes.Tests;

/// <summary>
/// Whenever the game ends, the next one pays what the machine had won, once, tells of what the player hasn't seen come,
/// and finds its progress as it would be.
/// </summary>
public sealed class KillTests
{
    [Theory]
    [InlineData("RadudEzuvedadiv", "bonus")]
    [InlineData("Redavaz100E", "bonus")]
    [InlineData("ZadiDoderoviRorediz", "bonus")]
    [InlineData("RodaVudez", "bonus")]
    [InlineData("DidiruRozud", "respins")]
    [InlineData("TidalTrinkets", "respins")]
    [InlineData("OrchardRiot", "free spins")]
    [InlineData("DadiVazaza", "bonus")]
    [InlineData("RuraZadava", "wild middle")]
    [InlineData("VevedirerAririror", "map spins")]
    [InlineData("RerozovUdurazed", "win")]
    [InlineData("OrchardRiot", "big win")]
    public void A_feature_outlasts_the_game_at_any_moment(string machine, string feature) => PlayedGame.Run(
        Seat.Seasoned with
        {
            Options = static options => options with { EventFolder = Path.Combine(options.DataFolder, "no events") },
        }, game =>
        {
            var scout = new Scout(machine, MachineStory.Library.Open(MachineStory.Library.Find(machine)!)!);
            game.Enter(machine);
            game.Click("BottomBar/BtnMaxBet");
            // A title is split at its commas and one piece must match whole, so "win" does not
            // find a take that has only "big win".
            var take = scout.Takes().Find(take => take.Title.Split(", ").Contains(feature))!;
            game.GoToLobby();
            var (length, frames) = (0, 0);
            // The 1 must come first: with length still 0 the last spin runs to its end, and its
            // frames become the measure for the other moments. If it took 200, then 0.5 stops at
            // the 101st.
            foreach (var moment in (double[])[1, 0.05, 0.3, 0.5, 0.7, 0.9])
            {
                // Each round begins from the same progress, which must be in the store before the
                // machine is entered.
                Scout.Fill(SlotServices.Current.Store, take.Stored);
                game.Enter(machine);
                var (chance, expected) = (new Chance(SlotServices.Current), scout.Replay(take, 0));
                var bet = UserProfile.Instance.currentBetNumber;
                // The bets of the whole take go off and the coins of the replay come on: 10,000
                // coins, three spins at 100 and 450 won make 10,150.
                var won = game.Coins - take.Spins.Length * bet + expected.Coins;
                foreach (var spin in take.Spins)
                {
                    game.Server.Setup.SetLevel(game.Uid, UserProfile.Instance.lv);
                    SlotServices.Current.GroupConfig?.Remove("Rtp");
                    game.Pick = spin == take.Spins[^1] ? 0 : spin % 12;
                    chance.Begin(spin);
                    game.StartSpin();
                    // Counting starts over with each spin, so that after the loop only the frames
                    // of the last one remain.
                    frames = 0;
                    // The count comes first in the condition, so it goes on even while length is 0
                    // and nothing may stop the spin.
                    game.FinishSpin(() => ++frames > length * moment && length > 0 && spin == take.Spins[^1]);
                }
                if (length == 0) length = frames;
                if (moment == 1) game.Wait(1);
                // Taken before the end, because its number tells what the player saw of the
                // balance in the game that is over.
                var seen = game.Find("TopBar/Middle/Coins").GetBelow<IncreaseText>()!;
                End(game, moment);
                var told = game.Within(3, () => game.Shows("PlayedOutDialog"))
                    ? game.Number("PlayedOutDialog/ContentPanel/Text") : 0;
                game.CloseDialogs();
                // What the bar had not shown must be told: 900 shown and 1,000 owned ask for at
                // least 100. At moment 1 nothing may be told, so the bar must have reached the
                // balance by itself.
                Assert.InRange(told, game.Coins - seen.display, moment == 1 ? 0 : long.MaxValue);
                Assert.Null(MachineStory.Difference(expected));
                // One more start comes before the balance is checked, so that a win paid again
                // would show.
                game.Restart();
                // The pools of jackpots grow from spin to spin, and start anew when they are paid.
                Assert.InRange(game.Coins, won, won + bet / 200);
                Assert.Equal(game.Coins, game.Server.Setup.Read(game.Uid).Coins);
            }
        });

    [Fact]
    public void A_win_is_told_once_though_the_next_game_is_killed_too() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter();
        // Unseen is looked at right after a start, so the loop leaves a spin under way whose win
        // is not yet shown.
        for (game.StartSpin(); BalanceOutbox.Instance.Unseen == 0; game.StartSpin()) game.FinishSpin();
        var won = BalanceOutbox.Instance.Unseen + BalanceOutbox.Instance.Owed;
        game.Restart(killed: true);
        var coins = game.Coins;
        // The first restart is killed before the dialog was met, which must not use the message
        // up. Once it has been met, the third restart must not bring it again.
        Assert.DoesNotContain("PlayedOutDialog", game.Met);
        game.Restart(killed: true);
        game.Meet("PlayedOutDialog");
        Assert.Equal(won, game.Number("PlayedOutDialog/ContentPanel/Text"));
        game.Restart(killed: true);
        game.CloseDialogs();
        Assert.Equal((1, coins), (game.Met.Count("PlayedOutDialog".Equals), game.Coins));
    });

    /// <summary>The server may have booked them without the game's hearing of it.</summary>
    [Theory]
    [InlineData(Server.Fault.None)]
    [InlineData(Server.Fault.LoseRequest)]
    [InlineData(Server.Fault.LoseReply)]
    public void The_coins_of_a_new_level_are_told_once_if_nothing_has_shown_them(Server.Fault fault) => PlayedGame.Run(
        Seat.Seasoned, game =>
        {
            game.Enter();
            // One point short of the level, so that the next spin reaches it.
            game.Server.Setup.Change(game.Uid,
                static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
            // The balance with the bet gone and nothing won: 1,000 coins and a bet of 100 leave
            // 900. All above that must be told.
            var (left, bonus) = (game.Coins - game.Machine.currentBetNumber, GroupConfig.levelData.awardcoin);
            game.Server.Faults = path => path.EndsWith("hr", StringComparison.Ordinal) ? fault : Server.Fault.None;
            game.StartSpin();
            game.Wait(0.5);
            // The fault ends before the restart, so that the next game can reach the server.
            game.Server.Faults = null;
            game.Restart(killed: true);
            game.Meet("PlayedOutDialog");
            var told = game.Number("PlayedOutDialog/ContentPanel/Text");
            Assert.Equal(game.Coins - left, told);
            // A win of the spin may add to the sum, so the bonus is only its lower bound.
            Assert.InRange(told, bonus, long.MaxValue);

            game.Restart(killed: true);
            game.CloseDialogs();
            Assert.Single(game.Met, "PlayedOutDialog");
            if (fault != Server.Fault.None) game.Errors.Expect("SlotUpdataAsset");
        });

    // Mostly it is killed. Else the window is closed, perhaps when only progress is still to come, or the game begins
    // anew, as after an error.
    static void End(PlayedGame game, double moment)
    {
        // The moments are the same literals as in the loop, so comparing doubles exactly works: 1,
        // 0.05 and 0.7 kill, 0.3 and 0.9 close.
        if (moment == 0.5) game.BeginAnew();
        else game.Restart(killed: moment is not (0.3 or 0.9));
    }
}
