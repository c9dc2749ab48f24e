using System.Globalization;

namespace Game.Network;

/// <summary>The enciphered form of every request to the game server and of its reply. Client and server share it.
/// The outer layer needs only the shared key; the inner ones use keys that change with command, player and
/// time.</summary>
/// <param name="md5Key">The settings value MD5Key.</param>
public sealed class Envelope(string md5Key)
{
    /// <summary>
    /// Body key of the id that marks a request through all its resends: the server counts each id once.
    /// </summary>
    public const string RequestId = "requestId";

    readonly string outerKey = DESUtil.GetMD5(md5Key);

    /// <summary>A request as the server reads it.</summary>
    /// <param name="Body">JSON text of the request's content.</param>
    public readonly record struct Request(string Command, string Uid, long Timestamp, string Body);

    /// <summary>Key of one message's content: it differs with every send.</summary>
    public static string Token(string uid, long timestamp) => DESUtil.GetMD5(uid + Digits(timestamp));

    /// <param name="command">Simple class name of the request.</param>
    /// <param name="timestamp">Server time in milliseconds.</param>
    /// <param name="body">JSON text of the content.</param>
    public string SealRequest(string command, string uid, long timestamp, string body) =>
        Seal(command, uid, timestamp, body, withCommand: true);

    /// <exception cref="FormatException">Whatever is wrong with the text; the cause is inside.</exception>
    public Request OpenRequest(string envelope) => Guarded(() =>
    {
        var outer = OpenOuter(envelope);
        var command = Member(outer, "command");
        var (uid, timestamp, body) = OpenInner(outer, command);
        return new Request(command, uid, long.Parse(timestamp, NumberStyles.None, CultureInfo.InvariantCulture), body);
    });

    /// <param name="command">Command of the request that is being answered.</param>
    public string SealReply(string command, string uid, long timestamp, string body) =>
        Seal(command, uid, timestamp, body, withCommand: false);

    /// <summary>The JSON text of a reply's content.</summary>
    /// <exception cref="FormatException">Whatever is wrong with the text; the cause is inside.</exception>
    public string OpenReply(string command, string envelope) => Guarded(() =>
    {
        var outer = OpenOuter(envelope);
        return OpenInner(outer, command).Body;
    });

    /// <summary>The envelope as it goes into a request's form-encoded body.</summary>
    public static string ToForm(string envelope) => Uri.EscapeDataString(envelope);

    public static string FromForm(string body) => Uri.UnescapeDataString(body);

    string Seal(string command, string uid, long timestamp, string body, bool withCommand)
    {
        var commandKey = DESUtil.GetMD5(command);
        // Member order is part of the format.
        var inner = new Dict
        {
            ["content"] = DESUtil.Encrypt(body, Token(uid, timestamp)),
            ["uid"] = DESUtil.Encrypt(uid, commandKey),
            ["timestamp"] = DESUtil.Encrypt(Digits(timestamp), commandKey),
        };
        if (withCommand) inner["command"] = command;
        return DESUtil.Encrypt(Json.Write(inner), outerKey);
    }

    Dict OpenOuter(string envelope) =>
        Json.Parse(DESUtil.Decrypt(envelope, outerKey)) as Dict ?? throw new FormatException("It holds no members.");

    static (string Uid, string Timestamp, string Body) OpenInner(Dict outer, string command)
    {
        var commandKey = DESUtil.GetMD5(command);
        var uid = DESUtil.Decrypt(Member(outer, "uid"), commandKey);
        var timestamp = DESUtil.Decrypt(Member(outer, "timestamp"), commandKey);
        return (uid, timestamp, DESUtil.Decrypt(Member(outer, "content"), DESUtil.GetMD5(uid + timestamp)));
    }

    static string Member(Dict outer, string name) =>
        outer.GetValueOrDefault(name) as string ?? throw new FormatException($"\"{name}\" is no text.");

    static string Digits(long number) => number.ToString(CultureInfo.InvariantCulture);

    static T Guarded<T>(Func<T> open)
    {
        try
        {
            return open();
        }
        catch (Exception e) when (e is not FormatException { InnerException: not null })
        {
            throw new FormatException("The envelope can't be read: " + e.Message, e);
        }
    }
}
