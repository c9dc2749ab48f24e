using System.Runtime.CompilerServices;

namespace Themes.Wheels.VovizAdar;

/// <summary>Cogwork Garden: three gears start some of the three wheels, more gears all of them.</summary>
public class VovizAdarMachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    /// <summary>The wheels of the last bonus: 0 coins, 1 free spins, 2 multiplier.</summary>
    public List<int> bonusInfo = [];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VovizAdarMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features =>
        [new("three wheels", () => awardProcess.wb && bonusInfo.Count == 3)];

    public override void CheckWinBonus()
    {
        base.CheckWinBonus();
        if (!awardProcess.wb) return;
        bonusInfo = (awardProcess.bt == 1 ? machineConfig.extroInfos.GetRandomListInt("ListIntWheelsStack") : null)
            ?? [0, 1, 2];
    }
}
