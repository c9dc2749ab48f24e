using System.Runtime.CompilerServices;

namespace Themes.Wheels.Redavaz100E;

/// <summary>
/// Tilt Nebula: its third jackpot only finds mixed lines: they pay as three of the symbol after their dearest.
/// </summary>
public class Redavaz100EMachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    const int Mixed = 2;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Redavaz100EMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features =>
        [new("pinball jackpot", () => awardProcess.wb && ((Redavaz100EBonusData)bonusGameData!).mHitJackpot)];

    public override void ReCheckAward()
    {
        foreach (var line in awardResult.awardPayLineInfo)
        {
            if (line.jackpotIndex != Mixed) continue;
            var symbol = line.awardSymbolValue.DefaultIfEmpty(1000).Min() + 1;
            (line.awardType, line.jackpotIndex, line.n) = (AwardPayLine.AwardType.Coins, -1, $"W0{symbol}_1_OR_2");
            ChangeAward(line, payTable.GetAwardValueBySymbolIndex(symbol, 3, out _));
        }
    }
}
