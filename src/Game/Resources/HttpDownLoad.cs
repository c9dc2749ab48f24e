using System.Collections;
using System.Net;
using System.Net.Http.Headers;

namespace Game.Resources;

/// <summary>
/// One transfer into a file, carried out in the background. What the file holds already isn't asked for again.
/// </summary>
public sealed class HttpDownLoad
{
    /// <summary>Seconds without a byte after which the server counts as gone.</summary>
    public const double Silence = 30;

    static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        ConnectTimeout = TimeSpan.FromSeconds(10), Proxy = new UsualProxy(),
    }) { Timeout = Timeout.InfiniteTimeSpan };

    readonly CancellationTokenSource _stop = new();
    volatile float _progress;
    volatile string _error = "";

    /// <summary>The file has its turn, not the network.</summary>
    bool _onDisk;

    /// <summary>0 to 1, with what was there before.</summary>
    public float progress => _progress;

    /// <summary>Empty while all is well.</summary>
    public string error => _error;

    /// <inheritdoc cref="WebTransfer.Unreachable"/>
    public bool unreachable { get; private set; }

    /// <summary>The server has sent nothing for <see cref="Silence"/>.</summary>
    public bool silent { get; private set; }

    /// <summary>The disk is full, or closed to the game.</summary>
    public bool unwritable { get; private set; }

    /// <summary>True at the end, however it ended.</summary>
    public bool isDone { get; private set; }

    public IEnumerator DownLoad(string url, string filePath)
    {
        var silence = Errands.Limit(Silence);
        var work = Errands.Run(() => Run(url, filePath, silence));
        // Else it would go on writing after the game has ended.
        using var ending = Session.Current.Ending.Register(Close);
        try
        {
            while (!work.IsCompleted) yield return null;
        }
        finally
        {
            Close();
            _progress = 1;
            isDone = true;
        }
    }

    /// <summary>Ends the transfer. What has arrived stays in the file.</summary>
    public void Close() => _stop.Cancel();

    async Task Run(string url, string filePath, TimeSpan silence)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(_stop.Token);
        try
        {
            patience.CancelAfter(silence);
            using var head = await Client.SendAsync(new HttpRequestMessage(HttpMethod.Head, url), patience.Token)
                .ConfigureAwait(false);
            head.EnsureSuccessStatusCode();
            var total = head.Content.Headers.ContentLength
                ?? throw new InvalidDataException("The server doesn't tell the file's length");
            _onDisk = true;
            var file = new FileInfo(filePath);
            file.Directory!.Create();
            var have = file.Exists ? file.Length : 0;
            if (have > total)
            {
                file.Delete();
                have = 0;
            }
            if (have == total && file.Exists) return;
            _onDisk = false;
            await Fetch(url, filePath, have, total, silence, patience).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            unreachable = WebTransfer.FoundNoWay(e);
            unwritable = _onDisk;
            silent = e is OperationCanceledException && !_stop.IsCancellationRequested;
            _error = _stop.IsCancellationRequested ? "stopped" : silent ? "time out" : e.Message;
        }
    }

    async Task Fetch(string url, string filePath, long have, long total, TimeSpan silence,
        CancellationTokenSource patience)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        if (have > 0) request.Headers.Range = new RangeHeaderValue(have, null);
        using var answer = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, patience.Token)
            .ConfigureAwait(false);
        answer.EnsureSuccessStatusCode();
        // A server that knows no ranges sends everything.
        if (answer.StatusCode != HttpStatusCode.PartialContent) have = 0;
        _progress = (float)have / Math.Max(total, 1);
        var source = await answer.Content.ReadAsStreamAsync(patience.Token).ConfigureAwait(false);
        _onDisk = true;
        // Without a buffer of its own, so that a full disk shows at the write.
        using var target = new FileStream(filePath, have == 0 ? FileMode.Create : FileMode.Append, FileAccess.Write,
            FileShare.Read, bufferSize: 0);
        _onDisk = false;
        var buffer = new byte[65536];
        for (int read; (read = await source.ReadAsync(buffer, patience.Token).ConfigureAwait(false)) > 0;)
        {
            patience.CancelAfter(silence);
            _onDisk = true;
            target.Write(buffer, 0, read);
            _onDisk = false;
            have += read;
            if (have > total) throw new InvalidDataException("The file is longer than announced");
            _progress = (float)have / Math.Max(total, 1);
        }
        if (have < total) throw new EndOfStreamException("The connection broke off");
    }
}
