using Support.Wear;

namespace Tour.Tests;

public sealed class MonkeyTests
{
    [Fact]
    public void A_minute_of_blind_taps_breaks_nothing() =>
        Assert.InRange(Monkey.Play(seed: 1, TimeSpan.FromMinutes(1)), 10, int.MaxValue);
}
