/*
 * Keeps counts for the current day only. Reading or adding a count runs Check first, which reports
 * and clears the counts once their stored start is no longer today. OnQuit stores that start along
 * with the counts, so a restart on the same day continues them.
 */
namespace Game.Platform;

/// <summary>Today.</summary>
public sealed class OneDayStatistics : ShowCounter
{
    const string DayKey = "STATISTICS_Day";

    /// <summary>Unix milliseconds at which the counts began.</summary>
    long currentDay = SharedPrefs.GetLong(DayKey);

    OneDayStatistics() : base("STATISTICS") => Check();

    public static OneDayStatistics GetInstance() => Singleton<OneDayStatistics>.getInstance();

    public override void OnQuit()
    {
        base.OnQuit();
        SharedPrefs.SetLong(DayKey, currentDay);
    }

    protected override void Check()
    {
        // The start is in milliseconds, while isToday is given seconds.
        if (TimeUtils.isToday(currentDay / 1000)) return;
        if (Times.Count > 0)
            CloudReport.LogEvent("OneDayStatistics",
                new Dict(Times.Select(t => KeyValuePair.Create(t.Key, (object?)t.Value))) { ["LogDate"] = currentDay });
        currentDay = TimeUtils.CurrentTimeMilliSeconds();
        Empty();
    }
}
