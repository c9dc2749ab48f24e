/*
 * Works out the whole pinball bonus in advance: CreateGameAward draws a target for each shot, adds
 * its value to the award and notes a jackpot. The target list and WonJackpots describe a game only
 * after that call.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.Redavaz100E;

/// <summary>
/// Five shots and those that they add: each hits an upper target, or sinks into the next lower pocket.
/// </summary>
public class Redavaz100EBonusData(string name, Dict? gameInfos) : BonusData<GameAward>(name, gameInfos)
{
    public const int Shots = 5, FirstPocket = 10;

    /// <summary>By shot: its target.</summary>
    public readonly List<int> mIndexList = [];

    public bool mHitJackpot;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Redavaz100EBonusData>(DataSwitch.ClassPrefix);

    /// <summary>Its plate is the first.</summary>
    public override IEnumerable<int> WonJackpots => mHitJackpot ? [0] : [];

    public static ItemManager.ItemInfo? GetBonusSymbolByIndex(MachineData machineData, int index) =>
        machineData.machineConfig.GetSymbolMap("BonusSymbolMap")?.elementInfos.GetValueOrDefault(index);

    public override void CreateGameAward(MachineData machineData)
    {
        mIndexList.Clear();
        (Award.n, mHitJackpot) = (name, false);
        var tables = machineData.machineConfig.extroInfos;
        // A target can raise shots while the loop runs, so 2 extra on the first shot make 7 of 5;
        // MostDraws caps the total.
        for (int shot = 1, shots = Shots, pocket = FirstPocket; shot <= Math.Min(shots, MostDraws); shot++)
        {
            // Each of the first five shots has its own table, and later ones use the fifth's.
            var sinks = tables.GetRandomInt($"IntBonusUpDownStack{Math.Min(shot, Shots)}") >= 1;
            // Only a sink moves the pocket on: the first takes 10, the next 11.
            var index = sinks ? pocket++ : tables.GetRandomInt("IntBonusResultStack");
            // An index without a symbol uses up the shot but isn't listed.
            if (GetBonusSymbolByIndex(machineData, index) is not { } target) continue;
            mIndexList.Add(index);
            Award.v += target.getFloatValue(ItemManager.TB, 0);
            mHitJackpot |= target.isJackpot;
            shots += target.getIntValue("BonusTimes", 0);
        }
    }
}
