using System.Runtime.CompilerServices;

namespace Themes.Wheels;

/// <summary>
/// Helm of Plenty: the jackpot is won on the first line only, two maps count in free spins only, and a full window pays
/// alone.
/// </summary>
public class RadudEzuvedadivMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    const int OffLine = 10_000, Window = 9;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RadudEzuvedadivMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features => [new("full window", () => FullWindow() != null)];

    public override void ReCheckAward()
    {
        MultiplyAllWildLines();
        var awards = awardResult.awardPayLineInfo;
        if (!machineGameState.currentIsFreespin)
        {
            KeepJackpotOnLine(0, OffLine);
            if (awards.Find(static award => award.IsFreespinAward()) is { symbolIndexs.Count: 2 } two)
                awards.Remove(two);
        }
        if (FullWindow() is not { } full) return;
        awards.Clear();
        awards.Add(full);
        awardResult.v = full.v;
    }

    AwardPayLine? FullWindow() => awardResult.awardPayLineInfo.Find(static award => award.symbolIndexs.Count == Window);
}
