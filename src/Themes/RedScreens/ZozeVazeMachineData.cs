using System.Runtime.CompilerServices;

namespace Themes.RedScreens;

/// <summary>The plain red-screen machine.</summary>
public class ZozeVazeMachineData(MachineConfig machineConfig, string dataName)
    : RedScreenMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZozeVazeMachineData>(DataSwitch.ClassPrefix);
}
