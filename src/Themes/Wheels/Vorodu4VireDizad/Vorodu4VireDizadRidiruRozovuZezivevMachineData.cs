/*
 * Supplies type number 2 to the single-machine base, which does the drawing, and enters the class
 * in TypeUtil as soon as the module loads.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>The piano's machine.</summary>
public class Vorodu4VireDizadRidiruRozovuZezivevMachineData(MachineConfig machineConfig, string dataName)
    : Vorodu4VireDizadSingleMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() =>
        TypeUtil.Register<Vorodu4VireDizadRidiruRozovuZezivevMachineData>(DataSwitch.ClassPrefix);

    public override int GetMachineType() => 2;
}
