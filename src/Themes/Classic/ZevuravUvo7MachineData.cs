using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>
/// Sevens Forge: a small machine draws how many free spins are won and their first multiplier; each seven in them
/// drives that up. Free spins stay on this data set, which holds the gauge.
/// </summary>
public class ZevuravUvo7MachineData : MachineData
{
    const int Stages = 6;

    readonly ItemManager? freespinTimesSymbolMap;

    /// <summary>The gauge's stages: the sevens that each needs in all, and its multiplier.</summary>
    readonly List<(int Sevens, float Multiplier)> _stages = [];

    public ZevuravUvo7MachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        freespinTimesSymbolMap = machineConfig.GetSymbolMap("FreespinTimesSymbolMap");
        freespinTimesDataSwitch = CreateInnerMachine("FreespinTimesMachineData");
        var stages = machineConfig.GetSymbolMap("MultipleProgressSymbolMap");
        for (int index = 0, sevens = 0; index < Stages; index++)
            if (stages?.getSymbolInfo(index) is { } stage)
                _stages.Add((sevens += stage.getIntValue("QuantityDemand", 0),
                    stage.getFloatValue(ItemManager.MUTIPLER, 0)));
    }

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZevuravUvo7MachineData>(DataSwitch.ClassPrefix);

    public DataSwitch freespinTimesDataSwitch { get; }
    public float multiplerValue { get; private set; } = 1;

    /// <summary>The gauge, in sevens.</summary>
    public int jackpotValue { get; private set; }

    /// <summary>By reel, the rows that show a seven.</summary>
    public Dictionary<int, List<int>> jackpotSymbols => GetPositionByTag(ItemManager.IS_JACKPOT);

    public float GetMultiplerValueByJackpotSymbolCount(int count) =>
        _stages.FindLastIndex(stage => count >= stage.Sevens) is >= 0 and var last ? _stages[last].Multiplier : 1;

    /// <summary>Where the first stage begins that multiplies so much; the gauge's end if none does.</summary>
    public int GetJackpotValueByMultipler(float multiplier) =>
        _stages.FirstOrDefault(stage => stage.Multiplier >= multiplier, _stages.LastOrDefault()).Sevens;

    // The sevens of a free spin count for that very spin.
    public override void CreatNormal()
    {
        if (machineGameState.currentIsFreespin)
        {
            jackpotValue += GetSymbolNumberByTag(ItemManager.IS_JACKPOT);
            multiplerValue = GetMultiplerValueByJackpotSymbolCount(jackpotValue);
            awardProcess.m = (int)multiplerValue;
        }
        base.CreatNormal();
    }

    public override void CheckHitFreespin()
    {
        base.CheckHitFreespin();
        if (!hitFreespin) return;
        var small = freespinTimesDataSwitch.machineData;
        small.CreateData222();
        var first = freespinTimesSymbolMap?.getSymbolInfo(small.awardProcess.getCurrentDisplaySymbols()![0][0]);
        CreateFreespinTimes(first?.getFloatValue("InitialMultipes", 1) ?? 1, (int)small.awardResult.v);
    }

    /// <summary>The end of the evaluation grants the spins.</summary>
    public void CreateFreespinTimes(float multiplier, int count) =>
        (multiplerValue, jackpotValue, awardProcess.wfst) = (multiplier, GetJackpotValueByMultipler(multiplier), count);

    public override void ClearOnRecrate() => (multiplerValue, jackpotValue) = (1, 0);
}
