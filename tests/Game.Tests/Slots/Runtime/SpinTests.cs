/*
 * Checks the course of a spin from DoSpin to the moment State.spinning falls: where reels land,
 * when they stop, what is paid and what follows. Draw queues the results of coming spins, one for
 * each, and Until measures stage time, so many assertions are about durations. Machine.State turns
 * READY when the reels stand, while State.spinning lasts until wins, free spins and respins are
 * over. Tests that listen for messages compare their whole order at once.
 */
using Game.Account;
using Game.Dialogs;
using Game.Platform;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

public sealed class SpinTests : MachineFixture
{
    /// <summary>
    /// Rows are split by a slash, lowest first, with a symbol for each of the five reels. No row
    /// begins with two equal symbols, and the spins that use it pay nothing unless the record sets
    /// a win.
    /// </summary>
    const string Nothing = "Plum Cherry Lemon Pear Grapes/Cherry Lemon Plum Grapes Pear/Lemon Plum Cherry Peach Melon";

    [Theory]
    [InlineData("orchard-riot", false)]
    [InlineData("orchard-riot", true)]
    [InlineData("fantail-gala", false)]
    [InlineData("clover-kettle", false)]
    public void A_spin_stops_on_the_drawn_result(string machine, bool upwards)
    {
        // Five reversed reels, each cell a third of the panel's height of 406, so three fill it.
        Open(machine, set: upwards
            ? configs => configs.reelConfigs = [.. Enumerable.Range(0, 5)
                .Select(_ => new ReelConfigs { isReverse = true, elementHeight = 406 / 3f })] : null);
        for (var i = 0; i < 20; i++)
        {
            Assert.True(Scene.DoSpin());
            // A second start is refused while the first spin runs.
            Assert.False(Scene.DoSpin());
            Until(() => Machine.State == GameState.READY);
            var drawn = Machine.machineData.awardProcess.getFirstDisplaySymbols();
            for (var reel = 0; reel < drawn.Count; reel++)
            {
                var cells = Machine.Reels[reel].positionMap;
                // Position 0 is the lowest visible cell, the order in which the drawn lists are
                // kept.
                Assert.Equal(drawn[reel], Enumerable.Range(0, drawn[reel].Count).Select(row => cells[row].symbolValue));
                for (var row = 1; row < drawn[reel].Count; row++)
                    Assert.Equal(Machine.Reels[reel].AddOffset(), cells[row].Bottom - cells[row - 1].Bottom, 4);
                // The middle of what is seen is the middle of the reel.
                Assert.Equal(1, cells[0].Bottom + cells[drawn[reel].Count - 1].Bottom
                    + Machine.Reels[reel].elementRelativelyHeight, 4);
            }
            Until(() => !State.spinning);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void Reels_wait_for_the_answer_and_the_player_hears_when_it_is_late()
    {
        Open();
        Scene.DoSpin();
        // The fixture answers within DoSpin, so the flag is raised again to make the answer seem
        // outstanding.
        State.spinConnecting = true;
        Stage.Advance(34);
        Assert.Equal((GameState.RUNNING, ""), (Machine.State, Taken()));
        Machine.fastStop = true;
        // Even a fast stop has to wait for the answer.
        Machine.StopRun();
        Stage.Advance(6);
        Assert.All(Machine.Reels, reel => Assert.False(reel.isStop));
        // Silent at 34 s, told by 40 s, and told once.
        Assert.Equal("network error", Taken());
        // The answer arrives, and the stop asked for earlier takes effect at once.
        Scene.SetCurrentSpinConnect(false);
        Assert.InRange(Until(() => Machine.State == GameState.READY), 0, 0.5);
    }

    [Fact]
    public void Reels_stop_in_turn_or_all_at_once_when_the_player_wants_it()
    {
        Open(set: configs => configs.addTimeWhenReelIncrease = 0.25f);
        Draw((Nothing, null), (Nothing, null), (Nothing, null));
        Scene.DoSpin();
        // Each wait begins where the one before ended, so every entry after the first is the pause
        // between two neighbouring reels. ToArray runs the waits here, in order.
        var stops = Machine.Reels.Select(reel => Until(() => reel.isStop)).ToArray();
        Assert.All(stops[1..], pause => Assert.InRange(pause, 0.2, 0.3));

        // Also when they have begun to stop in turn.
        foreach (var tap in new[] { 0.15, 0.6 })
        {
            // The wait comes first because the spin before is still closing when the loop begins.
            Until(() => !State.spinning);
            Scene.DoSpin();
            Stage.Advance(tap);
            Machine.fastStop = true;
            Machine.StopRun();
            Assert.InRange(Until(() => Machine.AllReelIsStop()), 0.05, 0.4);
        }
    }

    [Fact]
    public void A_reel_that_may_bring_a_feature_holds_the_next_ones_back()
    {
        // Baskets on the first two reels leave a third one possible, which is what makes the later
        // reels tense.
        const string Tense =
            "Basket Basket Plum Pear Grapes/Cherry Lemon Plum Grapes Pear/Lemon Plum Cherry Peach Melon";
        Open();
        Draw((Tense, null), (Tense, null));
        Scene.DoSpin();
        // Known as soon as the spin has its result: the three reels after the second basket are
        // marked.
        Assert.Equal([false, false, true, true, true], Machine.Reels.Select(reel => reel.NeedPlayAnticipationEffect()));
        Until(() => Machine.Reels[1].isStop);
        Assert.InRange(Until(() => Machine.Reels[2].isStop), 2, 3);
        Assert.False(Machine.Reels[3].isStop);
        Assert.InRange(Until(() => Machine.Reels[3].isStop), 2, 2.5);

        // After a tap it lands as any other, however slow it would be by itself.
        Machine.gameConfigs.anticipationStopV = 1;
        Machine.fastStop = true;
        Assert.InRange(Until(() => Machine.Reels[4].isStop), 0, 0.4);

        // Also if it is landing already, and the others don't wait for it any more.
        Until(() => !State.spinning);
        Scene.DoSpin();
        Until(() => Machine.Reels[1].isStop);
        // Reel 2 takes between 2 and 3 s after reel 1, so at 2.6 s it is on its way down but not
        // yet standing.
        Stage.Advance(2.6);
        Machine.fastStop = true;
        // The lower bound shows that the reel was still moving when the tap came.
        Assert.InRange(Until(() => Machine.Reels[2].isStop), 0.1, 0.4);
        Assert.InRange(Until(() => Machine.AllReelIsStop()), 0, 0.3);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_next_automatic_spin_leaves_time_to_see_a_win()
    {
        Open();
        Draw((Nothing, null), (Nothing, record => record.lwb = 3), (Nothing, null));
        State.autoRun = true;
        Spin();
        // Compared to one decimal: about half a second of rest after a spin that won nothing.
        Assert.Equal(0.5, Until(() => State.spinning), 1);
        Until(() => !State.spinning);
        // The win is 3 times the bet of 1,000. From 99,000 after the first spin, the second takes
        // 1,000 and pays 3,000, which makes 101,000.
        Assert.Equal((99_000 - 1000 + 3000, 3000), (UserProfile.Instance.coin, State.displayWinCoins));
        Machine.machineData.awardResult.v = 3000;
        // With a win to show, the rest grows from 0.5 s to 1.9 s.
        Assert.Equal(1.9, Until(() => State.spinning), 1);
        State.autoRun = false;
        Until(() => !State.spinning);
        Stage.Advance(5);
        Assert.False(State.spinning);
    }

    [Fact]
    public void Free_spins_run_on_after_a_win_below_the_bet() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter();
        // Stops at a free spin that has ended with a win smaller than the bet; the next one must
        // then start within a second without a tap.
        game.SpinUntil(() => game.Machine is { IsInFreeSpin: true, spinning: false, onceSpinWinCoins: > 0 } machine
            && machine.onceSpinWinCoins < machine.currentBetNumber);
        Assert.True(game.Within(1, () => game.Machine.spinning));
    });

    [Fact]
    public void No_automatic_spin_starts_behind_a_dialog_or_once_they_are_switched_off()
    {
        Open();
        Draw((Nothing, null), (Nothing, record => record.lwb = 3), (Nothing, null));
        State.autoRun = true;
        Spin();
        DialogManager.OpenAtOnce<AndroidBackConfirmDialog>();
        Stage.Advance(5);
        Assert.False(State.spinning);
        DialogManager.Close<AndroidBackConfirmDialog>();
        // The pause resumes when the dialog closes instead of a spin starting in the same step.
        Assert.InRange(Until(() => State.spinning), 0.1, 1);
        Until(() => !State.spinning);
        Machine.machineData.awardResult.v = 3000;
        // One second lies within the longer rest after a win, so the switch is turned off while
        // the third spin is already due.
        Stage.Advance(1);
        State.autoRun = false;
        Stage.Advance(5);
        Assert.Equal(2, State.totalSpinTime);
    }

    [Theory]
    [InlineData(1000, false, "SpinNoMoney ActiveButtons GiveMinBetCoinsDialog")]
    [InlineData(1000, true, "SpinNoMoney ActiveButtons")]
    [InlineData(5000, false, "SpinNoMoney ActiveButtons")]
    public void A_refused_spin_ends_automatic_spins_and_gives_the_buttons_back(long bet, bool blocked, string heard)
    {
        Open();
        // DisactiveButtons is listened for as well, so the expected text also proves that a
        // refused spin never sends it.
        Listen("SpinNoMoney", "ActiveButtons", "DisactiveButtons");
        UserProfile.Instance.coin = 500;
        // The coins, 500, cover neither bet. The dialog is offered at 1000 when nothing blocks it,
        // but not at 5000.
        Scene.SetCurrentBetNumber(bet);
        (State.autoRun, Blocked) = (true, blocked);
        Assert.False(Scene.DoSpin());
        Assert.Equal((heard, false, 500L), (Taken(), State.autoRun, UserProfile.Instance.coin));
    }

    [Fact]
    public void Free_spins_play_themselves_cost_nothing_and_bring_the_old_reels_back()
    {
        Open();
        var won = "Basket Basket Basket Pear Grapes/Cherry Lemon Plum Grapes Pear/Lemon Plum Cherry Peach Melon";
        // The first result brings two free spins on the set FreeSpins; the next two pay 2 and 1
        // times the bet.
        Draw((won, record => (record.wfst, record.fm) = (2, "FreeSpins")), (Nothing, record => record.lwb = 2),
            (Nothing, record => record.lwb = 1));
        Listen("OnEnterFreespin", "OnQuitFreespin", "ActiveButtons");
        Stage.Bus.Listen<int, int>("OnFreespinTimesChanged", (left, all) => Heard.Add($"{left}/{all}"));
        Scene.DoSpin();
        // Kept before the free spins replace the reels, to be compared once they are over.
        var reels = Machine.machineData.awardProcess.getFirstDisplaySymbols();
        Until(() => State.currentIsFreespin);
        Assert.Equal("FreeSpins", Machine.dataSwitch.currentDataName);
        // spinning alone isn't enough, since it can also be false between two free spins.
        Until(() => !State.spinning && State.leftFreespinTime == 0 && !State.currentIsFreespin);
        Stage.Advance(1);
        Assert.Equal("FreespinStartDialog 2/2 OnEnterFreespin 1/2 0/2 FreespinEndDialog OnQuitFreespin ActiveButtons",
            Taken());
        // Just the first spin is paid for: 100,000 less 1,000, plus 2,000 and 1,000 won.
        Assert.Equal((99_000 + 3000, 3000.0, DataSwitch.NormalMachineData),
            (UserProfile.Instance.coin, Machine.freespinGame!.awardInfo.v, Machine.dataSwitch.currentDataName));
        Assert.Equal(reels, Machine.Reels.Select(reel =>
            Enumerable.Range(0, 3).Select(row => reel.positionMap[row].symbolValue).ToList()));
        Assert.Empty(Errors);
        // The machine must still take a normal spin after coming back.
        Spin();
    }

    // Its spins ask for respins with every reel held, which begin and end inside the end of the spin before.
    sealed class Held : MachineController
    {
        /// <summary>
        /// Respins still to be asked for. It is lowered at each spin's data, so 3, 2 and 1 ask for
        /// another, 0 does not, and it ends at -1.
        /// </summary>
        public int Left = 3;

        public override void CreateData()
        {
            // The base fills the process and the strips first; the changes below are made to its
            // result.
            base.CreateData();
            Process.trs = Left-- > 0;
            // The paid spin turns all reels. A respin excludes all five, so no reel has to stop
            // before it ends.
            machineData.resultData.RandomStrips.ExcludeResultReelIndexes = currentIsRespin ? [0, 1, 2, 3, 4] : null;
        }

        bool currentIsRespin => machineGameState.currentIsRespin;
    }

    [Fact]
    public void Respins_nest_within_the_end_of_a_spin()
    {
        var machine = new Held();
        Open(machine: machine);
        Draw((Nothing, null), (Nothing, null), (Nothing, null), (Nothing, null));
        Listen("OnSpinStart", "ActiveButtons", "OneSpinEndMsg");
        Spin();
        Stage.Advance(3);
        // One paid spin and three respins each start and end, but the buttons come back once,
        // after the outermost has closed.
        Assert.Equal(string.Concat(Enumerable.Repeat("OnSpinStart OneSpinEndMsg ", 4)) + "ActiveButtons", Taken());
        // The bet was taken once, though four spins were played.
        Assert.Equal((-1, 99_000L, 3), (machine.Left, UserProfile.Instance.coin, State.freespinTimes));
        // Left is below zero now, so this spin asks for no respin and shows that the machine is
        // free again.
        Spin();
        // The rules alone don't know how such respins end.
        Assert.All(TakeErrors(), static error => Assert.Contains("can't be played out", error));
    }
}
