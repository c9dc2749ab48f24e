using System.Net.Sockets;
using System.Text;

namespace Server.Push;

/// <summary>One client's connection. It belongs to nobody until the client's first batch names its player.</summary>
internal sealed class PushConnection(World world, TcpClient client, Func<Fault> faults, bool isChat) : IDisposable
{
    private const int LongestLine = 4 << 20;

    private readonly Lock writing = new();
    private volatile string uid = "";

    public string Uid => uid;

    public async Task Listen()
    {
        try
        {
            client.NoDelay = true;
            client.SendTimeout = 5000;
            Write(PushFormat.Greeting + "\n");
            using var reader = new StreamReader(client.GetStream(), new UTF8Encoding(false));
            while (await ReadLine(reader) is { } line)
            {
                if (line is "" or PushFormat.Heartbeat) continue;
                var (sender, messages) = PushFormat.OpenBatch(line);
                if (uid == "" && !world.Database.Has(sender)) throw new FormatException("Nobody has this player id.");
                uid = sender;
                foreach (var message in messages.OfType<Dict>())
                    if (isChat) PushMessages.Chat?.Invoke(world, sender, message);
                    else PushMessages.Take(world, sender, message);
            }
        }
        catch (Exception e) when (e is FormatException)
        {
            world.Log("A push connection was closed: " + e.Message);
        }
        catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // The client went away.
        }
        finally
        {
            Dispose();
        }
    }

    /// <summary>Silent until the client has spoken: its greeting must arrive alone.</summary>
    public void Beat()
    {
        if (uid != "") Write(PushFormat.Heartbeat + "\n");
    }

    public void Send(Dict payload)
    {
        var text = PushFormat.SealPayload(uid, payload) + "\n";
        switch (faults())
        {
            case Fault.None: Write(text); break;
            case Fault.Garble: Write(Http.RequestEndpoint.Garble(text)); break;
            case Fault.Repeat: Write(text + text); break;
            case Fault.Cut:
                Write(text[..(text.Length / 2)]);
                Dispose();
                break;
        }
    }

    public void Dispose() => client.Dispose();

    private void Write(string text)
    {
        try
        {
            lock (writing) client.GetStream().Write(Encoding.UTF8.GetBytes(text));
        }
        catch (Exception e) when (e is IOException or SocketException or ObjectDisposedException or InvalidOperationException)
        {
            Dispose();
        }
    }

    private static async Task<string?> ReadLine(StreamReader reader)
    {
        var line = new StringBuilder();
        var buffer = new char[1];
        while (await reader.ReadAsync(buffer) > 0)
        {
            if (buffer[0] == '\n') return line.ToString().TrimEnd('\r');
            if (line.Append(buffer[0]).Length > LongestLine) throw new FormatException("The line has no end.");
        }
        return null;
    }
}
