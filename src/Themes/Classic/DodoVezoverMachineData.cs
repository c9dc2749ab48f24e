/*
 * Corrects the awarded pay lines in ReCheckAward, which multiplies the all-wild lines before it
 * looks at each line. Coin lines with a jackpot index go to Promote; of the others, those holding
 * a listed symbol go to Cap. Both change the pay through ChangeAward.
 */
using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>
/// Lapis Stair: multipliers end at 40, and the lowest jackpot's symbols in their order win the top one.
/// </summary>
public class DodoVezoverMachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    const int Most = 40, Mixed = 4;
    static readonly int[] Multipliers = [8, 12, 14];

    /// <summary>What the top jackpot pays, in credits.</summary>
    public readonly float lineAward =
        DictionaryUtil.GetFloatValue(machineConfig.extroInfos.infos, 8000, "JackpotOnline", "lineAward");

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DodoVezoverMachineData>(DataSwitch.ClassPrefix);

    public override void ReCheckAward()
    {
        MultiplyAllWildLines();
        foreach (var line in awardResult.awardPayLineInfo)
        {
            if (line.IsCoins() && line.jackpotIndex >= 0) Promote(line);
            else if (line.awardSymbolValue.Exists(Multipliers.Contains)) Cap(line);
        }
    }

    void Promote(AwardPayLine line)
    {
        // Each symbol must equal its place: 0, 1, 2 passes, while 1, 0, 2 leaves the line at
        // jackpot 4.
        if (line.jackpotIndex != Mixed || line.awardSymbolValue.Index().Any(cell => cell.Item != cell.Index)) return;
        line.jackpotIndex = 0;
        ChangeAward(line, lineAward);
    }

    void Cap(AwardPayLine line)
    {
        var product = 1;
        foreach (var value in line.awardSymbolValue)
            product *= itemManager.elementInfos.GetValueOrDefault(value)?.Mutipler ?? 1;
        // Divides the product out of the pay and puts 40 in: with a product of 50, a pay of 500
        // becomes 400. A product of exactly 40 is left alone.
        if (product > Most) ChangeAward(line, line.v / product * Most);
    }
}
