using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Bison Junction: the reels that showed a lock symbol are held while the respins win; later ones don't join them.
/// </summary>
public class VevoVaz10UMachineData(MachineConfig machineConfig, string dataName)
    : WinRespinMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VevoVaz10UMachineData>(DataSwitch.ClassPrefix);

    public override void CheckNewLock()
    {
        if (lockPosition.Count == 0) Hold(GetLockSymbols());
    }
}
