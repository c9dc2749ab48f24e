/*
 * Goes through the machines of the library and checks that wilds on a line win what they should,
 * then plays a few machines at length to see how often their feature comes. The first two tests
 * price a line with Award, which asks the pay table alone; the third uses WonOnFirstLine, which
 * puts the line on an otherwise blank grid and runs the machine's own win steps. Both get their
 * lines from Lines, which combines what Shown finds on the reels and writes -1 for a blank.
 */
using Game.Slots.Data;
using Support.Machines;

namespace Themes.Tests;

public sealed class WildLineTests
{
    [Fact]
    public void Three_wilds_on_a_line_pay() => Assert.All(MachineStory.Library.Names, static file =>
    {
        var machine = MachineStory.Library.Simulator(file, 1);
        // Starts with what the whole strips can show and grows in the callback while Play runs.
        // Concat is lazy, so Join reads the set only after the thousand spins are over.
        var unpaid = UnpaidWilds(machine.Data, now: false).ToHashSet();
        // Some wilds come only in free spins or respins.
        machine.Services.Drawing = () => unpaid.UnionWith(UnpaidWilds(machine.Data, now: true));
        Assert.Equal("", string.Join("; ", machine.Play(1_000).Problems.Concat(unpaid)));
    });

    [Fact]
    public void Every_pay_that_the_page_lists_can_be_won() => Assert.All(MachineStory.Library.Names, static file =>
    {
        // Machines without lines, or with lines of another length than three, pass unchecked.
        if (Open(file) is not { } data || data.lineTable.GetPayLineAtIndex(0)!.GetSize() != 3) return;
        // Each combination is tried, so ten different symbols on each reel make 1,000 lines.
        var lines = Lines(data, 3, static _ => true).ToList();
        var shown = lines.SelectMany(static line => line).ToHashSet();
        var won = lines.Select(line => Award(data, line).n).ToHashSet();
        // Four of a kind on three reels are the class's own, and some symbols replace others after the draw.
        var never = data.payTable.allPaytebles
            .Where(rule => rule.IsListed && !rule.isScatter && rule.symbolList.Exists(shown.Contains))
            .SelectMany(static rule => rule.awardNames).Where(pay => pay.Key <= 3 && !won.Contains(pay.Value));
        Assert.Equal("", string.Join("; ", never.Select(static pay => pay.Value)));
    });

    [Fact]
    public void One_wild_more_never_makes_a_win_smaller() => Assert.All(MachineStory.Library.Names, static file =>
    {
        var machine = Stops.Alone(file);
        using var use = machine.Services.Use();
        // The type is kept before the first switch, because machine.Data is read anew after each
        // one and compared with it.
        var (rules, smaller) = (machine.Data.GetType(), new List<string>());
        foreach (var set in machine.Data.machineConfig.machinesDatas!.Keys)
        {
            machine.Data.dataSwitch.SwitchData(set, false);
            // Machines inside a machine have the plain rules, and jackpots for their wilds.
            if (machine.Data.GetType() == rules && PaysLines(machine.Data)) smaller.AddRange(SmallerWins(machine.Data));
        }
        Assert.Equal("", string.Join("; ", smaller));
    });

    /// <summary>Lines of wilds take nothing from what the machine is played for.</summary>
    [Theory]
    [InlineData("davaz-uvad-adazudi-redided", "respins", 60, 0.17)]
    [InlineData("rura-zadava", "wild middle", 300, 0.08)]
    [InlineData("vuzurevo-vavoviri", "free spins", 140, 0.09)]
    [InlineData("riziroz-ozor-ired-azor", "free spins", 96, 0.3)]
    public void A_machines_main_feature_comes_often_and_brings_its_share(string file, string feature, int every,
        double share)
    {
        var report = MachineStory.Library.Simulator(file, 7).Play(400_000);
        var count = report.Feature(feature);
        // With 60 for every, the 400,000 spins must hold at least 6,667 rounds of the feature. If
        // it never comes, the division gives infinity, which is out of range too.
        Assert.InRange(report.Spins / (double)count.Times, 1, every);
        // A share of 0.17 asks for at least 68,000 won by the feature over all spins.
        Assert.InRange(count.Won / report.Spins, share, 0.5);
    }

    /// <summary>
    /// Null tells the caller that there are no lines to check.
    /// </summary>
    static MachineData? Open(string file)
    {
        var data = MachineStory.Library.Simulator(file, 1).Data;
        return HasLines(data) ? data : null;
    }

    /// <summary>
    /// The pattern also turns away a machine whose line table is null.
    /// </summary>
    static bool HasLines(MachineData data) =>
        data.lineTable is { tableType: LineTable.TableType.Line } table && table.TotalPayLineCount() > 0
            && !data.machineSubConfig.IsGridModle();

    // Figures pay none.
    static bool PaysLines(MachineData data) =>
        HasLines(data) && data.payTable.allPaytebles.Exists(static rule => rule.IsListed && !rule.isScatter);

    /// <summary>
    /// Names the lines with wilds on the first three reels and blanks behind them that win nothing.
    /// With now, only the strips' present results count, otherwise all their positions. If one of
    /// the three reels has no wild, no such line exists and the result is empty.
    /// </summary>
    static IEnumerable<string> UnpaidWilds(MachineData data, bool now)
    {
        var wild = data.itemManager.wildElements.Select(static symbol => symbol.Index).ToHashSet();
        // Some pay wherever they lie.
        return !PaysLines(data) || data.payTable.scatterPays.Exists(rule => rule.symbolList.Exists(wild.Contains)) ? []
            : Lines(data, 3, wild.Contains, now).Where(line => Award(data, line).v <= 0)
                .Select(line => Names(data, line));
    }

    // Lines of wilds that would win more with another symbol in the place of one.
    static IEnumerable<string> SmallerWins(MachineData data)
    {
        var wild = data.itemManager.wildElements.Select(static symbol => symbol.Index).ToHashSet();
        // Takes 3 wilds, then 4, up to the whole line, since each length has a pay of its own.
        for (var reels = 3; reels <= data.lineTable.GetPayLineAtIndex(0)!.GetSize(); reels++)
            foreach (var line in Lines(data, reels, wild.Contains))
            {
                // Puts each other symbol of a reel in the place of that reel's wild, one place at
                // a time, and keeps the line that wins most. If three reels have two other symbols
                // each, six lines are compared.
                var best = Enumerable.Range(0, reels).SelectMany(reel => Shown(data, reel).Except(wild)
                    .Select(symbol => (List<int>)[.. line[..reel], symbol, .. line[(reel + 1)..]])).MaxBy(Won)!;
                // An equal win passes; only a larger one is told.
                if (Won(best) > Won(line))
                    yield return $"{Names(data, line)} {Won(line)}, but {Names(data, best)} {Won(best)}";
            }

        double Won(List<int> line) => WonOnFirstLine(data, line);
    }

    // In credits, by all rules of the machine, where the rest of the grid is blank.
    static double WonOnFirstLine(MachineData data, List<int> line)
    {
        // Each column is blank but for the row where the first line crosses it: a line through row
        // 1 of three gives -1, symbol, -1.
        List<List<int>> grid = [.. line.Select((symbol, reel) =>
        {
            var column = Enumerable.Repeat(-1, data.machineSubConfig.GetReelLenth(reel)).ToList();
            column[data.lineTable.GetPayLineAtIndex(0)!.RowNumberAt(reel)] = symbol;
            return column;
        })];
        // The order matters: the state is reset and the data dealt before the chosen grid goes in,
        // and the award is emptied before the line wins, scatter wins and the last check fill it,
        // so that v belongs to this grid alone.
        data.machineGameState.ResetOnSpinStart(false);
        data.DealLocalData();
        data.resultData.RandomStrips.ChangeResult(grid!);
        data.awardProcess.PushDisplay(grid);
        data.awardResult.Reset();
        data.CreateLineWin();
        data.CreateScatterWin();
        data.ReCheckAward();
        return data.awardResult.v;
    }

    /// <summary>
    /// Prices a line by the symbol that each place stands for: one with a ReplaceIndex of 0 or more
    /// counts as that index, and a value without symbol info, such as a blank, goes in as it is.
    /// </summary>
    static AwardPayLine Award(MachineData data, List<int> line) =>
        data.payTable.CreateAwardResult(data.itemManager, 0, line.ConvertAll(symbol =>
            data.itemManager.getSymbolInfo(symbol) is { ReplaceIndex: >= 0 and var seen } ? seen : symbol),
            data.machineSubConfig.wildAccumulation);

    static string Names(MachineData data, List<int> line) =>
        string.Join(' ', line.Select(value => data.itemManager.getSymbolInfo(value)?.name ?? "-"));

    // What the first reels can show on a line; the others are blank.
    static IEnumerable<List<int>> Lines(MachineData data, int reels, Func<int, bool> counts, bool now = false)
    {
        // Begins with one empty line, which each reel multiplies by its symbols: 2, 1 and 3 of
        // them give 6 lines. A reel where none counts leaves no line at all.
        IEnumerable<List<int>> lines = [[]];
        for (var reel = 0; reel < reels; reel++)
        {
            var symbols = Shown(data, reel, now).Where(counts).ToList();
            lines = lines.SelectMany(line => symbols.Select(symbol => (List<int>)[.. line, symbol]));
        }
        return lines.Select(line => (List<int>)
            [.. line, .. Enumerable.Repeat(-1, data.lineTable.GetPayLineAtIndex(0)!.GetSize() - reels)]);
    }

    /// <summary>
    /// Gives each symbol once, however often the strip holds it, which keeps the number of
    /// combinations down.
    /// </summary>
    static IEnumerable<int> Shown(MachineData data, int reel, bool now = false)
    {
        var strip = data.resultData.RandomStrips.GetRandomStrip(reel)!;
        return (now ? strip.results : Enumerable.Range(0, strip.Count).Select(strip.GetValue)).Distinct();
    }
}
