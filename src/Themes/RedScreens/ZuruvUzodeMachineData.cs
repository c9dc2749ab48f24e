using System.Runtime.CompilerServices;

namespace Themes.RedScreens;

/// <summary>Red Comet Diner: wilds pay wherever they lie, and only the best award of a spin counts.</summary>
public class ZuruvUzodeMachineData(MachineConfig machineConfig, string dataName)
    : RedScreenMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZuruvUzodeMachineData>(DataSwitch.ClassPrefix);

    public override void ReCheckAward() => this.KeepBestAward(static (_, _) => 5000);

    protected override long Measured(IMachineMedalSubTask task) =>
        task is { taskType: "WinBySymbol", subType: "OnlineWild" }
        ? awardResult.awardPayLineInfo.TrueForAll(DrumRules.IsFullRow) && GetSymbolNumberByTag(ItemManager.IS_WILD) == 3
        ? 1 : 0
        : base.Measured(task);
}
