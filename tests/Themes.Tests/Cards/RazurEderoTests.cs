/*
 * Checks how RazurEdero pays a full line of its card, and how its fifth run of free spins borrows
 * another bet and another card. Both tests seed a record through Stored, drive the data by hand
 * and compare the records afterwards.
 */
using Themes.Cards;

namespace Themes.Tests.Cards;

public sealed class RazurEderoTests
{
    const string Card = RazurEderoMachineData.StoreKey + "1000",
        Progress = RazurEderoMachineData.StoreKey + "SuperFreespinData";

    [Fact]
    public void The_multipliers_of_a_line_add_up_and_multiply_only_its_other_cells()
    {
        // The top row is full: 10, 2x, 3x, 20, 10.
        using var game = new Stored<RazurEderoMachineData>("razur-edero", (Card,
            "{'mBingoIndex_MultiplierBallDict':{'1':2,'2':3},"
                + "'mBingoIndex_CoinsBallDict':{'0':10,'1':0,'2':0,'3':20,'4':10,'24':50}}"));
        var data = game.Data.Spin("*,AnyBall,*;*,Ace,*;*,King,*;*,Ace,*;*,King,*");
        Assert.Equal([0, 1, 2, 3, 4], game.Data.mBingoIndexWinLineCollectList);
        // 2x and 3x make 2 + 3 = 5, where a product would make 6.
        Assert.Equal(5 * game.Data.Collected.Sum(item => item.Coins), data.bonusGameData!.GetGameAward().v);
        Assert.Equal(1, game.Data.GetBingoItemDataByIndex(24)!.mExtraMultiplier);
        // The old card has left the record already, though memory still holds cell 24; after
        // EndBingo the record has a new one.
        Assert.DoesNotContain("'24'", game[Card]);

        game.Data.EndBingo();
        Assert.NotEmpty(Game.Data.Json.ToObject<RazurEderoMachineData.BingoMapData>(game[Card]
            .Replace('\'', '"'))!.GetBingoMapData());
    }

    [Fact]
    public void The_fifth_run_is_played_at_the_average_bet_on_a_card_of_its_own()
    {
        using var game = new Stored<RazurEderoMachineData>("razur-edero",
            (Progress, "{'mTotalCost':9000,'mSpinCount':3,'mFreespinCounter':5}"));
        // Read before the run, to show later that the card of bet 1000 comes through unchanged.
        var (own, state) = (game[Card], game.Machine.State);
        game.Data.SimulateFreespinStart(game.Machine);
        // 9000 spent in 3 spins gives the average bet of 3000, and the counter is back at 0.
        Assert.Equal((3000, 0), (state.currentBetNumber, game.Data.mFreespinCounter));
        Assert.NotEqual(own, game[RazurEderoMachineData.StoreKey + RazurEderoMachineData.SuperBet]);

        Assert.True(game.Data.OnFreespinEnd());
        Assert.Equal((1000, own), (state.currentBetNumber, game[Card]));
    }
}
