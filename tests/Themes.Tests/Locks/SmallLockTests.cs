/*
 * Checks small machines that hold reels between spins, count encores or charge batteries. Most
 * tests spin a machine alone with chosen stops and compare the award process after each spin, so
 * the order of spins matters. One starts from a stored record of held reels and reads it back
 * after the spin; one plays on the stage to see what the board shows.
 */
using Themes.Locks;
using Themes.Tests.Cards;

namespace Themes.Tests.Locks;

public sealed class SmallLockTests
{
    /// <summary>After each spin: the reels that are held, and "+" when a free respin follows.</summary>
    [Theory]
    [InlineData("doderavir-ideriz", "Blank;Koi;Blank|Blank;*;Blank|Bar1;*;Bar1", "1+|1+|")]
    [InlineData("doderavir-ideriz", "Koi;Blank;Koi|*;Bar1;*|*;Blank;*", "02+|02+|")]
    [InlineData("doderavir-ideriz", "Koi;Blank;Blank|Koi;Koi;Koi", "|")]
    [InlineData("zuvidud5i", "Penguin;Blank;Blank|*;Penguin;Bar1|*;*;Penguin", "0+|01+|")]
    [InlineData("duvor-odevodod", "Lion;Blank;Blank|Lion;Blank;Lion|*;Bar1;*|*;Blank;*", "|02+|02+|")]
    [InlineData("rerozov-udurazed",
        "Robot;Blank;Battery|Blank;Blank;Robot|Blank;Blank;*|Blank;Blank;*|Blank;Blank;*", "|2+|2+|2+|")]
    [InlineData("dera-rira-zudi", "Frog;*,*,*,Frog,*;Blank|*;*;Blank|*;*;Blank", "01+|01+|")]
    [InlineData("vuvir100i", "Raccoon;Bar1;Blank|*;Bar1;Bar1|*;Bar1;Blank|*;Bar1;Blank", "0|0|0|")]
    public void Reels_are_held_and_let_go(string file, string spins, string expected)
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        // The chain is lazy, so each spin is read before the next one is made. For Koi;Blank;Koi
        // the result is "02+": reels 0 and 2 are held and a respin follows. The last machine holds
        // its reel with no plus, because the spins there are not free respins.
        var seen = spins.Split('|').Select(reels => machine.Data.Spin(reels).awardProcess)
            .Select(process => string.Concat(process.ntl.Keys.Order()) + (process.trs ? "+" : ""));
        Assert.Equal(expected, string.Join('|', seen));
    }

    [Fact]
    public void Padlock_Plaza_keeps_its_held_reels_for_their_bet()
    {
        // The record is keyed by bet: at 1,000,000 reel 0 is held with one life left, and its five
        // symbols are stored.
        using var machine = new Stored<Vuvir100IMachineData>("vuvir100i",
            ("Vuvir100IHeldReels", "{'1000000':{'0':{'lives':1,'symbols':[7,7,0,7,7]}}}"));
        var (simulator, state) = (machine.Machine, machine.Machine.State);
        simulator.Stake(2_000_000);
        Assert.False(state.nextHasLock);
        simulator.Stake(1_000_000);
        simulator.Stake(2_000_000);
        // A bet without held reels can be left freely, but once the stake finds them it stays at
        // 1,000,000 and the change to 2,000,000 has no effect.
        Assert.Equal((1_000_000, true), (state.currentBetNumber, state.nextHasLock));
        var process = machine.Data.Spin("Blank;Bar1;Blank").awardProcess;
        Assert.Equal([7, 7, 0, 7, 7], process.getFirstDisplaySymbols()[0]);
        // That spin used the one life. The key with its quotes and colon takes up characters 0 to
        // 10, so 11 and 12 hold the bet's value, now an empty object.
        Assert.Equal((false, "{}"), (state.nextHasLock, machine["Vuvir100IHeldReels"][11..13]));
    }

    [Fact]
    public void The_wild_that_fills_held_reels_wins_with_them()
    {
        var machine = Stops.Alone("vuvir100i");
        using var use = machine.Services.Use();
        var data = (Vuvir100IMachineData)machine.Data;
        bool Held(string reels) => ((Vuvir100IMachineData)data.Spin(reels)).isRespin;
        // The spin that fills the held reels still counts as a respin; the one after it doesn't.
        Assert.Equal([false, true, false], new[] { "Raccoon;Raccoon;Blank", "*;*;Raccoon", "Blank;Bar1;Blank" }
            .Select(Held));
    }

    [Fact]
    public void Encores_count_up_to_five_and_begin_anew()
    {
        var machine = Stops.Alone("riva-vureva");
        using var use = machine.Services.Use();
        int Times(string reels) => machine.Data.Spin(reels).awardProcess.m;
        // The first two wins pay once, then the multiplier grows by one a win and stays at 5. A
        // line that breaks the run sends it back to the start, so the next three give 1, 1, 2.
        Assert.Equal([1, 1, 2, 3, 4, 5, 5], Enumerable.Range(0, 7).Select(_ => Times("Bar1;Bar1;Bar1")));
        Times("Bar1;Violin;Bar2");
        Assert.Equal([1, 1, 2], Enumerable.Range(0, 3).Select(_ => Times("Bar1;Bar1;Bar1")));
    }

    [Fact]
    public void An_encores_win_is_told_by_one_number() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("RivaVurevaDudedi");
        Stops.Always("Rose;Rose;Blank");
        game.StartSpin();
        // Stops the wait at the moment the sum shows 2X, when the plain win text must already be
        // hidden.
        game.FinishSpin(() => game.Shows("Frame/Sum/Times") && game.Text("Frame/Sum/Times") == "2X");
        Assert.False(game.Shows("Frame/Win/Place/Text"));
    });

    [Fact]
    public void A_thrown_away_draw_charges_no_battery()
    {
        var machine = Stops.Alone("rerozov-udurazed");
        using var use = machine.Services.Use();
        var data = (RerozovUdurazedMachineData)machine.Data;
        // Three hundred draws are discarded before the one that counts, and the counters must
        // still lie between 0 and 8.
        machine.Services.ThrownAway = 300;
        data.CreateData();
        Assert.All(data.GetReelCounterData().Values, left => Assert.InRange(left, 0, 8));
    }

    /// <summary>
    /// Squirrels in the first of the three rows pay four times as much as those given by name
    /// alone. The result may hold other awards too, so one match is enough.
    /// </summary>
    [Theory]
    [InlineData("Squirrel", 1250)]
    [InlineData("Squirrel,*,*", 5000)]
    public void The_squirrels_pay_by_their_line(string reel, double credits)
    {
        var machine = Stops.Alone("derarir-ezer");
        using var use = machine.Services.Use();
        Assert.Contains(machine.Data.Spin($"{reel};{reel};{reel}").awardResult.awardPayLineInfo,
            award => award.v == credits);
    }
}
