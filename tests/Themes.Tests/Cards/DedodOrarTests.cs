/*
 * Checks the bingo card of DedodOrar: that it is stored, what crossing lines give, and how a
 * jackpot behaves before a free spin. The first two tests work on a Stored machine and its
 * records; the last replays a take from the library in a full game while the jackpot pool is
 * raised from outside.
 */
using Game.Slots.Data;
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
        // The second machine starts from the record of the first, which is written though no spin
        // has been made.
        using var again = new Stored<DedodOrarMachineData>("dedod-orar", (Key, first[Key]));
        Assert.Equal(3, Marked(first.Data).Count);
        Assert.Equal(Marked(first.Data), Marked(again.Data));
    }

    [Fact]
    public void Crossing_lines_give_their_common_cell_once_and_a_jackpot_cell_no_spin()
    {
        // The top row and the left column, whose first cell is a jackpot.
        var balls = string.Join(',', new[] { 1, 2, 3, 4, 5, 10, 15, 20 }.Select(cell => $"'{cell}':{cell + 1}"));
        using var game = new Stored<DedodOrarMachineData>("dedod-orar", (Key,
            "{'mBet_BingoIndex_JackpotTagDict_Dict':{'1000':{'0':1}},"
                + "'mBet_BingoIndex_JackpotBallDict_Dict':{'1000':{'0':1}},"
                + "'mBet_BingoIndex_MultiplierBallDict_Dict':{'1000':{" + balls + "}}}"));
        game.Data.Spin(OneBall);
        // Row 0 to 4 and column 0, 5, 10, 15, 20 cover nine different cells; without jackpot cell
        // 0 that leaves 8 spins.
        Assert.Equal(8, game.Data.awardProcess.wfst);
        Assert.DoesNotContain("'0'", game[Key]);

        game.Data.DealPreSpin();
        Assert.Equal([0], game.Data.mBingoIndex_FreespinPreJackpot_List);
        game.Data.Spin(OneBall);
        // Cell 0 holds the jackpot, so the multipliers begin at cell 1.
        Assert.Equal((1, game.Data.GetBingoItemDataByIndex(1)!.Multiplier),
            (game.Data.mMultiplierBingoIndex, game.Data.awardProcess.m));
    }

    [Fact]
    public void A_jackpot_that_is_paid_before_a_free_spin_stands_still_meanwhile() =>
        PlayedGame.Run(Seat.Seasoned, static game =>
        {
            game.Enter("DedodOrar");
            var take = new Scout("DedodOrar", MachineStory.Library.Open("dedod-orar")!).Takes()
                .Find(take => take.Title.Contains("jackpot 2"))!;
            game.GoToLobby();
            // Filled from the lobby, so that the machine finds the record when it is entered
            // again.
            Scout.Fill(SlotServices.Current.Store, take.Stored);
            game.Enter("DedodOrar");
            var (chance, pool, shown) = (new Chance(SlotServices.Current), 0L, new HashSet<long>());
            foreach (var spin in take.Spins)
            {
                chance.Begin(spin);
                game.StartSpin();
                game.FinishSpin(() =>
                {
                    // The others play on.
                    JackpotData.Instance.OnMessageReceive(new() { ["jkptData"] = $"{{\"DedodOrar\":[0,0,{++pool}]}}" });
                    // The pool rises with each call, so an amount that followed it would add more
                    // values to the set.
                    if (game.Shows("JackpotWinDialog"))
                        shown.Add(game.Machine.machineController.dataSwitch.jackpotRoom.GetServerAddPoolCoins(2));
                    return false;
                });
            }
            // A single value also proves that the dialog has been seen at all.
            Assert.Single(shown);
        });

    static List<int> Marked(DedodOrarMachineData data) =>
        [.. Enumerable.Range(0, 25).Where(cell => data.GetBingoItemDataByIndex(cell) != null)];
}
