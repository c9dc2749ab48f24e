/*
 * Registers the class when the module loads; apart from that, the inherited rules of MachineData
 * apply unchanged.
 */
using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>Penny Parlour: the plain rules.</summary>
public class D100MachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<D100MachineData>(DataSwitch.ClassPrefix);
}
