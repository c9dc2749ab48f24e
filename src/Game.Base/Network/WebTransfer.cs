using System.Net;
using System.Text;

namespace Game.Network;

/// <summary>One HTTP exchange, carried out in the background and looked at once a frame.</summary>
public sealed class WebTransfer : IDisposable
{
    /// <summary>Larger answers than any that is meant for the game.</summary>
    public const int MaxBytes = 8 << 20;

    static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All, ConnectTimeout = TimeSpan.FromSeconds(10),
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(30), Proxy = new UsualProxy(),
    }) { Timeout = Timeout.InfiniteTimeSpan };

    readonly CancellationTokenSource _stop = new();
    readonly long _maxBytes;
    readonly Task _work;
    volatile Outcome? _outcome;
    volatile float _progress;

    /// <param name="timeOut">Seconds for the whole exchange; 0 for no limit.</param>
    public WebTransfer(HttpRequestMessage request, double timeOut, long maxBytes = MaxBytes)
    {
        _maxBytes = maxBytes;
        if (timeOut > 0) _stop.CancelAfter(Errands.Limit(timeOut));
        // The token of a disposed source throws when read, so it is taken here.
        var token = _stop.Token;
        _work = Errands.Run(() => Run(request, token));
    }

    /// <summary>A post of text, by default in the form of a web form's body.</summary>
    public static WebTransfer Post(string url, string body, double timeOut,
        string contentType = "application/x-www-form-urlencoded") =>
        new(new HttpRequestMessage(HttpMethod.Post,
            url) { Content = new StringContent(body, new UTF8Encoding(false), contentType) }, timeOut);

    Outcome? Result => _work.IsCompleted ? _outcome : null;

    public bool IsDone => Result != null;

    /// <summary>No connection, no time left, too much data, or a status of 400 and above.</summary>
    public bool IsError => Result is { Error: not "" };

    /// <summary>There was no way to the other side at all.</summary>
    public bool Unreachable => Result is { Unreachable: true };

    public string Error => Result?.Error ?? "";

    /// <summary>0 without an answer.</summary>
    public int Status => Result?.Status ?? 0;
    public byte[]? Bytes => Result?.Bytes;
    public string? Text => Bytes is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>0 to 1, of the download.</summary>
    public float Progress => _progress;

    /// <summary>Gives up what is still under way.</summary>
    public void Dispose()
    {
        _stop.Cancel();
        _stop.Dispose();
    }

    async Task Run(HttpRequestMessage request, CancellationToken stop)
    {
        try
        {
            using (request)
            using (var answer = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop)
                .ConfigureAwait(false))
            {
                var bytes = await Read(answer.Content, stop).ConfigureAwait(false);
                _progress = 1;
                _outcome = new Outcome((int)answer.StatusCode, bytes,
                    answer.IsSuccessStatusCode ? "" : $"status {(int)answer.StatusCode}");
            }
        }
        catch (Exception e)
        {
            _outcome = new Outcome(0, null,
                e is OperationCanceledException ? "time out" : e.Message is "" ? e.GetType().Name : e.Message,
                FoundNoWay(e));
        }
    }

    public static bool FoundNoWay(Exception e) =>
        e is HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError
            or HttpRequestError.NameResolutionError };

    async Task<byte[]> Read(HttpContent content, CancellationToken stop)
    {
        var total = content.Headers.ContentLength ?? 0;
        if (total > _maxBytes) throw new InvalidDataException($"The answer is too large: {total} bytes");
        using var whole = new MemoryStream((int)Math.Max(total, 256));
        var stream = await content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        var buffer = new byte[32768];
        for (int read; (read = await stream.ReadAsync(buffer, stop).ConfigureAwait(false)) > 0;)
        {
            if (whole.Length + read > _maxBytes)
                throw new InvalidDataException($"The answer is too large: over {_maxBytes} bytes");
            whole.Write(buffer, 0, read);
            if (total > 0) _progress = (float)whole.Length / total;
        }
        return whole.ToArray();
    }

    sealed record Outcome(int Status, byte[]? Bytes, string Error, bool Unreachable = false);
}
