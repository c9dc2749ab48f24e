namespace Game.Rules;

/// <summary>The times of entries that belong to a feature and are told in whole days of it.</summary>
public static class EntryTimes
{
    const long Day = 86_400_000;

    /// <summary>Sets an entry's times to whole days after the start of the feature it belongs to.</summary>
    public static Dict FromStart(Dict entry, long start) => Offset(entry, "StartOffsetDict", start, Day);

    /// <summary>Sets an entry's times to whole days before the end of the feature it belongs to.</summary>
    public static Dict BeforeEnd(Dict entry, long end) => Offset(entry, "EndOffsetDict", end, -Day);

    static Dict Offset(Dict entry, string key, long from, long day)
    {
        if (!entry.ContainsKey(key)) return entry;
        entry["EndTime"] = from + day * DictionaryUtil.GetLongValue(entry, 0L, key, "endOffsetDay");
        entry["StartTime"] = from + day * DictionaryUtil.GetLongValue(entry, 0L, key, "startOffsetDay");
        return entry;
    }
}
