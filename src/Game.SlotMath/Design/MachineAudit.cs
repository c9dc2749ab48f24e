using Game.Slots.Data;

namespace Game.Slots.Design;

/// <summary>
/// Looks for what is wrong with a machine's rules: reads its files as the game will, and plays a little.
/// </summary>
public static class MachineAudit
{
    const int Spins = 600;

    /// <summary>Each with its place in the description, where that is known.</summary>
    public static List<string> Problems(MachineLibrary library, string name)
    {
        try
        {
            if (library.IsStale(name))
                return [$"it has changed since its machine file was made: ./dev machines {name}"];
            var (plain, steered) = (library.Simulator(name, 1), library.Simulator(name, 1));
            var problems = new List<string>();
            for (var spin = 1; spin <= Spins && problems.Count == 0; spin++)
            {
                steered.Services.ThrownAway = 1 + spin % 4;
                problems.AddRange(plain.Play(1).Problems.Union(steered.Play(1).Problems));
                if (problems.Count == 0 && plain.Coins != steered.Coins)
                    problems.Add($"spin {spin} wins otherwise after draws were thrown away: "
                        + "keep what they change in a Keep record");
            }
            return problems.Count > 0 ? problems : [.. OfSets(library.Describe(name), plain)];
        }
        catch (MachineFileException e)
        {
            return [e.Message.StartsWith(name + "/", StringComparison.Ordinal) ? e.Message[(name.Length + 1)..]
                : e.Message];
        }
    }

    // Also the classes of data sets that those few spins didn't reach.
    static List<string> OfSets(MachineDescription machine, MachineSimulator simulator)
    {
        var (services, config) = (simulator.Services, simulator.Data.machineConfig);
        using var use = services.Use();
        foreach (var set in machine.Sets)
        {
            var data = new DataSwitch(config, set.Name).machineData;
            var layout = data.machineSubConfig;
            if (layout.getStringValue("respinModle", "") is { Length: > 0 } respins
                && !config.machinesDatas!.ContainsKey(respins))
                services.Report($"{set.Name}/layout/respinModle: there is no set {respins}");
            if (!data.hasBonus && data.payTable.scatterGamePay.Exists(rule => rule.IsBonusgame()))
                services.Report($"{set.Name}: a rule wins the bonus game, but extra/BonusGame names no class");
        }
        return services.Problems;
    }
}
