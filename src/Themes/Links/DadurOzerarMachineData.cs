namespace Themes.Links;

/// <summary>Moonwell Wolves: moons hold their cells for respins, and a well gathers those around it.</summary>
public sealed class DadurOzerarMachineData(MachineConfig machineConfig, string dataName)
    : LinkMachineData(machineConfig, dataName)
{
    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DadurOzerarMachineData>(DataSwitch.ClassPrefix);
}
