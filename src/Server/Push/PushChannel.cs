/*
 * Accepts push clients on a loopback TCP port and keeps them in one list together with the
 * in-process connections from Dial. A connection joins the list before it is listened to and
 * leaves it through Forget, which its own Dispose calls. Send picks connections by player, while
 * Beat reaches the whole list and, except on the chat's channel, also pushes news. Accept and
 * KeepBeating run in the background until Dispose cancels their shared token.
 */
using System.Collections.Immutable;
using System.Net;
using System.Net.Sockets;

namespace Server.Push;

/// <summary>The long-lived connections over which players hear what happens without asking.</summary>
internal sealed class PushChannel : IDisposable
{
    public const int BeatSeconds = 5;

    private readonly World world;
    private readonly TcpListener listener;
    private readonly CancellationTokenSource closing = new();
    /// <summary>
    /// Each change swaps in a new list, so a running loop keeps the one it began with, even when a
    /// connection it disposes calls Forget.
    /// </summary>
    private ImmutableList<PushConnection> connections = [];
    private int beats;

    /// <param name="port">0 takes any free port.</param>
    /// <param name="timed">It beats by itself, in real time.</param>
    public PushChannel(World world, int port, bool timed)
    {
        this.world = world;
        listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start();
        _ = Task.Run(Accept);
        if (timed) _ = Task.Run(KeepBeating);
    }

    /// <summary>
    /// Read from the bound socket, so it is the real port even when 0 was asked for.
    /// </summary>
    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public Func<Fault> Faults { get; init; } = () => Fault.None;

    /// <summary>It carries the clubs' chat, and none of the common news.</summary>
    public bool IsChat { get; init; }

    /// <summary>Players who listen now.</summary>
    public IEnumerable<string> Listeners =>
        connections.Select(connection => connection.Uid).Where(uid => uid != "").Distinct();

    /// <summary>
    /// A player with two connections hears the payload on both; for one with none it is dropped,
    /// not queued.
    /// </summary>
    public void Send(string uid, Dict payload)
    {
        foreach (var connection in connections.Where(connection => connection.Uid == uid))
            connection.Send(payload);
    }

    public IPushLine Dial() => Add(new DirectConnection(world, this));

    public void Forget(PushConnection connection) =>
        ImmutableInterlocked.Update(ref connections, known => known.Remove(connection));

    /// <summary>
    /// Every connection hears something at least every few seconds: clients give up after 30 s of silence.
    /// </summary>
    public void Beat()
    {
        foreach (var connection in connections) connection.Beat();
        if (IsChat) return;
        try
        {
            World.Unasked(() => world.Jackpots.Push(this));
            // Beats 6, 12, 18 and so on tell the listeners; at 5 seconds a beat that is every 30
            // seconds.
            foreach (var uid in ++beats % 6 == 0 ? Listeners : []) world.Tell(uid);
        }
        catch (Exception e)
        {
            // KeepBeating catches nothing but cancellation, so an exception that escaped here
            // would end its loop and the heartbeats with it.
            world.Report("The news could not be pushed", e);
        }
    }

    public void Dispose()
    {
        closing.Cancel();
        listener.Stop();
        foreach (var connection in connections) connection.Dispose();
    }

    private T Add<T>(T connection) where T : PushConnection
    {
        ImmutableInterlocked.Update(ref connections, known => known.Add(connection));
        return connection;
    }

    private async Task Accept()
    {
        while (!closing.IsCancellationRequested)
        {
            try
            {
                var client = await listener.AcceptTcpClientAsync(closing.Token);
                // Not awaited, so that the next client can be accepted while this one is still
                // being heard.
                _ = Add(new SocketConnection(world, this, client)).Listen();
            }
            catch (Exception e) when (e is OperationCanceledException or ObjectDisposedException)
            {
                return;
            }
            catch (SocketException e)
            {
                world.Log("A push connection could not be accepted: " + e.Message);
            }
        }
    }

    private async Task KeepBeating()
    {
        using var timer = new PeriodicTimer(TimeSpan.FromSeconds(BeatSeconds));
        try
        {
            while (await timer.WaitForNextTickAsync(closing.Token)) Beat();
        }
        catch (OperationCanceledException)
        {
        }
    }
}
