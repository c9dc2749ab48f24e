using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>Writes the machine file that a description stands for.</summary>
static class MachineMaker
{
    public static Dict Make(MachineDescription machine, Tuning tuning)
    {
        var root = machine.Root;
        var maps = root.Each("maps", (name, _) => machine.Maps[name].Map());
        var results = root.Each("results", (name, value) => TableMaker.Results(machine, name, value));
        var pays = root.Each("paytables", (_, rules) => new RuleMaker(machine, machine.Sets[0], tuning.Scale)
            .Make(rules as List<object?> ?? throw new FormatException("it must be a list of rules")));
        Dict smart = [], layouts = [], sets = [], lines = [];
        foreach (var set in machine.Sets)
        {
            if (set == machine.Sets[0]) Add(set);
            else MachineFileException.In($"sets/{set.Name}", () => Add(set));
        }
        var extra = new Dict { ["Stack"] = root.Each("tables", (name, text) => TableMaker.Stack(machine, name, text)) };
        DictionaryUtil.MergeDictionary(extra, root.Section("extra"));
        StopMaker.Place(extra, (Dict)results[machine.Sets[0].Name]!, machine.Symbols);
        return new Dict
        {
            ["RateName"] = root.Text("title", machine.Name), ["Palette"] = root.Text("palette"),
            ["BetConfig"] = root.Text("bets"),
            ["SymbolMaps"] = maps, ["ResultDatas"] = results, ["SmartGroups"] = smart, ["Paytables"] = pays,
            ["ReelManagerConfigs"] = layouts, [LineTableConfig.LINE_TABLES_KEY] = lines, ["MachinesDatas"] = sets,
            ["ExtraInfos"] = extra,
            ["RtpLevel"] = Steering(machine), ["Explains"] = Explains(machine),
        };

        void Add(SetDescription set)
        {
            var (name, map) = (set.Name, set.Symbols == machine.Symbols ? DataSwitch.NormalMachineData : set.Name);
            maps[map] = set.Symbols.Map();
            results[name] = new DrawMaker(machine, set, tuning).Make();
            pays[name] = new RuleMaker(machine, set, tuning.Scale).Make();
            smart[name] = MachineFileException.In("tension", () => Tension(set));
            layouts[name] = DictionaryUtil.MergeDictionary(new Dict
            {
                ["coins"] = set.Coins,
                ["reelLenths"] = string.Join(';', set.Reels.Select(column => string.Join(',', column))),
                ["hasBlank"] = set.Symbols.Exists(symbol => symbol.IsBetween),
            }, set.Own.Section("layout"));
            var table = set.From("lines").GetValueOrDefault("lines")
                ?? throw new MachineFileException("lines", "it is missing");
            if (table is not string) (lines[name], table) = (table, name);
            sets[name] = new Dict
            {
                ["DataModle"] = set.Own.Text("class", nameof(MachineData)), ["SymbolMap"] = map, ["ResultData"] = name,
                ["PayTable"] = name, ["ReelManagerConfig"] = name, ["SmartGroup"] = name, ["LineTable"] = table,
            };
        }
    }

    // "Basket:3": the symbol lights up while three of it are still possible, and reels run longer when one is missing.
    // "Red,Gold:3" counts two symbols as one. With "tensionOnLines" they count along each pay line.
    static List<object?> Tension(SetDescription set)
    {
        var rules = new List<object?>();
        var onLines = set.Own.GetValueOrDefault("tensionOnLines") is true;
        foreach (var (names, count) in Keys.Weighted(set.Own.Text("tension")))
        {
            var symbols = Array.ConvertAll(names.Split(','), name => set.Symbols[name]);
            var need = TableMaker.Whole(count);
            var on = Enumerable.Range(0, set.Reels.Sum(c => c.Count)).Where(r => symbols.Any(s => set.On(s, r) > 0))
                .ToList();
            // What comes from a table and stands on no strip may land anywhere.
            if (on.Count == 0) on = [.. Enumerable.Range(0, set.Reels.Sum(c => c.Count))];
            // One to a reel, but for stacks and for those of which more are needed than there are reels.
            var several = !onLines && (need > on.Count || symbols.Any(s => s.Stack > 1));
            var most = set.Reels.SelectMany(column => column).Select(rows => several ? rows : 1).ToList();
            var items = new Dict();
            foreach (var (place, reel) in on.Index())
                items[Keys.Write(reel)] = new Dict
                {
                    ["symbols"] = string.Join(',', symbols.Select(s => Keys.Write(s.Index))),
                    ["smartTriggerCount"] = Math.Max(0, need - on.Where(r => r >= reel).Sum(r => most[r])),
                    // One alone is missing on every spin: that is no tension.
                    ["anticipationTriggerCount"] = need > 1 ? need - 1 : SmartEffectItem.Never,
                    // Each further one sounds higher; there are five sounds.
                    ["soundIndex"] = (long)Math.Min(place, 4),
                };
            rules.Add(new Dict { ["satisfyPayLine"] = onLines, ["SmartEffect"] = items });
        }
        return rules;
    }

    // The paytable's cards: each with a symbol, or with any picture.
    static List<object?> Explains(MachineDescription machine) =>
    [
        .. machine.Root.Items("explains").Select((card, i) => MachineFileException.In($"explains/{i}", () =>
        {
            if (Keys.Texts(card) is not [var picture, var title, var text])
                throw new FormatException("it must be a symbol or picture, a title and a text");
            var symbol = machine.Sets.SelectMany(set => set.Symbols).FirstOrDefault(symbol => symbol.Name == picture);
            return new Dict { ["Picture"] = symbol?.Text("picture") ?? picture, ["Title"] = title, ["Text"] = text };
        })),
    ];

    // What the server asks for when it gives less: a spin that wins under a bet and no feature.
    static Dict Steering(MachineDescription machine) => DictionaryUtil.MergeDictionary(new Dict
    {
        ["BaseRtp"] = machine.Return * 100,
        ["HasFeature"] = machine.Sets.Count > 1 || machine.Root.Section("extra").ContainsKey("BonusGame")
            || machine.Symbols.Exists(symbol => symbol.Text("spins") != ""),
        ["Minus"] = new Dict { ["WinRate"] = 1.0, ["MinWin"] = 1.0, ["MaxWin"] = 1.0 },
    }, machine.Root.Section("steering"));
}
