/*
 * Each rule becomes a dictionary in one shared list, holding award type, pays by count, award
 * names, symbol indexes and flags. The parameterless Make drives the work: AddOwn for each symbol,
 * then the overload for the set's free rules, then the jackpots that neither has named. Ordinary
 * rules go straight to Add, while jackpot rules pass through AddJackpots, which works out their
 * pays and records their levels before it calls Add too. Only pays on lines go through Scaled, so
 * the scale leaves scatters, spins, bonus types and pools as they were written.
 */
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// Writes one pay table: the rules that the symbols' own lines tell, the free ones, and one for each jackpot left.
/// </summary>
/// <param name="scale">Of what lines pay.</param>
sealed class RuleMaker(MachineDescription machine, SetDescription set, double scale)
{
    /// <summary>
    /// Both Make methods append to this list and return it, so a second call on the same instance
    /// would repeat its rules.
    /// </summary>
    readonly List<object?> _rules = [];
    /// <summary>
    /// Levels that already have a rule. AddJackpots fills it, and the last loop of Make reads it,
    /// so that loop must come after the symbols and the free rules.
    /// </summary>
    readonly HashSet<int> _jackpots = [];

    public List<object?> Make()
    {
        var anywhere = set.From("pay").Text("pay", "run") switch
        {
            "run" => false,
            "anywhere" => true,
            _ => throw new MachineFileException("pay", "it is \"run\" or \"anywhere\""),
        };
        foreach (var symbol in set.Symbols)
            MachineFileException.In($"symbols/{symbol.Name}", () => AddOwn(symbol, anywhere));
        Make(set.Rules);
        // Without symbols such a rule never wins by itself: it tells the machine's class and its panels what the pool
        // is.
        for (var level = 0; level < machine.Jackpots.Count; level++)
            if (!_jackpots.Contains(level) && machine.Jackpots[level].ContainsKey("pool"))
                AddJackpots([], new Dict { [Keys.Write(level + 1)] = (long)level },
                    new Dict { [Paytable.IS_SCATTER] = true });
        return _rules;
    }

    /// <summary>Symbols by name and pays in the short form; every other key as the game reads it.</summary>
    public List<object?> Make(List<object?> free)
    {
        for (var i = 0; i < free.Count; i++)
            MachineFileException.In($"rules/{i}", () =>
            {
                var rule = Keys.Object(free[i]);
                Keys.Check(rule, Keys.Rule, capitalsPass: true);
                var symbols = Array.ConvertAll(Keys.Words(rule.Text("symbols")), name => set.Symbols[name]);
                // Keys outside the short form go into the finished rule as flags.
                var flags = new Dict(rule.Where(r => !Keys.Rule.Contains(r.Key)));
                // A free rule is scaled only if it awards coins and isn't a scatter, to match what
                // AddOwn does with "pays" and "scatter".
                var onLines = rule.Text("AwardType", "Coins") == "Coins"
                    && flags.GetValueOrDefault(Paytable.IS_SCATTER) is not true;
                if (rule.ContainsKey("jackpot")) AddJackpots(symbols, Levels(rule.Text("jackpot")), flags);
                else Add(symbols, "Coins", Keys.Counts(rule.Text("pays"), pay => onLines ? Scaled(pay) : pay), flags);
            });
        return _rules;
    }

    void AddOwn(SymbolDescription symbol, bool anywhere)
    {
        if (symbol.Text("pays") is { Length: > 0 } pays)
            Add([symbol], "Coins", Keys.Counts(pays, pay => Scaled(pay)),
                new Dict { [Paytable.IS_CONTINUITY] = !anywhere });
        if (symbol.Text("scatter") is { Length: > 0 } scatter)
            Add([symbol], "Coins", Keys.Counts(scatter, pay => pay), new Dict { [Paytable.IS_SCATTER] = true });
        if (symbol.Text("spins") is { Length: > 0 } spins)
        {
            var opens = symbol.Text("opens") is { Length: > 0 } named ? named : DataSwitch.NormalMachineData;
            // The default name is checked as well, so a symbol with "spins" needs its target set
            // to exist in the machine.
            if (!machine.Sets.Exists(s => s.Name == opens))
                throw new MachineFileException("opens", $"there is no set {opens}");
            Add([symbol], "Freespin", Keys.Counts(spins, count => count), new Dict { ["MachineData"] = opens });
        }
        if (symbol.Text("bonus") is { Length: > 0 } bonus)
            Add([symbol], "Bonusgame", Keys.Counts(bonus, type => type), []);
        if (symbol.Text("jackpot") is { Length: > 0 } jackpots)
            AddJackpots([symbol], Levels(jackpots), new Dict { [Paytable.IS_SCATTER] = true });
    }

    void Add(SymbolDescription[] symbols, string type, Dict pays, Dict flags)
    {
        // A symbol named Wild with the counts 3 and 4 gets the award names Wild3 and Wild4.
        var name = symbols.Length == 0 ? "Jackpot" : string.Concat(symbols.Select(s => s.Name));
        var rule = new Dict
        {
            ["AwardType"] = type,
            [Paytable.AWARD_MAP] = pays,
            [Paytable.AwardName] =
                new Dict(pays.Keys.Select(count => KeyValuePair.Create(count, (object?)(name + count)))),
        };
        if (symbols.Length > 0) rule[Paytable.SYMBOL_LIST] = string.Join(',', symbols.Select(s => Keys.Write(s.Index)));
        _rules.Add(DictionaryUtil.MergeDictionary(rule, flags));
    }

    // A jackpot pays its pool: so many bets, in credits.
    void AddJackpots(SymbolDescription[] symbols, Dict levels, Dict flags)
    {
        var pays = new Dict();
        var keys = new Dict { [Paytable.IS_JACKPOT] = true, ["JackpotIndex"] = levels };
        foreach (var (count, value) in levels)
        {
            var level = Utilities.CastValueInt(value);
            var jackpot = machine.Jackpots.ElementAtOrDefault(level)
                ?? throw new FormatException($"there is no jackpot {level}");
            _jackpots.Add(level);
            // The scale has no part here: a pool of 20 with 50 coins pays 1000 at any scale.
            pays[count] = DictionaryUtil.GetDoubleValue(jackpot, 0, "pool") * set.Coins;
            Note("OpenJackpotDialog", true);
            Note("Minibet", jackpot.GetValueOrDefault(nameof(JackpotLevelData.MinBet)));
            Note("MinibetShift", jackpot.GetValueOrDefault("MinibetShift"));
            Note("AddRate", jackpot.GetValueOrDefault("AddRate"));

            void Note(string key, object? what)
            {
                // The merge's result is dropped, so this relies on keys being changed in place,
                // with each count added beside the earlier ones under the same key.
                if (what != null)
                    DictionaryUtil.MergeDictionary(keys, new Dict { [key] = new Dict { [count] = what } });
            }
        }
        Add(symbols, "Coins", pays, DictionaryUtil.MergeDictionary(keys, flags));
    }

    static Dict Levels(string text) => Keys.Counts(text, level => (long)level);

    // Scaled pays are round numbers again: 7, 16, 45, 130, 750, 2500.
    double Scaled(double pay)
    {
        // Zero and negative pays must leave here, as the logarithm below has no finite value for
        // them.
        if (scale == 1 || pay <= 0) return pay;
        var size = Math.Pow(10, Math.Floor(Math.Log10(pay * scale)));
        // Steps are finer below twice the power of ten: 127 has size 100 and step 10, and gives
        // 130; 45 has size 10 and step 5, and stays 45.
        var step = pay * scale < 2 * size ? size / 10 : size / 2;
        // A pay of 1 or more stays whole and never drops below 1. Small pays can therefore meet:
        // at a scale of 0.5, both 1 and 2 become 1.
        if (pay >= 1) step = Math.Max(step, 1);
        return Math.Round(Math.Max(1, Math.Round(pay * scale / step)) * step, 6);
    }
}
