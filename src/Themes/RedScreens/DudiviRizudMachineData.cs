/*
 * Registers itself at module start and, after a draw, drops the smaller of two awards.
 */
using System.Runtime.CompilerServices;

namespace Themes.RedScreens;

/// <summary>Plum Pavilion: of exactly two awards only the larger pays.</summary>
public class DudiviRizudMachineData(MachineConfig machineConfig, string dataName)
    : RedScreenMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DudiviRizudMachineData>(DataSwitch.ClassPrefix);

    public override void ReCheckAward()
    {
        // One award, or three and more, don't match and stay as they are; of two equal ones the
        // second is dropped.
        if (awardResult.awardPayLineInfo is [var first, var second]) this.Drop(first.v < second.v ? first : second);
    }
}
