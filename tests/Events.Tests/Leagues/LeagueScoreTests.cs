using Events.Leagues;
using Game.Slots.Data;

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
}
