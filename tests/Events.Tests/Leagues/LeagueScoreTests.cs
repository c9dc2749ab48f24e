using Events.Leagues;
using Game.Slots.Data;
using Support.Machines;

namespace Events.Tests.Leagues;

public sealed class LeagueScoreTests
{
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
            var (before, spin) = (league.MyScore, league.SpinScore);
            game.Restart(killed: true);
            game.CloseDialogs();
            Assert.Equal(before + LeagueScore.Big * spin, BrixaLeaguesManager.Instance.MyScore);
        });

    /// <summary>Some of their wins were paid before, and what was left alone would be none for the league.</summary>
    [Fact]
    public void Free_spins_count_as_one_win_also_when_the_game_is_killed_between_them() => PlayedGame.Run(
        Seat.Seasoned with { Level = 100, Events = ["Leagues"] }, static game =>
        {
            const string machine = "OrchardRiot";
            game.Enter(machine);
            var scout = new Scout(machine, MachineStory.Library.Open(MachineStory.Library.Find(machine)!)!);
            var spin = scout.Takes().Find(static take => take.Title.Contains(MachineFeature.FreeSpins))!.Spins[^1];
            var frames = 0;
            var whole = Play(int.MaxValue);
            Assert.True(whole > BrixaLeaguesManager.Instance.SpinScore);
            Assert.Equal(whole, Play(frames / 2));

            long Play(int length)
            {
                if (game.Scene == "Lobby") game.Enter(machine);
                var before = BrixaLeaguesManager.Instance.MyScore;
                new Chance(SlotServices.Current).Begin(spin);
                game.StartSpin();
                frames = 0;
                if (game.FinishSpin(() => ++frames > length)) game.Restart(killed: true);
                game.CloseDialogs();
                return BrixaLeaguesManager.Instance.MyScore - before;
            }
        });
}
