using System.Runtime.CompilerServices;

namespace Themes.RedScreens;

/// <summary>Parrot Cay: every line is read by a second table too, so it can pay from both.</summary>
public class RuvudoVeraVovedaMachineData(MachineConfig machineConfig, string dataName)
    : RedScreenMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RuvudoVeraVovedaMachineData>(DataSwitch.ClassPrefix);

    readonly Paytable cherryPayTable = machineConfig.paytables.GetValueOrDefault("CherryPayTable")
        ?? throw new FormatException("it needs the pay table CherryPayTable");

    public override void CreateLineExtendWin(int lineNumber, List<int> result, int size) =>
        CreateOneLineWin(lineNumber, result, size, cherryPayTable);
}
