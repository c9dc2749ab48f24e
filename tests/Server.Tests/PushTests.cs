/*
 * Checks the push port over a raw TCP connection. A TestServer listens, a TestClient signs up to
 * get a uid, and a Line plays the listener that names this uid in its first message. Line keeps
 * what it has received but not yet handed out, so greeting and payloads have to be read in the
 * order they arrive.
 */
using System.Net.Sockets;
using System.Text;
using Game.Data;
using Game.Network;

namespace Server.Tests;

public class PushTests
{
    [Fact]
    public void A_listener_is_greeted_alone_and_hears_payloads_after_its_first_word()
    {
        using var server = new TestServer();
        using var client = new TestClient(server.Live);
        client.Signup();
        using var line = new Line(server.Live.PushPort);
        Assert.Equal("onconnect\n", line.Read("\n"));

        // The batch is sealed for the signed-up uid, so the client has to sign up before this.
        line.Say(PushFormat.SealBatch(client.Uid, "1", [new Dict { ["messageId"] = 1L }]));
        var payload = line.Payload(client.Uid);
        Assert.True(DictionaryUtil.GetLongByKey(payload, "tm") > 0);
        Assert.NotNull(Json.ParseDict(DictionaryUtil.GetDictStringByKey(payload, "jkptData")));

        // Up to twenty payloads are read in search of this one, and the rest are passed over.
        server.Live.Push(client.Uid, new Dict { ["events"] = "[]" });
        // The server's own news may come in between.
        Assert.Contains(Enumerable.Range(0, 20).Select(_ => line.Payload(client.Uid)),
            heard => heard.GetValueOrDefault("events") is "[]");
    }

    [Theory]
    [InlineData("not a batch")]
    [InlineData("""{"uid":"nobody","v":"1","content":"AAAA"}""")]
    public void A_stranger_is_shown_the_door(string said)
    {
        using var server = new TestServer();
        using var line = new Line(server.Live.PushPort);
        line.Read("\n");
        line.Say(said);
        // The mark isn't expected to come: an empty result means that the connection ended with
        // nothing sent after the greeting. If it stayed open and silent, the read would throw
        // after the 120 seconds of the receive timeout.
        Assert.Equal("", line.Read("never"));
    }

    private sealed class Line : IDisposable
    {
        private readonly TcpClient tcp = new() { ReceiveTimeout = 120_000 };
        /// <summary>
        /// One read from the network may bring half a message or several, so what follows a mark
        /// waits here for the next Read.
        /// </summary>
        private string rest = "";

        public Line(int port) => tcp.Connect("127.0.0.1", port);

        public void Say(string text) => tcp.GetStream().Write(Encoding.UTF8.GetBytes(text + "\r\n"));

        /// <summary>Everything up to and including the mark; what there is when the connection ends.</summary>
        public string Read(string mark)
        {
            var buffer = new byte[4096];
            while (!rest.Contains(mark, StringComparison.Ordinal))
            {
                var count = tcp.GetStream().Read(buffer);
                if (count == 0) return rest;
                rest += Encoding.UTF8.GetString(buffer, 0, count);
            }
            var end = rest.IndexOf(mark, StringComparison.Ordinal) + mark.Length;
            var read = rest[..end];
            rest = rest[end..];
            return read;
        }

        public Dict Payload(string uid)
        {
            // This drops everything through the start mark. The second Read then ends with the end
            // mark, which is cut off before opening.
            Read(PushFormat.PayloadStart);
            return PushFormat.OpenPayload(uid, Read(PushFormat.PayloadEnd)[..^PushFormat.PayloadEnd.Length])!;
        }

        public void Dispose() => tcp.Dispose();
    }
}
