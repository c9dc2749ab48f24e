/*
 * Chooses a table by symbol: symbol 1 gets IntRandomStack during free spins, while other symbols,
 * and symbol 1 in other spins, get null.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels;

/// <summary>In free spins every plain wild becomes one that multiplies.</summary>
public class RadudEzuvedadivReplaceValue(string name, Dict? gameInfos) : PlaceholderGameData(name, gameInfos)
{
    const int Wild = 1;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RadudEzuvedadivReplaceValue>(DataSwitch.ClassPrefix);

    protected override string? TableOf(MachineData machineData, int symbol) =>
        symbol == Wild && machineData.machineGameState.currentIsFreespin ? "IntRandomStack" : null;
}
