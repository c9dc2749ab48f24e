/*
 * Checks three helpers around the reels: the teaser that delays a stop, the marks laid over cells,
 * and the meter that unlocks with a higher bet. Each test opens a machine through the fixture,
 * attaches the helper and then drives the spin by stage time.
 */
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Kit;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

public sealed class KitTests : MachineFixture
{
    sealed class Teasing : MachineController
    {
        public override void ReelsStartRun()
        {
            base.ReelsStartRun();
            // Only the first spin is teased, so the second one can show that nothing of the hold
            // is left.
            if (machineGameState.totalSpinTime == 1) PlayTeaser(3, null);
        }
    }

    [Fact]
    public void A_teaser_holds_the_reels_against_a_fast_stop_and_for_one_spin_only()
    {
        Open(machine: new Teasing());
        Scene.DoSpin();
        Stage.Advance(1);
        Machine.fastStop = true;
        Machine.StopRun();
        // The stop was asked for after 1 s, yet the first reel needs at least 2 s more.
        Assert.InRange(Until(() => Machine.Reels[0].isStop), 2, 5);
        Until(() => !State.spinning);
        Scene.DoSpin();
        Assert.InRange(Until(() => Machine.Reels[0].isStop), 0, 2);
    }

    [Fact]
    public void Marks_lie_on_their_cells_and_follow_another_layout()
    {
        Open("tidal-trinkets");
        var holder = Machine.Node.Parent!.Add("Marks").Box(0, 0, 837, 406);
        holder.Add("Mark").Stretch();
        var marks = holder.Add(new ReelMarks());
        Machine.Layout();
        // Five reels of three rows give 15 marks.
        Assert.Equal(15, marks.All.Count());
        Assert.True((marks.At(3, 2)!.WorldPosition - Machine.Reels[3].positionMap[2].Node.WorldPosition)
            .Length() < 0.1f);

        var grid = Machine.machineData.machineConfig.machinesDatas!.Keys.First(name =>
            name != DataSwitch.NormalMachineData);
        // The other layout has a reel for each cell, so a mark is found by the reel's index alone
        // and the pair (3, 2) finds none.
        Machine.RelayOut(Machine.dataSwitch.SwitchData(grid, false));
        Assert.Null(marks.At(3, 2));
        Assert.True((marks.At(14)!.WorldPosition - Machine.Reels[14].Node.WorldPosition).Length() < 0.1f);
    }

    [Fact]
    public void A_tap_on_what_needs_a_higher_bet_raises_it_but_not_during_a_spin()
    {
        var ladder = new List<object?>(new long[] { 1000, 2000,
            5000 }.Select(bet => new Dict { ["bet"] = bet, ["limitLV"] = 1L }));
        QMConfig.Instant.Merge(new Dict { ["Bets"] = new Dict { ["Base"] = ladder } });
        Open();
        var meter = Scene.Node.Add("Meter").Add(new QualifyingBet { steps = 1 });
        UserProfile.Instance.currentBetNumber = 1000;
        Scene.SetCurrentBetNumber();
        Scene.DoSpin();
        meter.OnClick(null!);
        // The click during the spin is ignored: the bet stays at 1000, which is below step 1 of
        // the ladder.
        Assert.Equal(("lock", false), (meter.currentAniTrigger, Machine.machineData.BetQualifies(1)));
        Until(() => !State.spinning);
        meter.OnClick(null!);
        // Step 1 counts from zero in 1000, 2000, 5000, so the bet rises to 2000.
        Assert.Equal(("unlock", 2000), (meter.currentAniTrigger, State.currentBetNumber));
    }
}
