using System.Collections;
using System.Diagnostics;
using System.Net.Sockets;
using System.Text;

namespace Game.Network;

/// <summary>
/// One push connection. It works in the background, comes back by itself after every break, and reaches the game
/// through the stage alone. Messages that couldn't be sent wait for the next connection.
/// </summary>
public sealed class KeepAlive(string ip, int port = 65432) : IDisposable
{
    static readonly TimeSpan Beat = TimeSpan.FromMilliseconds(500), ConnectTime = TimeSpan.FromSeconds(5),
    RetryPause = TimeSpan.FromSeconds(5),
        Quiet = TimeSpan.FromSeconds(3), Silence = TimeSpan.FromSeconds(30);

    readonly Stage _stage = Stage.Current;
    readonly OrderedDictionary<Type, KeepAliveHandler> handlers = [];
    readonly Lock syslock = new();
    readonly CancellationTokenSource _closing = CancellationTokenSource.CreateLinkedTokenSource(Session.Current.Ending);
    readonly string v = Device.Current.Version;
    List<object?> messageQueue = [];
    string uid = "";

    /// <summary>Who the player is, for the first greeting.</summary>
    Dict _profile = [];
    bool _closed, _told, _greeted;

    /// <summary>"name" and "iconUrl" of the player's account at a social network, if there is one.</summary>
    public static Func<Dict?> SocialProfile { get; set; } = static () => null;

    /// <summary>One handler of each class.</summary>
    public void AddHandler(KeepAliveHandler handler) => handlers[handler.GetType()] = handler;

    public void RemoveHander(KeepAliveHandler handler) => handlers.Remove(handler.GetType());

    public void ConnectionKeepAlive()
    {
        uid = AccountManager.Instance.uid;
        _profile = Profile();
        var stop = _closing.Token;
        if (Device.Current.Dial is { } dial) _stage.Routines.Start(RunByFrames(dial, stop));
        else _ = Task.Run(() => Run(stop), CancellationToken.None);
    }

    /// <summary>From any thread; sent within half a second, together with others.</summary>
    public void SentMessage(object? messageSend)
    {
        // A copy, since callers go on using theirs.
        if (messageSend is Dict message) messageSend = message.Copy();
        lock (syslock) messageQueue.Add(messageSend);
    }

    /// <summary>For good. Handlers hear of the disconnection, then nothing more.</summary>
    public void Close()
    {
        if (_closed) return;
        _closing.Cancel();
        Disconnected();
        _closed = true;
    }

    public void Dispose() => Close();

    async Task Run(CancellationToken stop)
    {
        while (!stop.IsCancellationRequested)
        {
            try
            {
                await Talk(stop).ConfigureAwait(false);
            }
            catch (Exception e)
                when (e is SocketException or IOException or OperationCanceledException or ObjectDisposedException)
            {
                // The network: the next try may do better.
            }
            catch (Exception e)
            {
                Post(() => CloudReport.LogCodeException("KeepAlive:" + e.Message));
            }
            Post(Disconnected);
            await Task.Delay(_greeted ? Beat : RetryPause, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            _greeted = false;
        }
    }

    /// <summary>The same over lines without sockets, with the beat in game time.</summary>
    IEnumerator RunByFrames(Func<int, IPushLine?> dial, CancellationToken stop)
    {
        var beat = (int)(Beat.TotalSeconds * 60);
        while (!stop.IsCancellationRequested)
        {
            if (dial(port) is not { } line)
            {
                yield return Wait.Seconds(RetryPause.TotalSeconds);
                continue;
            }
            var connection = new Connection(this);
            using (stop.Register(line.Dispose))
                for (var frame = 1; !stop.IsCancellationRequested && line.Read() is { } text; frame++)
                {
                    if (text != "") connection.Take(text);
                    if (frame % beat == 0) connection.Send(line);
                    yield return null;
                }
            Post(Disconnected);
            yield return Wait.Seconds(Beat.TotalSeconds);
        }
    }

    /// <summary>One connection, from its start to its end.</summary>
    async Task Talk(CancellationToken stop)
    {
        // A minimised game takes nothing: what came would pile up in it, perhaps for days.
        while (_stage.Clock.Resting) await Task.Delay(Beat, stop).ConfigureAwait(false);
        using var client = new TcpClient();
        using (var time = CancellationTokenSource.CreateLinkedTokenSource(stop))
        {
            time.CancelAfter(ConnectTime);
            await client.ConnectAsync(ip, port, time.Token).ConfigureAwait(false);
        }
        using var link = CancellationTokenSource.CreateLinkedTokenSource(stop);
        var connection = new Connection(this);
        var stream = client.GetStream();
        Task[] halves = [connection.Receive(stream, link.Token), connection.Send(stream, link.Token)];
        try
        {
            await (await Task.WhenAny(halves).ConfigureAwait(false)).ConfigureAwait(false);
        }
        finally
        {
            // Unsent messages are back in the queue before the next connection looks there.
            await link.CancelAsync().ConfigureAwait(false);
            await Task.WhenAll(halves).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>The names that the server gives to newcomers say nothing.</summary>
    static Dict Profile() => SocialProfile()
        ?? (UserProfile.Instance.name is not "" and var name && !name.Contains("PLAYER", StringComparison.Ordinal)
            ? new Dict { ["name"] = name } : []);

    void Post(Action action) => _stage.Post(() =>
    {
        if (!_closed) action();
    });

    void Connected()
    {
        _told = true;
        Tell("OnConnected", handler => handler.OnConnected());
    }

    void Disconnected()
    {
        if (!_told) return;
        _told = false;
        Tell("OnDisconnected", handler => handler.OnDisconnected());
    }

    void Received(Dict data)
    {
        var tm = DictionaryUtil.GetLongByKey(data, "tm");
        if (tm != 0) ServerTime.SetNowLocalAndServerTime(SystemTime.Now, tm);
        Tell("OnMessageReceive", handler => handler.OnMessageReceive(data));
    }

    void Tell(string what, Action<KeepAliveHandler> call)
    {
        foreach (var handler in handlers.Values.ToArray())
        {
            try
            {
                call(handler);
            }
            catch (Exception e)
            {
                CloudReport.LogCodeException($"KeepAlive {what}:type {handler.GetType().Name} {e}");
            }
        }
    }

    /// <summary>The talk over one socket, on background threads, or over one line.</summary>
    sealed class Connection(KeepAlive owner)
    {
        readonly PushReader _reader = new();
        readonly Stopwatch _heard = Stopwatch.StartNew();
        volatile bool _established;

        /// <summary>Still to be sent, ahead of all other messages.</summary>
        Dict? _greeting;

        public async Task Receive(NetworkStream stream, CancellationToken stop)
        {
            var buffer = new byte[16384];
            for (int read; (read = await stream.ReadAsync(buffer, stop).ConfigureAwait(false)) > 0;)
            {
                _heard.Restart();
                Take(Encoding.ASCII.GetString(buffer, 0, read));
            }
        }

        public void Take(string text)
        {
            foreach (var item in _reader.Take(text))
            {
                if (item == PushFormat.Greeting) Establish();
                else if (_established) Open(item);
            }
        }

        public async Task Send(NetworkStream stream, CancellationToken stop)
        {
            var spoke = Stopwatch.StartNew();
            while (_heard.Elapsed <= Silence && !owner._stage.Clock.Resting)
            {
                await Task.Delay(Beat, stop).ConfigureAwait(false);
                if (!_established) continue;
                var line = Gather(out var batch);
                if (line == PushFormat.Heartbeat && spoke.Elapsed <= Quiet) continue;
                try
                {
                    await stream.WriteAsync(Encoding.UTF8.GetBytes(line + "\r\n"), stop).ConfigureAwait(false);
                }
                catch
                {
                    lock (owner.syslock) owner.messageQueue.InsertRange(0, batch);
                    throw;
                }
                spoke.Restart();
            }
        }

        public void Send(IPushLine line)
        {
            if (_established && Gather(out _) is var text and not PushFormat.Heartbeat) line.Write(text);
        }

        /// <summary>The line with all that waits to be sent; a heartbeat when nothing does.</summary>
        string Gather(out List<object?> batch)
        {
            lock (owner.syslock) (batch, owner.messageQueue) = (owner.messageQueue, []);
            List<object?> messages = _greeting == null ? batch : [_greeting, .. batch];
            _greeting = null;
            return messages.Count == 0 ? PushFormat.Heartbeat : PushFormat.SealBatch(owner.uid, owner.v, messages);
        }

        void Establish()
        {
            if (_established) return;
            _greeting = new Dict { ["messageId"] = 1 };
            foreach (var (key, value) in owner._profile) _greeting[key] = value;
            owner._profile = [];
            _established = owner._greeted = true;
            owner.Post(owner.Connected);
        }

        void Open(string cipher)
        {
            try
            {
                if (PushFormat.OpenPayload(owner.uid, cipher) is not { } data)
                    throw new FormatException("The payload holds no dictionary.");
                data["KeepAliveData"] = cipher;
                owner.Post(() => owner.Received(data));
            }
            catch (Exception e)
            {
                owner.Post(() => CloudReport.LogCodeException("KeepAlive payload:" + e.Message));
            }
        }
    }
}
