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
}
