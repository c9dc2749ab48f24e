using System.Runtime.CompilerServices;

namespace Themes.RedScreens;

/// <summary>Foxfire Sevens: red screens on nine lines; the top jackpot lies on the ninth.</summary>
public class RirUzerUra7MachineData(MachineConfig machineConfig, string dataName)
    : RedScreenMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RirUzerUra7MachineData>(DataSwitch.ClassPrefix);

    public override void ReCheckAward() => this.KeepTopJackpotOnNinthLine();
}
