/*
 * Compares the rule text of each machine with what its pay table really pays. Each test goes
 * through all the library's machines, returns early where its rule doesn't apply, and asks for or
 * forbids certain words on the page. Pay and CreateAwardResult supply the real wins, so a changed
 * pay table can fail a test although no text was touched.
 */
using System.Text.RegularExpressions;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Design;
using Support.Machines;

namespace Themes.Tests;

/// <summary>What a machine's first pages tell is what it plays.</summary>
public sealed class RulePageTests
{
    static string Page(string file) => Json.Write(MachineStory.Library.Describe(file).Root.GetValueOrDefault("explains"));

    [Fact]
    public void A_symbol_that_pays_alone_pays_on_each_of_three_reels_or_the_rules_say_where() =>
        Assert.All(MachineStory.Library.Names, file =>
        {
            var machine = Stops.Alone(file);
            using var use = machine.Services.Use();
            var data = machine.Data;
            // Lines are counted before the first is taken, since a machine may have none. Only
            // lines of three cells are looked at.
            if (data.lineTable.TotalPayLineCount() == 0 || data.lineTable.PayLines().First().GetSize() != 3) return;
            foreach (var rule in data.payTable.allPaytebles
                .Where(static rule => rule.IsListed && !rule.isScatter && rule.IsContainsCount(1)))
                if (Enumerable.Range(0, 3).Any(reel => Pay(data, reel, rule.GetFirstSymbol()) == 0))
                    Assert.Contains("first reel", Page(file));
        });

    [Fact]
    public void Bars_on_more_than_three_reels_pay_from_the_first_and_the_rules_say_so() =>
        Assert.All(MachineStory.Library.Names, file =>
        {
            var machine = Stops.Alone(file);
            using var use = machine.Services.Use();
            var data = machine.Data;
            // Machines without lines or with lines shorter than four cells are left out; "Any
            // three" would be wrong only on longer ones.
            if (data.lineTable.TotalPayLineCount() == 0 || data.lineTable.PayLines().First().GetSize() < 4) return;
            if (data.payTable.paysWithSymbols.Exists(static rule => rule.isContinuity))
                Assert.DoesNotContain("Any three", Page(file));
        });

    [Fact]
    public void A_wild_that_stands_for_every_paying_symbol_stands_for_scattered_ones_too() =>
        Assert.All(MachineStory.Library.Names, file =>
        {
            var machine = Stops.Alone(file);
            using var use = machine.Services.Use();
            // Stars, which bring a feature as well, say so themselves.
            if (machine.Data.payTable.scatterPays.Exists(rule => rule.IsContainsCount(3) && rule.SingleElement()
                && !machine.Data.payTable.scatterGamePay.Exists(game => game.symbolList.Contains(rule.GetFirstSymbol()))))
                Assert.DoesNotContain("every paying symbol", Page(file));
        });

    [Fact]
    public void A_wild_that_pays_nothing_alone_is_named_where_one_symbol_pays() =>
        Assert.All(MachineStory.Library.Names, file =>
        {
            var machine = Stops.Alone(file);
            using var use = machine.Services.Use();
            var (data, page) = (machine.Data, Page(file));
            // Applies only if the page speaks of a win with one symbol and a listed rule for one
            // symbol lets wilds take part.
            if (data.lineTable.TotalPayLineCount() == 0 || data.lineTable.PayLines().First().GetSize() != 3
                || !Regex.IsMatch(page, "(One|one) (anywhere|or two of these|on the first|cherry|hat|stick)")
                || !data.payTable.allPaytebles.Exists(static rule =>
                    rule is { IsListed: true, isScatter: false, CannotWild: false } && rule.IsContainsCount(1)))
                return;
            // The wild is tried alone on the first reel; a win of zero must be told on the page.
            if (data.itemManager.wildElements.Exists(wild => Pay(data, 0, wild.Index) == 0))
                Assert.Matches("no wild on its own|only together with one|No wild", page);
        });

    [Fact]
    public void Two_wilds_that_pay_nothing_alone_are_named_where_two_symbols_pay() =>
        Assert.All(MachineStory.Library.Names, file =>
        {
            var machine = Stops.Alone(file);
            using var use = machine.Services.Use();
            var (data, page) = (machine.Data, Page(file));
            // Two wilds are followed by -1, the empty cell, so only a win by the pair itself
            // counts.
            if (page.Contains("Two of these", StringComparison.Ordinal)
                && data.itemManager.wildElements.Exists(wild => data.payTable.CreateAwardResult(data.itemManager, 0,
                    [wild.Index, wild.Index, -1], data.machineSubConfig.wildAccumulation).v == 0))
                Assert.Matches("only together with one|No wild", page);
        });

    /// <summary>
    /// Prices a line of three cells that is empty but for one: symbol 7 at 1 gives -1, 7, -1. Zero
    /// means that the symbol pays nothing there on its own.
    /// </summary>
    static double Pay(MachineData data, int at, int symbol) => data.payTable.CreateAwardResult(data.itemManager, 0,
        [.. Enumerable.Range(0, 3).Select(reel => reel == at ? symbol : -1)], data.machineSubConfig.wildAccumulation).v;
}
