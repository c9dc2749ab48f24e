using Engine.Graphics;
using Engine.Objects;
using Engine.Screens;
using Game.Slots.Design;

namespace Dev.Machines;

/// <summary>Reads every machine as the game will, and plays a few spins of it.</summary>
public static class MachineCheck
{
    public const string Folder = "content/machines";

    public static IEnumerable<string> Problems(ScreenLibrary screens)
    {
        var library = new MachineLibrary(Folder);
        var rules = library.Names.AsParallel().AsOrdered().Select(name => Of(library, name)).ToList();
        using var stage = new Stage();
        return
        [
            .. library.Names.Zip(rules).SelectMany(machine => machine.Second.Count > 0
                ? machine.Second.Select(problem => $"{Folder}/{machine.First}.json: {problem}")
                : SceneAudit.Problems(library, machine.First, screens)),
        ];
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
