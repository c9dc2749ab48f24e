/*
 * Gives the shared single-machine logic the type number 0, and is registered by a module
 * initializer, so no caller has to do it.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>The sax's machine.</summary>
public class Vorodu4VireDizadMultiplierMachineData(MachineConfig machineConfig, string dataName)
    : Vorodu4VireDizadSingleMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() =>
        TypeUtil.Register<Vorodu4VireDizadMultiplierMachineData>(DataSwitch.ClassPrefix);

    public override int GetMachineType() => 0;
}
