using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Twin Koi Bridge: a wild in the middle is held until a respin wins; two outer wilds are held while the respins win.
/// </summary>
public class DoderavirIderizMachineData(MachineConfig machineConfig, string dataName)
    : WinRespinMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DoderavirIderizMachineData>(DataSwitch.ClassPrefix);

    const int Outer = 0, Middle = 1, None = -1;

    protected override bool GoesOn => base.GoesOn == (RespinType.RespinValue == Outer);

    public override void CheckNewLock()
    {
        var found = GetLockSymbols();
        var (left, middle, right) = (found[0].Count > 0, found[1].Count > 0, found[2].Count > 0);
        var all = left && middle && right;
        if (lockPosition.Count > 0 && !all) return;
        var type = RespinType.RespinValue = all ? None : middle ? Middle : left && right ? Outer : None;
        Hold(found.Where(reel => type != None && reel.Key == 1 == (type == Middle)));
    }

    public override void CheckRespin()
    {
        base.CheckRespin();
        if (!awardProcess.trs) RespinType.RespinValue = None;
    }
}
