/*
 * Plays small machines through set spins and checks what stays held, how long respins go on and
 * what they pay. Each test builds a machine with MachineBuilder, hands its data to Spin and reads
 * the award afterwards. One data object goes from spin to spin and carries what is held, so the
 * order of the grids matters. In a grid, semicolons part the reels and commas the rows.
 */
using Game.Slots.Data;

namespace Game.Tests.Slots;

/// <summary>The rules of held reels, held cells, link grids and the nudged middle reel.</summary>
public sealed class HoldTests : SlotFixture
{
    const string Linked = """
        'A': {'Index': 1}, 'Cash': {'Index': 2, 'IsLock': true, 'TB': 5, 'JackpotType': -1},
        'Pot': {'Index': 3, 'IsLock': true, 'TB': 1, 'JackpotType': -2},
        'Free': {'Index': 4, 'IsLock': true, 'JackpotType': -3},
        'Both': {'Index': 5, 'IsLock': true, 'TB': 7, 'JackpotType': -4}
        """;

    /// <summary>
    /// One strip with all 64 triples of 1, 2, 3 and 6, so that Spin finds any column of them;
    /// MachineBuilder repeats it for every reel.
    /// </summary>
    static readonly string[] AnyThree =
        [string.Join(';', from a in "1236" from b in "1236" from c in "1236" select $"{a};{b};{c}")];

    internal static MachineBuilder Nudged => new()
    {
        Class = nameof(RespinMachineData), Reels = "13,13,13",
        Strips = ["3;4;3", "6;6;6;6;6;6;6;6;6;6;6;6;6;6", "4;3;4"],
        Extra = "'Stack': {}, 'RespinList': [6, 3, 2, 4, 1, 3, 7, 4]",
        Symbols = """
            'A': {'Index': 1}, 'B': {'Index': 2}, 'C': {'Index': 3}, 'D': {'Index': 4},
            'None': {'Index': 6, 'IsRespin': true, 'RespinWeight': 0},
            'Two': {'Index': 7, 'IsRespin': true, 'Respin': 2}
            """,
    };

    /// <summary>The reels show these columns, but for what is held.</summary>
    static MachineData Spin(MachineData data, string grid)
    {
        // A position names the middle row, so half the number of rows is added to the place where
        // the column starts: found at 12, three rows give 13 and one row 12. First throws if the
        // strip lacks the column.
        if (grid != "") data.middlePositions = [.. grid.Split(';').Select((column, reel) =>
        {
            var (strip, rows) = (data.resultData.RandomStrips.GetRandomStrip(reel)!,
                column.Split(',').Select(int.Parse).ToList());
            return Enumerable.Range(0, strip.Count)
                .First(at => rows.SequenceEqual(Enumerable.Range(at, rows.Count).Select(strip.GetValue)))
                + rows.Count / 2;
        })];
        // Here trs still tells of the spin before; CreateData then makes the award of this one.
        data.machineGameState.ResetOnSpinStart(data.awardProcess.trs);
        data.CreateData();
        return data;
    }

    static MachineData Grid() => new MachineBuilder
    {
        Class = nameof(LinkMachineData), Reels = "1,1;1,1", Lines = "CountSymbol", Symbols = Linked,
        Strips = ["1;2;3;4;5"],
        Layout = "'coins': 1, 'cashOnQuit': true, 'lockCount': 2, 'lockRespin': true",
        Extra = "'Stack': {'IntFreeSpinCountStack': '3,1'}, 'PostGame': {'Class': 'LinkPostGame'}",
    }.Build().machineData;

    [Fact]
    public void A_new_coin_restores_the_respins_and_only_the_last_one_pays()
    {
        var data = Grid();
        // The coin leaves 1, a blank grid 0, and the 5 brings 1 back. At 0 one more spin is due,
        // so nothing is paid yet.
        foreach (var (grid, left) in new[] { ("2;1;1;1", 1), ("1;1;1;1", 0), ("1;1;5;1", 1), ("1;1;1;1", 0) })
            Assert.Equal((left, 0), (Spin(data, grid).awardProcess.lfht, data.machineGameState.onceSpinWinCoins));
        Spin(data, "1;1;1;1");
        // The held coins pay 5 + 7 = 12 bets of 100.
        Assert.Equal((2, false, 1200, 3), (data.awardProcess.fh, data.awardProcess.trs,
            data.machineGameState.onceSpinWinCoins, data.awardProcess.wfst));
        Assert.Empty(data.awardResult.GetJackpotWin());
    }

    [Theory]
    // Of two new collectors the later takes the earlier, with all that this has taken.
    [InlineData("2;1;1;1", "1;3;1;3", "5 6 - 12")]
    // In one column the upper has its turn first.
    [InlineData("2;1;1;1", "1;1;3;3", "5 - 6 7")]
    [InlineData("3;5;1;1", "1;1;3;1", "1 7 2 -")]
    public void Collectors_take_cash_and_collectors_only(string first, string second, string values)
    {
        // Symbol 3 starts at 1 and adds what it takes. First case: 1 + 5 = 6, then 1 + 5 + 6 = 12.
        // Second: cell 3 takes its neighbour while that is still 1, so 1 + 5 + 1 = 7.
        var cells = ((LinkMachineData)Spin(Spin(Grid(), first), second)).LinkAward.its;
        Assert.Equal(values, string.Join(' ',
            "0123".Select(key => cells.TryGetValue($"{key}", out var cell) ? $"{cell.v}" : "-")));
    }

    [Fact]
    public void A_full_grid_ends_at_once_with_the_grand_jackpot()
    {
        var data = Spin(Spin(Grid(), "2;1;2;1"), "1;4;1;2");
        Assert.Equal((2, false, "GrandJackpot"),
            (data.awardProcess.fh, data.awardProcess.trs, data.awardResult.GetJackpotWinAwardPayLine(0)?.n));
    }

    [Fact]
    public void Held_cells_stay_on_reels_that_run_on()
    {
        var data = new MachineBuilder { Class = nameof(SymbolLockMachineData), Strips = AnyThree,
            Layout = "'coins': 1, 'FirstTrigerCount': 2" }
            .Build().machineData;
        Assert.False(Spin(data, "6,1,2;2,3,1;3,2,2").awardProcess.trs);
        Assert.True(Spin(data, "6,1,2;2,3,6;3,2,2").awardProcess.trs);
        Assert.Equal([6, 6, 3], Spin(data, "3,6,3;1,1,1;3,2,2").awardProcess.getFirstDisplaySymbols()[0]);
        Assert.Equal([2, 2, 6], Spin(data, "1,1,1;2,2,2;3,2,2").awardProcess.getFirstDisplaySymbols()[1]);
        Assert.Equal((2, false), (data.awardProcess.fh, data.awardProcess.trs));
    }

    [Fact]
    public void Reels_stay_held_until_a_respin_wins_nothing()
    {
        var data = new MachineBuilder { Class = nameof(LockUntilLoseMachineData),
            Strips = AnyThree }.Build().machineData;
        // Reel 0 keeps 6,1,2 in the second spin, and its 1 makes three in the middle row with the
        // new columns. The third wins nothing, so its 6 starts no respin.
        Assert.Equal([true, true, false, false],
            new[] { "6,1,2;3,3,3;3,3,3", "3,3,3;1,1,1;1,1,1", "1,1,1;3,3,3;6,3,3",
                "2,2,2;3,3,3;3,3,3" }.Select(grid => Spin(data, grid).awardProcess.trs));
    }

    [Fact]
    public void The_middle_reel_is_nudged_to_a_symbol_and_stays_for_its_respins()
    {
        var data = (RespinMachineData)Spin(Nudged.Build().machineData, "");
        Assert.Equal([-2, -2, -2], data.offsets);
        // RespinList is passed two places at a time: 0, 2, 4 and 6 hold 6, 2, 1 and 7. Symbol 7
        // has Respin 2, hence the two spins below.
        Assert.Equal([6, 2, 1, 7], data.awardProcess.dp.Select(grid => grid[1][6]));
        foreach (var more in (bool[])[true, false])
            Assert.Equal((more, 7, 0),
                (Spin(data, "").awardProcess.trs, data.awardProcess.dp.Single()[1][6], data.offsets.Count));
    }
}
