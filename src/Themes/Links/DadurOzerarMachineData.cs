namespace Themes.Links;

public sealed class DadurOzerarMachineData(MachineConfig machineConfig, string dataName)
    : LinkMachineData(machineConfig, dataName)
{
    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DadurOzerarMachineData>(DataSwitch.ClassPrefix);
}
