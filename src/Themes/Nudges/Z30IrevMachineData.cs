/*
 * CheckMove picks a nudge for each reel from its first marked place, and ReCheckAward then
 * corrects the pay of lines with two wilds.
 */
using System.Runtime.CompilerServices;

namespace Themes.Nudges;

/// <summary>
/// Piston Alley: marked places nudge their drum to the higher multiplier; two multipliers on a line add up.
/// </summary>
public class Z30IrevMachineData(MachineConfig machineConfig, string dataName)
    : MoveMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Z30IrevMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features => [new("nudge", () => awardProcess.moves.Count > 0)];

    public override void CheckMove()
    {
        var marks = GetPositionByTag(IsFeature);
        this.Move(reel =>
        {
            if (marks[reel] is not [var row, ..]) return 0;
            // A place without a symbol or multiplier counts as 1, so comparisons near the edge
            // still work.
            int Times(int offset) => this.At(reel, row + offset)?.Mutipler ?? 1;
            if (this.IsWild(reel, row)) return Times(2) > Times(0) ? 2 : -2;
            // The larger neighbouring multiplier decides; failing that, a wild only on the row + 1
            // side gives 1, and the rest give -1.
            return Times(1) > Times(-1) || this.IsWild(reel, row + 1) && !this.IsWild(reel, row - 1) ? 1 : -1;
        });
    }

    public override void ReCheckAward()
    {
        foreach (var line in awardResult.awardPayLineInfo)
        {
            if (line.wildNumer != 2) continue;
            var times = line.awardSymbolValue.ConvertAll(value =>
                itemManager.elementInfos.GetValueOrDefault(value)?.Mutipler ?? 1);
            // Dividing by a * b takes the product out of the pay and a + b puts the sum in: with 2
            // and 3, a pay of 60 becomes 60 * 5 / 6 = 50.
            if (times.FindAll(static t => t >= 2) is [var a, var b]) ChangeAward(line, line.v * (a + b) / (a * b));
        }
    }
}
