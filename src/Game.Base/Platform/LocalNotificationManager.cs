/*
 * Turns the configured reminders into a full list of alarms and hands it to the machine when the
 * game pauses. Entries reads the sections, Make picks the notification class for each entry, and
 * Alarms asks each one that applies for its times and texts. The list is built from nothing each
 * time, so it reflects the player's state at that pause.
 */
using System.Runtime.CompilerServices;

namespace Game.Platform;

/// <summary>The reminders that players get while they are away. Made anew each time the game goes to rest.</summary>
public static class LocalNotificationManager
{
    const int baseFlag = 20000, baseNotifyType = 30000;

    [ModuleInitializer]
    internal static void Register() => GameHooks.Pausing.Add(1, "reminders", static paused =>
    {
        if (paused) RegisterAllNotifications();
    });

    public static void RegisterAllNotifications() => IQuillmore.Current.RegisterNotification(Alarms());

    /// <summary>An entry that can't be used is reported and left out.</summary>
    public static List<AlarmElement> Alarms()
    {
        var alarms = new List<AlarmElement>();
        foreach (var (section, name, entry) in Entries())
        {
            // The try sits inside the loop so that a bad entry costs only itself; alarms it added
            // before failing stay in the list.
            try
            {
                var notification = Make(section, name, entry);
                if (!notification.Applies) continue;
                foreach (var (at, text) in notification.Reminders())
                {
                    // The reminder's time is read as wall time in the player's zone: 20:00 at two
                    // hours ahead of UTC becomes 18:00 UTC.
                    var time = new DateTimeOffset(at, Device.Current.TimeZone.GetUtcOffset(at));
                    // Both numbers grow with the list across all sections: the first alarm gets
                    // 20000 and 30000, the second 20001 and 30001.
                    alarms.Add(new AlarmElement(baseFlag + alarms.Count, baseNotifyType + alarms.Count,
                        Device.Current.ProductName, text,
                        time.ToUnixTimeMilliseconds(), new Dict
                        {
                            ["Module"] = "LocationModificationManager", ["NotificationName"] = name,
                            ["NotificationString"] = text,
                        }));
                }
            }
            catch (Exception e)
            {
                CloudReport.LogCodeException($"Reminder {name}:{e.Message}");
            }
        }
        return alarms;
    }

    static IEnumerable<(string Section, string Name, Dict Entry)> Entries()
    {
        foreach (var section in new[] { "SevenDayBonus", "Week", "HourBonus" })
            foreach (var (name, value) in QMConfig.Instant.GetDictionaryValue("LocalNotifications", section) ?? [])
                if (value is Dict entry) yield return (section, name, entry);
    }

    /// <summary>
    /// Despite its name, AfterTwoSeconds is passed on as minutes: 5 means five minutes after the
    /// start, and 0 chooses the reminder for a full bonus. "Week" takes the default case.
    /// </summary>
    static BaseNotification Make(string section, string name, Dict entry) => section switch
    {
        "SevenDayBonus" => new SevenDayNotification(name, entry),
        "HourBonus" => DictionaryUtil.GetIntByKey(entry, "AfterTwoSeconds") is not 0 and var wait
            ? new HourlyBonusTwoSecondsNotification(name, entry, wait)
            : new HourlyBonusNotification(name, entry),
        _ => new BaseNotification(name, entry),
    };
}
