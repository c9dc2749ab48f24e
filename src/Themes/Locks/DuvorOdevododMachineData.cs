using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>Two Lions Gate: two guards in the middle of the outer reels hold them while the respins win.</summary>
public class DuvorOdevododMachineData(MachineConfig machineConfig, string dataName)
    : WinRespinMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DuvorOdevododMachineData>(DataSwitch.ClassPrefix);

    public override void CheckNewLock()
    {
        const int middle = DrumRules.Middle;
        if (lockPosition.Count > 0) return;
        Hold(this.At(0, middle)?.isBonus == true && this.At(2, middle)?.isBonus == true
            ? [new(0, [middle]), new(2, [middle])] : []);
    }
}
