using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>Salamander Sevens: each free spin draws a multiplier of its own.</summary>
public class DorideZiz7MachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DorideZiz7MachineData>(DataSwitch.ClassPrefix);

    public override void CreateRawResult()
    {
        base.CreateRawResult();
        if (!machineGameState.currentIsFreespin) return;
        var drawn = machineConfig.GetDataComb(resultData.currentSelectResult, ItemManager.MUTIPLER).GenOneValue();
        // Without a strip there is no multiplier, rather than a negative win.
        awardProcess.m = Math.Max(1, drawn);
    }
}
