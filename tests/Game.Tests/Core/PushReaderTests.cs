/*
 * Checks that PushReader finds the payloads between "xtxtq" and "+-+-=" however the text is split.
 * The pieces go in order to a single reader, which has to remember an unfinished rest between
 * calls of Take.
 */
using Game.Network;

namespace Game.Tests.Core;

public class PushReaderTests
{
    /// <summary>
    /// A second opening mark drops the unfinished payload before it, so "AA" is lost and "BBB"
    /// found. Heartbeats and junk yield nothing, but "onconnect" is passed on.
    /// </summary>
    [Theory]
    [InlineData("onconnect\n", "onconnect")]
    [InlineData("onconnect\nheartbeat\nxtxtqAAA+-+-=\nxtxtqBBB+-+-=", "onconnect AAA BBB")]
    [InlineData("xtxtqAAxtxtqBBB+-+-=\n", "BBB")]
    [InlineData("junk\nxtxtqAAA+-+-=\nheartbeat\n", "AAA")]
    public void Payloads_are_found_however_the_text_is_cut(string text, string expected)
    {
        for (var size = 1; size <= text.Length; size++)
        {
            var reader = new PushReader();
            Assert.Equal(expected, string.Join(' ',
                text.Chunk(size).SelectMany(part => reader.Take(new string(part)))));
        }
    }

    [Fact]
    public void A_payload_without_end_is_given_up()
    {
        var reader = new PushReader();
        Assert.Throws<FormatException>(() =>
        {
            // About 20 million characters arrive without an end mark, and the reader must throw
            // before it has taken them all.
            for (var i = 0; i < 200; i++) reader.Take("xtxtq" + new string('A', 100_000));
        });
    }
}
