using System.Globalization;
using static Game.Slots.Data.AwardPayLine;

namespace Game.Slots.Data;

/// <summary>One rule of a pay table: its symbols, and what it pays for how many of them anywhere on the grid.</summary>
public class BasePaytableElement
{
    public readonly List<int> symbolList;

    /// <summary>Counts to pays, in credits.</summary>
    public readonly Dictionary<int, float> awardMap = [];

    public readonly Dictionary<int, string> awardNames = [];
    public readonly AwardType awardType;

    /// <summary>The data set that the award opens.</summary>
    public readonly string machineDataName;

    /// <summary>False on a machine of one line: only the middle cells count.</summary>
    public readonly bool allposition;

    public readonly Dict rawInfo;

    // A count's name with the kind of award behind it.
    private readonly Dictionary<int, string> _featureNames;

    /// <summary>Fewer symbols than this never pay.</summary>
    internal readonly int LeastCount;

    public BasePaytableElement(Dict info)
    {
        rawInfo = info;
        symbolList = MachineFileException.In(Paytable.SYMBOL_LIST,
            () => info.TryGetValue(Paytable.SYMBOL_LIST, out var list) && list is not ""
            ? Utilities.CommaSeparateToListInt(list as string
                ?? throw new FormatException($"{list ?? "nothing"} isn't a text")) : []);
        ReadMap(Paytable.AWARD_MAP, awardMap, static o => Utilities.CastValueFloat(o));
        ReadMap(Paytable.AwardName, awardNames, static o => o as string ?? "");
        var type = DictionaryUtil.GetStringValue(info, "", "AwardType");
        awardType = type == "" ? AwardType.Coins
            : Enum.GetNames<AwardType>().Contains(type) ? Enum.Parse<AwardType>(type)
            : throw new MachineFileException("AwardType", $"there is no award type {type}");
        machineDataName = DictionaryUtil.GetStringValue(info, DataSwitch.NormalMachineData, "MachineData");
        allposition = DictionaryUtil.GetBoolValue(info, true, "Allposition");
        _featureNames = awardMap.Keys.ToDictionary(c => c, c => $"{awardNames.GetValueOrDefault(c, "")}_{awardType}");
        LeastCount = awardMap.Keys.Select(c => Math.Max(c, 1)).DefaultIfEmpty(int.MaxValue).Min();
    }

    public bool isInvalid => symbolList.Count == 0 || awardMap.Count == 0;

    /// <summary>It pays the coins that it names, so the player is shown them.</summary>
    public bool IsListed => IsCoins() && !getBoolValue(Paytable.IS_JACKPOT, false) && !getBoolValue("Unlisted", false);

    public bool IsCoins() => awardType == AwardType.Coins;
    public bool IsFreespinAward() => awardType == AwardType.Freespin;
    public bool IsBonusgame() => awardType == AwardType.Bonusgame;

    public string getStringValue(string infoName, string defaultValue) =>
        Attributes.Text(rawInfo, infoName, defaultValue);
    public bool getBoolValue(string infoName, bool defaultValue) => Attributes.Bool(rawInfo, infoName, defaultValue);
    public int getIntValue(string infoName, int defaultValue) => Attributes.Int(rawInfo, infoName, defaultValue);
    public float getFloatValue(string infoName, float defaultValue) =>
        Attributes.Float(rawInfo, infoName, defaultValue);

    /// <summary>By reel the cells that show one of the symbols, each once: those of the first symbol first.</summary>
    public SortedDictionary<int, List<int>> GetSymbolIndexMap(MachineData machineData)
    {
        var cells = new SortedDictionary<int, List<int>>();
        foreach (var symbol in symbolList)
            foreach (var (reel, rows) in machineData.GetPositionByValue(symbol, allposition))
            {
                if (!cells.TryGetValue(reel, out var found)) cells[reel] = found = [];
                foreach (var row in rows)
                    if (!found.Contains(row)) found.Add(row);
            }
        return cells;
    }

    /// <summary>
    /// Pays the largest configured count that the grid reaches. The award lists the cells even when it doesn't pay.
    /// </summary>
    public virtual AwardPayLine CheckScatterAward(MachineData machineData)
    {
        var award = machineData.NewAward(-3);
        var cells = award.symbolIndexs;
        machineData.ListCells(symbolList, allposition, cells);
        for (var count = cells.Count; count > 0; count--)
        {
            if (!awardMap.TryGetValue(count, out var pay)) continue;
            award.v = pay;
            award.n = _featureNames[count];
            award.awardType = awardType;
            award.machineData = machineDataName;
            break;
        }
        var layout = machineData.machineSubConfig;
        for (var i = 0; i < cells.Count && layout.IsGridModle(); i++)
            cells[i] = new SymbolIndex(layout.GetXIndex(cells[i].rIdx), layout.GetYIndex(cells[i].rIdx));
        return award;
    }

    /// <summary>An object whose members are counts in decimal text.</summary>
    protected void ReadMap<T>(string key, Dictionary<int, T> map, Func<object?, T> cast) => MachineFileException.In(key,
        () =>
    {
        foreach (var (count, value) in DictionaryUtil.GetDictionaryValue(rawInfo, key) ?? [])
            map.Add(int.Parse(count, CultureInfo.InvariantCulture), cast(value));
    });
}
