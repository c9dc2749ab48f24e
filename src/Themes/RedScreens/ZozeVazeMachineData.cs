/*
 * Registers this machine's data class when the module loads and overrides nothing else, so its
 * awards follow the base class alone.
 */
using System.Runtime.CompilerServices;

namespace Themes.RedScreens;

/// <summary>Tusk and Tundra: the plain red-screen machine.</summary>
public class ZozeVazeMachineData(MachineConfig machineConfig, string dataName)
    : RedScreenMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZozeVazeMachineData>(DataSwitch.ClassPrefix);
}
