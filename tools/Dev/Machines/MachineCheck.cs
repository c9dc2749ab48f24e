using Game.Data;
using Game.Slots.Data;
using Game.Slots.Design;

namespace Dev.Machines;

/// <summary>Reads every machine as the game will, and plays a few spins on each of its data sets.</summary>
public static class MachineCheck
{
    private const string Folder = "content/machines";

    public static IEnumerable<string> Problems()
    {
        var library = new MachineLibrary(Folder);
        foreach (var name in library.Names)
        {
            var services = new SlotServices { Random = new SlotRandom(1), Config = new Dict { [LineTableConfig.LINE_TABLES_KEY] = library.LineTables } };
            var problem = "";
            using (services.Use())
            {
                try
                {
                    Play(library, name, services);
                }
                catch (Exception e) when (e is MachineFileException or FormatException or InvalidOperationException or ArgumentException)
                {
                    problem = e.Message;
                }
            }
            foreach (var text in services.Problems.Append(problem).Distinct())
                if (text != "") yield return $"{Folder}/{name}.json: {text}";
        }
    }

    private static void Play(MachineLibrary library, string name, SlotServices services)
    {
        var description = library.Describe(name);
        if (library.IsStale(name)) throw new FormatException($"it has changed since its machine file was made: ./dev machines {name}");
        services.Machines.SetLineTables();
        var machine = new MachineConfig { name = description.Name };
        machine.ParseDict(library.Open(name)!);
        new MachineSimulator(machine).Play(1000);
        foreach (var set in machine.machinesDatas!.Keys) new DataSwitch(machine, set) { machineGameState = new MachineSpinState() }.machineData.CreateData222();
        foreach (var symbol in description.Symbols)
            if (symbol.Index >= 0 && !File.Exists($"content/pictures/{symbol.Text("picture")}.png")) services.Problems.Add($"{symbol.Name} has no picture");
    }
}
