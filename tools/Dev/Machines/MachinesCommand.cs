/*
 * Tunes machines and prints a report for each. Run resolves the names first and refuses to start
 * while two descriptions share one, then takes the machines one after another, so that a faulty
 * file costs only its own machine and the rest are still made.
 */
using Game.Slots.Data;
using Game.Slots.Design;

namespace Dev.Machines;

public sealed class MachinesCommand : ICommand
{
    public string Name => "machines";
    public string Usage => "[MACHINE...] [--rough]";
    public string Summary =>
        "Tunes the machines under content/machines and makes their files: those named, or all that have changed.";

    public int Run(string[] args)
    {
        var arguments = new Arguments(args, "rough!");
        var library = new MachineLibrary(MachineCheck.Folder);
        var named = MachineCheck.Named(library, arguments);
        if (MachineCheck.Twins(library).FirstOrDefault() is { } twins) throw new UsageException(twins);
        var failed = 0;
        foreach (var name in named.Count > 0 ? named : library.Names)
        {
            try
            {
                // Without names, a machine is passed over if it isn't stale, or if Redress alone
                // settles it. A named machine is made even when nothing has changed.
                if (named.Count == 0 && (!library.IsStale(name) || library.Redress(name))) continue;
                var (machine, tuner) = (library.Describe(name), library.Make(name, arguments.Has("rough")));
                ReportTable.Write(machine, tuner.Report, tuner);
                foreach (var problem in MachineAudit.Problems(library, name)) Fail($"{name}: {problem}");
            }
            catch (MachineFileException e)
            {
                Fail(e.Message);
            }
        }
        return failed;

        void Fail(string message)
        {
            Console.Error.WriteLine(message);
            failed = 1;
        }
    }
}
