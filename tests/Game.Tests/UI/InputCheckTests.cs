/*
 * Runs the text checks of CommonRegularExpressions against a table of examples. Each row names a
 * kind, gives the check and lists texts that must pass and texts that must fail, and one theory
 * walks through both lists.
 */
using Game.UI;
using Spare.Tools;

namespace Game.Tests.UI;

public class InputCheckTests
{
    /// <summary>
    /// Texts are parted by a bar, so none can contain one, and an empty part is tested as an empty
    /// text: "|a-b" means "" and "a-b". The checks with more parameters are wrapped in lambdas that
    /// fix them, such as a length from 4 to 8. Among the identity numbers, one fails for its
    /// changed check digit and another for its month 13.
    /// </summary>
    public static TheoryData<string, Func<string, bool>, string, string> Cases => new()
    {
        { "decimal", CommonRegularExpressions.IsDecimal, "1.5|-0.05|+12.0", "0.0|1|01.5|.5| " },
        { "underline", CommonRegularExpressions.IsIntegerAndEnglishCharacterAndUnderline, "ab_1", "|a-b" },
        { "e-mail", CommonRegularExpressions.IsEmail, "a.b-c@mail.example.org", "a@b|@b.c|a b@c.de" },
        { "address", CommonRegularExpressions.IsURL, "https://a-b.example.org:80/x/y.html?a=1&b=2|example.org",
            "example|http://" },
        { "phone", CommonRegularExpressions.IsPhoneNumber, "13812345678|+8613812345678|010-12345678", "12812345678" },
        { "IPv4", CommonRegularExpressions.IsIPv4, "192.168.0.1", "0.1.2.3|10.0.0.255|1.2.3|1.2.3.x" },
        { "IPv6", CommonRegularExpressions.IsIPv6,
            "::|::1|1::|fe80::1%eth0|2001:db8:0:0:0:0:2:1|::ffff:192.0.2.1|64:ff9b::192.0.2.33|"
                + "1:2:3:4:5:6:1.2.3.4|1:2:3:4:5::8|1:2:3:4:5::1.2.3.4",
            "1:2:3|1::2::3|12345::|1:2:3:4:5:6:7:8:9|::256.1.1.1" },
        { "zip", CommonRegularExpressions.IsZipCode, "000123", "12345|1234567|12a456" },
        { "identity", CommonRegularExpressions.IsIDCard, "11010519491231002X|11010519491231002x|110105491231002",
            "110105194912310021|110105194913310026|990105491231002|1" },
        { "length", s => CommonRegularExpressions.IsStringLengthOnlyNumberAndEnglishCharacter(s, 4, 8), "ab_12",
            "ab1|abcdefghi" },
        { "kinds", s => CommonRegularExpressions.IsStringInclude(s, true, false, true), "ab\u4e2d", "ab1" },
        { "longitude", CommonRegularExpressions.IsLongitude, "-180|12.5", "180.1|x" },
    };

    [Theory]
    [MemberData(nameof(Cases))]
    public void Typed_texts_are_told_apart(string kind, Func<string, bool> check, string good, string bad)
    {
        // The message holds the kind and the text, since a row tries several and the failure alone
        // wouldn't tell which.
        foreach (var text in good.Split('|')) Assert.True(check(text), $"{kind}: '{text}'");
        foreach (var text in bad.Split('|')) Assert.False(check(text), $"{kind}: '{text}'");
    }
}
