using System.Text;

namespace Game.Data;

/// <summary>The texts of coins, gems, bets and percentages.</summary>
public static partial class Utilities
{
    public const string sf_Key = "<sf>";
    public const string _sf_Key = "</sf>";
    public const string fontFormat = "<sprite=\"{0}\" index={1}>";

    public static readonly OrderedDictionary<long, string> abbrevations = new()
    {
        [1_000] = "K", [1_000_000] = "M", [1_000_000_000] = "B", [1_000_000_000_000] = "T",
        [1_000_000_000_000_000] = "P", [1_000_000_000_000_000_000] = "E",
    };

    public static readonly List<string> unitList = ["K", "M", "B", "T", "P"];

    /// <summary>Grouped from 100 up; smaller and negative numbers are plain.</summary>
    public static string ThousandSeparatorNumber(object? o)
    {
        var n = CastValueLong(o);
        return n < 100 ? n.ToString(Plain) : n.ToString("0,0", Plain);
    }

    /// <summary>At least two digits: 5 gives "05".</summary>
    public static string ThousandSeparator(object? o) => string.Format(Plain, "{0:0,0}", o);

    public static string AddDollarPrefix(string str) => "$ " + str;

    public static string ThousandSeparatorNumberWithDollarPrefix(object? o) =>
        AddDollarPrefix(ThousandSeparatorNumber(o));

    /// <summary>Where real prices stand on the same screen, a gold coin tells play money from them.</summary>
    public static string GoldCoins(long coins) =>
        string.Format(Plain, fontFormat, "art-coin", 0) + " " + ThousandSeparatorNumber(coins);

    /// <summary>1,234 gives "1.23K". The suffix is chosen before rounding, so 999,999 gives "1000K".</summary>
    public static string AbbreviateNumber(double number) => Abbreviate(number, "G15");

    /// <summary>At most one decimal: "1.2K".</summary>
    public static string AbbreviateNumberWithOneF(double number) => Abbreviate(number, "0.#");

    /// <summary>No decimals: "1K".</summary>
    public static string AbbreviateNumberNoF(double number) => Abbreviate(number, "0");

    /// <summary>
    /// Drops whole groups of digits until the text, suffix included, has at most <paramref name="length"/> characters.
    /// </summary>
    public static string FixedLengthAbbreviateNumber(double number, int length = 8, int digits = 0)
    {
        var s = ThousandSeparatorNumber(number);
        if (digits >= 1 || s.Length < length) return s;
        var suffix = "";
        for (var i = 0; s.Length > length - 1; i++)
        {
            s = DropGroup(s);
            suffix = i < unitList.Count ? unitList[i] : "";
        }
        return s + suffix;
    }

    /// <summary>The number in the given unit: 1,234,567 in "K" gives "1,234K".</summary>
    public static string FixedLengthAbbreviateNumber_1(double number, string strUnit, int digits = 0)
    {
        var s = ThousandSeparatorNumber(number);
        var unit = unitList.IndexOf(strUnit);
        if (unit < 0) return s;
        if (!s.Contains(',')) return General(number / abbrevations.GetAt(unit).Key) + strUnit;
        for (var i = 0; i <= unit; i++) s = DropGroup(s);
        return s + strUnit;
    }

    /// <summary>Whole percent, rounded: 0.125 gives "13%".</summary>
    public static string TestPercentString(double floatV) => floatV.ToString("#,0%;-#,0 %", Plain);

    /// <summary>The way to a goal in whole percent. One that isn't reached never reads 100%.</summary>
    public static string GoalPercent(double part) =>
        TestPercentString(part < 1 ? Math.Clamp(part, 0, 0.99) : part);

    public static string ToPercentNumber(float number) => General(number * 100f) + "%";

    public static string ToPercentNumber_INT(float number) => ((int)MathF.Floor(number * 100f)).ToString(Plain) + "%";

    /// <summary>Whole percent, rounded down, between 0% and 100%.</summary>
    public static string TestPercentString1(double floatD) => ToPercentNumber_INT(Math.Clamp((float)floatD, 0f, 1f));

    /// <summary>
    /// Turns what stands between the sf tags (or the whole text when it has none) into picture digits of the sheet.
    /// </summary>
    public static string SpriteAssetFontAdapter(string inputTxt, string sfName = "jiesuan_3", bool autoSf = true) =>
        ToSprites(inputTxt, sfName, autoSf, SettlementGlyph);

    public static string SpriteAssetFontSettlement4(string coinsText) => SpriteAssetFontAdapter(coinsText, "jiesuan_4");

    public static string SpriteAssetFontSettlement4(long coins) =>
        SpriteAssetFontSettlement4(ThousandSeparatorNumber(coins));

    public static string SpriteAssetFontSettlement5(string coinsText) => SpriteAssetFontAdapter(coinsText, "jiesuan_5");

    /// <inheritdoc cref="SpriteAssetFontAdapter"/>
    public static string SpriteAssetFontDealCoinsAdapter(string inputTxt, string sfName = "DealCoins",
        bool autoSf = true) =>
        ToSprites(inputTxt, sfName, autoSf, DealCoinsGlyph);

    public static string SpriteAssetFontDealCoins(string coinsText) => SpriteAssetFontDealCoinsAdapter(coinsText);

    /// <summary>15 significant digits, as the game's texts have always shown them.</summary>
    private static string General(double n) => n.ToString("G15", Plain);

    private static string General(float n) => n.ToString("G7", Plain);

    private static string Abbreviate(double number, string format)
    {
        for (var i = abbrevations.Count - 1; i >= 0; i--)
        {
            var (threshold, suffix) = abbrevations.GetAt(i);
            if (Math.Abs(number) >= threshold)
                return Math.Round(number / threshold, 2).ToString(format, Plain) + suffix;
        }
        return number.ToString(format, Plain);
    }

    private static string DropGroup(string s) => s[..s.LastIndexOf(',')];

    private static string ToSprites(string text, string sheet, bool whole, Func<char, int> glyph)
    {
        if (string.IsNullOrEmpty(text)) return text;
        if (!text.Contains(sf_Key, StringComparison.Ordinal))
        {
            if (!whole) return text;
            text = sf_Key + text + _sf_Key;
        }
        for (int start; (start = text.IndexOf(sf_Key, StringComparison.Ordinal)) >= 0;)
        {
            var end = text.IndexOf(_sf_Key, start, StringComparison.Ordinal);
            if (end < 0) throw new FormatException("An <sf> tag isn't closed.");
            var segment = text[start..(end + _sf_Key.Length)];
            var sprites = new StringBuilder();
            foreach (var c in segment.AsSpan(sf_Key.Length..^_sf_Key.Length))
            {
                if (c == ' ') sprites.Append(' ');
                else if (glyph(c) is >= 0 and var index) sprites.AppendFormat(Plain, fontFormat, sheet, index);
            }
            text = text.Replace(segment, sprites.ToString(), StringComparison.Ordinal);
        }
        return text;
    }

    private static int SettlementGlyph(char c) => char.IsAsciiDigit(c) ? c - '0' : c switch
    {
        ',' => 10, '%' => 11, '.' => 12, 'C' => 13, 'O' => 14, 'I' => 15, 'N' => 16, 'S' => 17, '$' => 18, _ => -1,
    };

    private static int DealCoinsGlyph(char c) => char.IsAsciiDigit(c) ? c - '0' : char.IsAsciiLetterUpper(c)
        ? 10 + c - 'A' : c switch
    {
        ',' => 37, '%' => 11, '.' => 12, '$' => 18, _ => -1,
    };
}
