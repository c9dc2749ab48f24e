namespace Server.Features;

/// <summary>
/// The times of what lasts for a while, such as buffs and letters. They move with the computer's clock when that is put
/// right or wrong: what had three hours left still has them.
/// </summary>
public static class Lifetimes
{
    private const string End = "EndTime", Begun = "BegunAt", Moved = "Moved", Swept = "swept",
        Nights = "SweptNights", Followed = "Followed";

    /// <summary>New days for which the clock may be ahead before what has ended meanwhile is gone.</summary>
    private const int MostNights = 7;

    /// <summary>For what only has a beginning.</summary>
    private const string Begins = "begun";

    private static readonly string[] Parts = ["buff", "events", Begins];

    /// <summary>Gives a record its end, or another one.</summary>
    public static void Set(Call call, Dict record, long end, string key = End)
    {
        var before = DictionaryUtil.GetLongByKey(record, key);
        if (record.ContainsKey(Begun) && end == before) return;
        // What only runs longer began when it did.
        if (!record.ContainsKey(Begun) || before <= call.Now || end < before) record[Begun] = call.Now;
        record[key] = end;
    }

    /// <summary>Notes when something has begun that looks at the time since.</summary>
    public static void Begin(Call call, string what, long time) =>
        call.Player.Part(Begins)[what] = new Dict { [Begun] = time, [End] = time };

    /// <summary>When it began, by the clock as it is now.</summary>
    public static long BeginOf(Call call, string what, long otherwise) =>
        DictionaryUtil.GetLongValue(call.Player.Part(Begins), otherwise, what, End);

    /// <summary>Before the day begins, and before anything looks at what has ended.</summary>
    internal static void Follow(Call call)
    {
        if (Visits.Note(call) is not { } change) return;
        foreach (var buff in FeatureTable.All.OfType<SettledBuff>()) buff.MoveState(call, change);
        foreach (var part in Parts)
        {
            var (records, ended) = (call.Player.Part(part), Ended(call, part));
            foreach (var record in records.Values.Concat(ended.Values).OfType<Dict>()) Move(record, change);
            foreach (var (id, record) in ended.ToList())
            {
                if (EndOf(record) < call.Now || !ended.Remove(id)) continue;
                ((Dict)record!).Remove(Nights);
                var (other, isFollowed) = (records.GetValueOrDefault(id) as Dict, ((Dict)record).Remove(Followed));
                if (other != null && isFollowed && EndOf(other) > call.Now)
                    other[End] = EndOf(other) + EndOf(record) - call.Now;
                else if (other == null || EndOf(other) < EndOf(record)) records[id] = record;
            }
        }
        // The open game may go on for hours before it signs up again.
        Buffs.SendAll(call);
    }

    internal static void Move(Dict record, ClockChange change, string key = End)
    {
        if (record.GetValueOrDefault(key) is not long end) return;
        var (begun, moved) = (DictionaryUtil.GetLongByKey(record, Begun), record.Remove(Moved));
        var by = begun > change.Right || moved && !change.IsBack ? change.Later : change.Earlier;
        (record[key], record[Begun]) = (end + by, begun + by);
        if (change.IsBack && by != 0) record[Moved] = true;
    }

    /// <summary>
    /// What has ended is followed by more of its kind. If the clock turns out to have been ahead, that runs after it.
    /// </summary>
    internal static void FollowOn(Call call, string part, string id)
    {
        var ended = Ended(call, part);
        if (call.Player.Part(part).GetValueOrDefault(id) is Dict record && EndOf(record) < call.Now)
            ended[id] = new Dict(record);
        if (ended.GetValueOrDefault(id) is Dict last) last[Followed] = true;
    }

    /// <summary>
    /// A new day takes away what had ended by a moment. It comes back if the clock turns out to have been ahead.
    /// </summary>
    internal static void Sweep(Call call, string part, long moment)
    {
        var (records, ended) = (call.Player.Part(part), Ended(call, part));
        foreach (var (id, record) in ended.ToList())
        {
            var nights = DictionaryUtil.GetLongByKey((Dict)record!, Nights) + 1;
            if (nights > MostNights) ended.Remove(id);
            else ((Dict)record!)[Nights] = nights;
        }
        foreach (var (id, record) in records.ToList())
            if (EndOf(record) < moment && records.Remove(id)) ended[id] = record;
    }

    private static Dict Ended(Call call, string part)
    {
        var swept = call.Player.Part(Swept);
        return swept.GetValueOrDefault(part) as Dict ?? (Dict)(swept[part] = new Dict())!;
    }

    private static long EndOf(object? record) => DictionaryUtil.GetLongByKey(record as Dict, End, long.MaxValue);
}
