using System.Collections.Concurrent;

namespace Server;

/// <summary>
/// The readable text files behind the server. Under "config" a file is the section of its name and a folder a section
/// of its files, in alphabetical order; under "rules" lies what only the server knows.
/// </summary>
public sealed class Content
{
    private readonly string folder;
    private readonly Dict config;
    private readonly ConcurrentDictionary<string, Dict> rules = new();

    public Content(string folder, Machines machines)
    {
        this.folder = folder;
        config = ReadFolder(Path.Combine(folder, "config"));
        machines.AddTo(config);
    }

    /// <summary>A section as it is written; don't change it.</summary>
    public Dict Section(string name) => DictionaryUtil.GetDictionaryValue(config, name) ?? [];

    public Dict Rules(string name) => rules.GetOrAdd(name, _ =>
        ReadFile(Path.Combine(folder, "rules", name + ".json")) as Dict ?? throw new InvalidDataException($"rules/{name}.json must hold an object."));

    /// <summary>A copy of the whole tree for one client, with its time marks turned into moments.</summary>
    public Dict ConfigAt(long now) => (Dict)TimeMark.Resolve(config, now)!;

    private static Dict ReadFolder(string path)
    {
        var tree = new Dict();
        if (!Directory.Exists(path)) throw new DirectoryNotFoundException($"The server's configuration is missing: {path}");
        foreach (var entry in Directory.EnumerateFileSystemEntries(path).Order(StringComparer.Ordinal))
        {
            if (Directory.Exists(entry)) tree[Path.GetFileName(entry)] = ReadFolder(entry);
            else if (Path.GetExtension(entry) == ".json") tree[Path.GetFileNameWithoutExtension(entry)] = ReadFile(entry);
        }
        return tree;
    }

    internal static object? ReadFile(string path)
    {
        try
        {
            return Json.Parse(File.ReadAllBytes(path));
        }
        catch (FormatException e)
        {
            throw new InvalidDataException($"{path}: {e.Message}", e);
        }
    }
}
