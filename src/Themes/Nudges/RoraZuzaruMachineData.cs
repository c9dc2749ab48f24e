using System.Runtime.CompilerServices;

namespace Themes.Nudges;

/// <summary>Sundae Social: wilds pay wherever they lie, and only the best award of a spin counts.</summary>
public class RoraZuzaruMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RoraZuzaruMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features => [new("wilds pay", () =>
        awardResult.awardPayLineInfo is [{ LineIndex: < 0, symbolIndexs.Count: > 1 }])];

    public override void ReCheckAward() => this.KeepBestAward(static (data, award) =>
        award.symbolIndexs.TrueForAll(cell => data.At(cell.rIdx, cell.sInR)?.Index == 0) ? 5000 : 2000);
}
