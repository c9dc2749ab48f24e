using Game.Slots.Data;
using Game.Slots.Design;

namespace Dev.Machines;

public sealed class MachinesCommand : ICommand
{
    public string Name => "machines";
    public string Usage => "[MACHINE...]";
    public string Summary => "Makes machine files of the descriptions under content/machines: those named, or all that have changed.";

    public int Run(string[] args)
    {
        var library = new MachineLibrary("content/machines");
        if (args.FirstOrDefault(a => !library.Names.Contains(a)) is { } unknown) throw new UsageException($"no machine '{unknown}'");
        var failed = 0;
        foreach (var name in args.Length > 0 ? [.. args] : library.Names.FindAll(library.IsStale))
        {
            try
            {
                ReportTable.Write(library.Describe(name), library.Make(name));
            }
            catch (MachineFileException e)
            {
                Console.Error.WriteLine(e.Message);
                failed = 1;
            }
        }
        return failed;
    }
}
