/*
 * Taps through the lobby as a newcomer and fails on any line of trouble that the crawl reports.
 */
using Support.Wear;

namespace Tour.Tests;

public sealed class CrawlerTests
{
    [Fact]
    public void Every_control_of_the_lobby_makes_a_difference()
    {
        List<string> wrong = [];
        var found = Crawler.Crawl(Seat.Newcomer with { ByCalendar = true }, Environment.ProcessorCount, taps: 1, line =>
        {
            if (line.StartsWith("only", StringComparison.Ordinal)) return;
            // The lock is needed because lines may come from several threads.
            lock (wrong) wrong.Add(line);
        });
        // Too few controls would make an empty list meaningless.
        Assert.InRange(found.Controls, 20, int.MaxValue);
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }
}
