using System.Runtime.CompilerServices;

namespace Themes.Wheels.ZodozeZavizi;

/// <summary>
/// Doughnut Derby: the jackpot lies on the fifth line; on the others its symbols pay more the higher the line's number.
/// </summary>
public class ZodozeZaviziMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    const int JackpotLine = 4;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZodozeZaviziMachineData>(DataSwitch.ClassPrefix);

    public override void ReCheckAward()
    {
        if (awardResult.GetJackpotWinAwardPayLine() is { } line)
            KeepJackpotOnLine(JackpotLine, line.LineIndex * 1000 + 3000);
    }
}
