/*
 * Exercises how the server hands out files. One test asks a running server over HTTP for a file it
 * has just written: by length, by ranges and by paths that lead nowhere or out of the folder. The
 * other needs no server: Machines reads a folder of descriptions, AddTo writes them into a config,
 * and Resources serves the machine's data enciphered, which the local helpers read and decrypt
 * with the same key.
 */
using System.Net;
using System.Net.Http.Headers;
using Game.Data;
using Game.Network;

namespace Server.Tests;

public class FileTests
{
    [Fact]
    public async Task Files_come_whole_by_length_and_from_a_byte_on()
    {
        using var server = new TestServer();
        Directory.CreateDirectory(Path.Combine(server.ResourceFolder, "Machines"));
        File.WriteAllText(Path.Combine(server.ResourceFolder, "Machines", "a.txt"), "0123456789");
        // This file really exists one level above the resource folder, so the 404 for the climbing
        // paths below can't come from its being absent.
        File.WriteAllText(Path.Combine(server.ResourceFolder, "..", "secret.txt"), "no");
        using var http = new HttpClient { BaseAddress = new Uri(server.Live.Url + "files/Res/") };

        using var head = await http.SendAsync(new HttpRequestMessage(HttpMethod.Head, "Machines/a.txt"));
        Assert.Equal(10, head.Content.Headers.ContentLength);
        // The file has ten bytes, at offsets 0 to 9. From 0 the range covers it all and the answer
        // is a plain 200; from 4 six bytes are left; 10 is the first offset past the end, so
        // nothing can be sent.
        foreach (var (from, status, text) in new[]
        {
            (0, HttpStatusCode.OK, "0123456789"), (4, HttpStatusCode.PartialContent, "456789"),
            (10, HttpStatusCode.RequestedRangeNotSatisfiable, ""),
        })
        {
            using var request = new HttpRequestMessage(HttpMethod.Get,
                "Machines/a.txt") { Headers = { Range = new RangeHeaderValue(from, null) } };
            using var response = await http.SendAsync(request);
            Assert.Equal((status, text), (response.StatusCode, await response.Content.ReadAsStringAsync()));
        }
        // Escaped, %2e is a dot and %2f a slash. A missing file, a folder and a way out of the
        // folder get the same answer.
        foreach (var path in new[] { "none.txt", "Machines", "%2e%2e/secret.txt", "..%2fsecret.txt",
            "Machines/%2e%2e/%2e%2e/secret.txt" })
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(path)).StatusCode);
    }

    [Fact]
    public void A_described_machine_is_listed_configured_and_served_enciphered()
    {
        var folder = Directory.CreateTempSubdirectory("machines-").FullName;
        try
        {
            const string key = "0123456789abcdef";
            Directory.CreateDirectory(Path.Combine(folder, "made"));
            File.WriteAllText(Path.Combine(folder, "lines.json"), """{ "Lines1": ["1,1,1"] }""");
            File.WriteAllText(Path.Combine(folder, "red-fox.json"),
                """{ "name": "RedFox", "place": 1, "level": 7, "jackpots": [{ "baseBet": 5 }] }""");
            // The machine's own data has the same file name as its description, one folder deeper.
            // This is what is served below as Machines/redfox.
            File.WriteAllText(Path.Combine(folder, "made", "red-fox.json"), """{ "Reels": 3 }""");
            File.WriteAllText(Path.Combine(folder, "blue-owl.json"),
                """{ "name": "BlueOwl", "place": 2, "tag": "HOT" }""");
            var machines = new Machines(folder);

            // RedFox has a tag in the config and none in its description, so AddTo must keep what
            // is there while it adds BlueOwl's.
            var config = new Dict { ["SlotInfo"] = new Dict { ["RedFox"] = new Dict { ["Tag"] = "new" } } };
            machines.AddTo(config);
            // The order follows place, not the file names, by which blue-owl would come first.
            // UnlockLevel runs parallel to it: 7 as described, and 1 for BlueOwl, which gives no
            // level.
            Assert.Equal(["RedFox", "BlueOwl"], DictionaryUtil.GetListValue(config, "SlotOrder")!);
            Assert.Equal([7L, 1L], DictionaryUtil.GetListValue(config, "UnlockLevel")!);
            Assert.Equal("HOT", DictionaryUtil.GetStringValue(config, "", "SlotInfo", "BlueOwl", "Tag"));
            Assert.Equal("new", DictionaryUtil.GetStringValue(config, "", "SlotInfo", "RedFox", "Tag"));
            Assert.Single(DictionaryUtil.GetListValue(config, "Jackpot", "RedFox")!);
            Assert.Single(DictionaryUtil.GetListValue(config, "LineTables", "Lines1")!);

            var resources = new Resources("", machines, key);
            var file = Read(resources, "Machines/redfox");
            Assert.Equal(3, DictionaryUtil.GetIntByKey(Open(file, key), "Reels"));
            var list = Open(Read(resources, Resources.ListName), key);
            Assert.True(DictionaryUtil.GetIntByKey(list, "version") > 1);
            // The list's checksum is taken over the enciphered bytes as served, not over the JSON
            // inside them.
            Assert.Equal(DESUtil.GetMD5(file),
                DictionaryUtil.GetStringValue(list, "", "versionDict", "Machines/redfox", "m"));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }

        static byte[] Read(Resources resources, string name)
        {
            using var stream = resources.Open(name)!;
            using var copy = new MemoryStream();
            stream.CopyTo(copy);
            return copy.ToArray();
        }

        static Dict Open(byte[] file, string key) => (Dict)Json.Parse(DESUtil.Decrypt(file, key))!;
    }
}
