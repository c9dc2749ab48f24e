/*
 * Differs from its base class only in its type, 3, by which the stage picks its picture, palette
 * and opening symbols.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>The drummer's machine.</summary>
public class Vorodu4VireDizadDozereRuruDorMachineData(MachineConfig machineConfig, string dataName)
    : Vorodu4VireDizadSingleMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() =>
        TypeUtil.Register<Vorodu4VireDizadDozereRuruDorMachineData>(DataSwitch.ClassPrefix);

    public override int GetMachineType() => 3;
}
