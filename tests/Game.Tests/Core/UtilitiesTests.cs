/*
 * Pins down the exact results of the conversion and formatting helpers in Utilities and
 * CommonUtil. Helpers with similar names differ in rounding, in padding and in what they do with
 * bad input, so several tests put them side by side on the same value. Look at these rows before
 * exchanging one helper for another.
 */
using Game.Core;
using Game.Data;

namespace Game.Tests.Core;

public class UtilitiesTests
{
    [Fact]
    public void Casts_follow_the_kind_of_the_value()
    {
        // A long keeps its low 32 bits, so 4294967297, which is 2^32 + 1, becomes 1. Fractions are
        // cut and blanks around digits ignored; a bool or null gives the default of 9.
        Assert.Equal([1, -3, 42, 9, 9],
            new object?[] { 4294967297L, -3.9, " 42 ", true, null }.Select(o => Utilities.CastValueInt(o, 9)));
        Assert.Throws<FormatException>(() => Utilities.CastValueInt("4.2"));
        // Widening a float shows its binary error, which FloatToDouble avoids by returning the
        // short decimal.
        Assert.Equal(0.10000000149011612, Utilities.CastValueDouble(0.1f));
        Assert.Equal(0.1, Utilities.FloatToDouble(0.1f));
        // Numbers are judged by their int value: 0.9 is cut to 0 and 2^32 loses its upper bits, so
        // both are false, and so is -1. "yes" is not understood and gets the default, which is
        // true for that entry alone.
        Assert.Equal([false, true, false, true, true, false, true],
            new object?[] { 0.9, 1.2, -1, "TRUE", " True", 4294967296L,
                "yes" }.Select(o => Utilities.CastValueBool(o, o is "yes")));
        // Unlike CastValueInt, this one rounds halves to the even neighbour, and it throws where a
        // number does not fit.
        Assert.Equal([2, 4, -2, 1], new object[] { 2.5, 3.5, -2.5, true }.Select(Utilities.CastValue<int>));
        Assert.Throws<OverflowException>(() => Utilities.CastValue<int>(3000000000L));
        Assert.Throws<InvalidCastException>(() => Utilities.CastValue<int>(null));
        // Null passes for a class but not for an int, which could not hold it.
        Assert.Null(Utilities.CastValue<Dict?>(null));
        Assert.Throws<InvalidCastException>(() => Utilities.CastValue<Dict>("text"));
        // Digits after the second are cut in both directions, not rounded.
        Assert.Equal((2.71, -2.71), (Utilities.DoubleRoundTwo(2.719), Utilities.DoubleRoundTwo(-2.719)));
        // 1e-46 lies below the smallest float, about 1.4e-45, and counts as zero. A difference of
        // 1e-12 still counts as one.
        Assert.True(Utilities.IsEqualsFloat(1e-46, 0));
        Assert.False(Utilities.IsEqualsFloat(1.0, 1.0 + 1e-12));
    }

    /// <summary>
    /// The unit is chosen before rounding, so 999999 becomes 1000K and not 1M. Halves are rounded
    /// away from zero: 2500 without decimals is 3K, and -2500 is -3K.
    /// </summary>
    [Theory]
    [InlineData(999, "999", "999", "999")]
    [InlineData(999.5, "999.5", "999.5", "1000")]
    [InlineData(1000, "1K", "1K", "1K")]
    [InlineData(1250, "1.25K", "1.3K", "1K")]
    [InlineData(2500, "2.5K", "2.5K", "3K")]
    [InlineData(999999, "1000K", "1000K", "1000K")]
    [InlineData(1234567, "1.23M", "1.2M", "1M")]
    [InlineData(-2500, "-2.5K", "-2.5K", "-3K")]
    [InlineData(123456789012, "123.46B", "123.5B", "123B")]
    public void Abbreviations(double number, string full, string oneDecimal, string whole) =>
        Assert.Equal((full, oneDecimal, whole),
            (Utilities.AbbreviateNumber(number), Utilities.AbbreviateNumberWithOneF(number),
                Utilities.AbbreviateNumberNoF(number)));

    /// <summary>
    /// The first helper cuts 1234.9 and leaves -12345 ungrouped, while the second rounds and
    /// groups. The second also pads to two digits, returns a text as it came, and gives an empty
    /// text for null.
    /// </summary>
    [Theory]
    [InlineData(5, "5", "05")]
    [InlineData(0L, "0", "00")]
    [InlineData(100L, "100", "100")]
    [InlineData(1234567, "1,234,567", "1,234,567")]
    [InlineData(-12345, "-12345", "-12,345")]
    [InlineData(1234.9, "1,234", "1,235")]
    [InlineData("2500", "2,500", "2500")]
    [InlineData(null, "0", "")]
    public void Thousands(object? value, string number, string plain) =>
        Assert.Equal((number, plain), (Utilities.ThousandSeparatorNumber(value), Utilities.ThousandSeparator(value)));

    /// <summary>
    /// The same 12.5 percent reads 13%, 12.5% or 12%, depending on the helper. The last one also
    /// keeps its result between 0% and 100%.
    /// </summary>
    [Theory]
    [InlineData(0.125, "13%", "12.5%", "12%", "12%")]
    [InlineData(0.15, "15%", "15%", "15%", "15%")]
    [InlineData(0.145, "15%", "14.5%", "14%", "14%")]
    [InlineData(12.345, "1,235%", "1234.5%", "1234%", "100%")]
    [InlineData(-0.5, "-50 %", "-50%", "-50%", "0%")]
    public void Percentages(double value, string test, string general, string whole, string clamped) =>
        Assert.Equal((test, general, whole, clamped),
            (Utilities.TestPercentString(value), Utilities.ToPercentNumber((float)value),
            Utilities.ToPercentNumber_INT((float)value), Utilities.TestPercentString1(value)));

    [Fact]
    public void Fixed_lengths_drop_whole_groups()
    {
        // Groups of three digits are dropped without rounding: 123456789 loses its 789 and becomes
        // 123,456K. With a length of 10 the whole of 1234567 fits.
        Assert.Equal(["1,234K", "123,456K", "1,234M", "999"],
            new double[] { 1234567, 123456789, 1234567890, 999 }.Select(n => Utilities.FixedLengthAbbreviateNumber(n)));
        Assert.Equal("1,234,567", Utilities.FixedLengthAbbreviateNumber(1234567, 10));
        // Here the caller names the unit, so 500 in thousands is written 0.5K.
        Assert.Equal(["0.5K", "500", "1,234K", "1M"],
            new[] { (500, "K"), (500, "E"), (1234567, "K"),
                (1234567, "M") }.Select(c => Utilities.FixedLengthAbbreviateNumber_1(c.Item1, c.Item2)));
    }

    [Fact]
    public void Picture_digits()
    {
        static string Tags(string sheet, params int[] indices) =>
            string.Concat(indices.Select(i => $"<sprite=\"{sheet}\" index={i}>"));
        // A digit's index in the sheet is the digit itself, and index 10 is the thousands comma of
        // 1,250.
        Assert.Equal(Tags("jiesuan_4", 1, 10, 2, 5, 0), Utilities.SpriteAssetFontSettlement4(1250));
        // Just the part between the sf marks becomes pictures, and the marks disappear.
        Assert.Equal("WIN " + Tags("X", 18, 5) + "!", Utilities.SpriteAssetFontAdapter("WIN <sf>$5</sf>!", "X"));
        Assert.Equal("5", Utilities.SpriteAssetFontAdapter("5", "X", false));
        // Capital B and the comma have pictures and the blank is kept, but the small b leaves
        // nothing behind.
        Assert.Equal(Tags("DealCoins", 11, 1, 37) + " ", Utilities.SpriteAssetFontDealCoins("B1, b"));
    }

    [Fact]
    public void Lists_from_texts_and_loose_lists()
    {
        Assert.Equal([1, 2], Utilities.StringToListInt("1,,2"));
        // Naming the separator changes the rule: the empty part is skipped above but throws here.
        Assert.Throws<FormatException>(() => Utilities.StringToListInt("1,,2", ','));
        Assert.Equal([[1, 2], [3]], Utilities.StringToListListInt("1,2;;3"));
        // An index past the end gives -1 here, whereas TryGetValue below gives 0.
        Assert.Equal((7, -1), (Utilities.GetStringToListIntAtIndex("5,6,7", 2),
            Utilities.GetStringToListIntAtIndex("5,6,7", 3)));
        Assert.Equal(["a", "", "b"], Utilities.StringToListString("a,,b"));
        // Loose entries that are no text, or are empty, are left out. The int version instead
        // keeps a place for what it cannot convert, so true becomes 0.
        Assert.Equal(["x", "y"], Utilities.ListObjectToListString(["x", 5, "", null, "y"]));
        Assert.Equal([1, 2, 0], Utilities.ListObjectToListInt([1.9, "2", true]));
        Assert.Equal((0, 3), (Utilities.TryGetValue([1, 2, 3], 3), Utilities.TryGetValue([1, 2, 3], 2)));
        Assert.Equal("a", Utilities.RandomSortList(["a", "b", "c"])[^1]);
        Assert.Equal(2, Utilities.GetCountInDictList(new Dictionary<int, List<int>?> { [1] = [1, 2], [2] = null,
            [3] = [] }));
        var error = Assert.Throws<FormatException>(() => CommonUtil.ParseTwoDimIntArray(["1,2,3", "4,5"]));
        // The first row sets the length, and rows are numbered from 0, so the second one is
        // reported as row 1.
        Assert.Equal("Invalid PayTable row:1", error.Message);
    }

    [Fact]
    public void Versions_addresses_and_platform_values()
    {
        // A bare major number is filled up to three parts, but 3.1 is left alone.
        // FixInvalidVersion replaces the bare number with the default instead.
        Assert.Equal(("3.0.0", "3.1"), (CommonUtil.FixIntVersion("3"), CommonUtil.FixIntVersion("3.1")));
        Assert.Equal(("d", "3.1.2"),
            (CommonUtil.FixInvalidVersion("3", "d"), CommonUtil.FixInvalidVersion("3.1.2", "d")));
        Assert.True(CommonUtil.IsHTTPURL("HTTPS://x"));
        Assert.False(CommonUtil.IsHTTPURL("ftp://x"));
        var perPlatform = new Dict { ["k"] = new Dict { ["Android"] = 5L, ["iOS"] = 6L }, ["one"] = 7L };
        // A tree under the key is read by platform, here Android; a plain value is used directly,
        // and a missing key gives the default.
        Assert.Equal((5, 7, 1), (CommonUtil.GetPlatformValue(perPlatform, "k", 1),
            CommonUtil.GetPlatformValue(perPlatform, "one", 1), CommonUtil.GetPlatformValue(perPlatform, "no", 1)));
        // Seconds are counted from the start of 1970, so one day later is 86400, with no shift for
        // a time zone.
        Assert.Equal(86400, Utilities.TotalSeconds(new DateTime(1970, 1, 2)));
    }
}
