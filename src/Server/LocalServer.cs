using Server.Http;
using Server.Push;

namespace Server;

/// <summary>The game server on this machine's loopback address: requests over HTTP, pushes over TCP.</summary>
public sealed class LocalServer(ServerOptions options) : IDisposable
{
    public const int BeatSeconds = PushChannel.BeatSeconds;

    private World? world;
    private WebServer? web;
    private PushChannel? push;
    private int chatPort;

    /// <summary>Root of every request path, with a slash at its end.</summary>
    public string Url => $"http://127.0.0.1:{Port}/";

    public int Port { get; private set; }

    public int PushPort { get; private set; }

    /// <summary>Levels, awards, events and time by hand; there while the server runs.</summary>
    public Setup Setup => world?.Setup ?? throw new InvalidOperationException("The server doesn't run.");

    /// <summary>The game's time; null while the server doesn't run.</summary>
    public DateTime? Now => world == null ? null : DateTime.UnixEpoch.AddMilliseconds(world.Now);

    /// <inheritdoc cref="SteadyTime.Zone"/>
    public TimeSpan Zone => world?.Database.Clock.Zone ?? default;

    /// <summary>Asked with the path of each request; null is a sound network.</summary>
    public Func<string, Fault>? Faults { get; set; }

    /// <summary>Asked before each payload that is pushed.</summary>
    public Func<Fault>? PushFaults { get; set; }

    /// <summary>"title" and "content" of what players are told in place of a sign-up, as during maintenance.</summary>
    public Game.Data.Dict? Notice { get; set; }

    /// <summary>When the backup was made that took the place of a damaged players' file at this start.</summary>
    public DateTime? RestoredFrom => world?.Database.RestoredFrom;

    /// <exception cref="IOException">The port is taken, or the players' file can't be used.</exception>
    /// <exception cref="InvalidDataException">The players' file is damaged, and so is its backup.</exception>
    public void Start()
    {
        if (web != null) return;
        try
        {
            world = new World(options);
            push = new PushChannel(world, options.PushPort, options.Beats)
            {
                Faults = () => PushFaults?.Invoke() ?? Fault.None,
            };
            PushPort = push.Port;
            world.Chat = new PushChannel(world, 0, options.Beats) { IsChat = true, Faults = push.Faults };
            chatPort = world.Chat.Port;
            var requests = new RequestEndpoint(world, path => Faults?.Invoke(path) ?? Fault.None, () => Notice);
            var files = new FileEndpoint(world.Resources);
            web = new WebServer(context =>
                FileEndpoint.Serves(context.Request) ? files.Answer(context) : requests.Answer(context));
            Port = web.Listen(options.Port);
            world.Open(Url, PushPort, push);
        }
        catch
        {
            Stop();
            throw;
        }
    }

    /// <summary>
    /// Ends every connection. What was answered stays answered; a new server on the same folder goes on from there.
    /// </summary>
    public void Stop()
    {
        push?.Dispose();
        world?.Chat?.Dispose();
        web?.Dispose();
        world?.Dispose();
        (push, web, world) = (null, null, null);
    }

    /// <summary>A connection of this player's is open.</summary>
    public bool Listens(string uid) => push?.Listeners.Contains(uid) == true;

    /// <summary>Sends a payload to one player's open connections.</summary>
    public void Push(string uid, Game.Data.Dict payload) => push?.Send(uid, payload);

    /// <summary>A push connection without a socket; null when nothing listens on this port.</summary>
    public IPushLine? Dial(int port) => (port == PushPort ? push : port == chatPort ? world?.Chat : null)?.Dial();

    /// <summary>Pushes the news of the last <see cref="BeatSeconds"/>; see <see cref="ServerOptions.Beats"/>.</summary>
    public void Beat() => push?.Beat();

    public void Dispose() => Stop();
}
