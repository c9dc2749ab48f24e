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
        // What a base screen gets wrong would be said again by everything that extends it.
        var problems = names.SelectMany(library.Check).Concat(library.Clips.Problems).Distinct().OrderBy(p => p.Spot.File, StringComparer.Ordinal).ThenBy(p => p.Spot.Line).ToList();
        foreach (var problem in problems) Console.WriteLine(problem);
        var machines = args.Length > 0 ? [] : Machines.MachineCheck.Problems().ToList();
        machines.ForEach(Console.WriteLine);
        // Faulty style records name themselves when they are read.
        var faults = problems.Count + machines.Count + Engine.Graphics.Styles.Game.Problems.Count;
        Console.WriteLine(faults == 0 ? $"{names.Length} screens, no mistakes" : $"{faults} mistakes");
        return faults == 0 ? 0 : 1;
    }
}
