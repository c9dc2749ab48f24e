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
            else all.Add((DictionaryUtil.GetDictStringByKey(tree, "name"), Path.Combine(folder, "made", Path.GetFileName(file)), tree));
        }
    }

    /// <summary>Adds "LineTables", "Jackpot" and "SlotInfo"; machines that "SlotOrder" doesn't name come last.</summary>
    public void AddTo(Dict config)
    {
        var made = new Dict { ["LineTables"] = lines, ["SlotInfo"] = new Dict(), ["Jackpot"] = new Dict() };
        var order = DictionaryUtil.GetListValue(config, "SlotOrder") ?? [];
        foreach (var (name, _, description) in all)
        {
            ((Dict)made["SlotInfo"]!)[name] = new Dict
            {
                ["Title"] = DictionaryUtil.GetDictStringByKey(description, "title", name), ["Palette"] = DictionaryUtil.GetDictStringByKey(description, "palette"),
                ["Card"] = DictionaryUtil.GetDictStringByKey(description, "card"), ["Feature"] = DictionaryUtil.GetDictStringByKey(description, "feature"),
            };
            if (DictionaryUtil.GetListValue(description, "jackpots") is { } jackpots) ((Dict)made["Jackpot"]!)[name] = jackpots;
            if (!order.Contains(name)) order.Add(name);
        }
        config["SlotOrder"] = order;
        // What the files under "config" say wins.
        DictionaryUtil.MergeDictionary(made, config);
        foreach (var (key, value) in made) config[key] = value;
    }

    public IEnumerable<(string Name, Dict Description)> All => all.Select(machine => (machine.Name, machine.Description));

    /// <summary>The machine files as clients download them, by resource name.</summary>
    public IEnumerable<(string Name, string File)> Files =>
        all.Where(machine => File.Exists(machine.File)).Select(machine => ("Machines/" + machine.Name.ToLowerInvariant(), machine.File));
}
