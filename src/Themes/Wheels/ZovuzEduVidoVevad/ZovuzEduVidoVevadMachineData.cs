using System.Runtime.CompilerServices;

namespace Themes.Wheels.ZovuzEduVidoVevad;

/// <summary>Ferris Fizz: carries the wheel's count of jackpot symbols into one respin.</summary>
public class ZovuzEduVidoVevadMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    public int jackpotSymbol;

    // A few sodas are a prize, which no promotion must take for a jackpot.
    public override List<int> SpinJackpots =>
        base.SpinJackpots.FindAll(static level => level <= VevavUvoZaduVuvozOnjackpotProcess.LastJackpot);

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZovuzEduVidoVevadMachineData>(DataSwitch.ClassPrefix);

    public override void CheckRespin()
    {
        jackpotSymbol = awardProcess.wb ? ((ZovuzEduVidoVevadBonusData)bonusGameData!).jackpotSymbol : 0;
        awardProcess.trs = jackpotSymbol > 0;
    }
}
