using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Echo Gulch: a win with a respin symbol is played again a drawn number of times; a symbol on the fourth reel adds to
/// it.
/// </summary>
public class RuzurUdadazMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RuzurUdadazMachineData>(DataSwitch.ClassPrefix);

    public const string IsRespinTag = "IsRespin";

    static readonly SymbolIndex Special = new(3, DrumRules.Middle);

    /// <summary>Respins still to come.</summary>
    public int randomCount { get; private set; }

    public int GetRespinStack() => machineConfig.extroInfos.GetRandomInt("IntRespinStack");

    public override void ChangeStateInfo() => awardProcess.fh = awardProcess.lwb > 0 ? this.RespinPhase() : -1;

    public override void ReCheckAward()
    {
        if (awardResult.awardPayLineInfo is [var first, ..] && first.symbolIndexs.Contains(Special)
            && this.At(Special.rIdx, Special.sInR)?.getFloatValue("SMutipler", 0) is > 0 and var more)
            ChangeAward(first, first.v + more);
    }

    public override void CheckRespin()
    {
        if (randomCount > 0) randomCount--;
        else if (awardProcess.lwb > 0 && awardResult.awardPayLineInfo is [var first, ..]
            && first.awardSymbolValue.Exists(value => itemManager.HasTag(value, IsRespinTag)))
            randomCount = Math.Max(0, GetRespinStack());
        awardProcess.kv = awardProcess.trs = randomCount > 0;
    }
}
