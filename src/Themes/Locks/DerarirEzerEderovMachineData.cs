using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Acorn Exchange: the top win is whole only on the fifth line. Its windows are 13 rows high, of which the middle three
/// count.
/// </summary>
public class DerarirEzerEderovMachineData(MachineConfig machineConfig, string dataName)
    : RespinMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DerarirEzerEderovMachineData>(DataSwitch.ClassPrefix);

    const double Top = 15000;
    const int HiddenRows = 5;

    public override int GetCollectSymbol() =>
        resultData.GetPositionByTag("IsCollect", itemManager, overlapHalfSymbol,
            HiddenRows).Values.Sum(static rows => rows.Count);

    public override void ReCheckAward()
    {
        foreach (var line in awardResult.awardPayLineInfo)
            if (line.LineIndex != 4 && line.v > Top)
                ChangeAward(line, line.LineIndex switch { 0 => 1250, 1 => 2500, 2 => 5000, _ => 10000 });
    }
}
