using System.Runtime.CompilerServices;

namespace Server.Requests;

/// <summary>The player's days. Days are counted in UTC; a new one gives back what can be had once a day.</summary>
public static class Days
{
    private const string PutBack = "clockPutBack", RightDay = "rightDay", NextDay = "NextDay", Ahead = "dayAhead",
        WentBack = "dayWentBack", Before = "dayBefore", Early = "dayHadEarly", Returned = "dayReturned";

    [ModuleInitializer]
    internal static void Register() => Routes.Add("CrossDay", call =>
    {
        Begin(call);
        Buffs.SendAll(call);
        call.SendPlayer();
    });

    /// <summary>Notes the visit and how long the player was away.</summary>
    public static void Login(Call call)
    {
        Lifetimes.Follow(call);
        var record = call.Player.Record;
        var last = DictionaryUtil.GetLongByKey(record, "lastLoginTime", call.Now);
        // Who plays on in a machine for days is here without a login, unless he was away meanwhile.
        if (Last(call) <= call.Now && DictionaryUtil.GetLongByKey(call.Player.State, Returned) <= last)
            last = Math.Max(last, Last(call));
        var away = (TimeMark.DayStart(call.Now) - TimeMark.DayStart(last)) / TimeMark.Day;
        // Whoever puts the clock ahead again and again was here by it yesterday. That it was so once means nothing.
        if (DictionaryUtil.GetLongByKey(call.Player.State, Ahead) is > 0 and var day && day <= call.Now
            && last < DictionaryUtil.GetLongByKey(call.Player.State, WentBack) + 3 * TimeMark.Day)
            away = Math.Min(away, (TimeMark.DayStart(call.Now) - day) / TimeMark.Day);
        // The welcome waits until it has been collected: there may have been no room for it on the first day.
        if (away != 1)
            record["backday"] = away < 0 ? 0 : Math.Max(DictionaryUtil.GetLongByKey(record, "backday"), away);
        record["lastLoadTime"] = call.Now;
        Begin(call);
        // Nobody was away because the clock was behind for once.
        if (ArePutBack(call)) return;
        record["lastLoginTime"] = call.Now;
        // The clock may have been ahead on the player's first day.
        record["registTime"] = Math.Min(DictionaryUtil.GetLongByKey(record, "registTime"), call.Now);
    }

    /// <summary>
    /// The computer's clock was put back over a midnight, and no new day has begun since: only then it is taken to be
    /// right. An empty battery's date stays wrong, however many days it brings.
    /// </summary>
    public static bool ArePutBack(Call call) => IsEarlier(call) || call.Player.State.ContainsKey(RightDay);

    /// <summary>Today comes before the player's last day, and so it brings nothing new.</summary>
    public static bool IsEarlier(Call call) =>
        call.Player.State.ContainsKey(PutBack) || TimeMark.DayStart(call.Now) < Last(call);

    /// <summary>
    /// Whether the end of a day is still to come. One that is further off than tonight's was set while the clock was
    /// ahead, and counts until the next midnight.
    /// </summary>
    public static bool IsToCome(Call call, long end) => end > call.Now
        && (end <= TimeMark.DayStart(call.Now) + TimeMark.Day || IsEarlier(call));

    /// <summary>Whether what can be had once a day was had today.</summary>
    /// <param name="day">The start of the day on which it was last had.</param>
    public static bool IsHad(Call call, long day) => IsToCome(call, day + TimeMark.Day);

    /// <summary>
    /// Whether this new day is one of play already: the clock was ahead on the last one, and that date counted too.
    /// </summary>
    public static bool HasCounted(Call call) => call.Player.Part("today").ContainsKey(Early);

    /// <summary>
    /// On the day on which the clock was put back, ends that were set by it are told as many days earlier. This is for
    /// the reply, which holds the player's own records, when they have been saved.
    /// </summary>
    internal static void TellEnds(Call call)
    {
        if (call.Player.State.GetValueOrDefault(PutBack) is not long day) return;
        var (ahead, tonight) = (day - TimeMark.DayStart(call.Now), TimeMark.DayStart(call.Now) + TimeMark.Day);
        Tell(call.Player.Part(ActivityRecords.Part), Earlier);
        // Tasks of a round that is still to come go at midnight, when the running one begins anew.
        foreach (var (name, tasks) in call.Player.Part(Tasks.Part))
            Tell((Dict)tasks!, Tasks.RoundEnd(name) is { } round
                ? end => end == round(call) ? end : Math.Min(end, tonight) : Earlier);

        static void Tell(Dict tree, Func<long, long> told)
        {
            foreach (var (key, value) in tree.ToList())
            {
                if (value is Dict branch) Tell(branch, told);
                else if (key is "EndTime" or "resetTime" && value is long end) tree[key] = told(end);
            }
        }

        long Earlier(long end) => IsAhead(end) ? end - ahead : end;

        // That day's own end; and after four weeks, when every event is in another round, whatever lies beyond.
        bool IsAhead(long end) => end == day + TimeMark.Day || ahead >= 28 * TimeMark.Day && end - ahead > call.Now;
    }

    private static long Last(Call call) => DictionaryUtil.GetLongByKey(call.Player.State, "day");

    /// <summary>Starts the player's day when that hasn't happened yet.</summary>
    public static void Begin(Call call)
    {
        Lifetimes.Follow(call);
        var (today, last) = (TimeMark.DayStart(call.Now), Last(call));
        // Also in a day that has begun before: the clock may have been put back meanwhile, or right again.
        if (call.Group(NextDay) != today + TimeMark.Day) call.SetGroup(NextDay, today + TimeMark.Day);
        if (last == today) return;
        if (today < last)
        {
            (call.Player.State[Ahead], call.Player.State[WentBack]) = (last, today);
            // Gifts of that day have been had, and tomorrow's too if the clock was one day ahead.
            if (last <= today + TimeMark.Day) return;
            (call.Player.State["day"], call.Player.State[PutBack]) = (today, last);
            // Otherwise that date came in place of today.
            if (DictionaryUtil.GetLongByKey(call.Player.State, Before) == today) call.Player.State[Early] = true;
            return;
        }
        call.Player.State.Remove(PutBack, out var before);
        call.Player.State["day"] = today;
        if (today - last >= Bonuses.Greetings.AbsentDays * TimeMark.Day) call.Player.State[Returned] = today;
        if (call.Player.State.Remove(RightDay, out var right)) before = right;
        // The game is younger than its calendar's first day: a date before that is an empty battery's.
        if (today < Schedule.First && before is >= Schedule.First) call.Player.State[RightDay] = before;
        // It is right again, and this day had begun. Then the date before it was no day of play.
        if (Equals(before, today))
        {
            if (DictionaryUtil.GetLongByKey(call.Player.State, Before) == last) call.Player.State.Remove(Early);
            return;
        }
        call.Player.Record["continuous"] = last == today - TimeMark.Day
            ? DictionaryUtil.GetLongByKey(call.Player.Record, "continuous") + 1 : 1L;
        call.SetGroup("daily", false);
        call.SetGroup("gameNewsCollect", false);
        call.Player.State[Before] = last;
        call.Player.State["today"] = call.Player.State.Remove(Early) ? new Dict { [Early] = true } : new Dict();
        FeatureTable.Each(call, feature => feature.OnNewDay(call));
    }

    /// <summary>Counts something that is limited for each day.</summary>
    public static long Count(Call call, string what)
    {
        var today = call.Player.Part("today");
        var count = DictionaryUtil.GetLongByKey(today, what) + 1;
        today[what] = count;
        return count;
    }
}
