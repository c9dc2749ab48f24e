using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>Three Coronets: coronets count towards a jackpot only on a line that shows nothing else.</summary>
public class VerizarEvozurMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VerizarEvozurMachineData>(DataSwitch.ClassPrefix);

    public override void ReCheckAward()
    {
        if (awardResult.GetJackpotWinAwardPayLine() is not { } line || !line.awardPosition.Contains(false)) return;
        awardResult.awardPayLineInfo.Remove(line);
        awardResult.v = 0;
    }
}
