using Support.Machines;

namespace Themes.Tests;

/// <summary>The story of each machine under content/machines: its own if it has one, else the common one.</summary>
public sealed class EveryMachine : IStories
{
    static readonly Dictionary<string, Type> Own = typeof(EveryMachine).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(MachineStory)) && !type.IsAbstract)
            .ToDictionary(type => Make(type).Name);

    public static List<string> Names { get; } = MachineStory.Library.Names.ConvertAll(NameOf);

    public static MachineStory StoryOf(string machine) =>
        Own.TryGetValue(machine, out var type) ? Make(type) : new MachineStory(machine);

    // The tour finds the own ones by itself.
    public IEnumerable<Story> All() => Names.Where(name => !Own.ContainsKey(name)).Select(StoryOf);

    static MachineStory Make(Type type) => (MachineStory)Activator.CreateInstance(type)!;

    // A description that can't be read fails its own test, not those of all.
    static string NameOf(string file)
    {
        try
        {
            return MachineStory.Library.Describe(file).Name;
        }
        catch (Game.Slots.Data.MachineFileException)
        {
            return file;
        }
    }
}
