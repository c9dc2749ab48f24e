/*
 * Adds two things to the common spin data: a multiplier drawn for each free spin, and a long last
 * drum when that drum will show the wheel.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.RodaVudez;

/// <summary>
/// Stagecoach Stash: every free spin draws a multiplier, and a wheel in sight makes the last drum run long.
/// </summary>
public class RodaVudezMachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    public const int WheelSymbol = 7;
    const int LastReel = 2;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RodaVudezMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features =>
        [new("wheel", () => awardProcess.bt == 1), new("money bags", () => awardProcess.bt == 2)];

    public override void CreateRawResult()
    {
        base.CreateRawResult();
        // Without the table the multiplier is 1. RodaVudezBonusData.CreateGameAward multiplies by
        // this value, so it has to be drawn before the bonus is.
        if (machineGameState.currentIsFreespin)
            awardProcess.m = NeedTable("IntFreespinMultiStack")?.GetAndCreateOne() ?? 1;
    }

    public override void CreateSmartEffect()
    {
        base.CreateSmartEffect();
        // Searches three places from place 1, so a wheel at place 0 or past place 3 does not
        // count.
        if (awardProcess.getCurrentDisplaySymbols()![LastReel].IndexOf(WheelSymbol, 1, 3) >= 0)
            smartSoundGroup.smartEffectResult.getReelResult(LastReel).SetAnticipationTriggered(true);
    }
}
