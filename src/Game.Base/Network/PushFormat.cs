namespace Game.Network;

/// <summary>The texts that travel on the push channel, in both directions.</summary>
public static class PushFormat
{
    /// <summary>The server's greeting. It arrives alone and ends in a line feed only.</summary>
    public const string Greeting = "onconnect";

    public const string Heartbeat = "heartbeat";
    public const string PayloadStart = "xtxtq";
    public const string PayloadEnd = "+-+-=";

    /// <summary>Server to client.</summary>
    public static string SealPayload(string uid, Dict payload)
    {
        // A cipher text may spell the start mark by chance, and would be read as cut off. A space makes it another.
        for (var text = Json.Write(payload); ; text = " " + text)
        {
            var cipher = DESUtil.Encrypt(text, DESUtil.GetMD5(uid));
            if (!cipher.Contains(PayloadStart, StringComparison.Ordinal)) return PayloadStart + cipher + PayloadEnd;
        }
    }

    /// <param name="cipher">The text between the two marks.</param>
    /// <returns>Null when the payload isn't a dictionary.</returns>
    public static Dict? OpenPayload(string uid, string cipher) => Json.Parse(Open(uid, cipher)) as Dict;

    /// <summary>Client to server: one line with all messages that have gathered, without its line end.</summary>
    public static string SealBatch(string uid, string version, List<object?> messages) =>
        Json.Write(new Dict { ["uid"] = uid, ["v"] = version, ["content"] = Seal(uid, messages) });

    public static (string Uid, List<object?> Messages) OpenBatch(string line)
    {
        if (Json.Parse(line) is not Dict batch) throw new FormatException("The line holds no batch of messages.");
        var uid = DictionaryUtil.GetDictStringByKey(batch, "uid");
        var messages = Json.Parse(Open(uid, DictionaryUtil.GetDictStringByKey(batch, "content")));
        return (uid, messages as List<object?> ?? throw new FormatException("The batch holds no list."));
    }

    static string Seal(string uid, object tree) => DESUtil.Encrypt(Json.Write(tree), DESUtil.GetMD5(uid));

    static string Open(string uid, string cipher) => DESUtil.Decrypt(cipher, DESUtil.GetMD5(uid));
}
