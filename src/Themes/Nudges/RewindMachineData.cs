using System.Runtime.CompilerServices;

namespace Themes.Nudges;

/// <summary>
/// A line of "IsRewind" symbols may be played again for free, and again: the result is kept and pays anew.
/// </summary>
public class RewindMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RewindMachineData>(DataSwitch.ClassPrefix);

    public override void ChangeStateInfo() => awardProcess.fh = awardProcess.lwb > 0 ? this.RespinPhase() : -1;

    public override void CheckRespin() => awardProcess.trs = awardProcess.kv = awardProcess.lwb > 0
        && awardResult.awardPayLineInfo is [var first, ..]
        && first.awardSymbolValue.TrueForAll(value => itemManager.HasTag(value, "IsRewind"))
        && machineConfig.GetDataComb(resultData.currentSelectResult, "Rewind").GenOneValue() == 0;
}
