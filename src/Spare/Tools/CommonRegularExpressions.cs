/*
 * Answers yes or no to whether a text has a given form. Checks of shape hand a pattern to IsMatch,
 * which refuses blank texts first; checks of value go through the number and date parsers. Both
 * use the invariant culture, so the player's settings don't change an answer. Identity cards need
 * both kinds: a pattern, then region and date, and for the long form a check character. The IPv6
 * pattern is put together once, when the class is first set up.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Text;

namespace Spare.Tools;

/// <summary>Checks of what players type in. Blank texts match nothing.</summary>
public static class CommonRegularExpressions
{
    /// <summary>
    /// Eight digits with an optional area code of three, or seven with one of four; the code starts
    /// with 0. "-" and three more digits may follow.
    /// </summary>
    const string Telephone = @"^(((0\d2|0\d{2})[- ]?)?\d{8}|((0\d3|0\d{3})[- ]?)?\d{7})(-\d{3})?$";
    /// <summary>
    /// Eleven digits from 1 on, after an optional 86 or +86 and an optional 0.
    /// </summary>
    const string Mobile = @"^((\+)?86|((\+)?86)?)0?1[3458]\d{9}$";

    /// <summary>
    /// A part runs from 0 to 255 without leading zeros. These pieces carry no anchors, because
    /// MakeIPv6 sets them inside a larger pattern.
    /// </summary>
    const string IPv4Part = @"(25[0-5]|2[0-4]\d|1\d\d|[1-9]?\d)", IPv4 = $@"{IPv4Part}(\.{IPv4Part}){{3}}",
        Hex = "[0-9A-Fa-f]{1,4}";

    /// <summary>Whole or shortened, with an IPv4 address at its end, and with a zone after "%".</summary>
    static readonly string IPv6 = MakeIPv6();

    /// <summary>Regions that issue identity cards.</summary>
    const string Regions = "11,12,13,14,15,21,22,23,31,32,33,34,35,36,37,41,42,43,44,45,46,"
        + "50,51,52,53,54,61,62,63,64,65,71,81,82,91,";

    /// <param name="patternStr">Matches anywhere unless it holds its ends fast.</param>
    /// <param name="ifValidateWhiteSpace">Tests blank texts too.</param>
    public static bool IsMatch(string? inputStr, string patternStr, bool ifIgnoreCase = false,
        bool ifValidateWhiteSpace = false)
    {
        if (!ifValidateWhiteSpace && string.IsNullOrWhiteSpace(inputStr)) return false;
        var options = RegexOptions.CultureInvariant | (ifIgnoreCase ? RegexOptions.IgnoreCase : 0);
        // A match that takes longer than a second throws RegexMatchTimeoutException rather than
        // answering false.
        return Regex.IsMatch(inputStr ?? "", patternStr, options, TimeSpan.FromSeconds(1));
    }

    public static bool IsMatchValidateWhiteSpace(string? inputStr, string patternStr, bool ifValidateWhiteSpace) =>
        IsMatch(inputStr, patternStr, false, ifValidateWhiteSpace);

    /// <summary>
    /// The point is required, and a number that starts with 0 needs another digit than 0 after it:
    /// "1.0" and "-0.5" pass, "5" and "0.0" fail.
    /// </summary>
    public static bool IsDecimal(string? input) => IsMatch(input, @"^([-+]?[1-9]\d*\.\d+|-?0\.\d*[1-9]\d*)$");
    public static bool IsEnglishCharacter(string? input) => IsMatch(input, "^[A-Za-z]+$");
    public static bool IsIntegerAndEnglishCharacter(string? input) => IsMatch(input, "^[0-9A-Za-z]+$");
    /// <summary>
    /// The star would admit an empty text, but IsMatch has refused it by then.
    /// </summary>
    public static bool IsIntegerAndEnglishCharacterAndUnderline(string? input) => IsMatch(input, "^[A-Za-z0-9_]*$");
    public static bool IsChineseCharacter(string? input) => IsMatch(input, @"^[\u4e00-\u9fa5]+$");
    public static bool IsTelePhoneNumber(string? input) => IsMatch(input, Telephone);
    public static bool IsMobilePhoneNumber(string? input) => IsMatch(input, Mobile);
    /// <summary>
    /// Each pattern brings its own anchors, so the two can be joined by a bare "|".
    /// </summary>
    public static bool IsPhoneNumber(string? input) => IsMatch(input, Mobile + "|" + Telephone);
    public static bool IsEmail(string? input) => IsMatch(input, @"^([\w\-.]+)@([\w\-.]+)(\.[a-zA-Z0-9]+)$");
    /// <summary>
    /// Only a host with a dot in it is required; scheme, port, path and query may be left out.
    /// </summary>
    public static bool IsURL(string? input) => IsMatch(input,
        @"^([a-zA-Z]+://)?([\w\-.]+)(\.[a-zA-Z0-9]+)(:\d{0,5})?"
            + @"/?([\w\-/]*)\.?([a-zA-Z]*)\??(([\w\-]*=[\w%]*&?)*)$");
    public static bool IsIPv6(string? input) => IsMatch(input, IPv6);

    /// <summary>Only characters of the chosen kinds.</summary>
    public static bool IsStringInclude(string? input, bool withEnglishCharacter, bool withNumber,
        bool withChineseCharacter) =>
        Kinds(withEnglishCharacter, withNumber, withChineseCharacter) is { } kinds && IsMatch(input, $"^{kinds}+$");

    /// <inheritdoc cref="IsStringInclude"/>
    public static bool IsStringLengthByInclude(string? input, bool withEnglishCharacter, bool withNumber,
        bool withChineseCharacter, int lengthBegin, int lengthEnd) =>
        Kinds(withEnglishCharacter, withNumber, withChineseCharacter) is { } kinds
            && IsMatch(input, $"^{kinds}{{{lengthBegin},{lengthEnd}}}$");

    /// <summary>Also takes the six signs between "Z" and "a", the underscore among them.</summary>
    public static bool IsStringLengthOnlyNumberAndEnglishCharacter(string? input, int lengthBegin, int lengthEnd) =>
        IsMatch(input, $"^[0-9a-zA-z]{{{lengthBegin},{lengthEnd}}}$");

    /// <summary>
    /// Takes fractions, exponents and thousands separators, such as "1,000.5" and "1e3".
    /// </summary>
    public static bool IsNumber(string? input) =>
        double.TryParse(input, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out _);
    public static bool IsInteger(string? input) => Integer(input) != null;
    /// <summary>
    /// A text that is no integer gives null, and comparing null with a number is false.
    /// </summary>
    public static bool IsIntegerNotNagtive(string? input) => Integer(input) >= 0;
    public static bool IsIntegerPositive(string? input) => Integer(input) > 0;
    public static bool IsIntegerLength(string? input, int lengthBegin, int lengthEnd) =>
        IsStringLength(input, lengthBegin, lengthEnd) && IsInteger(input);
    /// <summary>
    /// Both limits are included, and null fails even when lengthBegin is 0.
    /// </summary>
    public static bool IsStringLength(string? input, int lengthBegin, int lengthEnd) =>
        input != null && input.Length >= lengthBegin && input.Length <= lengthEnd;

    /// <summary>Counts the bytes of UTF-8.</summary>
    public static bool IsStringByteLength(string? input, int lengthBegin, int lengthEnd) =>
        input != null && Encoding.UTF8.GetByteCount(input) is var count && count >= lengthBegin && count <= lengthEnd;

    public static bool IsDateTime(string? input) => DateTime.TryParse(input, CultureInfo.InvariantCulture, out _);
    public static bool IsZipCode(string? input) => IsIntegerLength(input, 6, 6);
    public static bool IsLongitude(string? input) => Within(input, 180);
    public static bool IsLatitude(string? input) => Within(input, 90);

    /// <summary>The address of a single machine: neither end may be 0 or 255.</summary>
    public static bool IsIPv4(string? input) =>
        input?.Split('.') is [var a, var b, var c, var d] && Integer(a) is >= 1 and <= 254
            && Integer(b) is >= 0 and <= 255 && Integer(c) is >= 0 and <= 255 && Integer(d) is >= 1 and <= 254;

    /// <summary>A Chinese identity card, in its old or its present form.</summary>
    public static bool IsIDCard(string? input) =>
        input?.Length switch { 15 => IsIDCard15(input), 18 => IsIDCard18(input), _ => false };

    /// <summary>
    /// The pattern must come first: it makes sure that the text is long enough for the slices after
    /// it. The birth date has a two-digit year here, and there is no check character.
    /// </summary>
    public static bool IsIDCard15(string input) =>
        IsMatch(input, @"^[1-9]\d{14}$") && InRegion(input) && IsDate(input[6..12], "yyMMdd");

    public static bool IsIDCard18(string input)
    {
        if (!IsMatch(input, @"^[1-9]\d{16}[\dxX]$") || !InRegion(input) || !IsDate(input[6..14], "yyyyMMdd"))
            return false;
        // One weight for each of the first 17 digits, the powers of two from the 17th down to the
        // first, modulo 11. The last character is left out of the sum.
        ReadOnlySpan<int> weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
        var sum = 0;
        for (var i = 0; i < weights.Length; i++) sum += weights[i] * (input[i] - '0');
        // The remainder picks the expected last character: a sum of 167 leaves 2, which gives "x".
        // Lower case lets "X" pass as well.
        return "10x98765432"[sum % 11] == char.ToLowerInvariant(input[17]);
    }

    /// <summary>
    /// Null for a text that is no whole number or doesn't fit an int, such as "3000000000". A sign
    /// and blanks around the number are allowed.
    /// </summary>
    static int? Integer(string? input) =>
        int.TryParse(input, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>
    /// The limits themselves pass, so "180" is a longitude and "-90" a latitude.
    /// </summary>
    static bool Within(string? input, float limit) =>
        float.TryParse(input, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && number >= -limit
            && number <= limit;

    /// <summary>
    /// The comma after the last region in the list is needed, or "91," would not be found.
    /// </summary>
    static bool InRegion(string input) => Regions.Contains(input[..2] + ",", StringComparison.Ordinal);

    /// <summary>
    /// Also refuses days that the calendar lacks, such as 30 February.
    /// </summary>
    static bool IsDate(string text, string form) =>
        DateTime.TryParseExact(text, form, CultureInfo.InvariantCulture, DateTimeStyles.None, out _);

    /// <summary>
    /// Letters and digits give "[a-zA-Z0-9]". With no kind chosen the result is null, which callers
    /// turn into false, since an empty "[]" is no valid pattern.
    /// </summary>
    static string? Kinds(bool letters, bool digits, bool chinese) =>
        letters || digits || chinese
            ? $"[{(letters ? "a-zA-Z" : "")}{(digits ? "0-9" : "")}{(chinese ? @"\u4E00-\u9FA5" : "")}]" : null;

    /// <summary>One alternative for each number of groups before a "::", from seven down to none.</summary>
    static string MakeIPv6()
    {
        // Seven groups take an eighth or end in "::". Six take "::" with at most one group after
        // it, or an IPv4 address in place of the last two groups.
        var forms = new List<string> { $"(({Hex}:){{7}}({Hex}|:))", $"(({Hex}:){{6}}(:{Hex}|{IPv4}|:))" };
        for (var before = 5; before >= 0; before--)
        {
            // The lead ends in the first colon of "::", and what follows brings the second. With
            // no group before it, the lead is that colon alone.
            var lead = before == 0 ? ":" : $"({Hex}:){{{before}}}";
            // An IPv4 address fills two groups, so fewer may stand before it: with three groups
            // ahead of "::", at most two more.
            var withIPv4 = before == 5 ? $":{IPv4}" : $"(:{Hex}){{0,{5 - before}}}:{IPv4}";
            // At most seven groups are written out, because "::" stands for at least one: two
            // before it leave room for five after.
            forms.Add($"({lead}((:{Hex}){{1,{7 - before}}}|({withIPv4})|:))");
        }
        // The brackets around the joined forms make the anchors, blanks and zone apply to each
        // form, not just to the first or last.
        return $@"^\s*({string.Join('|', forms)})(%.+)?\s*$";
    }
}
