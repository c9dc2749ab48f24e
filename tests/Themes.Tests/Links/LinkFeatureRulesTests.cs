/*
 * Checks rules of single machines on their data alone, without a played game. Each test opens a
 * machine with Stops.Alone, keeps its services in use to the end, and draws chosen symbols with
 * Spin. Where a rule belongs to respins or free spins, dataSwitch has to switch to them before the
 * next draw. Grid writes the draws for machines whose cells stop one by one.
 */
using Game.Slots.Data;
using Themes.Links;
using Support.Machines;

namespace Themes.Tests.Links;

/// <summary>Rules that reach over several spins.</summary>
public sealed class LinkFeatureRulesTests
{
    [Fact]
    public void The_meteor_wedge_leaves_its_spin_paid_and_strews_six_fireballs()
    {
        var machine = Stops.Alone("rido-vazo-duvara");
        using var use = machine.Services.Use();
        var data = (RidoVazoDuvaraMachineData)machine.Data;
        // The wheel decides by chance, so the same stops are drawn until it gives respins.
        do data.Spin("*,Wheel,*; *; *,Wheel,*; *; *,Wheel,*");
        while (!data.WheelWonRespins);
        Assert.Equal((0, false), (data.awardProcess.fh, data.machineGameState.isFreerun));

        // Counted before the switch, which adds the six: two landed fireballs must become eight
        // held ones.
        var landed = data.GetSymbolNumberByTag(ItemManager.IsLock);
        data.dataSwitch.SwitchRespin();
        Assert.Equal(landed + 6, ((LinkMachineData)machine.Data).LinkAward.its.Count);
    }

    [Fact]
    public void A_bomb_opens_one_cell_once_and_barred_cells_pay_nothing()
    {
        var machine = Stops.Alone("didiru-rozud");
        using var use = machine.Services.Use();
        // One coin on each of six reels makes six held cells and leaves twelve of the 18 free.
        machine.Data.Spin(string.Join(';', Enumerable.Repeat("*,Coin1,*", 6))).dataSwitch.SwitchRespin();
        var data = (DidiruRozudMachineData)machine.Data;
        var free = Enumerable.Range(0, 18).Where(cell => !data.LinkAward.its.ContainsKey($"{cell}")).ToList();

        data.Spin(Grid(18, (free[0], "Boom")));
        Assert.Equal((8, 2), (data.Walls.disable.Count, data.Walls.newBoom.Count));
        // The bomb has done its work in the spin, so asking again for the same cell finds nothing
        // to open.
        Assert.Equal(-1, data.Walls.DisableBlock(free[0], data));
        while (!data.awardProcess.RespinsEnd) data.Spin(Grid(18));
        // Barred cells are held too, and are left out here so that the sum below covers only those
        // that pay.
        var open = data.LinkAward.its.Where(cell => !data.Walls.disable.Contains(cell.Key)).ToList();
        // At least three cells are open, and at least two of the held ones are still barred,
        // without which the test would prove little.
        Assert.InRange(open.Count, 3, data.LinkAward.its.Count - 2);
        Assert.Equal(open.Sum(cell => cell.Value.v), data.awardResult.awardPayLineInfo.Sum(line => line.v));
    }

    [Fact]
    public void A_seal_holds_its_reel_to_the_end_of_the_respin_that_brings_a_ball()
    {
        var machine = Stops.Alone("vozo-dere-vada");
        using var use = machine.Services.Use();
        var data = (VozoDereVadaMachineData)machine.Data;
        // Drawn again until the seal brings respins, as one spin may not do.
        do data.Spin("*; *,Seal,*; *");
        while (!data.awardProcess.RespinsBegin);

        data.Spin("*,Ball,*; *; *");
        Assert.False(data.awardProcess.trs);
        // The respins are over by now, yet the sealed reel, number 1 counted from 0, is still
        // among the kept values.
        Assert.Contains("1", data.currrentValues.Keys);
        Assert.Contains(data.awardResult.awardPayLineInfo, line => line.n == "Box" && line.v >= 10);
    }

    [Fact]
    public void Two_tents_keep_nobody_waiting_beside_a_seal()
    {
        var machine = Stops.Alone("vozo-dere-vada");
        using var use = machine.Services.Use();
        // Two Free on the first reels would be the case for waiting on the third, but a seal
        // stands there.
        machine.Data.Spin("*,Free,*; *,Free,*; *,Seal,*");
        Assert.False(machine.Data.smartSoundGroup.smartEffectResult.HasTriggerAnticipation());
    }

    [Fact]
    public void Every_little_machine_pays_something()
    {
        var machine = Stops.Alone("vurod-ivu-zedo");
        using var use = machine.Services.Use();
        var data = (VurodIvuZedoMachineData)machine.Data;
        data.awardProcess.fh = 2;
        // Symbol and cell together make the key, so the same 30 cells can be filled once for each
        // symbol. The 90 below needs three symbols' worth of keys.
        foreach (var symbol in data.itemManager.getSpecialSymbols(ItemManager.IsLock))
            for (var cell = 0; cell < 30; cell++) data.AddNewLock(data.LinkAward, $"{symbol.Index}{cell}", symbol);
        // A cell pays by coins in v or by something in i; one of them is enough.
        Assert.Equal(90, data.LinkAward.its.Values.Count(cell => cell.v > 0 || cell.i > 0));
    }

    [Theory, InlineData(12, false, 15), InlineData(15, true, 2)]
    public void The_sixteenth_chip_wins_the_grand_and_the_rest_counts_on(int before, bool wins, int after)
    {
        var machine = Stops.Alone("viviz-eviv");
        using var use = machine.Services.Use();
        var data = (VivizEvivMachineData)machine.Data;
        data.machineGameState.currentIsFreespin = true;
        // The three new chips are already in the count: 12 becomes 15 and wins nothing, while 15
        // becomes 18, of which 16 go for the grand and 2 stay.
        data.Chips.CollectCount = before + 3;
        data.AddJackpot();
        Assert.Equal((wins, after), (data.awardResult.GetJackpotWinAwardPayLine(0) != null, data.Chips.CollectCount));
    }

    [Theory]
    [InlineData("davaz-uvad-adazudi-redided", "Chameleon", "PlayFeature", true)]
    [InlineData("viviz-eviv", "Chip", "WinInFeature", false)]
    public void Respins_count_as_the_bonus_of_a_medal(string file, string symbol, string task, bool atStart)
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        machine.Services.Medals = new OpenMedal(task, "Bonus");
        // One symbol on each reel makes three, two make six; either is meant to lead to respins.
        var rows = atStart ? $"*,{symbol},*" : $"{symbol},{symbol},*";
        machine.Data.Spin($"{rows}; {rows}; {rows}");
        Assert.Equal(atStart, Counts());

        machine.Data.dataSwitch.SwitchRespin();
        while (!machine.Data.awardProcess.RespinsEnd) machine.Data.Spin(Grid(9));
        // The medal counts once, at the start or at the end, so the answer turns round after the
        // respins.
        Assert.Equal(!atStart, Counts());

        bool Counts()
        {
            // The record is made anew for each question, so that an earlier answer cannot linger
            // in it.
            machine.Data.CreateOneSpinMachineData();
            machine.Data.AddOneSpinMachineData();
            return machine.Data.GetOneSpinMachineData().ContainsKey("medal");
        }
    }

    /// <summary>
    /// A cell that is not listed gives a default pair whose symbol is null, and so becomes Empty.
    /// Grid(3, (1, "Boom")) makes "Empty;Boom;Empty".
    /// </summary>
    static string Grid(int cells, params (int Cell, string Symbol)[] shown) => string.Join(';',
        Enumerable.Range(0, cells).Select(cell => Array.Find(shown, one => one.Cell == cell).Symbol ?? "Empty"));

    [Fact]
    public void A_piggy_lands_only_in_the_cell_that_stops_last()
    {
        var machine = Stops.Alone("rezoz-odazo");
        using var use = machine.Services.Use();
        machine.Data.awardProcess.fm = "Field";
        machine.Data.dataSwitch.SwitchFreespinData();
        var field = (RezozOdazoFreespinMachineData)machine.Data.dataSwitch.machineData;
        var piggies = 0;
        for (var spin = 0; spin < 300; spin++)
        {
            // Each draw starts from a reset state, as a real spin would, so that the one before
            // has no say.
            field.machineGameState.ResetOnSpinStart(false);
            field.CreateData();
            if (!field.reTrigger) continue;
            piggies++;
            // The list of reels with a lock symbol must hold exactly one entry, the reel that is
            // waited for.
            Assert.Equal([field.currentAnticipationReelIndex], field.GetPositionByTag(ItemManager.IsLock, true)
                .Where(static cell => cell.Value.Count > 0).Select(static cell => cell.Key));
        }
        // Chance decides, so the bounds are wide: between 10 and 40 in a hundred draws. The lower
        // one also makes sure that the check above has run.
        Assert.InRange(piggies, 30, 120);
    }
}
