/*
 * Stands for type number 1 among the small machines; the base class holds the behaviour, and a
 * module initializer registers the class without any call.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>The trumpet's machine.</summary>
public class Vorodu4VireDizadRirezeVozUzurMachineData(MachineConfig machineConfig, string dataName)
    : Vorodu4VireDizadSingleMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() =>
        TypeUtil.Register<Vorodu4VireDizadRirezeVozUzurMachineData>(DataSwitch.ClassPrefix);

    public override int GetMachineType() => 1;
}
