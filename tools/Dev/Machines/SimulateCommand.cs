using Game.Slots.Data;
using Game.Slots.Design;

namespace Dev.Machines;

public sealed class SimulateCommand : ICommand
{
    // Without a number of spins: until the return is known so well, but not beyond the most.
    private const int Step = 100_000, Most = 1_000_000;
    private const double Error = 0.004;

    public string Name => "simulate";
    public string Usage => "MACHINE... | --all [--spins N] [--seed S]";
    public string Summary => "Plays machines and tells what they return, and how often their features come.";

    public int Run(string[] args)
    {
        var arguments = new Arguments(args, "spins", "seed", "all!");
        var library = new MachineLibrary(MachineCheck.Folder);
        var all = arguments.Has("all");
        var names = all ? library.Names : MachineCheck.Named(library, arguments);
        if (names.Count == 0) throw new UsageException($"which machine? There are: {string.Join(", ", library.Names)}");
        var played = new (MachineDescription? Machine, MachineReport? Report, List<string> Faults)[names.Count];
        Parallel.ForEach(System.Collections.Concurrent.Partitioner.Create(0, names.Count, 1),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount },
            range => played[range.Item1] = Play(library, names[range.Item1], arguments));
        foreach (var (name, (machine, report, faults)) in names.Zip(played))
        {
            if (machine != null && report is { Spins: > 0 })
            {
                if (all) ReportTable.WriteRow(machine, report, library.IsRough(name));
                else ReportTable.Write(machine, report);
            }
            foreach (var fault in faults) Console.WriteLine($"  off: {name}: {fault}");
        }
        var off = played.Count(machine => machine.Faults.Count > 0);
        if (all) Console.WriteLine($"machines.total: {names.Count}\nmachines.off: {off}");
        return off > 0 ? 1 : 0;
    }

    private static (MachineDescription?, MachineReport?, List<string>) Play(MachineLibrary library, string name,
        Arguments arguments)
    {
        try
        {
            if (MachineAudit.Problems(library, name) is { Count: > 0 } problems) return (null, null, problems);
            // Not the chance that the tuner saw.
            var simulator = library.Simulator(name, (ulong)arguments.Number("seed", 1000));
            var report = simulator.Play(arguments.Number("spins", 2 * Step));
            while (!arguments.Has("spins") && report is { Spins: < Most, Problems.Count: 0 }
                   && (report.Error > Error || report.Features.Exists(f => f is { Promised: true, Times: 0 })))
                simulator.Play(Step);
            var machine = library.Describe(name);
            var watcher = Watcher.Play((seed, higher) => library.Simulator(name, seed, higher), (ulong)arguments.Number("seed", 1000));
            if (watcher != null) Console.WriteLine($"{name} watcher {watcher.Return:P1} ± {watcher.Error:P1}, raised {watcher.Raised:P1}");
            return (machine, report, [.. report.Faults(machine.Return)]);
        }
        catch (MachineFileException e)
        {
            return (null, null, [e.Message]);
        }
    }
}
