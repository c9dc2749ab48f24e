using System.Net;
using System.Net.Http.Headers;

namespace Server.Tests;

public class FileTests
{
    [Fact]
    public async Task Files_come_whole_by_length_and_from_a_byte_on()
    {
        using var server = new TestServer();
        Directory.CreateDirectory(Path.Combine(server.ResourceFolder, "Machines"));
        File.WriteAllText(Path.Combine(server.ResourceFolder, "Machines", "a.txt"), "0123456789");
        File.WriteAllText(Path.Combine(server.ResourceFolder, "..", "secret.txt"), "no");
        using var http = new HttpClient { BaseAddress = new Uri(server.Live.Url + "files/Res/") };

        using var head = await http.SendAsync(new HttpRequestMessage(HttpMethod.Head, "Machines/a.txt"));
        Assert.Equal(10, head.Content.Headers.ContentLength);
        foreach (var (from, status, text) in new[]
        {
            (0, HttpStatusCode.OK, "0123456789"), (4, HttpStatusCode.PartialContent, "456789"), (10, HttpStatusCode.RequestedRangeNotSatisfiable, ""),
        })
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, "Machines/a.txt") { Headers = { Range = new RangeHeaderValue(from, null) } };
            using var response = await http.SendAsync(request);
            Assert.Equal((status, text), (response.StatusCode, await response.Content.ReadAsStringAsync()));
        }
        foreach (var path in new[] { "none.txt", "Machines", "%2e%2e/secret.txt", "..%2fsecret.txt", "Machines/%2e%2e/%2e%2e/secret.txt" })
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(path)).StatusCode);
    }
}
