using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Server.Push;

/// <summary>The long-lived connections over which players hear what happens without asking.</summary>
internal sealed class PushChannel : IDisposable
{
    private readonly World world;
    private readonly bool isChat;
    private readonly TcpListener listener;
    private readonly CancellationTokenSource closing = new();
    private readonly ConcurrentDictionary<PushConnection, bool> connections = new();

    /// <param name="port">0 takes any free port.</param>
    /// <param name="isChat">It carries the clubs' chat, and none of the common news.</param>
    public PushChannel(World world, int port, bool isChat = false)
    {
        (this.world, this.isChat) = (world, isChat);
        listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start();
        _ = Task.Run(Accept);
        _ = Task.Run(Beat);
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public Func<Fault> Faults { get; init; } = () => Fault.None;

    /// <summary>Players who listen now.</summary>
    public IEnumerable<string> Listeners =>
        connections.Keys.Select(connection => connection.Uid).Where(uid => uid != "").Distinct();

    public void Send(string uid, Dict payload)
    {
        foreach (var connection in connections.Keys.Where(connection => connection.Uid == uid))
            connection.Send(payload);
    }

    public void Dispose()
    {
        closing.Cancel();
        listener.Stop();
        foreach (var connection in connections.Keys) connection.Dispose();
    }

    private async Task Accept()
    {
        while (!closing.IsCancellationRequested)
        {
            try
            {
                var client = await listener.AcceptTcpClientAsync(closing.Token);
                var connection = new PushConnection(world, client, Faults, isChat);
                connections[connection] = true;
                _ = connection.Listen().ContinueWith(_ => connections.TryRemove(connection, out var _),
                    TaskScheduler.Default);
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

    /// <summary>
    /// Every connection hears something at least every few seconds: clients give up after 30 s of silence.
    /// </summary>
    private async Task Beat()
    {
        using var timer = new PeriodicTimer(TimeSpan.FromSeconds(5));
        try
        {
            for (var beat = 1; await timer.WaitForNextTickAsync(closing.Token); beat++)
            {
                foreach (var connection in connections.Keys) connection.Beat();
                if (isChat) continue;
                try
                {
                    World.Unasked(() => world.Jackpots.Push(this));
                    foreach (var uid in beat % 6 == 0 ? Listeners : []) world.Tell(uid);
                }
                catch (Exception e)
                {
                    world.Log("The news could not be pushed: " + e);
                }
            }
        }
        catch (OperationCanceledException)
        {
        }
    }
}
