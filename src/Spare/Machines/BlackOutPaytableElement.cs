namespace Spare.Machines;

/// <summary>Pays when every cell of the grid shows one of its symbols.</summary>
public sealed class BlackOutPaytableElement
{
    public readonly List<int> symbolList;
    public readonly int awardMap;
    public readonly string? awardName;

    /// <summary>"SymbolList" holds names here.</summary>
    public BlackOutPaytableElement(ItemManager symbolMap, Dict info)
    {
        symbolList = Utilities.ListObjectToListString(DictionaryUtil.GetListValue(info, Paytable.SYMBOL_LIST))
            .ConvertAll(symbolMap.getSymbolIndex);
        awardMap = DictionaryUtil.GetIntValue(info, 0, Paytable.AWARD_MAP);
        awardName = DictionaryUtil.GetObject(info, Paytable.AwardName) as string;
    }

    /// <summary>The pay, or 0. The name is set in either case.</summary>
    public int CheckAward(ItemManager symbolMap, RandomStripCombination<int> RandomStrips, out string? awardName)
    {
        awardName = this.awardName;
        for (var reel = 0; reel < RandomStrips.Count; reel++)
            foreach (var value in RandomStrips.GetStripResults(reel)!)
                if (!symbolList.Contains(value)) return 0;
        return awardMap;
    }
}
