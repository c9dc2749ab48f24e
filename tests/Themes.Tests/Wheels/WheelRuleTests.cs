/*
 * Tests the award rules of several wheel machines without their scenes. On opens a machine by its
 * file name and keeps its services in use while the test runs. Within it, a test fixes chance in
 * two ways: SetTable narrows what a wheel can draw, and Spin chooses the reels. Awards come either
 * from such a spin or from DrawBonus, which draws the bonus alone.
 */
using Game.Slots.Data;
using Themes.Wheels.Offers;
using Themes.Wheels.Redavaz100E;
using Themes.Wheels.RodaVudez;
using Themes.Wheels.V50Azoradi;
using Themes.Wheels.VidudurAridiZavor;
using Themes.Wheels.Vorodu4VireDizad;
using Themes.Wheels.ZivizIzidava;
using Themes.Wheels.ZodozeZavizi;

namespace Themes.Tests.Wheels;

public sealed class WheelRuleTests
{
    static void On(string file, Action<MachineData> test)
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        test(machine.Data);
    }

    /// <summary>
    /// Replaces the whole table, so it must be called before the draw that should see it. The text
    /// holds pairs of a value and its weight, parted by semicolons.
    /// </summary>
    static void SetTable(MachineData data, string name, string text) =>
        data.machineConfig.extroInfos.stacksInt[name] = new RandomStrip<int>(text);

    /// <summary>
    /// CreateData must come first, since it draws the award that is then read. The cast throws if
    /// the machine's award is of another type.
    /// </summary>
    static T DrawBonus<T>(MachineData data) where T : GameAward
    {
        data.bonusGameData!.CreateData(data);
        return (T)data.bonusGameData.GetGameAward();
    }

    /// <summary>
    /// The line decides the pay: three trophies in the middle row give 3000, in the top row 5000,
    /// and on the diagonal from top left to bottom right jackpot 0 with 10,000. The middle reel
    /// repeats the first unless the outer two differ, which makes the diagonal.
    /// </summary>
    [Theory]
    [InlineData("*,Trophy,*", "*,Trophy,*", -1, 3000)]
    [InlineData("Trophy,*,*", "Trophy,*,*", -1, 5000)]
    [InlineData("Trophy,*,*", "*,*,Trophy", 0, 10_000)]
    public void Trophies_pay_by_their_line(string first, string last, int jackpot, double credits) =>
        On("zodoze-zavizi", data =>
        {
            var line = data.Spin($"{first};{(first == last ? first : "*,Trophy,*")};{last}")
                .awardResult.GetCoinswin().MaxBy(award => award.v)!;
            Assert.Equal((jackpot, credits), (line.jackpotIndex, line.v));
        });

    /// <summary>
    /// The table offers only a wedge that adds a spin and one that pays 30. If fs is 1, 1, 0, there
    /// must be three turns, worth 20 + 20 + 30 = 70.
    /// </summary>
    [Fact]
    public void The_doughnut_wheel_turns_once_more_for_each_added_spin() => On("zodoze-zavizi", data =>
    {
        SetTable(data, "IntWheelStack", "-2,1;30,3");
        for (var bonus = 0; bonus < 50; bonus++)
        {
            var award = DrawBonus<ZodozeZaviziBonusAward>(data);
            Assert.Equal(1 + award.fs.Sum(), award.i.Count);
            Assert.Equal(award.fs.Sum(added => added > 0 ? 20 : 30), award.v);
        }
    });

    /// <summary>
    /// Each table is cut down to a single value that by itself would call for another draw. Merely
    /// returning from DrawBonus is most of the proof, as a rule without a limit would hang here.
    /// </summary>
    [Theory]
    [InlineData("zodoze-zavizi", "IntWheelStack", "-2,1")]
    [InlineData("vidudur-aridi-zavor", "IntMajorWheelStack", "-4,1")]
    [InlineData("v50-azoradi", "IntWheel1Stack IntWheel2Stack IntWheel3Stack IntWheel4Stack", "-3,1")]
    [InlineData("ziviz-izidava", "IntCoinPrizeRandomStack", "999,1")]
    public void A_table_that_would_be_drawn_from_for_ever_ends(string file, string tables, string text) =>
        On(file, data =>
        {
            foreach (var table in tables.Split(' ')) SetTable(data, table, text);

            // No spin with keys has gone before, so the award is prepared by hand.
            if (data.bonusGameData is ZivizIzidavaBonusData doors) doors.Award.bc = 1;
            Assert.NotNull(DrawBonus<GameAward>(data).n);
        });

    [Fact]
    public void Every_fizz_respin_shows_as_many_sodas_as_were_drawn() => On("zovuz-edu-vido-vevad", data =>
    {
        SetTable(data, "IntWheelStack", "-1,1");
        for (var turn = 0; turn < 60; turn++)
        {
            // Runs through 5 to 9 sodas. Turn 7 draws 5 + 2 = 7 and so expects jackpot index 9 - 7
            // = 2.
            var sodas = 5 + turn % 5;
            SetTable(data, "IntWheelJackpotStack", $"{sodas},1");
            Assert.True(data.Spin("Ferris;Ferris;Ferris").awardProcess.trs);
            data.machineGameState.ResetOnSpinStart(true);
            // No stops are chosen for the respin, so what it shows has to come from the soda
            // table. It must not bring a further respin, or the next turn would not begin with a
            // paid spin.
            data.CreateData();
            Assert.Equal(9 - sodas, data.awardResult.GetJackpotWinAwardPayLine()!.jackpotIndex);
            Assert.False(data.awardProcess.trs);
        }
    });

    [Fact]
    public void Ups_multiply_the_cash_and_the_jackpots_of_all_three_windmills() => On("vidudur-aridi-zavor", data =>
    {
        var rules = (VidudurAridiZavorBonusData)data.bonusGameData!;
        rules.SetGameAward("""{"vs1":[[-3,0]],"vs2":[[40,1]],"vs3":[[-4,2,-4,7,100,1]]}""");
        // The parts are added before they are multiplied: 200 + 40 + 100 = 340, and three times
        // that is 1020.
        Assert.Equal(3 * (10 * 20 + 40 + 100), rules.Offer(data, 0));
    });

    /// <summary>
    /// With a multiplier of 3, a wedge of 20 pays 60, but the jackpot stays at 400. A bag pays ten
    /// times its table value, so 5 becomes 50 and then 150.
    /// </summary>
    [Theory]
    [InlineData(1, "20,1", 60)]
    [InlineData(1, "-3,1", 400)]
    [InlineData(2, "20,1", 150)]
    public void A_free_spin_multiplies_wedges_and_bags_but_no_jackpot(int type, string wheel, double credits) =>
        On("roda-vudez", data =>
        {
            SetTable(data, "IntWheelStack", wheel);
            SetTable(data, "IntBagCountStack", "1,1");
            // The weight makes 5 all but certain to be the bag that is paid. That 7 and 9 turn up
            // beside it shows that a value is not drawn twice.
            SetTable(data, "IntBagMoneyStack", "5,1000000;7,1;9,1");
            (data.awardProcess.bt, data.awardProcess.m) = (type, 3);
            var award = DrawBonus<RodaVudezBonusAward>(data);
            Assert.Equal(credits, award.v);
            if (type == 2) Assert.Equal([50, 70, 90], award.a.Order());
        });

    [Fact]
    public void Offers_repeat_no_light_and_always_begin_with_cash() => On("zozider-orizi", data =>
    {
        for (var bonus = 0; bonus < 500; bonus++)
        {
            var award = DrawBonus<ZoziderOriziBonusAward>(data);
            foreach (var (cash, times) in award.vs.Zip(award.ms))
            {
                Assert.NotEmpty(cash);
                Assert.Distinct(cash);
                Assert.Distinct(times);
            }
        }
        // Multipliers multiply each other: (5 + 10) * 2 * 3 = 90, where adding them would give 75.
        // In the next offer the case's 10 joins the cash before the wheel's 3 applies: (5 + 10) *
        // 3 = 45.
        Assert.Equal(90, new ZoziderOriziBonusAward { vs = [[5, 10]], ms = [[2, 3]] }.CreateAwardValue(0));
        Assert.Equal(45, new R10OzivIvivBonusAward { vs = [[5]], ws = [[3, 1]], cs = [[10, 2]] }.CreateAwardValue(0));
    });

    [Fact]
    public void Pinballs_sink_into_the_pockets_in_order_and_a_mixed_line_pays_as_saucers() => On("redavaz100e", data =>
    {
        var line = data.Spin("Star;Saucer;Star").awardResult.awardPayLineInfo.Find(award => award.LineIndex == 0)!;
        var saucers = (line.jackpotIndex, line.v);
        line = data.Spin("Saucer;Saucer;Saucer").awardResult.awardPayLineInfo.Find(award => award.LineIndex == 0)!;
        // The mixed line must match three saucers in credits and also win no jackpot, which is
        // what -1 says.
        Assert.Equal((-1, line.v), saucers);

        // Wilds complete the line but do not raise its pay.
        foreach (var stops in (string[])["Wild;Saucer;Saucer", "Saucer;Wild;Wild"])
            Assert.Equal(line.v, data.Spin(stops).awardResult.awardPayLineInfo.Find(award => award.LineIndex == 0)!.v);

        // With one step possible for each shot, the five balls must fill pockets 10 to 14 in turn,
        // and the pay is the fixed sum of 4340.
        for (var shot = 1; shot <= 5; shot++) SetTable(data, $"IntBonusUpDownStack{shot}", "1,1");
        Assert.Equal(20 + 40 + 80 + 200 + 4000, DrawBonus<GameAward>(data).v);
        Assert.Equal([10, 11, 12, 13, 14], ((Redavaz100EBonusData)data.bonusGameData!).mIndexList);
    });

    [Fact]
    public void Keys_count_along_lines_and_a_coin_prize_leaves_the_multiplier_alone() => On("ziviz-izidava", data =>
    {
        var doors = (ZivizIzidavaBonusData)data.bonusGameData!;

        data.machineConfig.extroInfos.stacksInt.Remove("Int2Stack");
        // Keys fill the top two rows, which makes two winning lines and so two choices of a door.
        data.Spin("Key,Key,*;Key,Key,*;Key,Key,*");
        Assert.Equal((2, 24, 1, 24), (doors.Award.bc, doors.Award.fc[0], doors.Award.fc[1], doors.Award.fm[1]));
        doors.OnSelect(data, 1);
        // The coin prize is chosen second on purpose: the 24 won by the first door must still
        // stand afterwards.
        doors.OnSelect(data, ZivizIzidavaBonusData.CoinPrize);
        Assert.Equal(24, doors.GetFreespinM());
    });

    [Fact]
    public void The_dial_is_nudged_only_in_free_spins_that_win_and_then_multiplies() => On("v50-azoradi", data =>
    {
        var dial = (V50AzoradiMachineData)data;
        const string lions = "Lion;Lion;Lion";
        double Middle() => data.awardResult.awardPayLineInfo.Find(award => award.LineIndex == 0)!.v;

        // Times2 and Times3 lie above and below the middle row, so this gives the plain pay that
        // Times5 is measured against. A paid spin must leave offsets empty even though it wins.
        data.Spin($"{lions};Times2,*,Times3");
        var plain = Middle();
        Assert.Empty(dial.offsets);
        data.Spin($"{lions};Times5");
        Assert.Equal(5 * plain, Middle());
        data.Spin($"{lions};Wheel");
        var nudges = 0;
        for (var spin = 0; spin < 2000; spin++)
        {
            // Set again before each draw, so that the free spins do not run out during the loop.
            data.machineGameState.leftFreespinTime = 5;
            data.machineGameState.ResetOnSpinStart(false);
            data.CreateData();
            if (dial.offsets.Count == 0) continue;
            nudges++;
            Assert.True(data.awardResult.v > 0);
            Assert.NotNull(data.GetResultSymbolInfo(V50AzoradiMachineData.Dial, V50AzoradiMachineData.Middle));
        }
        // Without this, a dial that is never nudged would pass, as the checks in the loop would
        // not be reached.
        Assert.NotEqual(0, nudges);
    });

    [Fact]
    public void A_stage_shows_the_wheel_on_its_line_exactly_when_it_wins_the_bonus() => On("vorodu4-vire-dizad", data =>
    {
        var club = (Vorodu4VireDizadMachineData)data;
        SetTable(data, "IntBonusStack", "0,1;1,1");
        for (var spin = 0; spin < 500; spin++)
        {
            data.CreateRawResult();
            // Looks at each playing stage, not just the winner: the others must not show the
            // wheel, and in a spin without a bonus none may.
            foreach (var position in club.Playing)
                Assert.Equal(position == club.bonusMachine,
                    club.Machines[position].machineData.resultData.RandomStrips.GetResultValue(2, 2) == 9);
        }
    });
}
