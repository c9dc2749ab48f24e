/*
 * Draws all turns in advance and values the one on offer. CreateGameAward adds one entry per turn
 * to each wheel's list; Offer then sets the award to that turn's cash and jackpots. It also
 * remembers the turn, because WonJackpots reports the jackpots of that turn alone.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.VidudurAridiZavor;

/// <summary>
/// "TotalCount" turns of three wheels, of which the player takes one. Each "up" adds "Up" to its multiplier.
/// </summary>
public class VidudurAridiZavorBonusData(string name, Dict? gameInfos)
    : TakeOrTryData<VidudurAridiZavorBonusAward>(name, gameInfos)
{
    public const int UpWedge = -4;

    public static readonly string[] Wheels = ["IntMiniWheelStack", "IntMinorWheelStack", "IntMajorWheelStack"];

    public readonly float up = (float)DictionaryUtil.GetDoubleValue(gameInfos, 0, "Up");
    public readonly int totalCount = Math.Max(1, DictionaryUtil.GetIntValue(gameInfos, 0, "TotalCount"));

    /// <summary>
    /// The turn last passed to Offer, 0 before the first call.
    /// </summary>
    int _offered;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VidudurAridiZavorBonusData>(DataSwitch.ClassPrefix);

    // A multiplied one counts as so many.
    public override IEnumerable<int> WonJackpots => Award.Values(_offered).Where(static value => value < 0)
        .SelectMany(value => Enumerable.Repeat(-value - 1, (int)(Award.GetUpValue(_offered) * up + 1)));

    public override int OfferCount => totalCount;

    public override void CreateGameAward(MachineData machineData)
    {
        (Award.n, Award.vs1, Award.vs2, Award.vs3) = (name, [], [], []);
        for (var turn = 0; turn < totalCount; turn++)
        {
            Award.vs1.Add(Stop(0));
            Award.vs2.Add(Stop(1));
            // Each UP is followed by a further value and wedge, so two UPs and a final stop make
            // six numbers, and GetUpValue returns 6 / 2 − 1 = 2.
            var major = Stop(2);
            while (major[^2] == UpWedge && major.Count < MostDraws) major.AddRange(Stop(2));
            // When the draw limit ends the list on an UP, its value becomes 0 but its wedge stays;
            // left at −4 it would be read as jackpot 3.
            if (major[^2] == UpWedge) major[^2] = 0;
            Award.vs3.Add(major);
        }

        List<int> Stop(int wheel)
        {
            var (value, wedge) = Draw(machineData, Wheels[wheel]);
            return [value, wedge];
        }
    }

    /// <summary>The jackpots of a turn, in credits and multiplied.</summary>
    public List<(int Level, double Credits)> Jackpots(MachineData machineData, int turn) =>
    [
        .. Award.Values(turn).Where(static value => value < 0).Select(value =>
            (-value - 1, machineData.GetJackpotAwardWithCoins(-value - 1) * (Award.GetUpValue(turn) * up + 1))),
    ];

    public override double Offer(MachineData machineData, int turn)
    {
        _offered = turn;
        // With an Up of 1 and one UP, stops of 10, 20 and −1 give (1 × 1 + 1) × 30 = 60, plus
        // twice jackpot 0.
        return Award.v = Award.CreateAwardValue(turn, up)
            + Jackpots(machineData, turn).Sum(static won => won.Credits);
    }
}
