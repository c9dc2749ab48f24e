using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>
/// Ninefold Hive: nine cells, each a reel. While they run they show one filler, which hints at bees or honey.
/// </summary>
public class ZuzAzuzeMachineData(MachineConfig machineConfig, string dataName) : MachineData(machineConfig, dataName)
{
    public const int Honey = 7, Bee = 8;

    int showValue = Bee, showValueWithoutFreespin = Honey;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZuzAzuzeMachineData>(DataSwitch.ClassPrefix);

    bool TwoBees => awardProcess.getCurrentDisplaySymbols() is { } grid && grid[2][0] == Bee && grid[4][0] == Bee;

    public override void ReCheckAward()
    {
        showValue = machineConfig.extroInfos.GetRandomInt("IntWithFreespinStack");
        showValueWithoutFreespin = machineConfig.extroInfos.GetRandomInt("IntWithoutFreespinStack");
        if (TwoBees) showValue = Bee;
    }

    public override int GenerateSymbolValue(int stripIndex, int itemIndex)
    {
        // Before the first spin the cells show the opening grid.
        if (awardProcess.dp.Count == 0) return base.GenerateSymbolValue(stripIndex, itemIndex);
        var diagonal = stripIndex is 2 or 4 or 6;
        if (hitFreespin || showValue == Bee) return diagonal ? Bee : showValueWithoutFreespin;
        if (!machineGameState.currentIsFreespin) return showValue;
        return awardProcess.getCurrentDisplaySymbols()!.Exists(static cell => cell[0] == Honey)
            ? Honey
            : showValueWithoutFreespin;
    }

    // Its awards name the cells by their reels, as jackpots do by themselves; lines and bees come by column and row.
    public override void CreatNormal()
    {
        base.CreatNormal();
        foreach (var award in awardResult.awardPayLineInfo)
        {
            if (award.LineIndex < 0 && award.IsJackpot()) continue;
            var cells = award.symbolIndexs;
            for (var i = 0; i < cells.Count; i++) cells[i] = new(cells[i].rIdx * 3 + cells[i].sInR, 0);
        }
    }

    public override bool ChangeSymbolIndex() => false;
}
