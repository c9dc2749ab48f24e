/*
 * Runs a small HTTP server in the background and points a game with a temporary folder at it.
 * Tests fill Files, announce them through List, and step the game with Until while Serve answers
 * its requests. Answer looks at Files, Cuts and KnowsRanges anew for each request, so a change
 * takes effect with the next one, and it notes in Asked what was wanted. List encrypts with the
 * key that the constructor writes into the game's settings.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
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

    /// <summary>
    /// Port 0 lets the system choose a free port.
    /// </summary>
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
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
        // The real port is known only after the start, and the address configured below contains
        // it.
        _listener.Start();
        _ = Task.Run(Serve);
        // The settings have to be in the folder before the game is given its device and starts its
        // requests.
        File.WriteAllText(Path.Combine(_folder, "settings.json"),
            new Dict { ["SKey"] = Key, ["StoreKey"] = new string('k', 32) }.ToString());
        Stage.SetService(new Device { ContentPath = _folder, DataPath = _folder });
        Configure($"{{'Resource': {{'URL': 'http://{_listener.LocalEndpoint}/'}}}}");
        WebRequestManager.Instance.Init();
    }

    public override void Dispose()
    {
        // Ends the wait for the next client in Serve, which then stops by way of its catch.
        _listener.Dispose();
        Directory.Delete(_folder, recursive: true);
        base.Dispose();
    }

    protected string OnDevice(string name) => Path.Combine(_folder, "Res", name);

    /// <summary>The server's list with all its files, and what the test adds to an entry.</summary>
    protected byte[] List(long version = 2, Action<string, ResourceVersion.ResourceInfo>? change = null)
    {
        // A file added or changed after this call is missing from the list or has the wrong digest
        // there, which several tests rely on.
        var list = new ResourceVersion { version = version };
        foreach (var (name, bytes) in Files)
        {
            list.versionDict[name] = new() { m = DESUtil.GetMD5(bytes), s = 1 };
            // Runs after the entry is filled, so a test can override the digest as well as add
            // marks.
            change?.Invoke(name, list.versionDict[name]);
        }
        return DESUtil.Encrypt(Encoding.UTF8.GetBytes(Json.Write(list)), Key);
    }

    protected void Until(Func<bool> done)
    {
        // Asks first, so nothing is stepped if the condition already holds. After 10000 rounds the
        // test fails and shows the errors gathered so far.
        for (var i = 0; !done(); i++)
        {
            Assert.True(i < 10000, string.Join('\n', Errors.Append("It never came to pass")));
            Errands.Of(Stage).Step();
            Stage.Step();
        }
    }

    async Task Serve()
    {
        try
        {
            while (true)
            {
                using var client = await _listener.AcceptTcpClientAsync();
                var stream = client.GetStream();
                // Reads up to the empty line that ends the head; a body would be ignored. Clients
                // are served one after another, each with one answer.
                var (reader, head) = (new StreamReader(stream), new List<string>());
                while (await reader.ReadLineAsync() is { Length: > 0 } line) head.Add(line);
                await stream.WriteAsync(Answer(head));
            }
        }
        catch (Exception e) when (e is SocketException or InvalidOperationException) { }
    }

    byte[] Answer(List<string> head)
    {
        var words = head[0].Split(' ');
        // "GET /Res/a%20b?v=1 HTTP/1.1" gives "GET" and "a b". The path must begin with "/Res/",
        // as that many characters are cut off.
        var (method, name) = (words[0], Uri.UnescapeDataString(words[1].Split('?')[0])["/Res/".Length..]);
        var range = head.Find(static line => line.StartsWith("Range: ", StringComparison.Ordinal))?["Range: ".Length..];
        Asked.Add($"{method} {name}{(range == null ? "" : " " + range)}");
        var (status, file) = Files.TryGetValue(name, out var whole) ? (200, whole) : (404, []);
        // "bytes=40-" becomes 40 and the answer starts at that byte. Only ranges with an open end
        // can be read this way.
        if (status == 200 && range != null && KnowsRanges) (status, file) = (206, file[int.Parse(range[6..^1])..]);
        // HEAD sends no body, and neither it nor a 404 uses up a cut. A cut must not exceed the
        // length of the file, or the slice below throws.
        var sent = method != "GET" ? 0 : status != 404 && Cuts.TryDequeue(out var cut) ? cut : file.Length;
        // The length is that of the full answer even if fewer bytes follow, which is how the
        // client can tell that a download was broken off.
        var answer = $"HTTP/1.1 {status} -\r\nContent-Length: {file.Length}\r\nConnection: close\r\n\r\n";
        return [.. Encoding.ASCII.GetBytes(answer), .. file[..sent]];
    }
}
