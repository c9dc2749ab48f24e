using System.Security.Cryptography;
using System.Text;
using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// The machines under content/machines: NAME.json is a description, made/NAME.json the machine file that the tuner made
/// of it, lines.json the line tables that they share.
/// </summary>
public sealed class MachineLibrary(string folder)
{
    const string Made = "Made";

    public Dict LineTables { get; } = Json.Parse(File.ReadAllText(Path.Combine(folder, "lines.json"))) as Dict ?? [];

    public List<string> Names { get; } =
    [
        .. Directory.GetFiles(folder, "*.json").Select(f => Path.GetFileNameWithoutExtension(f))
            .Where(n => n != "lines").Order(StringComparer.Ordinal),
    ];

    /// <summary>
    /// The file's name for "orchard-riot", "OrchardRiot" or what players read, "Orchard Riot"; null when there is none.
    /// </summary>
    public string? Find(string name) => Names.Find(file => Bare(file) == Bare(name)) ?? Names.Find(file =>
        Json.ParseDict(File.ReadAllText(PathOf(file))) is { } machine
            && (machine.Text("name") == name || Bare(machine.Text("title")) == Bare(name)));

    /// <exception cref="MachineFileException">The description can't be read.</exception>
    public MachineDescription Describe(string name) =>
        MachineFileException.In(name, () => new MachineDescription(File.ReadAllText(PathOf(name))));

    /// <summary>The machine file, ready to be sealed. Null when it isn't made yet.</summary>
    public Dict? Open(string name) =>
        File.Exists(MadePath(name)) ? Json.Parse(File.ReadAllText(MadePath(name))) as Dict : null;

    /// <summary>For a player who has never played the machine.</summary>
    /// <param name="higher">Bets above the usual one.</param>
    public MachineSimulator Simulator(string name, ulong seed, params long[] higher) => new(Describe(name).Name,
        Open(name) ?? throw new MachineFileException(name, $"it isn't made yet: ./dev machines {name}"),
            MachineSimulator.Alone(LineTables, seed, higher));

    /// <summary>The description or its lines have changed since the file was made.</summary>
    public bool IsStale(string name) => Noted(name).Text("Of") != Mark(Describe(name), Keys.Lobby);

    /// <summary>It was last tuned only roughly.</summary>
    public bool IsRough(string name) => Noted(name).GetValueOrDefault("Rough") is true;

    /// <summary>Tunes the machine and writes its file.</summary>
    /// <exception cref="MachineFileException">Then the file stays as it was.</exception>
    public MachineTuner Make(string name, bool rough = false)
    {
        var machine = Describe(name);
        var tuner = new MachineTuner(machine, LineTables) { Rough = rough };
        MachineFileException.In(name, tuner.Tune);
        Write(name, machine, tuner.Tuning, rough, Math.Round(tuner.Report.LowReturn * 100, 2));
        return tuner;
    }

    /// <summary>Writes the file anew without tuning, if nothing but its looks has changed.</summary>
    public bool Redress(string name)
    {
        var (machine, noted) = (Describe(name), Noted(name));
        if (noted.Text("Rules") != Mark(machine, [.. Keys.Lobby, .. Keys.Looks])) return false;
        var tuning = new Tuning(Number(nameof(Tuning.Value)), Number(nameof(Tuning.Unlike)),
            Number(nameof(Tuning.Scale)));
        Write(name, machine, tuning, IsRough(name), DictionaryUtil.GetDoubleValue(Open(name), 0, "RtpLevel", "LowRtp"));
        return true;

        double Number(string key) => DictionaryUtil.GetDoubleValue(noted, 0, key);
    }

    void Write(string name, MachineDescription machine, Tuning tuning, bool rough, double lowReturn)
    {
        var file = MachineMaker.Make(machine, tuning);
        using (MachineSimulator.Alone(LineTables, 0).Use())
        {
            var config = MachineTuner.Parse(machine.Name, file);
            foreach (var set in machine.Sets.Where(s => !s.Own.Section("layout").ContainsKey("startPositions")))
                OpeningGrid.Choose(set, config, file.Section("ReelManagerConfigs").Section(set.Name));
        }
        file.Section("RtpLevel")["LowRtp"] = lowReturn;
        file[Made] = new Dict
        {
            ["Of"] = Mark(machine, Keys.Lobby), ["Rules"] = Mark(machine, [.. Keys.Lobby, .. Keys.Looks]),
            ["Rough"] = rough,
            [nameof(Tuning.Value)] = tuning.Value, [nameof(Tuning.Unlike)] = tuning.Unlike,
            [nameof(Tuning.Scale)] = tuning.Scale,
        };
        Directory.CreateDirectory(Path.GetDirectoryName(MadePath(name))!);
        File.WriteAllText(MadePath(name), Json.Write(file, indented: true) + "\n");
    }

    Dict Noted(string name) => Open(name)?.Section(Made) ?? [];
    string PathOf(string name) => Path.Combine(folder, name + ".json");
    string MadePath(string name) => Path.Combine(folder, "made", name + ".json");
    static string Bare(string name) => name.Replace("-", "").Replace("_", "").Replace(" ", "").ToUpperInvariant();

    // Of all that the description says but these keys, and of the shared lines that it names.
    string Mark(MachineDescription machine, string[] leftOut)
    {
        var lines = machine.Sets.Select(set => set.From("lines").GetValueOrDefault("lines")).OfType<string>();
        var text = Json.Write(Without(machine.Root))
            + Json.Write(lines.Select(name => LineTables.GetValueOrDefault(name)).ToList());
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16];

        Dict Without(Dict section) => new(section.Where(member => !leftOut.Contains(member.Key)).Select(member =>
            member is { Value: Dict inner, Key: not ("extra" or "layout") } ? new(member.Key, Without(inner))
                : member));
    }
}
