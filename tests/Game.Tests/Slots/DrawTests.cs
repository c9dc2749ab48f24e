/*
 * Tests the drawing layer below the machines: weighted entries, strips with a visible window, sets
 * of strips, the choice between strips and fixed grids, and the tension rules. Weighted texts are
 * read from their end, so the expected orders run against the written ones. Draw fixes the next
 * random numbers and has to come before the call that uses them. Where strips are written
 * downwards, as in "3;2;1;0", a value equals its index, which makes windows easy to read.
 */
using Game.Data;
using Game.Slots.Data;

namespace Game.Tests.Slots;

public class DrawTests : SlotFixture
{
    [Fact]
    public void Weighted_lists_are_read_from_their_end()
    {
        var strip = new RandomStrip<int>("7,10;8,30;9");
        // A missing weight counts as 1, so the total is 10 + 30 + 1 = 41.
        Assert.Equal([(9, 1), (8, 30), (7, 10)], strip.weightDatas.Select(w => (w.value, w.weight)));
        Assert.Equal(41, strip.TotalWeights);
        Assert.Equal((5, 1), (new WeightData<int>("5,").value, new WeightData<int>("5,").weight));
        // The last part of a list entry is its weight. Lists of numbers skip empty parts, lists of
        // strings keep them.
        Assert.Equal([1, 2], new WeightData<List<int>>("1,,2,4").value);
        Assert.Equal(["x", "", "y"], new WeightData<List<string>>("x,,y,4").value);
        // A trailing semicolon adds an empty entry of weight 1, and reading from the end puts it
        // first.
        Assert.Equal(("", 1), (new RandomStrip<string>("a,2;").GetValue(0),
            new RandomStrip<string>("a,2;").weightDatas[0].weight));
        Assert.Equal((2.5f, 3, true), (new WeightData<float>(Tree("'Value': '2.5', 'Weight': 3, 'Flag': true")) is var w
            ? (w.value, w.weight, w.flag) : default));
    }

    /// <summary>
    /// An empty value, a weight that is no number, an empty entry after a semicolon and a bare
    /// letter all fail for int, while string strips take the last two.
    /// </summary>
    [Theory]
    [InlineData(",3")]
    [InlineData("1,x")]
    [InlineData("1,2;")]
    [InlineData("a")]
    public void Texts_that_are_no_numbers_are_errors(string text) =>
        Assert.Throws<FormatException>(() => new RandomStrip<int>(text));

    /// <summary>
    /// In "1,1;2,3" the 2 is read first and covers the draws 0 to 2, the 1 covers 3. An entry of
    /// weight 0 covers nothing, but if no entry has weight, the last one read is taken: 1 in
    /// "1,0;2,0;3,0".
    /// </summary>
    [Theory]
    [InlineData("1,1;2,3", 0, 2)]
    [InlineData("1,1;2,3", 2, 2)]
    [InlineData("1,1;2,3", 3, 1)]
    [InlineData("5,0", 0, 5)]
    [InlineData("1,0;2,0;3,0", 0, 1)]
    [InlineData("1,2;2,0;3,4", 3, 3)]
    [InlineData("1,2;2,0;3,4", 4, 1)]
    public void A_draw_falls_to_the_entry_that_covers_it_and_the_rest_to_the_last(string text, int draw, int value)
    {
        Draw(draw);
        Assert.Equal(value, new RandomStrip<int>(text).GetAndCreateOne());
    }

    [Fact]
    public void Long_strips_are_drawn_in_proportion_also_after_a_change()
    {
        var strip = new RandomStrip<int>(string.Join(';', Enumerable.Range(0, 300).Select(i => $"{i},{i % 7 * 100}")));
        for (var round = 0; round < 2; round++)
        {
            var sum = 0;
            foreach (var entry in strip.weightDatas)
            {
                // Tries the first and the last number that belong to the entry. One of weight 0
                // covers none and is passed over.
                Draw(sum, sum + entry.weight - 1);
                if (entry.weight > 0) Assert.Equal((entry.value, entry.value),
                    (strip.GetAndCreateOne(), strip.GetAndCreateOne()));
                sum += entry.weight;
            }
            // One weight grows by 5 and another shrinks by 5, so the total stays the same while
            // the sums from entry 11 to 200 shift. A lookup that was renewed only on a new total
            // would fail in the second round.
            strip.weightDatas[10].SetWeight(strip.weightDatas[10].weight + 5);
            strip.weightDatas[200].SetWeight(strip.weightDatas[200].weight - 5);
            strip.weightDatas[50].SetValue(1000);
        }
    }

    [Fact]
    public void A_window_lies_around_its_stop_and_moves_round_the_strip()
    {
        var strip = new RandomStrip<int>(string.Join(';', Enumerable.Range(0, 10).Reverse()));
        // The stop is the middle cell, so a window of 3 at stop 0 begins one before it, at 9. For
        // 4 cells at stop 5 it begins two before, at 3.
        Assert.Equal([9, 0, 1], strip.CreateResult(3, 0));
        Assert.Equal((9, 1), (strip.resultStartAtReel, strip.resultEndAtReel));
        strip.MoveResult(1);
        Assert.Equal([0, 1, 2], strip.results);
        strip.MoveResult(-2);
        Assert.Equal([8, 9, 0], strip.results);
        Assert.Equal([3, 4, 5, 6], strip.CreateResult(4, 5));
        // SetResult takes the position as the first cell instead. 18 wraps round the ten entries
        // to 8, yet the start is remembered as 18.
        Assert.Equal([8, 9, 0, 1], strip.SetResult(4, 18));
        Assert.Equal((18, -10000), (strip.resultStartAtReel, strip.GetOffValue(0)));
        strip.CreateResult(3, 1);
        Assert.Equal((-10000, 2), (strip.GetOffValue(-1), strip.GetOffValue(2)));
        // A window longer than the strip goes round it again and still has the full length.
        Assert.Equal(12, strip.CreateResult(12, 3).Count);
        Assert.True(new RandomStrip<bool>("true").GetValue(7));
    }

    [Fact]
    public void Different_values_come_once_each_and_no_more_than_there_are()
    {
        var strip = new RandomStrip<int>("1,5;2,1;3,9");
        var drawn = new List<int>();
        // Nine are asked for but three exist, so the drawing ends there, and the strip itself
        // keeps all its entries.
        strip.GetDifferentValuesAndDoAction(9, drawn.Add);
        Assert.Equal([1, 2, 3], drawn.Order());
        Assert.Equal(3, strip.Count);
        // The first copy leaves out the value 2. The second takes 5 off the weight of 3, from 9 to
        // 4.
        Assert.Equal([3, 1], new RandomStrip<int>(strip, [2], true).GetValueList());
        Assert.Equal([4, 1, 5], new RandomStrip<int>(strip, [3], 5).weightDatas.Select(w => w.weight));
    }

    [Fact]
    public void Held_reels_keep_their_strip_and_window()
    {
        Draw();
        var set = new RandomStripCombination<int>(["3;2;1;0", "3;2;1;0", "3;2;1;0"]);
        // A stop of -1 is drawn, here as 0, which gives 3, 0, 1; the given stop 2 gives 1, 2, 3.
        set.CreateResult([3, 3, 3], [-1, 2, -1]);
        Assert.Equal([1, 2, 3], set.GetStripResults(1)!);
        Assert.Equal([3, 0, 1], set.GetStripResults(0)!);
        set.ExcludeResultReelIndexes = [1];
        set.ChangeReelStrip(new RandomStripCombination<int>(["7", "7", "7"]));
        // Reel 1 is held and keeps both window and values despite the new strips. Stops missing
        // from the list are drawn.
        set.CreateResult([3, 3, 3], [5]);
        Assert.Equal([[7, 7, 7], [1, 2, 3], [7, 7, 7]], Enumerable.Range(0, 3).Select(i => set.GetStripResults(i)!));
        // Reels that do not exist answer with -10000, 0 or null and do not throw.
        Assert.Equal((-10000, 0, null), (set.GetResultValue(7, 0), set.GetResultsCount(7), set.GetStripResults(-1)));
        Assert.Equal((0, null), (new RandomStripCombination<int>((RandomStripCombination<int>?)null) is var none
            ? (none.Count, none.GetRandomStrip(0)) : default));

        // Each reel has its own replacement for the 7: reel 2 takes the third, 6.
        set.ChangeAtoB(7, [4, 5, 6]);
        Assert.Equal([6, 6, 6], set.GetStripResults(2)!);
        List<int> mine = [1, 1];
        // The set works on this very list from now on, so the changes below show up in mine.
        set.ForceChangeOneReelResult(0, mine);
        set.SetResultValue(0, 1, 9);
        Assert.Equal([1, 9], mine);
        // Writes into the list in place and no further than its length: two of the three values
        // are used. Row 5 in the next call lies outside and is ignored.
        set.ChangeOneReelResult(0, [3, 3, 3]);
        set.ChangeResult(new Dictionary<string, Dictionary<string, int>> { ["0"] = new() { ["1"] = 8, ["5"] = 8 } });
        Assert.Equal([3, 8], mine);
    }

    [Fact]
    public void Conditions_and_combinations_choose_the_strips_and_fixed_results_are_laid_over()
    {
        var layout = new MachineSubConfig(Tree("'reelLenths': '2,2'"));
        var data = new ResultData(Tree("""
            'DefaultReelStrips': 'Mix', 'ResultRawData': {
              'ReelStripCombinationSet': {'Low': ['1', '1'], 'High': ['2', '2']},
              'FixedResultCombinationSet': {'Gift': [{'Data': '3;3,4,5', 'Weight': 0}, {'Data': '5;6,7'}]},
              'ResultCombinationSet': {'Mix': {'Gift': 1, 'Low': 2, 'High': 1}, 'ACombSetRandom': {'Mix': 1}}}
            """));
        // Each draw resolves the mix, then both reels.
        foreach (var (draw, grid) in new[] { (1, "1,1;1,1"), (3, "2,2;2,2"), (0, "5,2;6,7"), (2, "1,1;1,1") })
        {
            Draw(draw);
            data.CreateRawResult(layout, null);
            Assert.Equal(grid, string.Join(';', data.GetCurrentSymbols().Select(c => string.Join(',', c))));
        }
        Draw(0, 0);
        // A mix may name another mix. The name reported is that of the inner one, and as it fell
        // on Gift there is a fixed grid and no strip name.
        Assert.Equal(("Mix", "", true), (data.resultRawData.GetSelectedResult("ACombSetRandom") is var s
            ? (s.rName, s.stripName, s.fixedResult != null) : default));
        Assert.Equal(("", null),
            (data.resultRawData.GetSelectedResult("nothing") is var n ? (n.stripName, n.rName) : default));
    }

    [Fact]
    public void A_default_that_names_fixed_results_lays_them_on_reels()
    {
        Draw(0);
        var data = new ResultData(
            Tree("'DefaultReelStrips': 'Gift', 'ResultRawData': {'ReelStripCombinationSet': {'Low': ['1', '1']}, "
                + "'FixedResultCombinationSet': {'Gift': [{'Data': '5;6'}]}}"));
        // Twice, since the second result is laid over reels that the first has already used.
        for (var draw = 0; draw < 2; draw++)
        {
            data.CreateRawResult(new MachineSubConfig(Tree("'reelLenths': '2,2'")), null);
            Assert.Equal([[5, 1], [6, 1]], data.GetCurrentSymbols());
        }
    }

    [Fact]
    public void Reels_to_change_are_different_and_never_more_than_can_be_picked()
    {
        Services.Random = new SlotRandom(3);
        var reels = new[] { 0, 3, 0, 3, 0 }.Select(weight => $"{{'WinSymbolDisappearWeight': {weight}}}");
        var rules = new ResultChangeConfig(Tree($"'ReelRandomConfig': [{string.Join(", ", reels)}]"));
        // Only the reels 1 and 3 have a weight, so asking for 5 still gives these two, while
        // asking for 0 gives one.
        Assert.Equal([1, 3], rules.NotHitReelIndexList(2).Order());
        Assert.Equal([1, 3], rules.NotHitReelIndexList(5).Order());
        Assert.Single(rules.NotHitReelIndexList(0));
        Assert.Equal((null, 1f), (new ResultChangeConfig(Tree("'FixedResult': 'x', 'RandomRate': 0.5")) is var bare
            ? (bare.fixedResult, bare.randomRate) : default));
    }

    [Fact]
    public void Extra_tables_take_their_type_from_their_name()
    {
        Draw();
        var extra = new ExtroInfos(
            Tree("'Stack': {'Int': '4', 'Integer': '5', 'ListIntX': '1,2,3,5;4,5,6,5', 'ListStringX': 'a,b,1', "
                + "'listint': 'x,1'}, 'Deep': {'n': 3}"));
        // A name that begins with Int holds numbers, also in "Integer". Case counts: "listint" is
        // a table of strings.
        Assert.Equal((4, 5, "x", 3), (extra.GetRandomInt("Int"), extra.GetRandomInt("Integer"),
            extra.GetRandomString("listint"), extra.GetIntValue("Deep", "n")));
        Assert.Equal([4, 5, 6], extra.GetRandomListInt("ListIntX"));
        Assert.Equal(["a", "b"], extra.GetRandomListString("ListStringX"));
        // Unknown names get a default for their type instead of an error.
        Assert.Equal((-1, "", null, 0), (extra.GetRandomInt("no"), extra.GetRandomString("no"),
            extra.GetRandomListInt("no"), extra.GetIntValue("no")));
    }

    [Fact]
    public void Tension_rises_with_the_symbols_counted_before()
    {
        // A 9 on reel i lights up only if i of them came before. Reels 0 and 1 never build
        // tension, as they would need 1000; the others do after 2.
        var items = string.Join(", ",
            Enumerable.Range(0, 5).Select(i =>
                $"'{i}': {{'symbols': '9', 'smartTriggerCount': {i}, "
                    + $"'anticipationTriggerCount': {(i < 2 ? 1000 : 2)}}}"));
        var group = new SmartEffectGroup([Tree($"'satisfyPayLine': false, 'SmartEffect': {{{items}}}")]);
        string Of(params string[] columns)
        {
            group.CreateSmartEffect([.. columns.Select(Utilities.StringToListInt)],
                new LineTable(LineTable.TableType.Line), false);
            // Shows for each reel the rows lit up, then "!" for tension or "." for none.
            return string.Join(' ', Enumerable.Range(0, 5).Select(group.smartEffectResult.getReelResult)
                .Select(r => string.Join(',', r.symbolDisplayIndex) + (r.anticipationTriggered ? "!" : ".")));
        }
        Assert.Equal("1. 2. ! ! !", Of("0,9,0", "0,0,9", "0,0,0", "0,0,0", "0,0,0"));
        // The 9 on reel 1 stays dark because reel 0 brought none, and so the count never reaches
        // 2.
        Assert.Equal(". . . . .", Of("0,0,0", "0,9,0", "0,0,0", "0,0,0", "0,0,0"));
        Assert.Equal("0,1. 0. 0! ! !", Of("9,9,0", "9,0,0", "9,0,0", "0,0,0", "0,0,0"));
    }
}
