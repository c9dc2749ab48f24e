/*
 * Checks respins, which follow a paid spin and keep State.spinning true until the last of them is
 * over. Machines are built in code with a fixed result for each reel, so the tests know which
 * symbols are held and where. Most tests step to a moment inside the respins, look at the reels
 * there, and then wait for the whole spin to end.
 */
using Game.Core;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Respins;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

public sealed class RespinTests : MachineFixture
{
    /// <summary>
    /// Fixed lists one reel after another, lowest cell first. Only the middle reel, 6,2,6, shows
    /// symbol 6, in its cells 0 and 2.
    /// </summary>
    static MachineBuilder Coins(string rules) => new()
    {
        Class = rules, Fixed = "1,2,3;6,2,6;3,1,2",
        Layout = "'startPositions': '0,0,0', 'coins': 1, 'lockRespin': true, 'lockCount': 2",
    };

    /// <summary>
    /// The line table has to be in the configuration before Open builds a machine.
    /// </summary>
    public RespinTests() => QMConfig.Instant.Merge(
        Json.ParseDict("""{"LineTables": {"Three": ["1,1,1", "0,0,0"]}}""")!);

    [Fact]
    public void The_middle_reel_slides_to_its_symbol_and_the_outer_ones_start_one_after_the_other()
    {
        var built = HoldTests.Nudged;
        built.Layout = "'startPositions': '0,0,0', 'coins': 1";
        Open(machine: new RespinReelManager(), built: built, set: configs =>
        {
            configs.Node.Add(new RespinExtraAnimation());
            configs.reelPanel = configs.Node.Add("Reel").Add(new RespinReel());
        });
        Scene.DoSpin();
        Until(() => State.currentIsRespin);
        // The symbol waits at position 6, beyond the visible rows, when the respin begins.
        Assert.Equal(7, Machine.Reels[1].positionMap[6].symbolValue);
        Assert.InRange(Until(() => Runs(0)), 1.15, 1.3);
        // Measured from the start of reel 0, so the last reel starts about 2.4 s after the respin
        // began.
        Assert.InRange(Until(() => Runs(2)), 1.15, 1.3);
        Assert.False(Runs(1));
        Until(() => !State.spinning);
        Assert.Equal(2, State.freespinTimes);

        bool Runs(int reel) => Machine.Reels[reel].reelStateManager.currentState is RollNormalRun;
    }

    [Fact]
    public void Held_cells_show_over_their_running_reel_until_the_next_paid_spin()
    {
        var machine = new SymbolLockMachineController();
        Open(machine: machine, built: Coins(nameof(SymbolLockMachineData)));
        Scene.DoSpin();
        Until(() => State.currentIsRespin);
        // Each entry is reel/cell: the two 6s of the middle reel.
        Assert.Equal(["1/0", "1/2"], Held());
        // Holding cells takes no reel out of the running order, so the middle one turns beneath
        // them.
        Assert.Equal(3, machine.reelRunningSequence.Count);
        Until(() => !State.spinning);
        Scene.DoSpin();
        // The held cells are gone as soon as the paid spin starts, before any reel has stopped.
        Assert.Empty(Held());

        IEnumerable<string> Held() => machine.FixedReels.SelectMany(reel => reel.Elements)
            .Where(cell => cell is { Node.ActiveSelf: true, symbolValue: 6 })
            .Select(cell => $"{cell.ReelContronller.xIndex}/{cell.IndexOfDisplay}");
    }

    [Fact]
    public void Only_the_first_respin_is_announced_and_turned_reels_land_on_their_result()
    {
        Open(built: Coins(nameof(ReelLockMachineData)), set: configs =>
        {
            configs.Node.Add(new RespinReverseReelsAnimation { IsNeedReverseInRespin = true, ReelsReverse = [true] });
            configs.Node.Add(new RespinPreRun { Duration = 2 });
        });
        Scene.DoSpin();
        // The first respin waits out the Duration of 2 s before its reels run; the second runs at
        // once.
        foreach (var (respin, wait) in new[] { (1, 2), (2, 0) })
        {
            Until(() => State.freespinTimes == respin);
            Assert.InRange(Until(() => Machine.State == GameState.RUNNING), wait - 0.1, wait + 0.1);
            // ReelsReverse has a single entry, so only the first reel turns round.
            Assert.Equal([true, false, false], Machine.Reels.Select(reel => reel.reelConfig.isReverse));
        }
        Until(() => !State.spinning);
        Assert.False(Machine.Reels[0].reelConfig.isReverse);
        // Sorted by position, the cells read 1, 2, 3 from the bottom, as in Fixed, although the
        // reel ran the other way.
        Assert.Equal([1, 2, 3], Machine.Reels[0].Elements.OrderBy(cell => cell.Bottom).Take(3)
            .Select(cell => cell.symbolValue));
    }

    [Fact]
    public void The_ultra_bet_rises_when_what_was_won_at_the_old_one_is_played()
    {
        Open(built: Coins(nameof(ReelLockMachineData)));
        var ultra = UltraBetManager.Instance;
        (ultra.IsCheckUltraBet, ultra.session, ultra.ultraBet) = (true, true, State.currentBetNumber);
        Assert.True(ultra.CheckSpinIsUseUltraBet());
        // Read after the check, so it is the bet that the spin is really played at.
        var bet = State.currentBetNumber;
        Scene.DoSpin();
        Until(() => State.currentIsRespin);
        Stage.Bus.Send(SlotControllerConstants.ShowBetUpdateMsg);
        Until(() =>
        {
            // The assertion sits inside the condition and so runs at each step of the respins, not
            // just at their end.
            if (State.spinning) Assert.Equal(bet, State.currentBetNumber);
            return !State.spinning;
        });
        Stage.Advance(0.1);
        Assert.Equal((10 * bet, 10 * bet), (ultra.ultraBet, State.currentBetNumber));
    }
}
