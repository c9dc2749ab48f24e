/*
 * Checks how single machines turn a grid into pay, jackpots, free spins, tense drums and medal
 * counts. Most tests take a machine from Stops.Alone, make its services current with Use, and hand
 * a written grid to Show, which runs the steps of a spin on it. State that the awards depend on,
 * such as the bet, must be set before Show. Repeated calls on one machine are successive spins, so
 * free spins and multipliers carry over.
 */
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Design;
using Support.Machines;
using Themes.Classic;

namespace Themes.Tests.Classic;

/// <summary>The odd rules of the small machines, each on a grid that is written out.</summary>
public sealed class DrumRulesTests
{
    /// <summary>
    /// The pay of a plain line from the same table is the measure, so the rows give only the
    /// factor: X2 and X10 make 20, while X5 and X10 would make 50 and stop at 40.
    /// </summary>
    [Theory]
    // Multipliers end at 40, also on a line of scarabs alone.
    [InlineData("dodo-vezover", "X2; X10; Seven", "Seven Seven Seven", 20)]
    [InlineData("dodo-vezover", "X5; X10; Seven", "Seven Seven Seven", 40)]
    [InlineData("dodo-vezover", "X10; X10; X10", "X2 X5 X10", 40)]
    // Hats multiply once, whether they pay themselves or stand for another.
    [InlineData("dezavoza-rera", "X3; Seven; Bell", "X2 Seven Bell", 3)]
    [InlineData("dezavoza-rera", "X3; Blank; X2", "X2 Blank X2", 6)]
    [InlineData("dezavoza-rera", "X3; Case; X2", "X2 Case X2", 6)]
    [InlineData("dezavoza-rera", "X2; X3; X5", "X2 X3 X5", 30)]
    [InlineData("dezavoza-rera", "X2; X3; Seven", "Seven Seven Seven", 6)]
    // Three coronets on two drums are no jackpot.
    [InlineData("verizar-evozur", "Pair; Coronet; Blank", "Ring Ring Ring", 0)]
    public void A_line_pays_so_many_times_what_the_pay_table_says(string file, string shown, string plain, int times)
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        var data = Show(machine.Data, shown);
        Assert.Equal(times * AwardResult.CreateLineData(data, plain.Split(' ')).v, Credits(data), 3);
    }

    /// <summary>
    /// A lone name stands on the middle row and a list of three fills its reel, so Ice; Ice; Ice
    /// wins jackpot 0, while the diagonal through the middle wins none.
    /// </summary>
    [Theory]
    [InlineData("dodo-vezover", "Amphora; Eye; Snake", 0)]
    [InlineData("dodo-vezover", "Eye; Amphora; Snake", 4)]
    [InlineData("verizar-evozur", "Pair; Coronet; Pair", 1)]
    [InlineData("vazudi777-zoru", "Ice; Ice; Ice", 0)]
    [InlineData("vazudi777-zoru", "Ice Blank Blank; Ice; Blank Blank Ice", -1)]
    [InlineData("zizi-dovevu", "Coins3; Coins1; Bag", -1)]
    [InlineData("zizi-dovevu", "Coins3; Coins1; Coins1", 4)]
    [InlineData("zizi-dovevu", "Coins3 Coins3 Coins3; Coins3; Coins3", 0)]
    public void A_grid_wins_its_jackpot(string file, string shown, int jackpot)
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        var won = Show(machine.Data, shown).awardResult.GetJackpotWinAwardPayLine();
        // 0 is the index of a jackpot, so -1 has to stand for none.
        Assert.Equal(jackpot, won?.jackpotIndex ?? -1);
    }

    [Theory]
    [InlineData(500, 38)]
    [InlineData(1000, 38)]
    [InlineData(1_000_000, 40)]
    public void Low_bets_play_for_fixed_jackpots_also_below_the_first_level(long bet, double credits)
    {
        var machine = Stops.Alone("dezavoza-rera");
        using var use = machine.Services.Use();
        // Set before Show, which hands the bet to the jackpot room; a later change would come
        // after the award has been made.
        machine.State.currentBetNumber = bet;
        Assert.Equal(credits, Credits(Show(machine.Data, "Case; Case; Case")), 3);
    }

    /// <summary>
    /// Blue; Blue Blank Blue; Blue puts a diamond in the middle of the outer reels and at the top
    /// and bottom of the middle one. A single Pink changes the name of the award; a Bell in a
    /// corner or a Kite in place of a diamond leaves no award of four cells.
    /// </summary>
    [Theory]
    [InlineData("Blue; Blue Blank Blue; Blue", "Blue4")]
    [InlineData("Blue; Pink Blank Blue; Blue", "PinkBlue4")]
    [InlineData("Bell Blue Blank; Blue Blank Blue; Blue", null)]
    [InlineData("Kite; Blue Blank Blue; Blue", null)]
    public void A_kite_is_four_diamonds_with_empty_corners(string shown, string? award)
    {
        var machine = Stops.Alone("vivavuz-ovor");
        using var use = machine.Services.Use();
        var awards = Show(machine.Data, shown).awardResult.awardPayLineInfo;
        Assert.Equal(award, awards.Find(line => line.symbolIndexs.Count == 4)?.n);
    }

    [Fact]
    public void Roses_bring_spins_for_coins_and_their_multiplier_only_rises()
    {
        var machine = Stops.Alone("deru-rad-avor-aziv");
        using var use = machine.Services.Use();
        var data = (DeruRadAvorAzivMachineData)Show(machine.Data, "Rose; X3; Rose");
        Assert.Equal((0d, 10, 3), (Credits(data), machine.State.leftFreespinTime, data.mFreespinMutipler));
        // X2 is lower than the 3 already reached and changes nothing; the X5 that follows raises
        // it to 5.
        Assert.Equal(3, Show(data, "Rose; X2; Rose").awardProcess.m);
        Assert.Equal(5, Show(data, "Rose; X5; Rose").awardProcess.m);
        // The first roses gave 10, and the two grids after them add 10 together.
        Assert.Equal(20, machine.State.totalFreespinTime);
    }

    [Fact]
    public void The_pick_sets_the_spins_and_the_dragons_that_are_seen_become_its_multipliers()
    {
        var machine = Stops.Alone("di-dad88");
        using var use = machine.Services.Use();
        var data = (DiDad88MachineData)Show(machine.Data, "Lantern; Dragon; Lantern");
        data.OnSelected(2);
        Assert.Equal(8, machine.State.leftFreespinTime);

        Show(data, "Seven; Dragon Blank Dragon Blank Bar1; Seven");
        Assert.InRange(data.mutiplerValue, 8, 88);
        Assert.Equal(data.mutiplerValue * AwardResult.CreateLineData(data, ["Seven", "Seven", "Seven"]).v,
            Credits(data), 3);
        Assert.Equal(DiDad88MachineData.Dragon, data.awardProcess.getCurrentDisplaySymbols()![1][0]);

        Show(data, "Lantern; Dragon; Lantern");
        // Lanterns during the run bring 8 more without another pick, 8 + 8 = 16.
        Assert.Equal(16, machine.State.totalFreespinTime);
    }

    /// <summary>After a spin without a win it would come over the next one.</summary>
    [Fact]
    public void The_pearl_shows_only_a_multiplier_that_counts() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("DiDad88");
        Stops.Always("Lantern; Dragon; Lantern");
        game.StartSpin();
        game.FinishSpin(() => game.Machine.leftFreespinTime > 0);
        Stops.Always("Seven; Dragon; Seven");
        Assert.True(game.FinishSpin(() => game.Shows("Pearl/Text")));
        Stops.Always("Seven; Dragon; Bar1");
        // The text of the winning spin must go first, or the last check would find it at once and
        // take it for one of the losing spin.
        game.Until(() => !game.Shows("Pearl/Text"));
        Assert.False(game.FinishSpin(() => game.Shows("Pearl/Text")));
    });

    /// <summary>
    /// The hive is nine reels of one cell, so a reel number alone names a cell. The line of Daisy
    /// names 3 4 5, and five Honey name 0 1 3 6 8, in rising order.
    /// </summary>
    [Theory]
    [InlineData("Honey; Ladybird; Blossom; Daisy; Daisy; Daisy; Honey; Blossom; Sunflower", "3 4 5")]
    [InlineData("Honey; Honey; Blossom; Honey; Daisy; Daisy; Honey; Blossom; Honey", "0 1 3 6 8")]
    [InlineData("Honey; Ladybird; Bee; Daisy; Bee; Daisy; Bee; Blossom; Sunflower", "2 4 6")]
    public void Lines_honey_and_bees_of_the_hive_name_their_cells_alike(string shown, string reels)
    {
        var machine = Stops.Alone("zuz-azuze");
        using var use = machine.Services.Use();
        var award = Assert.Single(Show(machine.Data, shown).awardResult.awardPayLineInfo);
        Assert.Equal(reels.Split(' ').Select(reel => new SymbolIndex(int.Parse(reel), 0)), award.symbolIndexs);
    }

    /// <summary>
    /// The third drum is blank in each row, so the first two alone decide. Two Seals on the middle
    /// row make it tense; moved to the top and the bottom they do not.
    /// </summary>
    [Theory]
    [InlineData("rodido", "Seal; Seal; Blank", true)]
    [InlineData("rodido", "Seal Blank Blank; Blank Blank Seal; Blank", false)]
    [InlineData("rezavu-rudoduz", "Accordion Blank Blank; Accordion; Blank", true)]
    [InlineData("rezavu-rudoduz", "Accordion; Accordion Blank Blank; Blank", false)]
    [InlineData("doderavir-ideriz", "Koi; Koi Blank Blank; Blank", false)]
    // Keys count anywhere.
    [InlineData("deduvaz-azerev", "Key; Key Blank Blank; Blank", true)]
    public void The_last_drum_runs_tense_only_when_it_can_bring_the_third(string file, string shown, bool tense)
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        var data = Show(machine.Data, shown);
        data.smartSoundGroup.CreateSmartEffect(data.awardProcess.getCurrentDisplaySymbols()!, data.lineTable, true);
        Assert.Equal(tense, data.smartSoundGroup.smartEffectResult.getReelResult(2).anticipationTriggered);
    }

    [Fact]
    public void A_free_spin_without_a_strip_of_multipliers_pays_once()
    {
        var library = MachineStory.Library;
        var file = library.Open("doride-ziz7")!;
        // Emptied before the simulator is built from the file, so that the machine has no strip to
        // draw a multiplier from.
        DictionaryUtil.GetDictionaryValue(file, "ResultDatas", "Mutipler", "ResultRawData", "ReelStripCombinationSet")!
            ["default"] = new List<object?>();
        var machine = new MachineSimulator("DorideZiz7", file, library.LineTables, 1);
        using var use = machine.Services.Use();
        var data = machine.Data.Spin("Volcano; Volcano; Volcano").Spin("*; *; *");
        Assert.Equal((true, 1), (machine.State.currentIsFreespin, data.awardProcess.m));
    }

    [Theory]
    [InlineData("zizi-dovevu", "PlayFeature", "QuickCash", "Magpie; Magpie; Magpie", "Quick", true)]
    [InlineData("zizi-dovevu", "PlayFeature", "QuickCash", "Magpie; Magpie; Magpie", "Lucky", false)]
    [InlineData("zuruv-uzode", "WinBySymbol", "OnlineWild", "Comet; Comet; Comet", null, true)]
    [InlineData("zuruv-uzode", "WinBySymbol", "OnlineWild", "Comet; Comet; Comet Blank Blank", null, false)]
    public void A_spin_counts_for_a_medal_of_its_machine(string file, string type, string sub, string shown,
        string? selected, bool counts)
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        machine.Services.Medals = new OneTask(type, sub);
        // The choice in the bonus is lined up in its own inner machine before the grid brings it;
        // only these rows name one.
        if (machine.Data is ZiziDovevuMachineData mint)
            mint.Inner(ZiziDovevuBonusData.BonusSelectMachineData).machineData.Next(selected!);
        var data = Show(machine.Data, shown);
        data.CreateOneSpinMachineData();
        data.AddOneSpinMachineData();
        Assert.Equal(counts ? """{"medal":{"0":1}}""" : "{}", Json.Write(data.GetOneSpinMachineData()));
    }

    /// <summary>
    /// Stands for the list, the task and the subtask at once, and each lookup leads back to itself.
    /// It reports itself open and never complete, so a spin that is not counted was turned down for
    /// its type, its subtype or its grid.
    /// </summary>
    sealed record OneTask(string taskType, string subType, int index = 0, int count = 0)
        : IMedalTasks, IMachineMedalTask, IMachineMedalSubTask
    {
        public IEnumerable<IMachineMedalSubTask> SubTasks => [this];
        public IMachineMedalTask GetMachineMedalTaskByName(string machineName) => this;
        public string GetIndieGame_Key() => "medal";
        public bool TaskComplete() => false;
        public bool CheckOpenMachineMedal() => true;
        public bool CheckLimitLevel() => false;
    }

    static double Credits(MachineData data) => data.awardProcess.lwb * data.machineSubConfig.coins;

    // Each reel's symbols stand around its middle row, between blanks.
    static MachineData Show(MachineData data, string reels)
    {
        List<List<int>> grid = [.. reels.Split("; ").Select((reel, index) =>
        {
            var names = reel.Split(' ');
            // A reel of three with one name gets (3 - 1) / 2 = 1 blank on each side, and with
            // three names none. The difference must be even: two names would get 0 blanks and
            // leave the reel one short.
            var blanks = Enumerable.Repeat(-1, (data.machineSubConfig.GetReelLenth(index) - names.Length) / 2);
            return (List<int>)[.. blanks, .. names.Select(name => data.itemManager.indexMap[name]), .. blanks];
        })];
        // Starts the spin first, since whether it is a free one bears on the awards below.
        data.machineGameState.ResetOnSpinStart(false);
        data.dataSwitch.jackpotRoom.OnBetChanged(data.machineGameState.currentBetNumber, data.machineSubConfig.coins);
        data.DealLocalData();
        data.resultData.RandomStrips.ChangeResult(grid!);
        // Strips and display get the same grid, and both before CreateAwardData, which makes the
        // awards from it.
        data.awardProcess.PushDisplay(grid);
        data.CreateAwardData(false, null);
        return data;
    }
}
