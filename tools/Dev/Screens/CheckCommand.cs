using Dev.Machines;
using Engine.Audio;
using Engine.Files;
using Engine.Graphics;
using Engine.Screens;

namespace Dev.Screens;

public sealed class CheckCommand : ICommand
{
    public string Name => "check";
    public string Usage => "[NAME...]";
    public string Summary => "Reads all content without a window and reports every mistake with file and line.";

    public int Run(string[] args)
    {
        var library = Workshop.Open();
        if (args.FirstOrDefault(a => !library.Has(a)) is { } unknown) throw new UsageException($"no screen '{unknown}'");
        var names = args.Length > 0 ? args : [.. library.Names];
        var problems = names.SelectMany(library.Check).Concat(library.Clips.Problems);
        if (args.Length == 0) problems = problems.Concat(new SoundLibrary(Content.File("sounds")).Problems);
        // What a base screen gets wrong is said by everything that extends it.
        var lines = problems.Distinct().OrderBy(p => p.Spot.File, StringComparer.Ordinal).ThenBy(p => p.Spot.Line).Select(p => p.ToString()).ToList();
        if (args.Length == 0) lines.AddRange(MachineCheck.Problems());
        lines.ForEach(Console.WriteLine);
        // Faulty style records name themselves when they are read.
        var faults = lines.Count + Styles.Game.Problems.Count;
        Console.WriteLine(faults == 0 ? $"{names.Length} screens, no mistakes" : $"{faults} mistakes");
        return faults == 0 ? 0 : 1;
    }
}
