using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>What the gummies of a spin win: the credits of their jars, and the jackpots in them.</summary>
public sealed class RoduzUduvBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    /// <summary>The won jars, by reel.</summary>
    public readonly Dictionary<int, List<double>> bonusAward = [];

    /// <summary>A jar of type 0 pays as cash.</summary>
    public override IEnumerable<int> WonJackpots =>
        bonusAward.Values.Select(jar => (int)jar[RoduzUduvMachineData.JackpotAwardType]).Where(type => type > 0);

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RoduzUduvBonusData>(DataSwitch.ClassPrefix);

    public override void CreateGameAward(MachineData machineData)
    {
        gameAward.n = "BonusGame";
        gameAward.v = bonusAward.Values.Sum(jar => jar[RoduzUduvMachineData.AwardType])
            + WonJackpots.Sum(machineData.GetJackpotAwardWithCoins);
    }
}
