/*
 * Checks the cards, respins and hen house of RadizaVizor without a scene. Records are seeded
 * through Stored, a grid of nine symbols is spun, and the awards and the stored record are
 * compared; the last test switches to another set of data, which has a card of its own.
 */
using Themes.Cards;

namespace Themes.Tests.Cards;

public sealed class RadizaVizorTests
{
    const string Cards = RadizaVizorMachineData.RadizaVizorBingoData, House = RadizaVizorMachineData.HenHouseDataKey;

    [Fact]
    public void Crossing_lines_pay_their_common_cell_twice_and_the_empty_card_is_stored_with_the_spin()
    {
        using var game = new Stored<RadizaVizorMachineData>("radiza-vizor",
            (Cards, "{'1000':{'1':1,'2':2,'3':3,'6':4},'2000':{'4':9}}"));
        game.Data.Spin("AnyBall;Corn;Corn;Corn;Leaves;Leaves;Leaves;Pumpkin;Pumpkin");
        // The row gives 1 + 2 and the column 3 + 4, which makes 10; the new ball on cell 0 lies on
        // both and counts twice.
        Assert.Equal(100 * (10 + 2 * game.Data.paidCard["0"]), game.Machine.State.onceSpinWinCoins, 3);
        Assert.Equal("{'1000':{},'2000':{'4':9}}", game[Cards].Replace(".0", ""));
    }

    [Fact]
    public void A_jackpot_waits_for_the_end_of_the_respins_and_balls_mark_nothing_in_them()
    {
        using var game = new Stored<RadizaVizorMachineData>("radiza-vizor");
        var data = game.Data;
        data.Spin("GoldHen;Hen;Hen;Hen;Hen;Hen;Hen;Corn;Corn");
        Assert.True(data.awardProcess.trs && data.awardResult.GetJackpotWin().Count == 0);
        data.Spin("*;*;*;*;*;*;*;Hen;AnyBall");
        // The ball beside the eighth hen leaves the card empty, and only now, with trs false, is
        // the jackpot given.
        Assert.Equal((false, 0), (data.awardProcess.trs, data.Card.Count));
        Assert.Equal([1], data.awardResult.GetJackpotWin());
    }

    [Theory]
    [InlineData("8,0", 0)]
    [InlineData("9,0", 1)]
    [InlineData("24,1", 2)]
    [InlineData("39,2", 3)]
    public void The_hen_house_grows_at_10_25_and_40_turkeys(string before, int level)
    {
        // The grid below holds one turkey, so 8 becomes 9 and stays at level 0, while 9 becomes 10
        // and reaches level 1.
        using var game = new Stored<RadizaVizorMachineData>("radiza-vizor", (House, $"{{'1000':[{before}]}}"));
        // During respins no turkey opens it.
        game.Data.Spin("GoldHen;Hen;Hen;Turkey;Corn;Corn;Corn;Leaves;Leaves");
        Assert.Equal(level, game.Data.HenHouseLevel);
    }

    [Fact]
    public void A_card_without_an_open_cell_is_multiplied_once_and_paid()
    {
        using var game = new Stored<RadizaVizorMachineData>("radiza-vizor");
        var sets = game.Data.dataSwitch;
        sets.SwitchData(RadizaVizorGameAMachineData.Set, true);
        var coop = (RadizaVizorGameAMachineData)sets.machineData.Spin(string.Join(';',
            Enumerable.Repeat("AnyBall", 9)));
        Assert.Equal(2 * coop.markedCard.Values.Sum(), coop.paidCard.Values.Sum());
        // Three rows, three columns and two diagonals make 8 lines, yet the factor stays at 2.
        Assert.Equal((8, 0, 2), (coop.AwardLineList.Count, coop.Card.Count, coop.Multiplier));
    }
}
