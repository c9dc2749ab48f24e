namespace Server.Tests;

public sealed class SteadyTimeTests
{
    /// <summary>Hours by which the computer's clock moves between two looks, and what the game has seen of them.</summary>
    [Theory]
    [InlineData("1 2 30", 33)]
    // Put back by six minutes, and there again after an hour.
    [InlineData("1 -0.1 0.05 1", 1.95)]
    // By hours: the game goes on at the usual pace until the player comes back after a night.
    [InlineData("1 -5 1 1", 3)]
    [InlineData("1 -5 1 1 12", 10)]
    // By a year, which the clock leaps over again when it is put right, about.
    [InlineData("1 -8784 1 24", 26)]
    [InlineData("1 -8784 1 8784 1", 3)]
    [InlineData("1 -8784 1 8783.8 1", 2.8)]
    // The date of an empty battery at each start of three days, until the network tells the right one.
    [InlineData("1 -250000 0.5 -0.5 0.5 250071", 72.5)]
    // A month ahead for an hour: those days have been lived.
    [InlineData("1 720 1 -720 1 24", 747)]
    [InlineData("1 720 1 -720 1 1000", 1003)]
    public void The_game_goes_on_from_where_it_was_whatever_the_clock_does(string moves, double hours)
    {
        foreach (var restarts in new[] { false, true })
        {
            var computer = new TestClock();
            var start = computer.GetUtcNow();
            var (time, last) = (new SteadyTime(computer), start);
            foreach (var move in moves.Split(' '))
            {
                _ = time.GetUtcNow();
                computer.Advance(TimeSpan.FromHours(double.Parse(move, null)));
                if (restarts) time = new(computer, time.Kept);
                Assert.True(time.GetUtcNow() >= last);
                last = time.GetUtcNow();
            }
            Assert.Equal(hours, (last - start).TotalHours, 4);
        }
    }

    [Theory]
    [InlineData(null, 5)]
    [InlineData("1700000000000 1700000000000 -32400000", -9)]
    // Begun before games had a zone of their own.
    [InlineData("1700000000000 1700000000000", 0)]
    public void A_game_keeps_its_zone_on_journeys(string? kept, int hours)
    {
        var computer = new TestClock();
        var time = new SteadyTime(computer, kept, TimeSpan.FromHours(5));
        Assert.Equal(TimeSpan.FromHours(hours), time.GetUtcNow() - computer.GetUtcNow());
        Assert.Equal(time.Zone, new SteadyTime(computer, time.Kept).Zone);
    }
}
