using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>
/// Lantern Court: the dragon on the middle reel sometimes opens the jackpot pick. In free spins it becomes a
/// multiplier, from the table that the player has chosen.
/// </summary>
public class DiDad88MachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    /// <summary>The values below the dragon's are its multipliers.</summary>
    public const int Dragon = 7, Lantern = 13, Offers = 3;

    const int BonusPercent = 8;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DiDad88MachineData>(DataSwitch.ClassPrefix);

    /// <summary>Of the last dragon in this free spin.</summary>
    public int mutiplerValue { get; private set; } = 1;

    public override bool NotAllLine() => true;

    public int SpinsOf(int type) =>
        DictionaryUtil.GetIntValue(machineConfig.extroInfos.infos, 1, "FreespinCount", $"{type}");

    public override void CreatNormal()
    {
        mutiplerValue = 1;
        if (machineGameState.isFreerun)
            foreach (var reel in awardProcess.getCurrentDisplaySymbols()!)
                for (var row = 1; row < reel.Count - 1; row++)
                {
                    if (reel[row] != Dragon) continue;
                    reel[row] = machineConfig.extroInfos.GetRandomInt($"Int{FreespinType.FreespinValue}Stack");
                    mutiplerValue = itemManager.elementInfos.GetValueOrDefault(reel[row])?.Mutipler ?? 1;
                }
        base.CreatNormal();
    }

    // One spin stands in until the player has chosen.
    public override void CheckHitFreespin()
    {
        foreach (var award in awardResult.awardPayLineInfo)
        {
            if (!award.IsFreespinAward()) continue;
            awardProcess.wfst += machineGameState.isFreerun ? SpinsOf(FreespinType.FreespinValue) : 1;
            (awardProcess.fm, hitFreespin) = (award.machineData, true);
        }
    }

    public override void CheckWinBonus()
    {
        if (awardResult.GetBonuswin() is not { } line) return;
        if (SlotServices.Current.Random.Next(100) < BonusPercent) base.CheckWinBonus();
        else awardResult.awardPayLineInfo.Remove(line);
    }

    public void OnSelected(int type)
    {
        FreespinType.FreespinValue = type;
        machineGameState.AddFreeTimes(awardProcess.wfst = SpinsOf(type));
    }

    public override void SimulateFreespinStart(ISimulation scene)
    {
        OnSelected(scene.Pick(Offers));
        base.SimulateFreespinStart(scene);
    }
}
