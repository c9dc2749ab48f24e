/*
 * Checks the rules of several machines that hold reels, respin or open a bonus. Most tests build a
 * machine alone from its file name, put its services in use for the length of the test, spin
 * chosen stops and read the award process. Others fill an award by hand, call its data until its
 * tables run out, or play on the stage. Spins in one test share the machine's state, so a later
 * result depends on the earlier ones.
 */
using Support;
using Themes.Locks;
using Themes.Locks.RivoZuvizad;
using Themes.Locks.RizirozOzorIredAzor;
using Themes.Locks.VodOrevozAzazov;
using Themes.Locks.VororoVorodu;
using Themes.Locks.VovoduvUvedoda;
using Themes.Locks.ZadiDoderoviRorediz;

namespace Themes.Tests.Locks;

public sealed class HeldReelsTests
{
    /// <summary>
    /// The win is the spelled number as a share of the bet, and the share differs by machine. On
    /// the first, Blank;Zero;Five reads 05 and pays 0.5, a tenth per unit. On the second, 25 × 3 =
    /// 75 pays 15, a fifth per unit. Without a figure above zero nothing is paid, whatever the
    /// multiplier.
    /// </summary>
    [Theory]
    [InlineData("rivo-zuvizad", "One;Zero;Zeros", 100)]
    [InlineData("rivo-zuvizad", "Blank;Zero;Five", 0.5)]
    [InlineData("rivo-zuvizad", "Blank;Zero;Zeros", 0)]
    [InlineData("zadi-doderovi-rorediz", "Two;Five;Times3", 15)]
    [InlineData("zadi-doderovi-rorediz", "Blank;Blank;Times5", 0)]
    public void Figures_spell_the_win(string file, string line, double bets)
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        Assert.Equal(bets, machine.Data.Spin(line).awardProcess.lwb, 5);
    }

    [Theory]
    [InlineData("RivoZuvizad", "Two;Five;One", "251")]
    [InlineData("ZadiDoderoviRorediz", "Two;Five;Times3", "25 ×3")]
    public void Reels_stopped_by_hand_spell_the_whole_number(string name, string line, string number) =>
        PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter(name);
        var machine = game.Machine.machineController;
        machine.machineData.Next(line);
        game.StartSpin();
        // The reels are stopped early, and then the first reel's landing effect is played again
        // after the end. The board must still show the whole number, not the part known when the
        // first reel lands.
        machine.fastStop = true;
        game.FinishSpin();
        // As if the first had landed last.
        machine.Reels[0].PlaySmartEffect();
        Assert.Equal(number, game.Text(game.Stage.Root.GetBelow<NumberBoard>()!.Node.Name + "/Number"));
    });

    /// <param name="states">Of the feature after each spin.</param>
    [Theory]
    [InlineData("rivo-zuvizad", "Blank;Zero;Blank Blank;*;Zeros Blank;*;*", "0 1 2")]
    [InlineData("rivo-zuvizad", "Blank;Zero;Blank One;*;Zeros", "0 2")]
    [InlineData("rivo-zuvizad", "One;Zero;Blank", "-1")]
    [InlineData("zadi-doderovi-rorediz", "Blank;Blank;Badger Badger;Blank;* *;One;*", "0 1 2")]
    [InlineData("zadi-doderovi-rorediz", "Blank;Badger;Badger Badger;*;*", "0 2")]
    [InlineData("vod-orevoz-azazov", "Walrus;Blank;Walrus;Blank *;Bar1;*;*", "0 2")]
    [InlineData("vod-orevoz-azazov", "Walrus;Blank;Blank;Blank Walrus;Walrus;Walrus;Blank", "-1 2")]
    [InlineData("ruruv-udizura", "Panda;Panda;Panda;Free;Tea;Tea;Rice;Rice;Peach", "-1")]
    [InlineData("ruruv-udizura",
        "Panda;Panda;Respin;Tea;Tea;Tea;Rice;Rice;Peach *;*;*;Respin;Tea;Tea;Rice;Rice;Peach " +
        "*;*;*;*;Panda;Tea;Rice;Rice;Peach", "0 1 2")]
    public void Respins_begin_and_end_by_each_machines_rule(string file, string spins, string states)
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        foreach (var (reels, state) in spins.Split(' ').Zip(states.Split(' ').Select(int.Parse)))
        {
            // State 0 grants the first respin, 1 grants a further one, 2 ends the feature and -1
            // means there was none; so trs must be true for 0 and 1 alone. In the first case Zero
            // starts it, Zeros adds to it, and a third spin that brings nothing new ends it. State
            // 2 can also come with no respin before it, as with three walruses at once.
            var process = machine.Data.Spin(reels).awardProcess;
            Assert.Equal((state, state is 0 or 1), (process.fh, process.trs));
        }
    }

    [Fact]
    public void Bonus_games_end_when_their_tables_are_used_up()
    {
        var (picks, ring) = (Stops.Alone("rivo-zuvizad"), Stops.Alone("zadi-doderovi-rorediz"));
        using (picks.Services.Use())
        {
            var game = ((RivoZuvizadMachineData)picks.Data).Picks;
            // Far more picks are asked for than there are. The award must stop at 24 values, with
            // each of the three jackpots drawn once.
            game.rivoZuvizadBonusAward.pc = 99;
            game.CreateData(picks.Data);
            Assert.Equal(24, game.rivoZuvizadBonusAward.vs.Count);
            Assert.Equal([0, 1, 2], game.rivoZuvizadBonusAward.j.Order());
        }
        using (ring.Services.Use())
        {
            var data = (ZadiDoderoviRoredizMachineData)ring.Data;
            // The ring has twelve places. Asking for 99 must use each of them once and then stop.
            data.Ring.Award.bc = 99;
            data.Ring.CreateData(data);
            Assert.Equal(Enumerable.Range(0, 12), data.Ring.resultMap.Order());
            // Prizes below zero are compared as 0, because their places have no Score and
            // getIntValue falls back to 0. This ties the order of prizes to the order of places.
            Assert.Equal(data.Ring.Award.vs.Select(prize => (int)Math.Max(0, prize)),
                data.Ring.resultMap.Select(place => data.bonusItemInfos[place].getIntValue("Score", 0)));
        }
    }

    [Fact]
    public void An_offer_is_its_values_times_its_multipliers()
    {
        // The values are added and the multipliers multiplied: (5 + 10) × 2 × 3 = 90. Without
        // values the multipliers stand alone, so the second offer is 4, not 0.
        var award = new VodOrevozAzazovBonusAward { vs = [[5, 10], []], ms = [[2, 3], [4]] };
        Assert.Equal((90, 4), (award.CreateAwardValue(0), award.CreateAwardValue(1)));
    }

    [Fact]
    public void Flames_climb_one_step_a_spin_and_the_top_ends_the_free_spins()
    {
        var machine = Stops.Alone("vovoduv-uvedoda");
        using var use = machine.Services.Use();
        var data = (VovoduvUvedodaMachineData)machine.Data;
        Assert.Equal(9, data.Spin("Flame;Flame;Flame").awardProcess.wfst);
        var won = new List<int>();
        // The limit of 999 keeps a broken rule from looping for ever; the loop should end when the
        // free spins do.
        for (var spin = 0; spin < 999 && machine.State.leftFreespinTime > 0; spin++)
        {
            machine.State.ResetOnSpinStart(false);
            data.CreateData();
            won.AddRange(data.awardResult.GetJackpotWin());
            // Free spins are topped up until index 0 is reached, so that they can't run out on the
            // way. From there the machine itself must end them.
            if (data.mJackkpotIndex > 0) machine.State.leftFreespinTime = 5;
        }
        Assert.Equal([4, 3, 2, 1, 0], won);
        Assert.Equal((3, true), (data.mBonusCount, machine.State.exitFreespin));
    }

    [Fact]
    public void A_gamble_empties_the_meter_or_leaves_a_sixth()
    {
        var machine = Stops.Alone("riziroz-ozor-ired-azor");
        using var use = machine.Services.Use();
        var data = (RizirozOzorIredAzorMachineData)machine.Data;
        Assert.Equal([(0, 0)], Ends(0));
        // Of 37, a sixth is 6 in whole numbers. The gamble either fails and leaves 6, or succeeds
        // and leaves 0. An empty meter can't succeed and a meter of 100 can't fail.
        Assert.Equal([(0, 6), (1, 0)], Ends(37));
        Assert.Equal([(1, 0)], Ends(100));

        // Tries the gamble fifty times and keeps the distinct ends in order. The meter is refilled
        // before each try because the call changes it, and the call must stand first in the tuple
        // so that the count is read afterwards.
        IEnumerable<(int, int)> Ends(int meter) => Enumerable.Range(0, 50).Select(_ =>
        {
            data.NowLightningCount = meter;
            return (data.CheckFreeSpinType(), data.NowLightningCount);
        }).Distinct().Order();
    }

    [Fact]
    public void Frozen_reels_swing_more_the_later_they_stand_and_land_on_their_ring()
    {
        var machine = Stops.Alone("vororo-vorodu");
        using var use = machine.Services.Use();
        var data = (VororoVoroduMachineData)machine.Data;
        data.machineGameState.ResetOnSpinStart(false);
        // Draws at random until exactly two reels are locked, since the counts of swings below
        // hold for two.
        do data.CreateData();
        while (data.mLockReelsIndex.Count != 2);
        data.machineGameState.ResetOnSpinStart(data.awardProcess.trs);
        data.CreateData();
        // The reel that swings first has three swings and the next has five. Below, pairs across
        // two reels are left out, and Wrap brings rows past the end of the ring back to its start.
        Assert.Equal([3, 5], data.Swings.CountBy(swing => swing.Reel).Select(reel => reel.Value));
        // Each swing's grid is the one before, turned by its move.
        foreach (var (before, swing) in data.Swings.Zip(data.Swings.Skip(1)).Where(s => s.First.Reel == s.Second.Reel))
            Assert.Equal(data.awardProcess.dp[before.Grid][swing.Reel], Enumerable.Range(swing.Move, 13)
                .Select(row => data.awardProcess.dp[swing.Grid][swing.Reel][VororoVoroduMachineData.Wrap(row)]));
    }
}
