/*
 * Draws the whole bonus before the wheel is shown: CreateGameAward fills three lists of equal
 * length, one entry for each turn, and adds the prizes up in Award.v.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.ZodozeZavizi;

/// <summary>One turn of the wheel; a wedge of −N pays a little and adds N turns.</summary>
public class ZodozeZaviziBonusData(string name, Dict? gameInfos) : BonusData<ZodozeZaviziBonusAward>(name, gameInfos)
{
    public const int ExtraSpinPrize = 20;
    const string Wheel = "IntWheelStack";

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZodozeZaviziBonusData>(DataSwitch.ClassPrefix);

    public RandomStrip<int>? GetWheel(MachineData machineData) => machineData.NeedTable(Wheel);

    public override void CreateGameAward(MachineData machineData)
    {
        (Award.n, Award.vs, Award.i, Award.fs) = ("BonusGame", [], [], []);
        // Each draw uses up one turn and adds its own: from 1 left, a wedge of −2 leaves 1 + 2 − 1
        // = 2. MostDraws ends the loop even if turns are left.
        for (var left = 1; left > 0 && Award.i.Count < MostDraws; left += Award.fs[^1] - 1)
        {
            var (value, wedge) = Draw(machineData, Wheel);
            Award.i.Add(wedge);
            Award.vs.Add(value < 0 ? ExtraSpinPrize : value);
            Award.fs.Add(Math.Max(0, -value));
            Award.v += Award.vs[^1];
        }
    }
}
