using System.Text.RegularExpressions;
using Engine.Graphics;
using Engine.Objects;
using Engine.Screens;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Design;
using Game.Slots.Runtime;

namespace Dev.Machines;

/// <summary>Reads every machine as the game will, and plays a few spins of it.</summary>
public static class MachineCheck
{
    public const string Folder = "content/machines";

    private const string Themes = "src/Themes";

    public static IEnumerable<string> Problems(ScreenLibrary screens)
    {
        var library = new MachineLibrary(Folder);
        var rules = library.Names.AsParallel().AsOrdered().Select(name => Of(library, name)).ToList();
        using var stage = new Stage();
        return
        [
            .. Twins(library),
            .. Nameless(library),
            .. library.Names.Zip(rules).SelectMany(machine => machine.Second.Count > 0
                ? machine.Second.Select(problem => $"{Folder}/{machine.First}.json: {problem}")
                : SceneAudit.Problems(library, machine.First, screens)),
        ];
    }

    /// <summary>
    /// Descriptions with the same "name", as a copy has at first: the game would know only one of them.
    /// </summary>
    internal static IEnumerable<string> Twins(MachineLibrary library) => library.Names
        .GroupBy(file => NameOf(library, file), StringComparer.OrdinalIgnoreCase)
        .Where(static files => files.Count() > 1)
        .Select(static files => string.Join(" and ", files.Select(static file => $"{Folder}/{file}.json"))
            + $": each needs a \"name\" of its own, not {files.Key}");

    /// <summary>
    /// Classes have other names than the machines on the screen. So the summary of one of them begins with the title.
    /// </summary>
    private static IEnumerable<string> Nameless(MachineLibrary library)
    {
        // A machine's name may begin with another's.
        var names = library.Names.ConvertAll(file => NameOf(library, file));
        var classes = Directory.GetFiles(Themes, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .ToLookup(file => names.FindAll(name => Path.GetFileName(file).StartsWith(name, StringComparison.Ordinal))
                .MaxBy(static name => name.Length));
        foreach (var (machine, name) in library.Names.Zip(names))
        {
            var own = classes[name].ToList();
            if (own.Count == 0) continue;
            var title = DictionaryUtil.GetDictStringByKey(library.Describe(machine).Root, "title");
            var begins = new Regex($@"<summary>\s*(///\s*)?{Regex.Escape(title)}\b");
            if (own.Exists(file => begins.IsMatch(File.ReadAllText(file)))) continue;
            var rules = own.Find(static file => file.EndsWith("MachineData.cs", StringComparison.Ordinal));
            yield return $"{rules ?? own[0]}: its summary should begin with \"{title}\", as players know the machine";
        }
    }

    private static string NameOf(MachineLibrary library, string file)
    {
        try
        {
            return library.Describe(file).Name;
        }
        catch (MachineFileException)
        {
            // It is named among that machine's problems.
            return file + ".json";
        }
    }

    /// <summary>The machines that a command line names.</summary>
    internal static List<string> Named(MachineLibrary library, Arguments arguments) =>
        arguments.Words.ConvertAll(name =>
        library.Find(name)
            ?? throw new UsageException($"no machine '{name}'; there are: {string.Join(", ", library.Names)}"));

    private static List<string> Of(MachineLibrary library, string name)
    {
        if (MachineAudit.Problems(library, name) is { Count: > 0 } problems) return problems;
        // A symbol without any picture is a placeholder, or shown by its machine in another way.
        return
        [
            .. library.Describe(name).Sets.SelectMany(set => set.Symbols).Distinct()
                .Where(symbol => symbol.Text("picture") is { Length: > 0 } picture && Pictures.Find(picture) == null)
                .Select(symbol => $"symbols/{symbol.Name}: there is no picture {symbol.Text("picture")}"),
        ];
    }
}
