/*
 * Draws the whole bonus before anything is shown, so the games that follow only play out the
 * award. CreateGameAward picks the tables for a base or a free spin, then lets TurnWheel or
 * FillBags fill the award, and multiplies last.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.RodaVudez;

/// <summary>The wheel or the money bags, as the winning symbols say. A free spin multiplies all but jackpots.</summary>
public class RodaVudezBonusData(string name, Dict? gameInfos) : BonusData<RodaVudezBonusAward>(name, gameInfos)
{
    public const int FreeSpins = -5;
    const int Bags = 3;

    public string Wheel = "IntWheelStack", BagCount = "IntBagCountStack", BagMoney = "IntBagMoneyStack";

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RodaVudezBonusData>(DataSwitch.ClassPrefix);

    public override IEnumerable<int> WonJackpots => [Award.j];

    public int FreespinTimes => DictionaryUtil.GetIntValue(gameInfos, 12, "FreespinTimes");

    /// <summary>
    /// Reads the name that CreateGameAward chose last, so the strip fits the current award only
    /// after that call.
    /// </summary>
    public RandomStrip<int>? GetWheel(MachineData machineData) => machineData.NeedTable(Wheel);

    public override void CreateGameAward(MachineData machineData)
    {
        (Award.t, Award.j, Award.vs) = (machineData.awardProcess.bt - 1, -1, 0);
        Award.a.Clear();
        var section = machineData.awardProcess.trs ? "Free" : "Base";
        // The current name is the fallback when the section has no entry of its own.
        Wheel = DictionaryUtil.GetStringValue(gameInfos, Wheel, section, "Wheel");
        BagCount = DictionaryUtil.GetStringValue(gameInfos, BagCount, section, "BagCount");
        BagMoney = DictionaryUtil.GetStringValue(gameInfos, BagMoney, section, "BagMoney");
        if (Award.t == 0) TurnWheel(machineData);
        else FillBags(machineData);
        // With m at 3, a wedge of 200 becomes 600, while a jackpot keeps its value.
        if (Award.j < 0) Award.v *= machineData.awardProcess.m;
    }

    void TurnWheel(MachineData machineData)
    {
        Award.n = "BonusGame01";
        (Award.vs, Award.i) = Draw(machineData, Wheel);
        // The sign tells the prize: 0 or more is coins, −5 is free spins, and other negatives are
        // jackpots counted from 0, so −1 gives jackpot 0 and −3 gives jackpot 2.
        // RodaVudezWheelGame.ChangeText reads wedges by the same rule, so change both together.
        if (Award.vs >= 0) Award.v = Award.vs;
        else if (Award.vs != FreeSpins) Award.v = machineData.GetJackpotAwardWithCoins(Award.j = -Award.vs - 1);
        else machineData.awardResult.AddFreespinAward(FreespinTimes, [], DataSwitch.NormalMachineData);
    }

    void FillBags(MachineData machineData)
    {
        (Award.n, Award.i) = ("BonusGame02", Draw(machineData, BagCount).Value);
        if (machineData.NeedTable(BagMoney) is not { } money) return;
        var (coins, shown) = (machineData.machineSubConfig.coins, new List<int>());
        // The list keeps amounts from before the multiplier, since only v is multiplied later.
        // With coins at 10, draws of 5 and 20 and m at 2, it holds 50 and 200 while v ends at 500.
        for (var bag = 0; bag < Award.i; bag++)
        {
            Award.a.Add((int)(coins * money.GetAndCreateOne()));
            Award.v += Award.a[bag];
            shown.Add(money.resultStartAtReel);
        }
        // Fills up to three bags for show: one bag won asks for two more. They are not added to v,
        // and must come after the won ones because RodaVudezPickGame splits the list at i.
        new RandomStrip<int>(money, shown).GetDifferentValuesAndDoAction(Bags - Award.i,
            bets => Award.a.Add((int)(coins * bets)));
    }
}
