using System.Reflection;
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

    readonly Dictionary<string, Type?> _classes = new(StringComparer.Ordinal);
    readonly HashSet<Assembly> _assemblies = [];

    public Vocabulary Add(Vocabulary other) => other._assemblies.Aggregate(this, static (all, assembly) => all.Add(assembly));

    public Vocabulary Add(Assembly assembly)
    {
        if (!_assemblies.Add(assembly)) return this;
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsAbstract || type.ContainsGenericParameters || !type.IsSubclassOf(typeof(Component))) continue;
            // Two of one name: neither can be meant by it.
            _classes[type.Name] = _classes.ContainsKey(type.Name) ? null : type;
            if (type.Namespace is { } space) _classes[$"{space[(space.LastIndexOf('.') + 1)..]}.{type.Name}"] = type;
        }
        return this;
    }

    public static bool IsPlain(string element) => Plain.Contains(element);

    public Type? Find(string name) => _classes.GetValueOrDefault(Aliases.GetValueOrDefault(name, name));

    /// <summary>Why <see cref="Find"/> gave nothing.</summary>
    public string Explain(string name) => _classes.ContainsKey(name)
        ? $"several classes are called '{name}': put the last part of the namespace before it"
        : $"no class '{name}'{Near(name, _classes.Keys)}";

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
