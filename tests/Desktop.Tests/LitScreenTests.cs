/*
 * Plays the part of the D-Bus session bus on a Unix socket of its own and follows what LitScreen
 * sends there. The test points the session's address at that socket, accepts the connection,
 * answers the handshake and the first call, and then expects the request to inhibit the screen
 * saver. Hear and Say are its two halves of the talk, and must follow the order of the protocol.
 */
using System.Net.Sockets;
using System.Text;

namespace Desktop.Tests;

public sealed class LitScreenTests : IDisposable
{
    const string Variable = "DBUS_SESSION_BUS_ADDRESS";

    readonly string _folder = Directory.CreateTempSubdirectory("lit-tests").FullName;
    /// <summary>
    /// The address is kept for Dispose, since the variable belongs to the whole process and other
    /// tests share it.
    /// </summary>
    readonly string? _address = Environment.GetEnvironmentVariable(Variable);

    public void Dispose()
    {
        // The wish ends first, so that no connection outlives the socket's folder when a check has
        // failed midway.
        LitScreen.Keep(false);
        Environment.SetEnvironmentVariable(Variable, _address);
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>The test is the desktop's message bus, and so tells whether the wish reaches it and ends.</summary>
    [Fact]
    public void The_desktop_is_asked_for_a_lit_screen_until_the_wish_is_over()
    {
        var path = Path.Combine(_folder, "bus");
        using var bus = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        bus.Bind(new UnixDomainSocketEndPoint(path));
        bus.Listen();
        // Must be set before the wish is made, or the request would go to the desktop's own bus.
        Environment.SetEnvironmentVariable(Variable, $"unix:path={path}");
        LitScreen.Keep(true);
        Assert.True(bus.Poll(TimeSpan.FromSeconds(30), SelectMode.SelectRead), "Nobody has asked");
        using var game = bus.Accept();
        game.ReceiveTimeout = 30_000;

        Hear(game, "AUTH EXTERNAL");
        Say(game, "OK 0123456789abcdef0123456789abcdef\r\n");
        // Passing file descriptors is an optional part of the handshake. It is refused with ERROR,
        // after which the client can go on without it.
        if (Hear(game, "\r\n").Contains("NEGOTIATE_UNIX_FD", StringComparison.Ordinal)) Say(game, "ERROR\r\n");
        Hear(game, "Hello");
        // The answer to the first call: the game's name on the bus.
        Say(game, "l\u0002\u0001\u0001\u0009\0\0\0\u0001\0\0\0\u000f\0\0\0\u0005\u0001u\0\u0001\0\0\0\u0008\u0001g\0\u0001s\0\0"
            + "\u0004\0\0\0:1.1\0");
        Assert.Contains("org.freedesktop.ScreenSaver", Hear(game, "Inhibit"));

        LitScreen.Keep(false);
        // Receive gives 0 only when the other side has closed the connection; on a stream that
        // stays open it would run into the timeout.
        Assert.Equal(0, game.Receive(new byte[1]));
    }

    /// <summary>
    /// Latin-1 turns each character up to 255 into the one byte of that value, so binary messages
    /// can be written as strings.
    /// </summary>
    static void Say(Socket game, string text) => game.Send(Encoding.Latin1.GetBytes(text));

    /// <summary>All that comes until the word has.</summary>
    static string Hear(Socket game, string word)
    {
        var (heard, buffer) = ("", new byte[4096]);
        // A message may arrive in pieces, so they are gathered until the word is complete.
        while (!heard.Contains(word, StringComparison.Ordinal))
        {
            var count = game.Receive(buffer);
            Assert.True(count > 0, $"It left without \"{word}\": {heard}");
            heard += Encoding.Latin1.GetString(buffer, 0, count);
        }
        return heard;
    }
}
