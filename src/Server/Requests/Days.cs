using System.Runtime.CompilerServices;

namespace Server.Requests;

/// <summary>The player's days. A new one gives back what can be had once a day.</summary>
public static class Days
{
    private const string Returned = "dayReturned";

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
        OldRecords.Drop(call.Player.State);
        var record = call.Player.Record;
        var last = DictionaryUtil.GetLongByKey(record, "lastLoginTime", call.Now);
        // Who plays on in a machine for days is here without a login, unless he was away meanwhile.
        if (DictionaryUtil.GetLongByKey(call.Player.State, Returned) <= last)
            last = Math.Max(last, Last(call));
        var away = (TimeMark.DayStart(call.Now) - TimeMark.DayStart(last)) / TimeMark.Day;
        // The welcome waits until it has been collected: there may have been no room for it on the first day.
        if (away != 1)
            record["backday"] = Math.Max(DictionaryUtil.GetLongByKey(record, "backday"), away);
        record["lastLoadTime"] = call.Now;
        Begin(call);
        record["lastLoginTime"] = call.Now;
    }

    /// <summary>Whether what can be had once a day was had today.</summary>
    /// <param name="day">The start of the day on which it was last had.</param>
    public static bool IsHad(Call call, long day) => day >= TimeMark.DayStart(call.Now);

    private static long Last(Call call) => DictionaryUtil.GetLongByKey(call.Player.State, "day");

    /// <summary>Starts the player's day when that hasn't happened yet.</summary>
    public static void Begin(Call call)
    {
        var (today, last) = (TimeMark.DayStart(call.Now), Last(call));
        if (last == today) return;
        call.Player.State["day"] = today;
        call.SetGroup("NextDay", today + TimeMark.Day);
        if (today - last >= Bonuses.Greetings.AbsentDays * TimeMark.Day) call.Player.State[Returned] = today;
        call.Player.Record["continuous"] = last == today - TimeMark.Day
            ? DictionaryUtil.GetLongByKey(call.Player.Record, "continuous") + 1 : 1L;
        call.SetGroup("daily", false);
        call.SetGroup("gameNewsCollect", false);
        call.Player.State["today"] = new Dict();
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
