namespace Server;

/// <summary>
/// The slot machines under "machines": a description for each, its machine file in "made", and the line tables. The
/// sections of the configuration that follow from them are made here, so that a new machine needs no second list.
/// </summary>
public sealed class Machines
{
    private readonly List<(string Name, string File, Dict Description)> all = [];
    private readonly Dict lines = [];

    public Machines(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal))
        {
            var tree = Content.ReadFile(file) as Dict ?? throw new InvalidDataException($"{file} must hold an object.");
            if (Path.GetFileName(file) == "lines.json") lines = tree;
            else all.Add((DictionaryUtil.GetDictStringByKey(tree, "name"),
                Path.Combine(folder, "made", Path.GetFileName(file)), tree));
        }
    }

    /// <summary>Adds "LineTables", "Jackpot", "SlotInfo", "SlotOrder" and "UnlockLevel".</summary>
    public void AddTo(Dict config)
    {
        Dict infos = [], jackpots = [];
        foreach (var (name, description) in Ordered)
        {
            infos[name] = DictionaryUtil.MergeDictionary(new Dict
            {
                ["Title"] = Text("title", name), ["Palette"] = Text("palette"), ["Card"] = Text("card"),
                ["Feature"] = Text("feature"),
                ["Tag"] = Text("tag"), ["Large"] = description.GetValueOrDefault("large") is true,
            }, DictionaryUtil.GetDictionaryValue(description, "info"));
            if (DictionaryUtil.GetListValue(description, "jackpots") is { } own) jackpots[name] = own;

            string Text(string key, string fallback = "") =>
                DictionaryUtil.GetDictStringByKey(description, key, fallback);
        }
        var made = new Dict
        {
            ["LineTables"] = lines, ["SlotInfo"] = infos, ["Jackpot"] = jackpots,
        };
        DictionaryUtil.MergeDictionary(made, Lobby(Ordered));
        // What the files under "config" say wins.
        DictionaryUtil.MergeDictionary(made, config);
        foreach (var (key, value) in made) config[key] = value;
    }

    /// <summary>
    /// The lobby of a player for whom one machine has another place: none, or open whatever his level.
    /// </summary>
    /// <param name="first">It stands before all others.</param>
    public Dict LobbyWith(string machine, bool listed, bool first)
    {
        var others = Ordered.ToList();
        var at = others.FindIndex(known => known.Name == machine);
        if (at < 0) return [];
        others.RemoveAt(at);
        if (listed) others.Insert(first ? 0 : at, (machine, []));
        return Lobby(others);
    }

    /// <summary>Those without a place come last.</summary>
    private IEnumerable<(string Name, Dict Description)> Ordered => All
        .OrderBy(static machine => DictionaryUtil.GetDoubleValue(machine.Description, double.MaxValue, "place"))
        .ThenBy(static machine => Level(machine.Description));

    private static Dict Lobby(IEnumerable<(string Name, Dict Description)> machines)
    {
        var order = machines.ToList();
        return new()
        {
            ["SlotOrder"] = order.ConvertAll<object?>(static machine => machine.Name),
            ["UnlockLevel"] = order.ConvertAll<object?>(static machine => Level(machine.Description)),
        };
    }

    private static long Level(Dict description) => DictionaryUtil.GetLongValue(description, 1L, "level");

    /// <summary>The names of those that a player of this level can enter.</summary>
    public IEnumerable<string> OpenAt(int level) =>
        all.Where(machine => Level(machine.Description) <= level).Select(static machine => machine.Name);

    public IEnumerable<(string Name, Dict Description)> All =>
        all.Select(machine => (machine.Name, machine.Description));

    /// <summary>The machine files as clients download them, by resource name.</summary>
    public IEnumerable<(string Name, string File)> Files =>
        all.Where(machine => File.Exists(machine.File))
            .Select(machine => ("Machines/" + machine.Name.ToLowerInvariant(), machine.File));
}
