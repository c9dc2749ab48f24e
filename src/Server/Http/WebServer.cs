using System.Net;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Server.Http;

/// <summary>
/// HTTP on the loopback address, for the game alone. It has no web host around it, which would cost the game's start
/// time and memory, and swallow the signals that end the program.
/// </summary>
internal sealed class WebServer(RequestDelegate answer) : IHttpApplication<HttpContext>, IDisposable
{
    /// <summary>Bytes. A sign-up after a thousand lost answers has some 60,000, any other request a few thousand.</summary>
    private const int LargestRequest = 1 << 18;

    private KestrelServer? server;

    /// <param name="port">0 takes a free one.</param>
    /// <returns>The port that it listens on.</returns>
    /// <exception cref="IOException">The port is taken.</exception>
    public int Listen(int port)
    {
        var options = new KestrelServerOptions
            { AddServerHeader = false, Limits = { MaxRequestBodySize = LargestRequest } };
        ListenOptions? place = null;
        options.Listen(IPAddress.Loopback, port, chosen => place = chosen);
        var silent = NullLoggerFactory.Instance;
        server = new(Options.Create(options),
            new SocketTransportFactory(Options.Create(new SocketTransportOptions()), silent), silent);
        server.StartAsync(this, CancellationToken.None).GetAwaiter().GetResult();
        return place!.IPEndPoint!.Port;
    }

    public void Dispose()
    {
        using var soon = new CancellationTokenSource(TimeSpan.FromMilliseconds(200));
        server?.StopAsync(soon.Token).GetAwaiter().GetResult();
        server?.Dispose();
    }

    HttpContext IHttpApplication<HttpContext>.CreateContext(IFeatureCollection features) =>
        new DefaultHttpContext(features);

    /// <summary>
    /// Web pages in the player's browser reach this address too. They name their origin, or call it by a name of theirs.
    /// </summary>
    Task IHttpApplication<HttpContext>.ProcessRequestAsync(HttpContext context)
    {
        if (context.Request.Headers.Origin.Count == 0 && context.Request.Host.Host is "127.0.0.1" or "localhost")
            return answer(context);
        context.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    void IHttpApplication<HttpContext>.DisposeContext(HttpContext context, Exception? exception)
    {
    }
}
