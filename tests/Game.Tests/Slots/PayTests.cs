/*
 * Tests how symbols turn into pay: single lines, scatters, jackpots and the order of the resulting
 * awards. Rules are written as fragments of single-quoted text that Tree parses, and are given
 * either straight to a Paytable or, through MachineBuilder, to a whole machine. In the line tests
 * the symbols come from Symbols(), where 7, 8 and 9 can stand for others and -1 matches nothing.
 * One test compares the machine's line evaluation with the paytable's on random rules, so both
 * have to change together.
 */
using Game.Data;
using Game.Slots.Data;

namespace Game.Tests.Slots;

public class PayTests : SlotFixture
{
    /// <summary>
    /// A run from the left, where the key of AwardMap is its length. 1,7,1 is a run of three for 5,
    /// doubled by the 7 to 10. 2,1,1,1,1 pays nothing because it doesn't begin at the left, and
    /// neither do five 7s, as no real 1 is among them.
    /// </summary>
    private const string Run = "'SymbolList': '1', 'IsContinuity': true, 'AwardMap': {'3': 5, '4': 10, '5': 20}";
    /// <summary>
    /// Counts symbols wherever they lie in the line. 7,2,3,3,1 has two for 3, doubled by the 7 to
    /// 6; a 7 without a 1 pays nothing.
    /// </summary>
    private const string Any = "'SymbolList': '1', 'AwardMap': {'2': 3, '3': 10}";
    /// <summary>
    /// Here the 7 is the paid symbol itself, so it doesn't multiply: 7,7 pays the plain 50.
    /// </summary>
    private const string WildRun = "'SymbolList': '7', 'IsContinuity': true, 'AwardMap': {'2': 50}";
    /// <summary>
    /// Both listed symbols are needed, so 1,4,1 pays nothing, while 1,4,7 pays 4 doubled to 8.
    /// </summary>
    private const string Fixed = "'SymbolList': '1,2', 'IsFixed': true, 'AwardMap': {'2': 4}";
    /// <summary>
    /// The symbols must come in the listed order but may have others between them: 1,5,2,3 pays,
    /// 2,1,3 doesn't.
    /// </summary>
    private const string Order = "'SymbolList': '1,2,3', 'IsInOrder': true, 'AwardMap': {'3': 6}";
    /// <summary>
    /// Either symbol carries the run on, so 1,2,1 is a run of three.
    /// </summary>
    private const string Mixed = "'SymbolList': '1,2', 'IsContinuity': true, 'AwardMap': {'3': 2}";
    private const string Jackpot = "'SymbolList': '3', 'IsJackpot': true, "
        + "'AwardMap': {'3': 100, '4': 200, '5': 300}, 'JackpotIndex': {'3': 2, '4': 1, '5': 0}";

    [Theory]
    [InlineData(Run, "1,1,1,2,2", 5, "TTTFF")]
    [InlineData(Run, "1,7,1,2,2", 10, "TTTFF")]
    [InlineData(Run, "1,7,8,2,2", 10, "TTTFF")]
    [InlineData(Run, "1,8,9,2,2", 25, "TTTFF")]
    [InlineData(Run, "1,1,9,2,2", 10, "TTTFF")]
    [InlineData(Run, "2,1,1,1,1", 0, "")]
    [InlineData(Run, "7,7,7,7,7", 0, "")]
    [InlineData(Run, "1,1,-1,1,1", 0, "")]
    [InlineData("'SymbolList': '5', 'IsContinuity': true, 'AwardMap': {'2': 1, '3': 7, '4': 9}",
        "5,2,5,2,2", 1, "TFFFF")]
    [InlineData("'SymbolList': '1', 'IsContinuity': true, 'CannotWild': true, 'AwardMap': {'3': 5}",
        "7,1,1,1,2", 5, "FTTTF")]
    [InlineData(WildRun, "7,7,1,1,2", 50, "TTFFF")]
    [InlineData(Run + "}, {" + WildRun, "7,7,1,1,2", 50, "TTFFF")]
    [InlineData(Any, "1,2,1,3,1", 10, "TFTFT")]
    [InlineData(Any, "7,2,3,3,1", 6, "TFFFT")]
    [InlineData(Any, "7,2,3,3,2", 0, "")]
    [InlineData(Run + "}, {'SymbolList': '1', 'AwardMap': {'3': 5}", "1,1,1,2,2", 5, "TTTFF")]
    [InlineData(Fixed, "2,4,1,3,6", 4, "TFTFF")]
    [InlineData(Fixed, "1,4,1,3,6", 0, "")]
    [InlineData(Fixed, "1,4,7,3,6", 8, "TFTFF")]
    [InlineData(Order, "1,5,2,3,4", 6, "TFTT")]
    [InlineData(Order, "2,1,3,4,5", 0, "")]
    [InlineData(Mixed, "1,2,1,3,3", 2, "TTTFF")]
    [InlineData(Mixed, "1,7,2,3,3", 4, "TTTFF")]
    [InlineData("'SymbolList': '7', 'AwardMap': {'1': 1, '2': 4}", "7,1,7,2,2", 4, "TFTFF")]
    [InlineData(Jackpot, "3,1,3,2,3", 100, "TFTFT")]
    [InlineData("'SymbolList': '3,4', 'IsFixed': true, 'IsJackpot': true, "
        + "'AwardMap': {'3': 9}, 'JackpotIndex': {'3': 0}", "3,3,3,1,1", 0, "")]
    public void A_line_pays_its_best_rule(string rules, string line, double pay, string cells)
    {
        // The text goes between one pair of braces, so a case joins several rules with "}, {". The
        // best rule pays alone: two rules of 5 each give 5, not 10.
        var table = new Paytable([.. Tree($"'r': [{{{rules}}}]")["r"] as List<object?> ?? []]);
        // Accumulation is off only for the line with 7,8, which pays 5 doubled to 10. With it on,
        // 1,8,9 pays 25, five times the base.
        var award = table.CreateAwardResult(Symbols(), 4, Utilities.StringToListInt(line, ','),
            wildAccumulation: !line.Contains("7,8"));
        Assert.Equal((pay, 4), (award.v, award.LineIndex));
        // The cells are compared only for a paying line. They may end early, as in TFTT, where the
        // last cell is at the fourth place.
        if (pay > 0) Assert.Equal(cells, string.Concat(award.awardPosition.Select(p => p ? 'T' : 'F')));
    }

    [Fact]
    public void Runs_and_equal_lines_know_their_symbol()
    {
        var symbols = Symbols();
        // Sevens join the run of 2s, giving a length of 4 and the symbol 2. A line that begins
        // with -1 has no run and reports the symbol -1.
        Assert.Equal((4, 2), (Paytable.ContiniutySame(symbols, [7, 2, 7, 2, 3], out var symbol), symbol));
        Assert.Equal((0, -1), (Paytable.ContiniutySame(symbols, [-1, 2, 2], out symbol), symbol));
        Assert.Equal((2, 8), (Paytable.ContiniutySame(symbols, [7, 8], out symbol), symbol));
        Assert.Equal((true, 2), (Paytable.AllIsSame(symbols, [2, 7, 2, 2, 7], out symbol), symbol));
        Assert.False(Paytable.AllIsSame(symbols, [2, -1, 2], out _));
        var table = new Paytable([Tree(Run), Tree(Any)]);
        Assert.Equal((5, -1), (table.IsMaybeWinInLine(symbols, [7, 1, 2]), table.IsMaybeWinInLine(symbols, [2, 1, 1])));
        // Three 1s are worth 5 by the first rule and 10 by the second, and the higher value is
        // given; a symbol without a rule gives 0.
        Assert.Equal((10f, 0f), (table.GetAwardValueBySymbolIndex(1, 3, out _),
            table.GetAwardValueBySymbolIndex(2, 3, out _)));
    }

    /// <summary>Lines that can't pay are passed over unseen. None that pays may be among them.</summary>
    [Fact]
    public void No_winning_line_is_passed_over()
    {
        // The fixed seed repeats the same rules and lines in each run, so a failure can be
        // reproduced.
        var chance = new SlotRandom(5);
        var config = new MachineBuilder { Reels = "1,1,1,1,1", Lines = "Five" };
        Configure("'LineTables': {'Five': ['0,0,0,0,0']}");
        Services.Machines.SetLineTables();
        int[] symbols = [-1, 1, 2, 3, 4, 5, 6, 7, 8, 9];
        string[] flags = ["'IsContinuity': true", "'IsFixed': true", "'IsInOrder': true", "'CannotWild': true",
            "'IsContinuity': true, 'CannotWild': true", "'IsContinuity': true, 'IsInOrder': true", "'x': 0",
                "'IsJackpot': true, 'JackpotIndex': {'1': 0, '2': 1, '3': 2}"];
        var paid = 0;
        for (var round = 0; round < 300; round++)
        {
            // Builds three random rules, each with one or two symbols, two award lengths and one
            // set of flags. Adding i * 3 gives each rule a different range for its first symbol.
            config.Rules = string.Join("}, {", Enumerable.Range(0, 3).Select(i =>
                $"'SymbolList': '{i * 3 + chance.Next(1, 4)}{(chance.Next(2) == 0 ? "" : $",{chance.Next(1, 10)}")}', "
                    + $"'AwardMap': {{'{chance.Next(1, 4)}': 2, '{chance.Next(4, 6)}': 9}}, "
                    + flags[chance.Next(flags.Length)]));
            MachineData data;
            // Some random combinations are refused when the machine is built; such a round is left
            // out.
            try
            {
                data = config.Build().machineData;
            }
            catch (MachineFileException)
            {
                continue;
            }
            for (var line = 0; line < 100; line++)
            {
                var cells = Enumerable.Range(0, 5).Select(_ => symbols[chance.Next(symbols.Length)]).ToList();
                // Puts the drawn line in place of dealt reels, one symbol for each. The result is
                // reset because the same machine data serves a hundred lines.
                data.awardProcess.dp = [[.. cells.Select(c => new List<int> { c })]];
                data.awardResult.Reset();
                data.CreateLineWin();
                // The expected award comes from the paytable directly, with each 4 given as a 3,
                // since the machine has to pay a 4 like a 3.
                var expected = data.payTable.CreateAwardResult(data.itemManager, 0,
                    cells.ConvertAll(c => c == 4 ? 3 : c), true);
                // An award that pays nothing can be negative and is compared as 0. Rules and cells
                // are equal on both sides and are there only so that a failure names its case.
                Assert.Equal((Math.Max(expected.v, 0), config.Rules, string.Join(',', cells)),
                    (data.awardResult.v, config.Rules, string.Join(',', cells)));
                if (expected.isAwarded()) paid++;
            }
        }
        // Guards against an empty success: if most rounds were refused or hardly a line paid, the
        // comparison would say little.
        Assert.True(paid > 1000);
    }

    [Theory]
    [InlineData("'SymbolList': '1', 'IsScatter': true, 'AwardMap': {'3': 7, '5': 9}, 'AwardName': {'3': 'S'}",
        "1,1;2,1;1,2", 7, "S_Coins", 4)]
    [InlineData("'SymbolList': '1', 'AwardType': 'Freespin', 'MachineData': 'Free', "
        + "'AwardMap': {'2': 8}, 'AwardName': {'2': 'FS'}", "1,2;2,1;2,2", 8, "FS_Freespin", 2)]
    [InlineData("'SymbolList': '1,2', 'IsScatter': true, 'AwardMap': {'9': 7}", "1,2;2,1;2,2", 0, null, 6)]
    public void Scatters_count_anywhere(string rule, string grid, double pay, string? name, int cells)
    {
        // The grid is fixed, so the deal is known. In the first case four 1s lie in it; the map
        // knows 3 and 5, so the entry for 3 pays 7, yet all four cells are listed.
        var data = new MachineBuilder { Reels = "2,2,2", Rules = rule, Fixed = grid }.Build().machineData;
        data.DealLocalData();
        var award = new PaytableElement(Tree(rule)).CheckScatterAward(data);
        // Cells are listed even when nothing is paid: six symbols fall short of the 9 asked for,
        // leaving pay 0 and no name.
        Assert.Equal((pay, name, cells), (award.v, award.n, award.symbolIndexs.Count));
    }

    [Fact]
    public void Jackpots_have_their_bets()
    {
        Configure("'Bets': {'Base': [{'bet': 100}, {'bet': 5000}]}");
        var rule = new PaytableJackpotElement(Tree("""
            'SymbolList': '3', 'AwardMap': {'3': 10, '4': 20, '5': 30}, 'JackpotIndex': {'3': 2, '4': 1, '5': 0},
            'Minibet': {'3': 1000, '5': 2000}, 'MinibetShift': {'3': 0, '4': 0}, 'OpenJackpotDialog': {'5': true}
            """)) { bet = 1500 };
        // Jackpot 2 has both thresholds and can be won at any bet; 1 asks for the highest bet; 0 for 2000.
        Assert.Equal((true, false, false),
            (rule.GetEnableByIndex(2), rule.GetEnableByIndex(1), rule.GetEnableByIndex(0)));
        Assert.Equal((5000, -1, false, true), (rule.GetEnableBoth(2), rule.GetEnableBoth(1),
            rule.GetEnableByMiniBetAndShiftBet(2), rule.GetEnableByMiniBetAndShiftBet(1)));
        Assert.Equal((true, false, false), (rule.OpenDialog(0), rule.OpenDialog(1), rule.GetEnableByIndex(7)));
        // Five 3s would give jackpot 0, but its threshold of 2000 is above the bet of 1500.
        // Jackpot 1 asks for the highest bet of 5000, so the line falls back to jackpot 2 with the
        // pay for three, 10.
        var award = rule.CheckJackpotAward(Symbols(), [3, 3, 3, 3, 3], new AwardPayLine(0));
        Assert.Equal((2, 10), (award.jackpotIndex, award.v));
        // At 5000 the threshold of 2000 is met, so the same line gives jackpot 0 with 30 and opens
        // its dialog.
        rule.bet = 5000;
        Assert.Equal((0, 30, true), (rule.CheckJackpotAward(Symbols(), [3, 3, 3, 3, 3], award) is var a
            ? (a.jackpotIndex, a.v, a.openJackpotDialog) : default));
    }

    /// <summary>Its pay may be nothing but what the server's pool has grown by.</summary>
    [Fact]
    public void A_jackpot_grows_with_the_server()
    {
        // The running machine's name and the server's pool are set before the machine is built and
        // dealt.
        Services.RunningMachine = "Test";
        Services.Jackpots.GetJackpotRoomByMachineName("Test")
            .SetJackpotServerData(new JackpotServerData("Test", [600L]));
        var machine = new MachineBuilder
        {
            Fixed = "1,2,2;1,2,2;1,2,2", Layout = "'coins': 20",
            Rules = "'SymbolList': '1', 'IsJackpot': true, 'IsScatter': true, "
                + "'AwardMap': {'3': 0}, 'JackpotIndex': {'3': 0}",
        }.Build();
        machine.machineData.CreateData();
        // The three 1s win jackpot 0, whose own pay is 0, so the whole 600 comes from the pool.
        Assert.Equal((600, 0), (machine.machineData.awardResult.v,
            Assert.Single(machine.machineData.awardResult.awardPayLineInfo).jackpotIndex));
    }

    [Fact]
    public void Coin_awards_stand_in_order_behind_what_was_put_first()
    {
        var result = new AwardResult();
        // Zero free spins leave no entry behind; only the ten that follow appear in the order
        // below.
        result.AddFreespinAward(0, 0, 0, "x");
        result.AddFreespinAward(10, 0, 0, "x");
        // Higher pay goes first, and equal pay keeps the order of insertion: c with 6, then a, b
        // and d with 5.
        foreach (var (v, n) in new[] { (5, "a"), (5, "b"), (6, "c"), (5, "d") })
            result.InsertAward(new AwardPayLine(0) { v = v, n = n });
        // With true as the last value the jackpot goes to the very front, with false to the end.
        result.AddJackpotAward(1, 7, "j", 0, 0, true);
        result.AddJackpotAward(0, 1, "k", 0, 0, false);
        result.AddJackpotAward(1, 1, "l", 0, 0, false);
        Assert.Equal("j Freespin c a b d k l", string.Join(' ', result.awardPayLineInfo.Select(a => a.n)));
        // Coins and jackpots add up, 5 + 5 + 6 + 5 + 7 + 1 + 1 = 30, while the ten free spins are
        // not coins and don't count.
        Assert.Equal((30, false), (result.v, result.IsAwardElementIndexOfDisplayDictEmpty()));
        // Jackpot 1 was added twice but is listed once, in the order of the awards.
        Assert.Equal([1, 0], result.GetJackpotWin());
    }
}
