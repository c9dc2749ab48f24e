/*
 * Chooses the tables by which placeholders become coins. The stack depends on the mode, grid or
 * not, while the table of a single symbol depends on its tag alone and falls back to the base
 * class.
 */
using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>Its placeholders become silver coins, by another table in free spins, and gold ones.</summary>
public sealed class RezozOdazoPostGame(string name, Dict? gameInfos) : ReplaceJackpotData(name, gameInfos)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RezozOdazoPostGame>(DataSwitch.ClassPrefix);

    public override string GetStackName(MachineData machineData) =>
        machineData.machineSubConfig.IsGridModle() ? "IntFreespinJackPotStack" : "IntJackPotRandomStack";

    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, "IsFreespinStack") ? "IntJ06Stack" : base.TableOf(machineData, symbol);
}
