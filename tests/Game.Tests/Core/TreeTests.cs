/*
 * Covers the JSON reader and writer, the Dict tree with its key order, the mapping onto typed
 * records, getters that follow a path, and the merging of trees. Many tests compare the text of a
 * tree, which checks values and order of keys at once. Input is mostly written with single quotes,
 * which Parse turns into double ones.
 */
using Game.Core;
using Game.Data;

namespace Game.Tests.Core;

public class TreeTests
{
    /// <summary>
    /// The cast makes a text whose root is not an object fail here.
    /// </summary>
    private static Dict Parse(string text) => (Dict)Json.Parse(text.Replace('\'', '"'))!;

    [Fact]
    public void A_long_text_comes_back_whole_wherever_it_is_cut_for_writing()
    {
        // The cherry takes two UTF-16 units and the quote needs an escape, so a cut every few
        // thousand characters can fall inside a pair or an escape.
        var text = string.Concat(Enumerable.Repeat("🍒\"", 20_000));
        Assert.Equal(text, Json.Parse(Json.Write(text)));
    }

    [Fact]
    public void Keys_keep_their_order_after_removals_and_through_text()
    {
        var tree = Parse("{'z': 1, 'a': 2, 'm': 3}");
        // A freed place must not be used again: "b" goes behind "m", and "z" comes back at the end
        // instead of at its old place.
        tree.Remove("z");
        tree["b"] = 4;
        tree["z"] = 5;
        Assert.Equal("""{"a":2,"m":3,"b":4,"z":5}""", tree.ToString());
    }

    [Fact]
    public void Values_come_back_from_text_in_their_kinds()
    {
        var tree = new Dict
        {
            ["int"] = 1, ["long"] = long.MaxValue, ["whole"] = 5.0, ["float"] = 0.1f, ["text"] = "Ünï \"q\" 🎰\n",
            ["none"] = null,
            ["typed"] = new Dictionary<int, List<int>> { [7] = [1, 2] }, ["nan"] = double.NaN,
            ["list"] = new List<object?> { true, new Dict() },
        };
        var back = Utilities.TestDictionaryClone(tree)!;
        // Whole numbers come back as long, while 5.0 stays a double. The float 0.1f is written as
        // 0.1, without the digits that widening would add.
        Assert.Equal([1L, long.MaxValue, 5.0, 0.1, tree["text"], null], back.Values.Take(6));
        // Number keys turn into text, and NaN, for which JSON has no form, is written as null.
        Assert.Equal("""{"typed":{"7":[1,2]},"nan":null,"list":[true,{}]}""", new Dict(back.Skip(6)).ToString());
        // An integer of 31 digits does not fit a long and becomes a double, as does a number with
        // an exponent even if it is whole.
        Assert.Equal(1e30, Json.Parse("1" + new string('0', 30)));
        Assert.IsType<double>(Json.Parse("1e3"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("{} x")]
    [InlineData("{\"a\": tru}")]
    [InlineData("\"\\ud800\"")]
    public void Broken_text_is_a_format_error_or_nothing(string text)
    {
        // The same text makes Parse throw and ParseDict return null. Half a surrogate pair, as in
        // the last case, counts as broken too.
        Assert.Throws<FormatException>(() => Json.Parse(text));
        Assert.Null(Json.ParseDict(text));
    }

    /// <summary>
    /// Mixes fields with a property, because the mapping has to fill both.
    /// </summary>
    public class Record
    {
        public int count;
        public long Coins { get; set; }
        public List<int> stops = [];
        public object? extra;
        public Dict? tree;
    }

    [Fact]
    public void Trees_map_onto_records()
    {
        // The 3.0 fits the int field, and "more", which has no member, is ignored. The untyped
        // field receives a loose list that holds longs.
        var record = Utilities.DictionaryToObject<Record>(
            Parse("{'count': 3.0, 'Coins': 90000000000, 'stops': [1, 2], 'extra': [1], 'tree': {'a': 1}, 'more': 1}"))!;
        Assert.Equal((3, 90000000000), (record.count, record.Coins));
        Assert.Equal([1, 2], record.stops);
        Assert.Equal(1L, Assert.IsType<List<object?>>(record.extra)[0]);
        Assert.Equal(record.tree!.ToString(), Json.ToObject<Record>(Json.Write(record))!.tree!.ToString());
    }

    [Fact]
    public void Path_getters_convert_or_fall_back()
    {
        var tree = Parse(
            "{'a': {'n': 3.9, 'm': -3.9, 's': '12', 't': '12.5', 'b': true, 'z': null, 'l': [1, 2], 'i': 7}}");
        // Fractions are cut towards zero and digits in a text are read. A bool, null, a list or a
        // missing key gives the fallback of 5.
        foreach (var (key, expected) in new[] { ("n", 3), ("m", -3), ("s", 12), ("b", 5), ("z", 5), ("x", 5),
            ("l", 5) })
            Assert.Equal(expected, DictionaryUtil.GetIntValue(tree, 5, "a", key));
        // A text that is no whole number throws instead of falling back, although the double
        // getter reads it.
        Assert.Throws<FormatException>(() => DictionaryUtil.GetIntValue(tree, 5, "a", "t"));
        Assert.Equal(12.5, DictionaryUtil.GetDoubleValue(tree, 0, "a", "t"));
        // The path leads on through a number, which holds nothing, so the fallback is returned; an
        // empty path and a null tree do the same.
        Assert.Equal(5, DictionaryUtil.GetIntValue(tree, 5, "a", "i", "q"));
        Assert.Equal(5, DictionaryUtil.GetIntValue(tree, 5));
        Assert.Equal(5, DictionaryUtil.GetIntValue(null, 5, "a"));
        Assert.False(DictionaryUtil.GetBoolValue(tree, false, "a", "i"));
        Assert.True(DictionaryUtil.GetBoolValue(tree, false, "a", "b"));
        Assert.Equal("-", DictionaryUtil.GetStringValue(tree, "-", "a", "i"));
        Assert.Equal("", DictionaryUtil.GetDictStringByKey(tree, "x"));
        Assert.Null(DictionaryUtil.GetListValue(tree, "a", "n"));
        Assert.Equal(2, DictionaryUtil.GetListValue(tree, "a", "l")!.Count);
        Assert.False(Utilities.TryGetValue<string>(DictionaryUtil.GetDictionaryValue(tree, "a")!, "z", out _));
        Assert.Equal(3.9, CommonUtil.GetValueWithPath(tree, "a/n", 0.0));
        // The type of the default decides the result. With an int, 3.9 is rounded to 4, where
        // GetIntValue cuts it to 3. Empty parts between slashes are skipped.
        Assert.Equal(4, CommonUtil.GetValueWithPath(tree, "/a//n/", 0));
        Assert.Equal(9, CommonUtil.GetValueWithPath(tree, "a/q", 9));
    }

    [Fact]
    public void Merging_goes_deep_and_changes_the_first_tree()
    {
        var first = Parse("{'a': {'x': 1, 'y': 2}, 'c': 1}");
        // Held on to so that the test can tell a nested tree changed in place from one that was
        // replaced.
        var inner = first["a"];
        DictionaryUtil.MergeDictionary(first, Parse("{'a': {'y': 3, 'z': 4}, 'b': 5, 'c': {'k': 0}}"));
        // A plain value gives way to a tree but keeps its place, so "c" stays ahead of the new
        // "b".
        Assert.Equal("""{"a":{"x":1,"y":3,"z":4},"c":{"k":0},"b":5}""", first.ToString());
        Assert.Same(inner, first["a"]);
        Assert.Equal("""{"a":2}""",
            DictionaryUtil.MergeDictionary(Parse("{'a': {'x': 1}}"), Parse("{'a': 2}")).ToString());
    }

    /// <summary>
    /// Two neighbouring segments whose bounds are tested from both sides: 499 still belongs to the
    /// first and 500 to the second.
    /// </summary>
    const string Halves =
        "{'Data': {'p': 1, 'q': 1}, 'Segments': {'0-499': {'Data': {'p': 2}}, '500-999': {'Data': {'p': 3}}}}";

    /// <summary>
    /// Where two ranges fit, the earlier one wins: 5 lies in 0-999 and in 0-10 and gets 2. Without
    /// a fitting range the data stays as it is, and a tree without "Data" is returned whole.
    /// </summary>
    [Theory]
    [InlineData(Halves, 499, "{'p':2,'q':1}")]
    [InlineData(Halves, 500, "{'p':3,'q':1}")]
    [InlineData("{'Data': {}, 'Segments': {'0-999': {'Data': {'p': 2}}, '0-10': {'Data': {'p': 3}}, 'bad': 0}}", 5,
        "{'p':2}")]
    [InlineData("{'Data': {'p': 1}, 'Segments': {'5-9': {'Data': {'p': 2}}}}", 4, "{'p':1}")]
    [InlineData("{'Data': {'p': 1}}", 4, "{'p':1}")]
    [InlineData("{'p': 1}", 4, "{'p':1}")]
    public void The_first_fitting_segment_overrides_the_data(string wrapper, int segment, string expected) =>
        Assert.Equal(expected.Replace('\'', '"'), DictionaryUtil.MergeData(Parse(wrapper), segment).ToString());
}
