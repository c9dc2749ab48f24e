/*
 * Draws every turn of the wheel in advance, as two lists in step with each other, value and wedge.
 * Jackpots add to the win, and the free spins are granted once, after the last turn.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.V50Azoradi;

/// <summary>
/// The wheel turns until it starts the free spins. Its four tables are one wheel with weights for each turn.
/// </summary>
public class V50AzoradiBonusData(string name, Dict? gameInfos) : BonusData<V50AzoradiBonusAward>(name, gameInfos)
{
    const int Tables = 4;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<V50AzoradiBonusData>(DataSwitch.ClassPrefix);

    public override IEnumerable<int> WonJackpots => Award.vs.Where(static value => value > 0);

    public int FreespinTimes => DictionaryUtil.GetIntValue(gameInfos, 5, "FreespinTimes");

    /// <summary>
    /// Turns 1 to 4 have a table each; turn 5 and later stay with the fourth.
    /// </summary>
    public static string Wheel(int turn) => $"IntWheel{Math.Min(turn, Tables)}Stack";

    public override void CreateGameAward(MachineData machineData)
    {
        (Award.n, Award.vs, Award.i) = ("BonusGame", [], []);
        var spins = FreespinTimes;
        // An empty list does not end in 0, so there is at least one draw. From 5 spins, draws of
        // 2, −3 and 0 give jackpot 2 and 8 free spins.
        while (Award.vs is not [.., 0])
        {
            // Once MostDraws is reached the default pair 0, 0 stands in for a draw, which ends the
            // loop.
            var (value, wedge) = Award.vs.Count < MostDraws ? Draw(machineData, Wheel(Award.vs.Count + 1)) : default;
            Award.vs.Add(value);
            Award.i.Add(wedge);
            if (value > 0) Award.v += machineData.GetJackpotAwardWithCoins(value);
            else spins -= value;
        }
        machineData.awardResult.AddFreespinAward(spins, [], DataSwitch.NormalMachineData);
    }
}
