using System.Runtime.CompilerServices;

namespace Themes.RedScreens;

/// <summary>Rooster Rodeo: cash symbols add up when no blank lies on the line; cherries pay theirs even then.</summary>
public class VuruzuDezeVuvIzoVavMachineData(MachineConfig machineConfig, string dataName)
    : RedScreenMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VuruzuDezeVuvIzoVavMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features =>
        [new("cash", () => awardResult.awardPayLineInfo.Exists(static award => award.LineIndex < 0))];

    public override void ReCheckAward()
    {
        var line = awardProcess.getCurrentDisplaySymbols()!.ConvertAll(static column => column[DrumRules.Middle]);
        var (cells, sum) = (new List<SymbolIndex>(), 0.0);
        foreach (var cash in Worth(line.Contains(-1) ? "IsCherry" : "IsAddSymbol", "SMutipler", cells)) sum += cash;
        if (sum <= 0) return;
        foreach (var times in Worth(ItemManager.IS_WILD, ItemManager.MUTIPLER, cells)) sum *= times;
        var name = string.Concat(line.Select(value => itemManager.elementInfos.GetValueOrDefault(value)?.name + "_"));
        awardResult.AddAwardPayLine(sum, name, cells);
    }

    /// <summary>The values above 0 of the symbols with a tag; their cells go into the list.</summary>
    IEnumerable<float> Worth(string tag, string attribute, List<SymbolIndex> cells)
    {
        foreach (var (reel, rows) in GetPositionByTag(tag))
            foreach (var row in rows)
            {
                if (this.At(reel, row)?.getFloatValue(attribute, 0) is not (> 0 and var value)) continue;
                cells.Add(new(reel, row));
                yield return value;
            }
    }
}
