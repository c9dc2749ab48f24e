using System.Net;
using Engine.Objects;
using Game.Data;
using Game.Network;
using Game.Platform;
using Game.Resources;

namespace Game.Tests.Resources;

/// <summary>
/// A resource server whose files and faults a test chooses, and a game with a folder of its own that knows it.
/// </summary>
public abstract class FileHost : GameFixture
{
    const string Key = "0123456789abcdef";

    readonly HttpListener _listener = new();
    readonly string _folder = Directory.CreateTempSubdirectory("resources-test").FullName;

    protected readonly Dictionary<string, byte[]> Files = [];

    /// <summary>What was asked for: "HEAD a", "GET a", "GET a bytes=40-".</summary>
    protected readonly List<string> Asked = [];

    /// <summary>Breaks the next answers off after so many bytes.</summary>
    protected readonly Queue<int> Cuts = new();

    /// <summary>Off, every answer is the whole file.</summary>
    protected bool KnowsRanges = true;

    protected FileHost()
    {
        var port = Random.Shared.Next(20000, 60000);
        while (true)
            try
            {
                _listener.Prefixes.Add($"http://127.0.0.1:{port}/");
                _listener.Start();
                break;
            }
            catch (HttpListenerException)
            {
                // One that has failed to start is closed for good.
                _listener = new();
                port++;
            }
        _ = Serve();
        File.WriteAllText(Path.Combine(_folder, "settings.json"),
            new Dict { ["SKey"] = Key, ["StoreKey"] = new string('k', 32) }.ToString());
        Stage.SetService(new Device { ContentPath = _folder, DataPath = _folder });
        Configure($"{{'Resource': {{'URL': 'http://127.0.0.1:{port}/'}}}}");
        WebRequestManager.Instance.Init();
    }

    public override void Dispose()
    {
        base.Dispose();
        _listener.Close();
        Scratch.Remove(_folder);
    }

    protected string OnDevice(string name) => Path.Combine(_folder, "Res", name);

    /// <summary>The server's list with all its files, and what the test adds to an entry.</summary>
    protected byte[] List(long version = 2, Action<string, ResourceVersion.ResourceInfo>? change = null)
    {
        var list = new ResourceVersion { version = version };
        foreach (var (name, bytes) in Files)
        {
            list.versionDict[name] = new() { m = DESUtil.GetMD5(bytes), s = 1 };
            change?.Invoke(name, list.versionDict[name]);
        }
        return DESUtil.Encrypt(System.Text.Encoding.UTF8.GetBytes(Json.Write(list)), Key);
    }

    protected void Until(Func<bool> done)
    {
        for (var i = 0; !done(); i++)
        {
            Assert.True(i < 10000, string.Join('\n', Errors.Append("It never came to pass")));
            Stage.Step();
            Thread.Sleep(1);
        }
    }

    async Task Serve()
    {
        try
        {
            while (true) await Answer(await _listener.GetContextAsync());
        }
        catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { }
    }

    async Task Answer(HttpListenerContext context)
    {
        var (request, response) = (context.Request, context.Response);
        var name = Uri.UnescapeDataString(request.Url!.AbsolutePath)["/Res/".Length..];
        var range = request.Headers["Range"];
        lock (Asked) Asked.Add($"{request.HttpMethod} {name}{(range == null ? "" : " " + range)}");
        if (!Files.TryGetValue(name, out var file))
        {
            response.StatusCode = 404;
            response.Close();
            return;
        }
        if (range != null && KnowsRanges)
        {
            file = file[int.Parse(range[6..^1])..];
            response.StatusCode = 206;
        }
        response.ContentLength64 = file.Length;
        if (request.HttpMethod == "GET" && Cuts.TryDequeue(out var cut))
        {
            await response.OutputStream.WriteAsync(file.AsMemory(0, cut));
            await response.OutputStream.FlushAsync();
            response.Abort();
            return;
        }
        if (request.HttpMethod == "GET") await response.OutputStream.WriteAsync(file);
        response.Close();
    }
}
