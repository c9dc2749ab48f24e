namespace Server.Features;

/// <summary>
/// The times of what lasts for a while, such as buffs and letters. What is won with a wrong clock has its time from
/// when that is right: it neither lasts for the year by which the clock was ahead, nor is over when that was behind.
/// </summary>
public static class Lifetimes
{
    private const string End = "EndTime", Begun = "BegunAt", OwnEnd = "OwnEndTime", OwnBegun = "OwnBegunAt",
        Behind = "BegunBehind", Swept = "swept", Since = "since";

    /// <summary>Gives a record its end, or another one.</summary>
    public static void Set(Call call, Dict record, long end, string key = End)
    {
        var before = DictionaryUtil.GetLongByKey(record, key);
        if (record.ContainsKey(Begun) && end == before) return;
        (record[key], record[Begun]) = (end, call.Now);
        if (Days.ArePutBack(call)) record[Behind] = true;
        if (record.GetValueOrDefault(OwnEnd) is long own) record[OwnEnd] = own + end - before;
    }

    /// <summary>
    /// With each sign-up. A record that began further ahead than it lasts has its time from now on. When the clock
    /// comes to its own time after all, it was behind, and that time counts again.
    /// </summary>
    public static void Mend(Call call, Dict record, string key = End)
    {
        if (record.GetValueOrDefault(OwnBegun) is long own)
        {
            if (own <= call.Now) (record[key], record[Begun]) = (record[OwnEnd], own);
            // What has run out meanwhile has had its time.
            if (own <= call.Now || DictionaryUtil.GetLongByKey(record, key) < call.Now)
                foreach (var mark in new[] { OwnBegun, OwnEnd, Behind }) record.Remove(mark);
        }
        if (record.GetValueOrDefault(Begun) is not long begun || record.GetValueOrDefault(key) is not long end) return;
        var late = record.ContainsKey(Behind) && Days.AreRightAgain(call);
        if (late || !Days.ArePutBack(call)) record.Remove(Behind);
        if (begun > call.Now && begun - call.Now > end - begun)
        {
            record.TryAdd(OwnBegun, begun);
            record.TryAdd(OwnEnd, end);
        }
        else if (!late) return;
        (record[key], record[Begun]) = (call.Now + end - begun, call.Now);
    }

    /// <summary>
    /// A new day takes away what had ended by a moment. It comes back when the clock does, if that was ahead for once.
    /// </summary>
    internal static void Sweep(Call call, string part, long moment)
    {
        var (records, ended) = (call.Player.Part(part), new Dict());
        foreach (var (id, record) in records.ToList())
            if (DictionaryUtil.GetLongByKey(record as Dict, End, long.MaxValue) < moment && records.Remove(id))
                ended[id] = record;
        var swept = call.Player.Part(Swept);
        (swept[part], swept[Since]) = (ended, DictionaryUtil.GetLongByKey(call.Player.Record, "lastLoginTime"));
    }

    private static void BringBack(Call call, string part)
    {
        var swept = call.Player.Part(Swept);
        // Before the visit that came before that day, it is the clock that is behind.
        if (call.Now < DictionaryUtil.GetLongByKey(swept, Since)) return;
        var ended = DictionaryUtil.GetDictionaryValue(swept, part) ?? [];
        foreach (var (id, record) in ended.ToList())
            if (DictionaryUtil.GetLongByKey(record as Dict, End) >= call.Now && ended.Remove(id))
                call.Player.Part(part).TryAdd(id, record);
    }

    /// <summary>Before the day begins, and before anything looks at what has ended.</summary>
    internal static void MendAll(Call call)
    {
        foreach (var buff in FeatureTable.All.OfType<SettledBuff>()) buff.MendState(call);
        foreach (var part in new[] { "buff", "events" })
        {
            BringBack(call, part);
            foreach (var record in call.Player.Part(part).Values.OfType<Dict>()) Mend(call, record);
        }
    }
}
