/*
 * Turns a description and a tuning into the dictionary tree of a machine file. Make goes through
 * the normal game and the further sets. For each it builds the strips first, because Layout reads
 * the opening stops off them, then adds the pays from RuleMaker and the lighting rules from
 * Tension. Each part is filed under the set's name, and the set's own entry points to them by that
 * name. Reels and lines that a set leaves out come from the machine's root.
 */
using System.Globalization;
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>Writes the machine file that a description stands for.</summary>
internal static class MachineMaker
{
    public static Dict Make(MachineDescription machine, Tuning tuning)
    {
        var symbols = new Dict();
        foreach (var symbol in machine.Symbols) symbols[symbol.Name] = symbol.Attributes;
        Dict maps = [], results = [], smart = [], pays = [], layouts = [], sets = [];
        foreach (var (name, set) in machine.Sets)
            MachineFileException.In(name, () =>
            {
                // The sets share this one dictionary, so changing it for one set would change it
                // for the others.
                maps[name] = symbols;
                var strips = Strips(machine, set, tuning);
                layouts[name] = Layout(machine, set, strips);
                results[name] = new Dict { ["ResultRawData"] = new Dict { ["ReelStripCombinationSet"] = new Dict { ["default"] = strips.ToList<object?>() } } };
                pays[name] = new RuleMaker(machine, set).Rules;
                smart[name] = Tension(machine, set);
                sets[name] = new Dict
                {
                    ["DataModle"] = Text(set, "class", nameof(MachineData)),
                    ["SymbolMap"] = name, ["ResultData"] = name, ["PayTable"] = name, ["ReelManagerConfig"] = name, ["SmartGroup"] = name,
                    ["LineTable"] = Text(set, "lines", Text(machine.Root, "lines", "")),
                };
            });
        var extra = new Dict { ["Stack"] = new Dict() };
        // MachineTuner puts LowRtp into the RtpLevel entry afterwards, so that entry must stay a
        // Dict.
        return new Dict
        {
            ["RateName"] = Text(machine.Root, "title", machine.Name),
            ["Palette"] = Text(machine.Root, "palette", ""),
            ["BetConfig"] = Text(machine.Root, "bets", ""),
            ["SymbolMaps"] = maps, ["ResultDatas"] = results, ["SmartGroups"] = smart, ["Paytables"] = pays,
            ["ReelManagerConfigs"] = layouts, ["MachinesDatas"] = sets,
            ["ExtraInfos"] = DictionaryUtil.MergeDictionary(extra, DictionaryUtil.GetDictionaryValue(machine.Root, "extra")),
            ["RtpLevel"] = Steering(machine),
        };
    }

    internal static string Text(Dict set, string key, string fallback) => DictionaryUtil.GetStringValue(set, fallback, key);

    /// <summary>
    /// Groups of strips, where each number is the rows that one strip shows. The other methods
    /// count reels straight through the groups: in 3,3;1 the strip with one row is reel 2.
    /// </summary>
    private static int[][] Reels(MachineDescription machine, Dict set) =>
        [.. Utilities.StringToListListInt(Text(set, "reels", Text(machine.Root, "reels", "3,3,3,3,3"))).Select(l => l.ToArray())];

    private static Dict Layout(MachineDescription machine, Dict set, List<string> strips)
    {
        var reels = Reels(machine, set);
        // Strips come in the order of the flattened groups, and the nested Select below dequeues
        // in that same order, so each start lands in its own reel's place. That query must run
        // only once, since a second pass would find the queue empty.
        var starts = new Queue<int>(strips.Select(s => Start(machine, s)));
        var layout = new Dict
        {
            ["coins"] = machine.Coins,
            ["reelLenths"] = string.Join(';', reels.Select(l => string.Join(',', l))),
            ["startPositions"] = string.Join(';', reels.Select(l => string.Join(',', l.Select(_ => starts.Dequeue())))),
            ["hasBlank"] = false,
        };
        return DictionaryUtil.MergeDictionary(layout, DictionaryUtil.GetDictionaryValue(set, "layout"));
    }

    // A machine opens with its dearest symbol in the middle of every reel.
    private static int Start(MachineDescription machine, string strip)
    {
        // A stop's text begins with its symbol's index, up to the first comma.
        var stops = strip.Split(';').Select(s => int.Parse(s[..s.IndexOf(',')], CultureInfo.InvariantCulture)).ToList();
        // Among symbols with equal top pay the one described first is chosen, and then its first
        // stop. Strips has already refused a reel without symbols. For stops 4, 7, 4 with 7 the
        // dearest, the start is 1.
        return stops.IndexOf(machine.Symbols.FindAll(s => stops.Contains(s.Index)).MaxBy(s => s.TopPay)!.Index);
    }

    private static List<string> Strips(MachineDescription machine, Dict set, Tuning tuning)
    {
        var rows = Reels(machine, set).SelectMany(l => l).ToArray();
        // The mask covers the whole sum, as + binds tighter than &. It keeps 24 bits, so the next
        // multiplication by 31 can't overflow an int. Unlike string.GetHashCode, this gives the
        // same seed in each process, so a machine can be made again alike: the name A gives 17 *
        // 31 + 65 = 592.
        var seed = machine.Name.Aggregate(17, (sum, c) => sum * 31 + c & 0xFFFFFF);
        var strips = new List<string>();
        for (var reel = 0; reel < rows.Length; reel++)
        {
            // Twice as long a strip where frequencies are to be shifted between reels.
            var counts = machine.Symbols.Select(s => On(machine, set, s, reel) * (machine.Hits > 0 ? 2 : 1)).ToArray();
            if (counts.Sum() == 0) throw new MachineFileException($"reel {reel}", "no symbol is on it");
            strips.Add(StripMaker.Make(machine.Symbols, counts, rows[reel], reel, seed, tuning));
        }
        return strips;
    }

    // A number for all reels, or one for each. A set that names frequencies of its own has only those.
    private static int On(MachineDescription machine, Dict set, SymbolDescription symbol, int reel)
    {
        // Compared by reference: Sets hands out the root itself for the normal game, which
        // therefore goes by the symbols' own On. So does another set that has no "on".
        var on = set != machine.Root && DictionaryUtil.GetDictionaryValue(set, "on") is { } own ? own.GetValueOrDefault(symbol.Name) : symbol.On;
        // Text holds a number for each reel: 2,3,3,3,2 gives 3 for reel 1. Too short a list throws
        // once a missing reel is asked for, while numbers past the last reel go unread.
        return on is string text
            ? Utilities.StringToListInt(text, ',') is var each && reel < each.Count ? each[reel] : throw new MachineFileException($"{symbol.Name}/on", $"\"{text}\" has no number for reel {reel}")
            : Utilities.CastValueInt(on);
    }

    // "Basket:3": the symbol lights up while three of it are still possible, and reels run longer when one is missing.
    private static List<object?> Tension(MachineDescription machine, Dict set)
    {
        var rules = new List<object?>();
        var reels = Reels(machine, set).Sum(l => l.Length);
        foreach (var piece in Text(set, "tension", "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (piece.Split(':') is not [var name, var count]) throw new MachineFileException("tension", $"\"{piece}\" isn't a symbol, a colon and a count");
            var symbol = machine.Symbol(name);
            var need = int.Parse(count, CultureInfo.InvariantCulture);
            var on = Enumerable.Range(0, reels).Where(r => On(machine, set, symbol, r) > 0).ToList();
            var items = new Dict();
            // What this reel and the later ones can't supply must have landed before, with each
            // reel counted as one symbol however many rows it shows. For a need of 3 on five
            // reels, smartTriggerCount is 0, 0, 0, 1, 2 from the first to the last, and
            // anticipationTriggerCount is 2 on each. The rule is added after its items are built,
            // so soundIndex is its place in the list.
            foreach (var reel in on)
                items[reel.ToString(CultureInfo.InvariantCulture)] = new Dict
                {
                    ["symbols"] = symbol.Index.ToString(CultureInfo.InvariantCulture),
                    ["smartTriggerCount"] = (long)Math.Max(0, need - on.Count(r => r >= reel)),
                    ["anticipationTriggerCount"] = (long)need - 1,
                    ["soundIndex"] = (long)rules.Count,
                };
            rules.Add(new Dict { ["satisfyPayLine"] = false, ["SmartEffect"] = items });
        }
        return rules;
    }

    // What the server asks for when it gives less: a spin that wins under a bet and no feature.
    private static Dict Steering(MachineDescription machine) => DictionaryUtil.MergeDictionary(new Dict
    {
        ["BaseRtp"] = machine.Return * 100,
        ["HasFeature"] = machine.Sets.Count() > 1,
        ["Minus"] = new Dict { ["WinRate"] = 1.0, ["MinWin"] = 1.0, ["MaxWin"] = 1.0 },
    }, DictionaryUtil.GetDictionaryValue(machine.Root, "steering"));
}
