namespace Server.Features;

/// <summary>
/// The times of what lasts for a while, such as buffs and letters. What is won while the computer's clock is a year
/// ahead doesn't last for that year, and a clock that is behind for once costs nothing of it.
/// </summary>
public static class Lifetimes
{
    private const string End = "EndTime", Begun = "BegunAt", OwnEnd = "OwnEndTime", OwnBegun = "OwnBegunAt";

    /// <summary>Gives a record its end, or another one.</summary>
    public static void Set(Call call, Dict record, long end, string key = End)
    {
        var before = DictionaryUtil.GetLongByKey(record, key);
        if (record.ContainsKey(Begun) && end == before) return;
        (record[key], record[Begun]) = (end, call.Now);
        if (record.GetValueOrDefault(OwnEnd) is long own) record[OwnEnd] = own + end - before;
    }

    /// <summary>
    /// With each sign-up. A record that began further ahead than it lasts has its time from now on. When the clock
    /// comes to its own time after all, it was behind, and that time counts again.
    /// </summary>
    public static void Mend(Call call, Dict record, string key = End)
    {
        if (record.GetValueOrDefault(OwnBegun) is long own && own <= call.Now)
        {
            (record[key], record[Begun]) = (record[OwnEnd], own);
            record.Remove(OwnBegun);
            record.Remove(OwnEnd);
        }
        if (record.GetValueOrDefault(Begun) is not long begun || record.GetValueOrDefault(key) is not long end
            || begun - call.Now <= end - begun) return;
        record.TryAdd(OwnBegun, begun);
        record.TryAdd(OwnEnd, end);
        (record[key], record[Begun]) = (call.Now + end - begun, call.Now);
    }

    /// <summary>Before anything looks at what has ended.</summary>
    internal static void MendAll(Call call)
    {
        foreach (var part in new[] { "buff", "events" })
            foreach (var record in call.Player.Part(part).Values.OfType<Dict>()) Mend(call, record);
    }
}
