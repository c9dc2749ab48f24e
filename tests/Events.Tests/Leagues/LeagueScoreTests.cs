/*
 * Checks how spins and wins turn into league points, by the bare formula and in played machines.
 * The played tests compare the score's growth with multiples of SpinScore, so they hold for any
 * bet. Runs are cut off by killing the game, and the next start has to count what was left.
 */
using Events.Leagues;
using Game.Slots.Data;
using Support.Machines;

namespace Events.Tests.Leagues;

public sealed class LeagueScoreTests
{
    /// <summary>
    /// The points grow faster than the bet: the rows fit 1100 times the share to the power of 1.25,
    /// so half the bet brings 462 and not 550. A boost doubles them, and the smallest bet still
    /// brings one.
    /// </summary>
    [Theory]
    [InlineData(1_000_000, false, 1100)]
    [InlineData(1_000_000, true, 2200)]
    [InlineData(500_000, false, 462)]
    [InlineData(10_000, false, 3)]
    [InlineData(1, false, 1)]
    [InlineData(2_000_000, false, 2616)]
    public void A_spin_counts_by_its_share_of_the_highest_bet(long bet, bool boosted, long points) =>
        Assert.Equal(points, LeagueScore.Unit(bet, 1_000_000, boosted));

    /// <summary>The next start pays it.</summary>
    [Fact]
    public void A_win_that_the_game_was_closed_over_counts_as_it_would_have() => PlayedGame.Run(
        Seat.Seasoned with { Level = 100, Events = ["Leagues"] }, static game =>
        {
            game.Enter("Zidur20E");
            game.SpinUntil(() => game.Machine.IsInBonusGame);
            game.Settle();
            var league = BrixaLeaguesManager.Instance;
            // The score is read inside the bonus game, so only the win's own points may be added
            // after the restart.
            var (before, spin) = (league.MyScore, league.SpinScore);
            game.Restart(killed: true);
            game.CloseDialogs();
            Assert.Equal(before + LeagueScore.Big * spin, BrixaLeaguesManager.Instance.MyScore);
        });

    /// <summary>
    /// What was left may be no win for the league by itself, or bring no coins at all, while the whole run is a big
    /// one. Respins that are small wins each don't become a big one by that, and a jackpot after the last free spin
    /// counts.
    /// </summary>
    [Theory]
    [InlineData("OrchardRiot", MachineFeature.FreeSpins, 1 + LeagueScore.Big)]
    [InlineData("ZarevIdu", MachineFeature.FreeSpins, 1 + LeagueScore.Big)]
    [InlineData("DudiviRizud", MachineFeature.Respins, 1)]
    [InlineData("DedodOrar", "jackpot 1", 1 + LeagueScore.Colossal + LeagueScore.Big)]
    public void A_run_that_the_game_is_killed_in_counts_like_one_that_is_played(string machine, string feature,
        int units) => PlayedGame.Run(Seat.Seasoned with { Level = 100, Events = ["Leagues"] }, game =>
        {
            game.Enter(machine);
            var scout = new Scout(machine, MachineStory.Library.Open(MachineStory.Library.Find(machine)!)!);
            var take = scout.Takes().Find(take => take.Title.Split(", ").Contains(feature))!;
            var frames = 0;
            // The first run is played to its end, and its frames give the length for the others.
            Assert.Equal(units * BrixaLeaguesManager.Instance.SpinScore, Play(int.MaxValue));
            // Play sets frames back to zero, so the length must be copied. A run of 200 frames is
            // then cut after 20, 90 and 160.
            var length = frames;
            foreach (var moment in (double[])[0.1, 0.45, 0.8])
                Assert.Equal(units * BrixaLeaguesManager.Instance.SpinScore, Play((int)(length * moment)));

            long Play(int end)
            {
                if (game.Scene != "Lobby") game.GoToLobby();
                // The machine's stored state has to be in place before it is entered.
                Scout.Fill(SlotServices.Current.Store, take.Stored);
                game.Enter(machine);
                var before = BrixaLeaguesManager.Instance.MyScore;
                SlotServices.Current.GroupConfig?.Remove("Rtp");
                new Chance(SlotServices.Current).Begin(take.Spins[^1]);
                game.StartSpin();
                frames = 0;
                // FinishSpin asks after each step whether to stop; with an end of 20 the 21st
                // question says yes, and the game is killed there.
                if (game.FinishSpin(() => ++frames > end)) game.Restart(killed: true);
                game.CloseDialogs();
                game.Settle();
                return BrixaLeaguesManager.Instance.MyScore - before;
            }
        });
}
