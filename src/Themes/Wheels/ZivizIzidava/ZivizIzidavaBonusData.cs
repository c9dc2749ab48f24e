/*
 * Prepares three offers and carries out the one chosen. CreateGameAward works them out from the
 * winning lines in Award.bc, which must be set before; OnSelect then grants the free spins or pays
 * the coin prize. The lists fc and fm are indexed by the choice, so their order must match
 * CoinPrize.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.ZivizIzidava;

/// <summary>Three choices: many free spins, fewer that multiply, or a coin prize.</summary>
public class ZivizIzidavaBonusData(string name, Dict? gameInfos) : SelectBonusData(name, gameInfos)
{
    public const int CoinPrize = 2;
    const int SpinsPerLine = 12, MostDraws = 100;

    /// <summary>The last choice.</summary>
    public int fType = -1;

    int _multiplier = 1;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZivizIzidavaBonusData>(DataSwitch.ClassPrefix);

    public ZivizIzidavaBonusAward Award { get; private set; } = new();

    public override GameAward GetGameAward() => Award;

    public override void SetGameAward(string awardInfo) => Award = Read<ZivizIzidavaBonusAward>(awardInfo);

    /// <summary>Of the free spins that were chosen last; a coin prize leaves it as it is.</summary>
    public int GetFreespinM() => _multiplier;

    public override void CreateGameAward(MachineData machineData)
    {
        var (tables, lines) = (machineData.machineConfig.extroInfos, Award.bc);
        var many = SpinsPerLine * lines;
        // Needs at least one line, as Clamp throws when its upper bound is below 1. The lower
        // bound keeps many / few from dividing by zero: one line gives 12 spins at ×1 or 6 at ×2.
        var few = Math.Clamp(lines == 1 ? 6 : tables.GetRandomInt($"Int{lines}Stack"), 1, many);
        var (least, most) = (tables.GetRandomInt("IntCoinPrizeDownStack"), tables.GetRandomInt("IntCoinPrizeUpStack"));
        var value = 0;
        for (var draws = 0; (value < least || value > most) && draws < MostDraws; draws++)
            value = tables.GetRandomInt("IntCoinPrizeRandomStack");
        // If no draw fell within the bounds, the last one is pulled to the nearer: with 10 to 20,
        // 25 becomes 20.
        Award.sv = Math.Max(0, Math.Max(least, Math.Min(most, value)));
        (Award.n, Award.bv) = (name, Award.sv * lines);
        (Award.fc, Award.fm) = ([many, few, least * lines], [1, many / few, most * lines]);
    }

    public override void OnSelect(MachineData machineData, int selectIndex)
    {
        fType = selectIndex;
        if (selectIndex == CoinPrize)
        {
            // bv already counts the lines, so the result of OnCoinPrize multiplies the whole
            // prize.
            Award.v = ((ZivizIzidavaMachineData)machineData).OnCoinPrize(Award.sv) * Award.bv;
            return;
        }
        _multiplier = Award.fm[selectIndex];
        machineData.GrantFreespins(Award.fc[selectIndex]);
    }

    public override void Simulate(MachineData machineData, ISimulation scene)
    {
        OnSelect(machineData, scene.Pick(3));
        scene.Credit(machineData.GetBonusGameWin());
    }
}
