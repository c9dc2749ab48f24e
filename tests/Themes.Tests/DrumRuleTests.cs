/*
 * Checks rules of pay and respin that belong to single machines, on their data alone. Each test
 * opens one machine, puts its services to use, and spins either to named stops or freely many
 * times over. In the named stops semicolons part the reels and commas the cells of one reel.
 */
using Game.Slots.Data;

namespace Themes.Tests;

public sealed class DrumRuleTests
{
    [Theory]
    [InlineData("zuruv-uzode", "Comet;Comet;Comet", 5000)]
    [InlineData("zuruv-uzode", "Comet;Comet;Blank,Bar1,Blank", 120)] // Two comets, doubled twice, beat a line of bars.
    [InlineData("rora-zuzaru", "Sundae;Sundae;Sundae", 5000)]
    [InlineData("rora-zuzaru", "Sundae;Cone;Sundae", 2000)]
    [InlineData("vuruzu-deze", "Coin5;Rooster;Cherry", 120)]
    [InlineData("vuruzu-deze", "Coin5;Blank;Cherry", 10)]
    public void Pays_that_no_table_has(string file, string reels, double credits)
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        var data = machine.Data;
        // Red screens would choose the stops themselves.
        (data.postGameData as RedScreenPostGame)?.results.Add(Places(data, reels));
        // The awards of all lines are added up, so a second winning line would break the expected
        // sum.
        Assert.Equal(credits, data.Spin(reels).awardResult.awardPayLineInfo.Sum(award => award.v), 3);
    }

    [Fact]
    public void Two_multipliers_add_up()
    {
        var machine = Stops.Alone("z30-irev");
        using var use = machine.Services.Use();
        double Won(string reels) => machine.Data.Spin(reels).awardResult.v;
        // 2 + 3 makes 5 times the plain win; multiplying them would make 6.
        Assert.Equal(5 * Won("Seven;Seven;Seven"), Won("Two;Three;Seven"), 0);
    }

    /// <summary>
    /// Respins go on until the middle cell shows Rung1, so the two ladders that have it there get
    /// none. The order counts as well: with Rung2 in the middle, Rung3 before it gives one respin,
    /// but Rung1 before it gives seven.
    /// </summary>
    [Theory]
    [InlineData("Rung1,Rung2,Rung3", 7)]
    [InlineData("Rung5,Rung10,Rung5", 4)]
    [InlineData("Rung3,Rung2,Rung1", 1)]
    [InlineData("Rung2,Rung1,Blank", 0)]
    [InlineData("Blank,Rung1,Rung2", 0)]
    public void The_beanstalk_is_climbed_to_its_last_rung(string ladder, int respins)
    {
        var machine = Stops.Alone("rudizur7-odovir");
        using var use = machine.Services.Use();
        var (data, played) = (machine.Data.Spin($"Blank;{ladder};Blank"), 0);
        // The count rises only while the data say that another respin is due.
        for (; data.awardProcess.trs; played++) data.Spin("Blank;*;Blank");
        Assert.Equal((respins, "Rung1"), (played, data.GetResultSymbolInfo(1, 2)!.name));
    }

    [Fact]
    public void Every_spin_of_a_red_screen_wins()
    {
        var machine = Stops.Alone("zoze-vaze");
        using var use = machine.Services.Use();
        var respins = 0;
        for (var spin = 0; spin < 1000; spin++)
        {
            var data = machine.Data.Spin("*;*;*");
            if (!data.machineGameState.currentIsRespin) continue;
            respins++;
            Assert.True(data.awardResult.v > 0);
        }
        // Without a lower bound the test would pass even if no red screen had come.
        Assert.InRange(respins, 10, 200);
    }

    [Fact]
    public void The_fifth_drum_pays_nothing_while_it_is_shut()
    {
        var machine = Stops.Alone("dador5er-evod");
        using var use = machine.Services.Use();
        // The machine's state and the player each hold a bet, and both must be the one at which
        // the drum is shut.
        machine.Data.machineGameState.currentBetNumber = machine.Services.Player.currentBetNumber = 150_000;
        for (var spin = 0; spin < 3000; spin++)
        {
            machine.Data.CreateData();
            // Reels count from zero, so 4 is the fifth.
            Assert.DoesNotContain(machine.Data.awardResult.awardPayLineInfo,
                award => award.symbolIndexs.Exists(cell => cell.rIdx == 4));
        }
    }

    /// <summary>
    /// Turns named stops into positions: Next sets them, and only then can middlePositions be read.
    /// </summary>
    static List<int> Places(MachineData data, string reels)
    {
        data.Next(reels);
        return data.middlePositions!;
    }
}
