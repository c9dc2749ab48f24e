/*
 * Tests rules shared by several machine classes on small machines made by MachineBuilder. Spin
 * does what a round does to the data, a reset and then a new result, and Grid turns the last
 * screen into text to compare. Random numbers come from the fixture, either as fixed draws or as a
 * seeded generator.
 */
using Game.Slots.Data;

namespace Game.Tests.Slots;

/// <summary>The rules that many machines derive from.</summary>
public sealed class CommonGameTests : SlotFixture
{
    const string Marked = Attributes + ", 'F': {'Index': 10, 'IsFeature': true}, 'S': {'Index': 11, 'IsStack': true}";

    static MachineData Spin(MachineData data)
    {
        // The reset is told whether the previous result left a respin open, so repeated calls on
        // the same data continue a series.
        data.machineGameState.ResetOnSpinStart(data.awardProcess.trs);
        data.CreateData();
        return data;
    }

    static string Grid(MachineData data) =>
        string.Join(';', data.awardProcess.getLastDisplaySymbols()!.Select(reel => string.Join(',', reel)));

    /// <summary>
    /// The sign points to the better neighbour: -1 to the one listed before, 1 to the one after. In
    /// these rows 8 beats 7, 7 beats 1 and 1 beats 2. At the edge there is just one neighbour to go
    /// to.
    /// </summary>
    [Theory]
    [InlineData("1,10,2", -1)]
    [InlineData("1,10,7", 1)]
    [InlineData("8,10,7", -1)]
    [InlineData("7,10,8", 1)]
    [InlineData("10,1,1", 1)]
    public void A_feature_symbol_gives_way_to_its_better_neighbour(string reel, int move)
    {
        var data = Spin(new MachineBuilder { Class = nameof(MoveDownorUpMachineData), Symbols = Marked,
            Fixed = $"1,1,1;{reel};2,2,2" }.Build().machineData);
        Assert.Equal([0, move, 0], data.awardProcess.moves);
        // Two screens are recorded, the one before the move and the one after it.
        Assert.Equal(2, data.awardProcess.dp.Count);
    }

    [Fact]
    public void A_red_screen_plays_its_series_as_a_trigger_and_respins()
    {
        const string hit = "{'name': 'Win', 'weight': 5}";
        var data = new MachineBuilder
        {
            Class = nameof(RedScreenMachineData),
            Extra = "'Stack': {}, 'PostGame': {'Class': 'RedScreenPostGame', "
                + $"'Data': {{'Pays': [[{hit}, {hit}, {hit}]], 'PayResults': {{'NO': '0,1,2', 'Win': '0,0,0;'}}}}}}",
        }.Build().machineData;
        Draw();
        // One trigger and two respins: fh counts the steps 0, 1 and 2, and each wins. With the
        // draw changed no series starts, and fh is -1.
        Assert.Equal([(0, true), (1, true), (2, true)], [Next(), Next(), Next()]);
        Draw(1);
        Assert.Equal((-1, false), Next());

        (int, bool) Next() => (Spin(data).awardProcess.fh, data.awardResult.v > 0);
    }

    [Fact]
    public void Stacks_become_one_symbol_for_each_reel_also_on_running_strips()
    {
        var data = Spin(new MachineBuilder
        {
            Symbols = Marked, Strips = ["11;11;11"],
            Extra = "'Stack': {'ListIntBaseGameStack': '1,2,3,1'}, 'PostGame': {'Class': 'StackGameData'}",
        }.Build().machineData);
        // The entry '1,2,3,1' is the list 1, 2, 3 with weight 1, one symbol per reel in place of
        // 11. A symbol generated for reel 2 while it runs must be the same 3 that it stops on.
        Assert.Equal(("1,1,1;2,2,2;3,3,3", 3), (Grid(data), data.GenerateSymbolValue(2, 0)));
    }

    [Fact]
    public void Placeholders_that_only_pass_by_leave_the_next_result_alone()
    {
        Assert.Equal(Second(passing: 0), Second(passing: 7));

        string Second(int passing)
        {
            // Both runs start from the same seed, so the second grid can differ only if the
            // symbols generated in between used up numbers meant for results.
            Services.Random = new SlotRandom(5);
            var data = Spin(new MachineBuilder
            {
                Symbols = Marked, Strips = ["11;11;11"],
                Extra = "'Stack': {'IntJackPotRandomStack': '1,1;2,1;3,1'}, "
                    + "'PostGame': {'Class': 'ReplaceJackpotData'}",
            }.Build().machineData);
            for (var i = 0; i < passing; i++) Assert.InRange(data.GenerateSymbolValue(0, 0), 1, 3);
            return Grid(Spin(data));
        }
    }

    [Fact]
    public void A_jackpot_pick_whose_table_runs_out_ends_and_is_reported()
    {
        var data = new MachineBuilder
        {
            Extra = "'Stack': {'IntJackpotBonusStack': '0,1;0,1;1,1'}, "
                + "'BonusGame': {'Class': 'JackpotBonusData', 'Data': {'Max': 3}}",
        }.Build().machineData;
        data.bonusGameData!.CreateData(data);
        // Max asks for three alike, but the table has two 0s and one 1. The pick ends with -1 for
        // no jackpot, and one problem is noted.
        Assert.Equal((-1, 1), (((JackpotBonusAward)data.bonusGameData.GetGameAward()).j, Services.Problems.Count));
    }

    [Fact]
    public void A_line_of_wilds_pays_times_their_multipliers()
    {
        var data = Spin(new MachineBuilder
        {
            Lines = "One", Fixed = "1,7,1;2,8,2;3,7,3", Rules = "'SymbolList': '7,8', 'AwardMap': {'3': 10}",
        }.Build(bet: 1).machineData);
        var plain = data.awardResult.v;
        data.MultiplyAllWildLines();
        // Without this a line that pays nothing would pass, as 12 times 0 is 0.
        Assert.True(plain > 0);
        Assert.Equal((12 * plain, 12 * plain), (data.awardResult.v, data.awardResult.awardPayLineInfo[0].v));
    }

    /// <summary>
    /// The card is five cells wide. The order is above, below, right, left: for 12 that is 7, 17,
    /// 13, 11. Corners leave out what lies beyond the edge.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 5, 1 })]
    [InlineData(12, new[] { 7, 17, 13, 11 })]
    [InlineData(24, new[] { 19, 23 })]
    public void Cells_of_a_card_touch_within_its_edges(int cell, int[] near) =>
        Assert.Equal(near, CommonBingoMachineData.GetShiftCoinsListByIndex(cell));
}
