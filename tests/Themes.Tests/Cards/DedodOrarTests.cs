using Game.Slots.Data;
using Game.Slots.Design;
using Support.Machines;
using Themes.Cards;

namespace Themes.Tests.Cards;

public sealed class DedodOrarTests
{
    const string Key = nameof(DedodOrarMachineData), OneBall = "*,Ball1,*;*,Cow,*;*,Pig,*;*,Cow,*;*,Pig,*";

    [Fact]
    public void A_new_card_is_stored_before_the_first_spin()
    {
        using var first = new Stored<DedodOrarMachineData>("dedod-orar");
        using var again = new Stored<DedodOrarMachineData>("dedod-orar", (Key, first[Key]));
        Assert.Equal(3, Marked(first.Data).Count);
        Assert.Equal(Marked(first.Data), Marked(again.Data));
    }

    [Fact]
    public void The_card_of_an_ultra_bet_that_the_ladder_has_caught_up_with_goes_to_the_ladder()
    {
        var services = MachineSimulator.Alone(MachineStory.Library.LineTables, 1, 2_000_000);
        (services.Store, services.Player.currentBetNumber) = (new SlotStore(), 2_000_000);
        services.Store.SetStringEncrypt("UltraBets", "[1500000]");
        services.Store.SetStringEncrypt(Key, """
            {
              "mBet_BingoIndex_JackpotTagDict_Dict": { "1500000": { "0": 1 } },
              "mBet_BingoIndex_MultiplierBallDict_Dict": { "1500000": { "3": 9 } }
            }
            """);
        _ = new MachineSimulator("DedodOrar", MachineStory.Library.Open("dedod-orar")!, services);
        Assert.Contains("""
            "1000000":{"3":9}
            """, services.Store.GetStringDecrypt(Key));
    }

    [Fact]
    public void Crossing_lines_give_their_common_cell_once_and_a_jackpot_cell_no_spin()
    {
        // The top row and the left column, whose first cell is a jackpot.
        var balls = string.Join(',', new[] { 1, 2, 3, 4, 5, 10, 15, 20 }.Select(cell => $"'{cell}':{cell + 1}"));
        using var game = new Stored<DedodOrarMachineData>("dedod-orar", (Key,
            "{'mBet_BingoIndex_JackpotTagDict_Dict':{'1000':{'0':1}},'mBet_BingoIndex_JackpotBallDict_Dict':{'1000':{'0':1}},"
            + "'mBet_BingoIndex_MultiplierBallDict_Dict':{'1000':{" + balls + "}}}"));
        game.Data.Spin(OneBall);
        Assert.Equal(8, game.Data.awardProcess.wfst);
        Assert.DoesNotContain("'0'", game[Key]);

        game.Data.DealPreSpin();
        Assert.Equal([0], game.Data.mBingoIndex_FreespinPreJackpot_List);
        game.Data.Spin(OneBall);
        Assert.Equal((1, game.Data.GetBingoItemDataByIndex(1)!.Multiplier),
            (game.Data.mMultiplierBingoIndex, game.Data.awardProcess.m));
    }

    static List<int> Marked(DedodOrarMachineData data) =>
        [.. Enumerable.Range(0, 25).Where(cell => data.GetBingoItemDataByIndex(cell) != null)];
}
