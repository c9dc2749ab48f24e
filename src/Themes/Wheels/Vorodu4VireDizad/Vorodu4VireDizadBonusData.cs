/*
 * Draws a wedge and lets Meaning turn it into a jackpot and a kind of free spins. The bonus game
 * labels its wedges through the same method, so labels and award agree.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>
/// Wedges 1 to 6 bring ten free spins, the even ones super; 1 and 2 add the first jackpot, 3 and 4 the second.
/// </summary>
public class Vorodu4VireDizadBonusData(string name, Dict? gameInfos)
    : BonusData<Vorodu4VireDizadBonusAward>(name, gameInfos)
{
    public const string Wheel = "IntWheelStack";
    const int FreeSpins = 10;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Vorodu4VireDizadBonusData>(DataSwitch.ClassPrefix);

    public override IEnumerable<int> WonJackpots => [Award.j];

    /// <summary>
    /// Wedge 3 gives jackpot (3 − 1) / 2 = 1 and super 1 − 1 = 0; wedge 6 gives −1 and 1; a wedge
    /// outside 1 to 6 gives −1 twice.
    /// </summary>
    public static (int Jackpot, int Super) Meaning(int wedge) =>
        (wedge is >= 1 and <= 4 ? (wedge - 1) / 2 : -1, wedge is >= 1 and <= 6 ? 1 - wedge % 2 : -1);

    public override void CreateGameAward(MachineData machineData)
    {
        Award.n = "BonusGame";
        (Award.vs, Award.i) = Draw(machineData, Wheel);
        (Award.j, Award.s) = Meaning(Award.vs);
        if (Award.j >= 0) Award.v = machineData.GetJackpotAwardWithCoins(Award.j);
        if (Award.s >= 0) machineData.awardResult.AddFreespinAward(FreeSpins, [], DataSwitch.NormalMachineData);
    }
}
