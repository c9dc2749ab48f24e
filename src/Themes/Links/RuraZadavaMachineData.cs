/*
 * Sorts the held dolls into payments and features when rewards are added. AddReward leaves cash
 * and better to the base and records a feature as a custom award whose value is the feature's
 * number. Won reads those numbers back, both for the Features checks and for SimulateRespinEnd,
 * which plays each won feature to its end on a small machine.
 */
using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>
/// Matryoshka Market: held dolls pay cash or a jackpot, or open the small machine for one of its four features.
/// </summary>
public sealed class RuraZadavaMachineData(MachineConfig machineConfig, string dataName)
    : LinkMachineData(machineConfig, dataName)
{
    public const string FeatureMachine = "FeatureMachine";
    /// <summary>
    /// The same numbers as the feature constants of RuraZadavaFeatureMachineData, 2 to 5; less
    /// FirstFeature they index Names, so the order there matters.
    /// </summary>
    const int FirstFeature = 2, LastFeature = 5;

    static readonly string[] Names = ["wild middle", "strewn wilds", "held bears", "multiplier"];

    public override IEnumerable<MachineFeature> Features =>
        Names.Select((name, i) =>
            new MachineFeature(name, () => awardProcess.RespinsEnd && Won.Contains(i + FirstFeature)));

    IEnumerable<int> Won =>
        awardResult.awardPayLineInfo.Where(line => line.awardType == AwardPayLine.AwardType.Custom)
            .Select(line => (int)line.v);

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RuraZadavaMachineData>(DataSwitch.ClassPrefix);

    public override void AddReward(LinkPostGameAward.ItemGroup itemGroup, string name, int reelIndex, int sindex)
    {
        // Feature codes are negative: below Cash, -3 becomes a custom award of 3, which is "strewn
        // wilds", while -6 is past LastFeature and adds nothing.
        if (itemGroup.i >= LinkPostGameAward.Cash) base.AddReward(itemGroup, name, reelIndex, sindex);
        else if (-itemGroup.i <= LastFeature)
            awardResult.AddCustomAward(-itemGroup.i, reelIndex, sindex, DataSwitch.NormalMachineData);
    }

    public override void SimulateRespinEnd(ISimulation scene)
    {
        foreach (var feature in Won)
        {
            var small = (RuraZadavaFeatureMachineData)CreateInnerMachine(FeatureMachine).machineData;
            var state = small.machineGameState;
            // The small machine has its own state, so the bet is copied before its first spin.
            state.currentBetNumber = machineGameState.currentBetNumber;
            // SetState turns trs on, so at least one spin is played; the feature ends when a spin
            // leaves trs off.
            for (small.SetState(feature); small.awardProcess.trs;)
            {
                state.ResetOnSpinStart(true);
                small.CreateData();
                scene.CreditSpin(small, Names[feature - FirstFeature]);
            }
        }
        base.SimulateRespinEnd(scene);
    }
}
