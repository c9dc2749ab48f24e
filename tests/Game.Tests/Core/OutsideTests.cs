/*
 * Checks property lists turned into trees, a remote configuration fetched over HTTP, and a
 * screenshot shared with text and a page. The download test plays the server itself on a loopback
 * listener and steps the stage by hand until the new value shows. It then launches again to see
 * whether the downloaded or the bundled copy is read.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine.Input;
using Game.Core;
using Game.Data;
using Game.Network;
using Game.Platform;

namespace Game.Tests.Core;

/// <summary>What comes from outside in other forms than replies, and what goes there.</summary>
public sealed class OutsideTests : CoreFixture
{
    const string Key = "0123456789abcdef0123456789abcdef";

    /// <summary>
    /// The document around the body declares an external entity. A body that refers to it gives
    /// null, as do a key without a value and a root that is not a dict.
    /// </summary>
    [Theory]
    [InlineData("<dict><key>a</key><array><integer>-3</integer><real>0.5</real><true/></array>"
        + "<key>b</key><string>x</string></dict>",
        """{"a":[-3,0.5,true],"b":"x"}""")]
    [InlineData("<dict><key>a</key></dict>", null)]
    [InlineData("<dict><key>a</key><string>&secret;</string></dict>", null)]
    [InlineData("<array/>", null)]
    public void Property_lists_become_trees(string body, string? expected) =>
        Assert.Equal(expected, CommonUtil.ParsePlistByteArray(
        Encoding.UTF8.GetBytes($"<!DOCTYPE plist [<!ENTITY secret SYSTEM 'file:///etc/passwd'>]><plist>{body}</plist>"))
            ?.ToString());

    [Fact]
    public void A_downloaded_configuration_is_kept_until_the_next_version()
    {
        using var host = new TcpListener(IPAddress.Loopback, 0);
        // Start comes before the settings are written, because port 0 is replaced by a real one
        // here and LocalEndpoint goes into RemoteConfig.
        host.Start();
        File.WriteAllText(Path.Combine(Folder, "settings.json"),
            $$"""{"StoreKey": "{{Key}}", "SKey": "{{Key}}", "TestConfig": false}""");
        File.WriteAllText(Path.Combine(Folder, "Cogfig_init.json"),
            $$"""{"ConfigPath": {"LocalConfig": "kept", "RemoteConfig": "http://{{host.LocalEndpoint}}/"}, "a": 1}""");
        Assert.Equal(1, Launch("1.0.0"));

        QMConfig.Instant.Send();
        Stage.Step();
        using var asked = host.AcceptTcpClient();
        using var zipped = new MemoryStream();
        // The archive has to be disposed before its bytes are read, since ZipArchive writes its
        // directory at that point; leaveOpen keeps the memory stream usable afterwards.
        using (var archive = new ZipArchive(zipped, ZipArchiveMode.Create, leaveOpen: true))
        using (var entry = archive.CreateEntry("config").Open())
            entry.Write(DESUtil.Encrypt("""{"a": 2}"""u8.ToArray(), Key));
        // Content-Length marks the end of the body, as the connection stays open until the test
        // ends.
        asked.GetStream().Write(
            [.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {zipped.Length}\r\n\r\n"),
                .. zipped.ToArray()]);
        // The answer arrives in real time, so the stage is stepped on each poll, for at most 20
        // seconds.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Stage.Step();
            return QMConfig.Instant.GetIntValue(0, "a") == 2;
        }, TimeSpan.FromSeconds(20)));

        // The same version reads the kept download (2), while a new version goes back to the
        // bundled file (1).
        Assert.Equal(2, Launch("1.0.0"));
        Assert.Equal(1, Launch("1.1.0"));

        int Launch(string version)
        {
            Restart(version);
            QMConfig.Instant.ReadConfig();
            SharedPrefs.Save();
            return QMConfig.Instant.GetIntValue(0, "a");
        }
    }

    [Fact]
    public void Sharing_hands_over_words_picture_and_page()
    {
        var opened = new List<Uri>();
        Stage.SetService(new Device { DataPath = Folder, ContentPath = Folder, Opener = opened.Add,
            Screenshot = file => File.WriteAllText(file, "") });
        QMCross.ShareScreenshotWithText("I won!", "https://example.org/", "../win.png");
        Stage.Advance(1.1);
        // The picture is opened before the page, and "../win.png" has lost its folder part, so the
        // file lies inside Folder.
        Assert.Equal([new(Path.Combine(Folder, "win.png")), new("https://example.org/")], opened);
        Assert.Equal("I won!\nhttps://example.org/", InputService.Of(Stage).Clipboard.Text);
    }
}
