/*
 * Plays machines without tuning them and judges whether they return what they should. Run plays
 * them in parallel, one Played record for each, and prints only when all are done, so the output
 * keeps the order of the names. For each machine, one run is made as it stands, one for each
 * choice it offers, and one by a watcher. Faults from any of these are listed as "off" and make
 * the exit code 1.
 */
using Game.Slots.Data;
using Game.Slots.Design;

namespace Dev.Machines;

public sealed class SimulateCommand : ICommand
{
    // Without a number of spins: until the return is known so well, but not beyond the most.
    private const int Step = 100_000, Most = 1_000_000;
    /// <summary>
    /// A fraction of the bets, so 0.4 %.
    /// </summary>
    private const double Error = 0.004;

    public string Name => "simulate";
    public string Usage => "MACHINE... | --all [--spins N] [--seed S]";
    public string Summary =>
        "Plays machines and tells what they return, by each choice too, and to who bets by what they keep.";

    public int Run(string[] args)
    {
        var arguments = new Arguments(args, "spins", "seed", "all!");
        var library = new MachineLibrary(MachineCheck.Folder);
        var all = arguments.Has("all");
        var names = all ? library.Names : MachineCheck.Named(library, arguments);
        // This must come before the partitioner below, which throws on an empty range.
        if (names.Count == 0) throw new UsageException($"which machine? There are: {string.Join(", ", library.Names)}");
        var played = new Played[names.Count];
        // Ranges of one index let a free thread take the next machine, however long others need.
        // Each writes to its own slot of the array, so no lock is needed.
        Parallel.ForEach(System.Collections.Concurrent.Partitioner.Create(0, names.Count, 1),
            new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount },
            range => played[range.Item1] = Play(library, names[range.Item1], arguments));
        foreach (var (name, (machine, report, choices, watcher, faults)) in names.Zip(played))
        {
            if (machine != null && report is { Spins: > 0 })
            {
                if (all) ReportTable.WriteRow(machine, report, library.IsRough(name), choices, watcher);
                else ReportTable.Write(machine, report, choices: choices, watcher: watcher);
            }
            foreach (var fault in faults) Console.WriteLine($"  off: {name}: {fault}");
        }
        var off = played.Count(machine => machine.Faults.Count > 0);
        if (all) Console.WriteLine($"machines.total: {names.Count}\nmachines.off: {off}");
        return off > 0 ? 1 : 0;
    }

    private static Played Play(MachineLibrary library, string name, Arguments arguments)
    {
        try
        {
            if (MachineAudit.Problems(library, name) is { Count: > 0 } problems)
                return new(null, null, [], null, problems);
            // Not the chance that the tuner saw.
            var seed = (ulong)arguments.Number("seed", 1000);
            var simulator = library.Simulator(name, seed);
            var report = Play(simulator, arguments);
            var machine = library.Describe(name);
            var choices = Enumerable.Range(0, simulator.Choices).Select(choice =>
            {
                // A simulator for each choice keeps its report apart from the others, and the
                // shared seed starts them all from the same chance.
                var chooser = library.Simulator(name, seed);
                chooser.Picks = choice;
                return Play(chooser, arguments);
            }).ToList();
            var watcher = Watcher.Play((chance, higher) => library.Simulator(name, chance, higher), seed + 1);
            return new(machine, report, choices, watcher,
            [
                .. report.Faults(machine.Return), .. watcher?.Faults ?? [],
                .. choices.SelectMany((chosen, choice) => chosen.Strays(machine.Return, MachineReport.ChoiceSlack)
                    .Select(fault => $"by choice {choice + 1}, {fault}")),
            ]);
        }
        catch (MachineFileException e)
        {
            // Without a machine and a report, Run prints the fault alone.
            return new(null, null, [], null, [e.Message]);
        }
    }

    private static MachineReport Play(MachineSimulator simulator, Arguments arguments)
    {
        var report = simulator.Play(arguments.Number("spins", 2 * Step));
        // With --spins, the first run is all. Otherwise 200,000 spins grow by 100,000 up to
        // 1,000,000, while the error is above the limit or, with no choice forced, a promised
        // feature hasn't come yet. A problem ends it early. The condition reads the first report
        // again, so it relies on later plays adding to that same object.
        while (!arguments.Has("spins") && report is { Spins: < Most, Problems.Count: 0 } && (report.Error > Error
                   || simulator.Picks == null && report.Features.Exists(f => f is { Promised: true, Times: 0 })))
            simulator.Play(Step);
        return report;
    }

    private sealed record Played(MachineDescription? Machine, MachineReport? Report, List<MachineReport> Choices,
        Watcher? Watcher, List<string> Faults);
}
