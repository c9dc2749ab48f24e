/*
 * Talks to the server as a player's device would, without the game's code around it. Signup,
 * Change and Spin build a body and hand it to Post, which seals it, sends it and opens the reply.
 * Post also keeps the player's record from the replies, and Coins reads that. Signup comes first,
 * as it fetches the Uid that later requests carry.
 */
using Game.Data;
using Game.Network;

namespace Server.Tests;

/// <summary>A bare client: it posts envelopes and reads the replies, nothing more.</summary>
public sealed class TestClient(string url, string key, string device = "device-1") : IDisposable
{
    private readonly Envelope envelope = new(key);
    private readonly HttpClient http = new() { Timeout = TimeSpan.FromMinutes(2) };

    public TestClient(LocalServer server, string device = "device-1") : this(server.Url, TestServer.Key, device) { }

    public string Uid { get; private set; } = "";

    public Dict Record { get; private set; } = [];

    public long Coins => DictionaryUtil.GetLongByKey(Record, "coin");

    public Dict Signup(string command = "SlotSignup", int accountType = 0, string? platform = null)
    {
        var reply = Post("signup", command, new Dict
        {
            ["accountInfo"] = new Dict { ["platformId"] = platform ?? device, ["platformInfo"] = new Dict(),
                ["id"] = -1L, ["accountType"] = (long)accountType },
        });
        // Until here Uid is empty, and the signup itself is sent that way.
        Uid = DictionaryUtil.GetDictStringByKey(reply, "uid");
        return reply;
    }

    /// <summary>A balance update.</summary>
    public Dict Change(string reason, long number = 0, Dict? more = null, string? id = null)
    {
        var body = new Dict { ["reason"] = reason, ["number"] = number, ["gems"] = 0L };
        DictionaryUtil.MergeDictionary(body, more);
        return Post("hr", "SlotUpdataAsset", body, id);
    }

    /// <summary>
    /// The win goes out as the number of the change and the bet beside it; nothing is subtracted
    /// here.
    /// </summary>
    public Dict Spin(long bet, long win, string machine = "Any", bool free = false, string? id = null) =>
        Change("spin", win, new Dict { ["bet"] = bet, ["freeRun"] = free, ["themeName"] = machine }, id);

    /// <exception cref="HttpRequestException">The network failed, or the server didn't answer with success.</exception>
    public Dict Post(string path, string command, Dict body, string? id = null)
    {
        // These are written into the caller's own dictionary, so a body that is posted again has
        // them overwritten.
        body["deviceId"] = device;
        body["uid"] = Uid;
        // By giving the same id twice a test can send a request again as the same one.
        if (id != null) body[Envelope.RequestId] = id;
        var sealedText = envelope.SealRequest(command, Uid, DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(),
            Json.Write(body));
        using var request = new HttpRequestMessage(HttpMethod.Post,
            url + path) { Content = new StringContent(Envelope.ToForm(sealedText)) };
        using var response = http.Send(request);
        response.EnsureSuccessStatusCode();
        using var reader = new StreamReader(response.Content.ReadAsStream());
        // The reply is opened with the command that sealed the request, so the two must match.
        var reply = (Dict)Json.Parse(envelope.OpenReply(command, reader.ReadToEnd()))!;
        // The record comes as JSON text within the JSON reply. A reply without one leaves the last
        // record standing.
        if (Json.ParseDict(DictionaryUtil.GetDictStringByKey(reply, "player")) is { } record) Record = record;
        return reply;
    }

    public void Dispose() => http.Dispose();
}
