/*
 * Draws the award of the wheel bonus. For each wheel listed in the machine's bonusInfo it draws a
 * wedge, keeps its index for the show, and adds its value to the coins, the free spins or the
 * multiplier. The free spins then go into the machine's award result.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.VovizAdar;

/// <summary>
/// Draws the wheels that take part. On the second, values up to ten are free spins and higher ones coins.
/// </summary>
public class VovizAdarBonusData(string name, Dict? gameInfos) : BonusData<VovizAdarBonusAward>(name, gameInfos)
{
    public const int FreespinWheel = 1, MultiplierWheel = 2, MostSpins = 10;

    public static readonly string[] Wheels = ["IntCoinsWheelStack", "IntFreespinWheelStack", "IntMutilWheelStack"];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VovizAdarBonusData>(DataSwitch.ClassPrefix);

    public override void CreateGameAward(MachineData machineData)
    {
        (Award.n, Award.i, Award.winFreespinTime) = (name, [-1, -1, -1], 0);
        // Ascending order puts the multiplier last, so it acts on the whole sum: from 0, coins of
        // 5 and 20 make 25, and ×3 gives 75.
        foreach (var wheel in ((VovizAdarMachineData)machineData).bonusInfo.Order())
        {
            (var value, Award.i[wheel]) = Draw(machineData, Wheels[wheel]);
            if (wheel == MultiplierWheel) Award.v *= value;
            else if (wheel == FreespinWheel && value <= MostSpins) Award.winFreespinTime = value;
            else Award.v += value;
        }
        machineData.awardResult.AddFreespinAward(Award.winFreespinTime, [], DataSwitch.NormalMachineData);
    }
}
