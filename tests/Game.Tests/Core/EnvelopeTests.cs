/*
 * Checks the sealed messages that game and server exchange, and the digest and cipher kept in a
 * fixed form. One Envelope plays both ends: what it seals as a request or reply it must open again
 * unchanged, and anything else must fail with a FormatException.
 */
using Game.Network;

namespace Game.Tests.Core;

public class EnvelopeTests
{
    readonly Envelope envelope = new("shared key");

    [Fact]
    public void Cipher_and_digest_keep_their_stored_form()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", DESUtil.GetMD5("abc"));
        // AES-256-ECB of 16 bytes, checked against openssl: the padding adds a second block.
        Assert.Equal("wiIm/nefGhdOnrvR6aDd/c8QLh6yywEqKihfZWO8kMI=",
            DESUtil.Encrypt("sixteen letters!", DESUtil.GetMD5("abc")));
    }

    /// <summary>
    /// The second body is chosen to break careless handling: a letter outside ASCII, signs with a
    /// meaning in forms, and 9007199254740993, which is 2^53 + 1 and would end in 2 if it passed
    /// through a double.
    /// </summary>
    [Theory]
    [InlineData("", "{}")]
    [InlineData("player-1", """{"name":"Zoë \"+/=%\"","coins":9007199254740993}""")]
    public void Both_directions_carry_the_body_unchanged(string uid, string body)
    {
        var sealedText = envelope.SealRequest("SlotSignup", uid, 1700000000123, body);
        var request = envelope.OpenRequest(Envelope.FromForm(Envelope.ToForm(sealedText)));
        Assert.Equal(new Envelope.Request("SlotSignup", uid, 1700000000123, body), request);
        // One millisecond more in the time stamp must already change the sealed text.
        Assert.NotEqual(sealedText, envelope.SealRequest("SlotSignup", uid, 1700000000124, body));

        Assert.Equal(body, envelope.OpenReply("SlotSignup", envelope.SealReply("SlotSignup", uid, 5, body)));
    }

    [Fact]
    public void Garbled_text_and_foreign_keys_are_one_clear_error()
    {
        // The same good reply is then opened under another action, with another key, without its
        // last five characters, and as a request.
        var reply = envelope.SealReply("SlotSignup", "u", 5, "{}");
        Assert.Throws<FormatException>(() => envelope.OpenReply("CrossDay", reply));
        Assert.Throws<FormatException>(() => new Envelope("other").OpenReply("SlotSignup", reply));
        Assert.Throws<FormatException>(() => envelope.OpenReply("SlotSignup", reply[..^5]));
        Assert.Throws<FormatException>(() => envelope.OpenRequest(""));
        Assert.Throws<FormatException>(() => envelope.OpenRequest(reply));
    }
}
