using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Genie’s Teapot: a respin symbol in the very middle holds its reel for one respin, whose strips its multiplier
/// chooses.
/// </summary>
public class ReveredIvedoMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ReveredIvedoMachineData>(DataSwitch.ClassPrefix);

    const int midReelIndex = 1;

    public override void CreateRawResult()
    {
        var respin = machineGameState.currentIsRespin;
        if (respin) awardProcess.lfht--;
        else RespinType.RespinValue = -1;
        resultData.RandomStrips.ExcludeResultReelIndexes = respin ? [midReelIndex] : null;
        base.CreateRawResult();
        if (respin || !this.Has(midReelIndex, DrumRules.Middle, "IsRespin")) return;
        RespinType.RespinValue = this.At(midReelIndex, DrumRules.Middle)!.Mutipler == 1 ? 0 : 1;
        awardProcess.lfht = 1;
    }

    public override void ChangeStateInfo() => awardProcess.fh = this.RespinPhase();

    public override void CheckRespin() => awardProcess.trs = awardProcess.lfht > 0;
}
