using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>
/// Ruby Terrace: a winning line between two roses brings free spins instead of coins, multiplied by the symbol in its
/// middle. A line with a rose at one end alone pays nothing.
/// </summary>
public class DeruRadAvorAzivMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    public const int Rose = 12;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DeruRadAvorAzivMachineData>(DataSwitch.ClassPrefix);

    public int mFreespinMutipler { get; private set; }

    public override void CheckHitFreespin()
    {
        TakeLine(roses: 1);
        if (TakeLine(roses: 2) is { } line)
            awardResult.AddFreespinAward(Math.Max(1, (int)line.v), line.symbolIndexs, DataSwitch.NormalMachineData);
        var again = machineGameState.currentIsFreespin;
        foreach (var award in awardResult.awardPayLineInfo)
        {
            if (!award.IsFreespinAward()) continue;
            awardProcess.wfst +=
                DictionaryUtil.GetIntValue(machineConfig.extroInfos.infos, 1, "Freespin", again ? "1" : "0");
            (awardProcess.fm, hitFreespin) = (award.machineData, true);
            var middle = award.symbolIndexs[1];
            var times = GetResultSymbolInfo(middle.rIdx, middle.sInR)?.Mutipler ?? 1;
            mFreespinMutipler = again ? Math.Max(mFreespinMutipler, times) : times;
        }
        if (again) awardProcess.m = Math.Max(awardProcess.m, mFreespinMutipler);
    }

    // The first line with so many roses at its ends leaves the result.
    AwardPayLine? TakeLine(int roses)
    {
        foreach (var line in awardResult.awardPayLineInfo)
        {
            if (line.awardSymbolValue is not [var left, _, var right]) continue;
            if ((left == Rose ? 1 : 0) + (right == Rose ? 1 : 0) != roses) continue;
            awardResult.awardPayLineInfo.Remove(line);
            awardResult.v -= line.v;
            return line;
        }
        return null;
    }
}
