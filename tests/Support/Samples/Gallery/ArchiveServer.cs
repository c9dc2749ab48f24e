/*
 * Packs the picture into a zip in memory and answers each request on a loopback port with those
 * same bytes, whatever path is asked for.
 */
using System.IO.Compression;
using System.Net;

namespace Support.Samples.Gallery;

/// <summary>Serves one archive with one picture.</summary>
sealed class ArchiveServer : IDisposable
{
    readonly OwnPort _port = new();
    readonly HttpListener _listener = new();

    public ArchiveServer(string name, string picture)
    {
        using var bytes = new MemoryStream();
        // The archive has to be closed before the bytes are taken, as a zip gets its directory of
        // entries only then.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create)) archive.CreateEntryFromFile(picture, name);
        var answer = bytes.ToArray();
        _listener.Prefixes.Add($"http://127.0.0.1:{_port.Number}/");
        _listener.Start();
        _ = Serve(answer);
    }

    public string Url => $"http://127.0.0.1:{_port.Number}/archive.zip";

    async Task Serve(byte[] answer)
    {
        try
        {
            while (true) (await _listener.GetContextAsync().ConfigureAwait(false)).Response.Close(answer, false);
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
        {
            // Its end.
        }
    }

    public void Dispose()
    {
        // Closing ends the waiting GetContextAsync with an exception, which Serve takes as its
        // end.
        _listener.Close();
        _port.Dispose();
    }
}
