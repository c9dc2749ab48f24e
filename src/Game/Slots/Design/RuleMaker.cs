/*
 * Builds the pay rules of one data set while it is constructed, after which Rules is complete.
 * Each symbol adds up to four rules, for its pays, scatter, spins and jackpot texts, and the free
 * rules follow. Counts splits the short texts into values by count, and both kinds of rule end in
 * the same Add, which gives them one shape.
 */
using System.Globalization;
using Game.Slots.Data;
using static Game.Slots.Design.MachineDescription;

namespace Game.Slots.Design;

/// <summary>Writes the pay rules of one data set: those that the symbols' own lines tell, then the free ones under "rules".</summary>
internal sealed class RuleMaker
{
    private readonly MachineDescription _machine;

    public readonly List<object?> Rules = [];

    public RuleMaker(MachineDescription machine, Dict set)
    {
        // Set first, because AddJackpots and AddFree look up pools and symbols in it.
        _machine = machine;
        var anywhere = MachineMaker.Text(machine.Root, "pay", "run") == "anywhere";
        foreach (var symbol in machine.Symbols)
            MachineFileException.In(symbol.Name, () =>
            {
                // A missing or empty text adds no rule. Only these rules depend on the machine's
                // "pay", which counts as "run" when it isn't given.
                if (symbol.Text("pays") is { Length: > 0 } pays) Add(symbol, "Coins", Counts(pays, Number), new Dict { [Paytable.IS_CONTINUITY] = !anywhere });
                if (symbol.Text("scatter") is { Length: > 0 } scatter) Add(symbol, "Coins", Counts(scatter, Number), new Dict { [Paytable.IS_SCATTER] = true });
                if (symbol.Text("spins") is { Length: > 0 } spins)
                    Add(symbol, "Freespin", Counts(spins, Number), new Dict { ["MachineData"] = symbol.Text("opens") is { Length: > 0 } opens ? opens : DataSwitch.NormalMachineData });
                if (symbol.Text("jackpot") is { Length: > 0 } jackpots) AddJackpots(symbol, Counts(jackpots, Level));
            });
        // A set's own list replaces the machine's; the two are not joined.
        foreach (var rule in DictionaryUtil.GetListValue(set, "rules") ?? DictionaryUtil.GetListValue(machine.Root, "rules") ?? []) AddFree(rule as Dict ?? []);
    }

    private void Add(SymbolDescription symbol, string type, Dict pays, Dict flags) =>
        Add(symbol.Index.ToString(CultureInfo.InvariantCulture), symbol.Name, type, pays, flags);

    private void Add(string symbols, string name, string type, Dict pays, Dict flags)
    {
        var rule = new Dict { [Paytable.SYMBOL_LIST] = symbols, ["AwardType"] = type, [Paytable.AWARD_MAP] = pays };
        var names = new Dict();
        // Each count gets a win name of its own: Cherry with 3:5 4:15 gives Cherry3 and Cherry4.
        foreach (var count in pays.Keys) names[count] = $"{name}{count}";
        rule[Paytable.AwardName] = names;
        Rules.Add(DictionaryUtil.MergeDictionary(rule, flags));
    }

    // A jackpot pays its pool: so many bets, in credits.
    private void AddJackpots(SymbolDescription symbol, Dict levels)
    {
        var pays = new Dict();
        var dialogs = new Dict();
        foreach (var (count, level) in levels)
        {
            var index = Utilities.CastValueInt(level);
            // Level 0 is the first pool. With pools of 1000, 100 and 20 bets and 10 coins, 3:2 5:0
            // pays 200 for three and 10000 for five; dividing by the coins later gives bets again.
            // An index outside the pools throws.
            pays[count] = index >= 0 && index < _machine.Pools.Count ? _machine.Pools[index] * _machine.Coins : throw new FormatException($"there is no jackpot {index}");
            dialogs[count] = true;
        }
        Add(symbol, "Coins", pays, new Dict { [Paytable.IS_JACKPOT] = true, [Paytable.IS_SCATTER] = true, ["JackpotIndex"] = levels, ["OpenJackpotDialog"] = dialogs });
    }

    // Symbols by name and pays in the short form; every other key as the game reads it.
    private void AddFree(Dict rule)
    {
        var names = MachineMaker.Text(rule, "symbols", "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var flags = new Dict(rule.Where(r => r.Key is not ("symbols" or "pays")));
        // Names become indexes joined by commas, and an unknown name throws. The win name strings
        // them together, so Cherry Plum with a count of 3 is called CherryPlum3.
        Add(string.Join(',', names.Select(n => _machine.Symbol(n).Index)), string.Concat(names), MachineMaker.Text(rule, "AwardType", "Coins"),
            Counts(MachineMaker.Text(rule, "pays", ""), Number), flags);
    }

    /// <summary>
    /// The invariant culture makes 0.5 read the same whatever the computer's language settings.
    /// </summary>
    private static object Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
    private static object Level(string text) => long.Parse(text, CultureInfo.InvariantCulture);
}
