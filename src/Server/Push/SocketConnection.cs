/*
 * Carries the push protocol over one TCP client, a line at a time. Listen greets, then hands each
 * line to Hear until the stream ends, a line is malformed or the client goes away, and disposes
 * the connection in every case.
 */
using System.Net.Sockets;
using System.Text;

namespace Server.Push;

/// <summary>A push connection over TCP.</summary>
internal sealed class SocketConnection(World world, PushChannel channel, TcpClient client)
    : PushConnection(world, channel)
{
    private const int LongestLine = 4 << 20;

    /// <summary>
    /// Beats, sends and the greeting may come from different threads; the lock keeps one text from
    /// landing inside another.
    /// </summary>
    private readonly Lock writing = new();

    public async Task Listen()
    {
        try
        {
            client.NoDelay = true;
            // Say writes synchronously, so a client that stops reading would otherwise block the
            // sender; the timeout surfaces as an IOException, which closes the connection.
            client.SendTimeout = 5000;
            Greet();
            using var reader = new StreamReader(client.GetStream(), new UTF8Encoding(false));
            while (await ReadLine(reader) is { } line) Hear(line);
        }
        catch (FormatException e)
        {
            World.Log("A push connection was closed: " + e.Message);
        }
        catch (Exception e) when (WentAway(e))
        {
        }
        finally
        {
            Dispose();
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        client.Dispose();
    }

    protected override void Say(string text)
    {
        try
        {
            lock (writing) client.GetStream().Write(Encoding.UTF8.GetBytes(text));
        }
        catch (Exception e) when (WentAway(e))
        {
            Dispose();
        }
    }

    /// <summary>
    /// InvalidOperationException includes ObjectDisposedException, which a read or write meets
    /// after Dispose has run elsewhere.
    /// </summary>
    private static bool WentAway(Exception e) => e is IOException or SocketException or InvalidOperationException;

    private static async Task<string?> ReadLine(StreamReader reader)
    {
        var line = new StringBuilder();
        var buffer = new char[1];
        while (await reader.ReadAsync(buffer) > 0)
        {
            if (buffer[0] == '\n') return line.ToString().TrimEnd('\r');
            if (line.Append(buffer[0]).Length > LongestLine) throw new FormatException("The line has no end.");
        }
        // Text after the last line break is dropped when the stream ends.
        return null;
    }
}
