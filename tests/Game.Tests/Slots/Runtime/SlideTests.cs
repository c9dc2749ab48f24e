/*
 * Checks reels that land on one grid and then slide to a second one before the win is shown. Each
 * round starts a normal spin, adds the moved grid to its process by hand, and compares the reels
 * twice: at READY with the first display, and after OneSpinEndMsg with the second.
 */
using Game.Slots.Bonus;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

public sealed class SlideTests : MachineFixture
{
    /// <summary>
    /// Symbols of the three visible rows, lowest first.
    /// </summary>
    int[] Shown(int reel) =>
        [.. Enumerable.Range(0, 3).Select(row => Machine.Reels[reel].positionMap[row].symbolValue)];

    [Fact]
    public void Reels_slide_on_to_the_next_grid_before_the_win_shows()
    {
        Open("clover-kettle", set: configs => configs.Node.Add(new OnPostRunProcess()));
        Listen("OneSpinEndMsg");
        for (var i = 0; i < 40; i++)
        {
            // The result is drawn as always; then two reels move by half a cell, one down and one up.
            Scene.DoSpin();
            var data = Machine.machineData;
            var strips = data.resultData.RandomStrips;
            var process = data.awardProcess;
            process.moves = [1, -1, 0];
            strips.MoveResult(process.moves);
            // The lists are copied, so the expected grid is a snapshot of the strips after the
            // move.
            List<List<int>> slid = [.. strips.reelStrips!.Select(strip => strip.results.ToList())];
            process.PushDisplay(slid);
            Until(() => Machine.State == GameState.READY);
            // READY comes before the slide, so the reel still shows the first grid.
            Assert.Equal(process.getFirstDisplaySymbols()[0], Shown(0));
            Until(() => Heard.Count > 0);
            Heard.Clear();
            for (var reel = 0; reel < 3; reel++)
            {
                Assert.Equal(slid[reel], Shown(reel));
                var cells = Machine.Reels[reel].positionMap;
                // After the slide the cells must again be whole steps apart: 0, 1 and 2 times the
                // offset above the lowest.
                for (var row = 0; row < 3; row++)
                    Assert.Equal(row * Machine.Reels[reel].AddOffset(), cells[row].Bottom - cells[0].Bottom, 3);
            }
            process.moves = [];
            Until(() => !State.spinning);
        }
        Assert.Empty(Errors);
    }
}
