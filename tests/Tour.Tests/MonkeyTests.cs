/*
 * Plays one seed twice and checks that both runs report the same lines in the same order.
 */
using Support.Wear;

namespace Tour.Tests;

public sealed class MonkeyTests
{
    [Fact]
    public void A_minute_of_blind_taps_breaks_nothing_and_its_seed_does_it_again()
    {
        List<string> first = [], second = [];
        Assert.InRange(Monkey.Play(seed: 1, TimeSpan.FromMinutes(1), first.Add), 10, int.MaxValue);
        // The second time the computer is slow.
        Monkey.Play(seed: 1, TimeSpan.FromMinutes(1), line =>
        {
            second.Add(line);
            // Waits 10, 20 and 0 milliseconds in turn, so that real time differs between the runs.
            Thread.Sleep(second.Count % 3 * 10);
        });
        Assert.Equal(first, second);
    }
}
