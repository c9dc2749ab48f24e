/*
 * Compares, for each machine, the pay for two and three of a symbol with the pay when a wild takes
 * the last place. The machine's page decides first whether there is a promise to keep; Broken
 * returns the first pair that breaks it, or an empty string.
 */
using Game.Data;
using Support.Machines;

namespace Themes.Tests;

public sealed class WildPromiseTests
{
    // How a page tells what its wilds don't stand for.
    static readonly string[] Exceptions = [" but ", "No wild", "other symbols", "line of three"];

    [Fact]
    public void A_wild_stands_for_each_symbol_that_pays_or_the_rules_name_the_exception() =>
        Assert.All(MachineStory.Library.Names, static file => Assert.Equal("", Broken(file)));

    static string Broken(string file)
    {
        var page = Json.Write(MachineStory.Library.Describe(file).Root.GetValueOrDefault("explains"));
        // "ild" finds both "Wild" and "wild". A page without the word, or with one of the
        // exceptions, promises nothing that could be checked.
        if (!page.Contains("ild", StringComparison.Ordinal) && !page.Contains("WILD", StringComparison.Ordinal)
            || Array.Exists(Exceptions, page.Contains)) return "";
        var simulator = MachineStory.Library.Simulator(file, 1);
        // The reels are counted from the symbols on display, so a spin has to come first.
        simulator.Play(1);
        var data = simulator.Data;
        var reels = data.awardProcess.getCurrentDisplaySymbols()!.Count;
        if (reels > 5 || data.lineTable.TotalPayLineCount() == 0) return "";
        var symbols = data.itemManager;
        foreach (var wild in symbols.wildElements)
            foreach (var symbol in symbols.elementInfos.Values.Where(static symbol => !symbol.isWild))
                foreach (var count in (int[])[2, 3])
                    if (Pay(symbol.Index, wild.Index, count) < Pay(symbol.Index, symbol.Index, count))
                        return $"{file}: {wild.name} for {symbol.name}";
        return "";

        // For a count of 3 on five reels the line is symbol, symbol, last, -1, -1.
        double Pay(int symbol, int last, int count) => data.payTable.CreateAwardResult(symbols, 0,
            [.. Enumerable.Range(1, reels).Select(reel => reel < count ? symbol : reel == count ? last : -1)],
            data.machineSubConfig.wildAccumulation).v;
    }
}
