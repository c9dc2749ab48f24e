using System.Runtime.CompilerServices;

namespace Themes.Wheels.ZovuzEduVidoVevad;

/// <summary>
/// A wedge pays so many bets; −1 brings a respin full of jackpot symbols, and less than that free spins.
/// </summary>
public class ZovuzEduVidoVevadBonusData(string name, Dict? gameInfos) : WheelBonusData(name, gameInfos)
{
    /// <summary>How many of them the respin shows; 0 for no respin.</summary>
    public int jackpotSymbol;

    public string JackpotStack = "IntWheelJackpotStack";

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZovuzEduVidoVevadBonusData>(DataSwitch.ClassPrefix);

    public override void CreateGameAward(MachineData machineData)
    {
        base.CreateGameAward(machineData);
        jackpotSymbol = 0;
        wheelBonusAward.v *= machineData.machineSubConfig.coins;
        if (wheelBonusAward.vs < -1)
            machineData.awardResult.AddFreespinAward(-wheelBonusAward.vs, [], "FreespinMachineData");
        if (wheelBonusAward.vs != -1) return;
        var section = machineData.awardProcess.trs ? "Free" : "Base";
        JackpotStack = DictionaryUtil.GetStringValue(gameInfos, JackpotStack, section, "IntWheelJackpotStack");
        jackpotSymbol = machineData.NeedTable(JackpotStack)?.GetAndCreateOne() ?? 0;
    }
}
