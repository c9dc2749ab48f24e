using System.Runtime.CompilerServices;

namespace Themes.Nudges;

/// <summary>Ninth Lighthouse: nine lines; the top jackpot lies on the ninth.</summary>
public class ZurozEzodidaMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZurozEzodidaMachineData>(DataSwitch.ClassPrefix);

    public override void ReCheckAward() => this.KeepTopJackpotOnNinthLine();
}
