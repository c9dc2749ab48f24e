using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Engine.Objects;

namespace Engine.Screens;

/// <summary>
/// The component classes that screen files may name: those of the assemblies added here, and nothing else. A class goes
/// by its name; where two share one, by its last namespace too, such as "Lobby.Card".
/// </summary>
public sealed class Vocabulary
{
    /// <summary>Elements that are no component: they only say what a file is, or hold others.</summary>
    static readonly HashSet<string> Plain = ["Node", "Scene", "Dialog", "Panel", "Part"];

    /// <summary>Elements that go by another name than their class.</summary>
    static readonly Dictionary<string, string> Aliases = new() { ["Text"] = "Label", ["Picture"] = "Image" };

    /// <summary>What the game's own screens may name. The game adds its assemblies when it starts.</summary>
    public static readonly Vocabulary Standard = new Vocabulary().Add(typeof(Vocabulary).Assembly);

    /// <summary>All types by name, unloaded: there are thousands, and a run needs few of them.</summary>
    readonly Dictionary<string, (Module Module, int Token)[]> _types = new(StringComparer.Ordinal);
    readonly ConcurrentDictionary<string, Type[]> _classes = new(StringComparer.Ordinal);
    readonly HashSet<Assembly> _assemblies = [];

    public Vocabulary Add(Vocabulary other) =>
        other._assemblies.Aggregate(this, static (all, assembly) => all.Add(assembly));

    public unsafe Vocabulary Add(Assembly assembly)
    {
        if (!_assemblies.Add(assembly) || !assembly.TryGetRawMetadata(out var metadata, out var length)) return this;
        var reader = new MetadataReader(metadata, length);
        foreach (var handle in reader.TypeDefinitions)
        {
            var name = reader.GetString(reader.GetTypeDefinition(handle).Name);
            if (!char.IsLetter(name[0])) continue;
            _types[name] = [.. _types.GetValueOrDefault(name) ?? [],
                (assembly.ManifestModule, MetadataTokens.GetToken(handle))];
        }
        _classes.Clear();
        return this;
    }

    public static bool IsPlain(string element) => Plain.Contains(element);

    /// <summary>Of two classes with one name, neither can be meant by it.</summary>
    public Type? Find(string name) => Classes(Aliases.GetValueOrDefault(name, name)) is [var only] ? only : null;

    /// <summary>Why <see cref="Find"/> gave nothing.</summary>
    public string Explain(string name) => Classes(name).Length > 0
        ? $"several classes are called '{name}': put the last part of the namespace before it"
        : $"no class '{name}'"
            + Near(name, _types.Keys.Where(known => Distance(name, known) <= 2 && Classes(known).Length > 0));

    Type[] Classes(string name) => _classes.GetOrAdd(name, static (key, self) => self.Load(key), this);

    Type[] Load(string name) =>
    [
        .. (_types.GetValueOrDefault(name[(name.LastIndexOf('.') + 1)..]) ?? [])
            .Select(static known => known.Module.ResolveType(known.Token))
            .Where(type => !type.IsAbstract && !type.ContainsGenericParameters && type.IsSubclassOf(typeof(Component))
                && $".{type.Namespace}.{type.Name}".EndsWith("." + name, StringComparison.Ordinal)),
    ];

    /// <summary>" (did you mean 'x'?)" for a slip of one or two letters, else nothing.</summary>
    public static string Near(string name, IEnumerable<string> known)
    {
        var best = known.Select(k => (Name: k, Gap: Distance(name, k))).OrderBy(k => k.Gap).FirstOrDefault();
        return best.Name != null && best.Gap <= (name.Length > 4 ? 2 : 1) ? $" (did you mean '{best.Name}'?)" : "";
    }

    static int Distance(string a, string b)
    {
        if (Math.Abs(a.Length - b.Length) > 2) return 9;
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var change = corner + (char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
