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
    private const string MadeOf = "MadeOf";

    public Dict LineTables { get; } = Json.Parse(File.ReadAllText(Path.Combine(folder, "lines.json"))) as Dict ?? [];

    public List<string> Names { get; } =
    [
        .. Directory.GetFiles(folder, "*.json").Select(f => Path.GetFileNameWithoutExtension(f)).Where(n => n != "lines").Order(StringComparer.Ordinal),
    ];

    public MachineDescription Describe(string name) => MachineFileException.In(name, () => new MachineDescription(File.ReadAllText(PathOf(name))));

    /// <summary>The machine file, ready to be sealed. Null when it isn't made yet.</summary>
    public Dict? Open(string name) => File.Exists(MadePath(name)) ? Json.Parse(File.ReadAllText(MadePath(name))) as Dict : null;

    /// <summary>The description has changed since the file was made.</summary>
    public bool IsStale(string name) => DictionaryUtil.GetStringValue(Open(name), "", MadeOf) != Mark(name);

    /// <summary>Tunes the machine and writes its file.</summary>
    public MachineReport Make(string name)
    {
        var tuner = new MachineTuner(Describe(name), LineTables);
        var root = tuner.Tune();
        root[MadeOf] = Mark(name);
        Directory.CreateDirectory(Path.GetDirectoryName(MadePath(name))!);
        File.WriteAllText(MadePath(name), Json.Write(root, indented: true) + "\n");
        return tuner.Report;
    }

    private string PathOf(string name) => Path.Combine(folder, name + ".json");
    private string MadePath(string name) => Path.Combine(folder, "made", name + ".json");

    private string Mark(string name) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(File.ReadAllText(PathOf(name)).ReplaceLineEndings("\n"))))[..16];
}
