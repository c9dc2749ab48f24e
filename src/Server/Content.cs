using System.Collections.Concurrent;

namespace Server;

/// <summary>
/// The readable text files behind the server. Under "config" a file is the section of its name and a folder a section
/// of its files, in alphabetical order; under "rules" lies what only the server knows; under "events" each event has
/// one file with its rules and its share of the configuration.
/// </summary>
public sealed class Content
{
    private readonly string folder;
    private readonly ConcurrentDictionary<string, Dict> rules = new();
    private readonly ConcurrentDictionary<(string, Type), object> shaped = new();
    private readonly OrderedDictionary<string, EventFile> events = [];
    private readonly List<string> problems = [];

    /// <summary>What clients get at all times.</summary>
    private readonly Dict config;

    /// <summary>The same with the shares of all events, running or not.</summary>
    private readonly Dict whole;

    public Content(string folder, Machines machines, string? eventFolder = null)
    {
        (this.folder, Machines) = (folder, machines);
        config = ReadFolder(Path.Combine(folder, "config"));
        machines.AddTo(config);
        whole = config.Copy();
        eventFolder ??= Path.Combine(folder, "events");
        if (!Directory.Exists(eventFolder)) return;
        foreach (var file in Directory.GetFiles(eventFolder, "*.json").Order(StringComparer.Ordinal)) ReadEvent(file);
    }

    public Machines Machines { get; }

    /// <summary>The events whose files are sound, by key.</summary>
    public IReadOnlyDictionary<string, EventFile> Events => events;

    /// <summary>Why events are shut, one line for each.</summary>
    public IReadOnlyList<string> Problems => problems;

    /// <summary>A section as it is written, with the shares of all events; don't change it.</summary>
    public Dict Section(string name) => DictionaryUtil.GetDictionaryValue(whole, name) ?? [];

    /// <summary>The rules of an event by its key, or a file of "rules" by its name; don't change them.</summary>
    public Dict Rules(string name) => rules.GetOrAdd(name, _ => events.GetValueOrDefault(name)?.Rules
        ?? ReadFile(Path.Combine(folder, "rules", name + ".json")) as Dict
        ?? throw new InvalidDataException($"rules/{name}.json must hold an object."));

    /// <summary>The same as a plain class; see <see cref="Shape"/>.</summary>
    public T Rules<T>(string name) where T : class =>
        (T)shaped.GetOrAdd((name, typeof(T)), _ => Shape.Read<T>(Rules(name), "rules"));

    /// <summary>A copy of the whole tree for one client, with its time marks turned into moments.</summary>
    /// <param name="roundOf">The running round of an event.</param>
    public Dict ConfigAt(long now, Func<string, Round?>? roundOf = null)
    {
        var tree = (Dict)TimeMark.Resolve(config, now)!;
        foreach (var (key, file) in events)
            if (roundOf?.Invoke(key) is { } round) Join(tree, file.During(round, now));
        return tree;
    }

    /// <summary>A mistake in an event's file shuts that event and nothing else.</summary>
    private void ReadEvent(string path)
    {
        var name = Path.GetFileNameWithoutExtension(path);
        try
        {
            var file = Shape.Read<EventFile>(ReadFile(path) ?? "", name);
            file.Name = name;
            if (file.Key == "") file.Key = name;
            if (events.ContainsKey(file.Key)) throw new InvalidDataException($"the key \"{file.Key}\" is taken.");
            if ((Twice(file.Always, file.Running) ?? Twice(whole, file.Always)
                ?? Twice(whole, file.Running)) is { } twice)
                throw new InvalidDataException($"{twice} is given twice.");
            (FeatureTable.Find(file.Key) as LiveEvent)?.Check(file);
            Products.Check(file, Section("Payment"));
            Join(config, file.Always.Copy());
            Join(whole, file.Always.Copy());
            Join(whole, file.Running.Copy());
            events[file.Key] = file;
        }
        catch (InvalidDataException e)
        {
            problems.Add($"content/server/events/{name}.json: {e.Message}");
        }
    }

    /// <summary>The path of a value that both trees give. Branches and lists may be shared.</summary>
    private static string? Twice(Dict tree, Dict share)
    {
        foreach (var (key, value) in share)
        {
            if (!tree.TryGetValue(key, out var own) || (own, value) is (List<object?>, List<object?>)) continue;
            if ((own, value) is not (Dict branch, Dict more)) return key;
            if (Twice(branch, more) is { } below) return $"{key}/{below}";
        }
        return null;
    }

    /// <summary>Branches are merged, lists go on.</summary>
    private static void Join(Dict tree, Dict share)
    {
        foreach (var (key, value) in share)
        {
            var own = tree.GetValueOrDefault(key);
            if ((own, value) is (Dict branch, Dict more)) Join(branch, more);
            else if ((own, value) is (List<object?> list, List<object?> rest)) list.AddRange(rest);
            else tree[key] = value;
        }
    }

    private static Dict ReadFolder(string path)
    {
        var tree = new Dict();
        if (!Directory.Exists(path))
            throw new DirectoryNotFoundException($"The server's configuration is missing: {path}");
        foreach (var entry in Directory.EnumerateFileSystemEntries(path).Order(StringComparer.Ordinal))
        {
            if (Directory.Exists(entry)) tree[Path.GetFileName(entry)] = ReadFolder(entry);
            else if (Path.GetExtension(entry) == ".json")
                tree[Path.GetFileNameWithoutExtension(entry)] = ReadFile(entry);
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
