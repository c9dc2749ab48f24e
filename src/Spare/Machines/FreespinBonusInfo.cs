namespace Spare.Machines;

/// <summary>Free spins by the number of symbols that win them, in the base game and during free spins.</summary>
public sealed class FreespinBonusInfo(Dict? info)
{
    public readonly Dictionary<int, int>? normalInfo = Convernt(DictionaryUtil.GetDictionaryValue(info, "Normal"));
    public readonly Dictionary<int, int>? freespinInfo = Convernt(DictionaryUtil.GetDictionaryValue(info, "Freespin"));

    /// <summary>That of the largest number not above the count.</summary>
    public int GetCount(MachineData machineData, int symbolCount)
    {
        var map = machineData.machineGameState.currentIsFreespin && freespinInfo != null ? freespinInfo : normalInfo;
        for (var k = symbolCount; map != null && k > 0; k--)
            if (map.TryGetValue(k, out var spins)) return spins;
        return 0;
    }

    static Dictionary<int, int>? Convernt(Dict? rawInfo) => rawInfo is not { Count: > 0 } ? null
        : rawInfo.ToDictionary(e => int.Parse(e.Key, System.Globalization.CultureInfo.InvariantCulture),
            e => DictionaryUtil.GetIntByKey(rawInfo, e.Key));
}
