using System.Diagnostics;
using Game.Slots.Data;
using Game.Slots.Design;

namespace Dev.Machines;

public sealed class SimulateCommand : ICommand
{
    public string Name => "simulate";
    public string Usage => "MACHINE... [--spins N] [--seed S]";
    public string Summary => "Plays machines and tells what they return.";

    public int Run(string[] args)
    {
        var arguments = new Arguments(args, "spins", "seed");
        var library = new MachineLibrary("content/machines");
        if (arguments.Words.Count == 0) throw new UsageException($"which machine? There are: {string.Join(", ", library.Names)}");
        var failed = false;
        foreach (var name in arguments.Words)
        {
            var machine = library.Names.Find(n => n == name || string.Equals(n.Replace("-", ""), name, StringComparison.OrdinalIgnoreCase))
                ?? throw new UsageException($"no machine '{name}'; there are: {string.Join(", ", library.Names)}");
            try
            {
                Simulate(library, machine, arguments.Number("spins", 1_000_000), (ulong)arguments.Number("seed", 1));
            }
            catch (MachineFileException e)
            {
                Console.Error.WriteLine(e.Message);
                failed = true;
            }
        }
        return failed ? 1 : 0;
    }

    private static void Simulate(MachineLibrary library, string name, long spins, ulong seed)
    {
        var root = library.Open(name) ?? throw new MachineFileException(name, "it isn't made yet: ./dev machines " + name);
        var description = library.Describe(name);
        var watch = Stopwatch.StartNew();
        var report = MachineTuner.Play(description.Name, root, library.LineTables, spins, seed);
        ReportTable.Write(description, report, watch.Elapsed.TotalSeconds);
    }
}
