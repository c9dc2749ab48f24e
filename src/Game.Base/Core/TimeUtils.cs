/*
 * Converts between dates and Unix stamps, tests moments against the current day and words the time
 * left until an end. Day tests and CurrentTime read SystemTime.Now, whereas countdowns given an
 * end date go through Left, which measures from ServerTime.Now and so includes the server
 * correction. Those overloads pass the resulting TimeSpan to their twin, which picks a format by
 * its size and leaves the text to the private helpers at the end. The class keeps no state of its
 * own.
 */
using System.Globalization;

namespace Game.Core;

/// <summary>
/// Time stamps, dates and countdown texts, all by the game's own calendar: see <see cref="SystemTime"/>.
/// </summary>
public static class TimeUtils
{
    /// <summary>
    /// These four are in seconds, the unit of CurrentTime, so they don't fit the millisecond stamps
    /// without a factor of 1000.
    /// </summary>
    public const long SECOND = 1;
    public const long MINUTE = 60;
    public const long HOUR = 3600;
    public const long DAY = 86400;
    public const string MINS_Key = "MINS";

    /// <summary>Unix seconds.</summary>
    public static long ConvertDateToLong(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>
    /// Subtracting dates ignores their Kind, so the time must already be in the game's calendar;
    /// fractions of a millisecond are cut.
    /// </summary>
    public static long ConvertDateToLongMilliSeconeds(DateTime time) =>
        (long)(time - DateTime.UnixEpoch).TotalMilliseconds;

    public static long CurrentTime() => ConvertDateToLong(SystemTime.Now);

    public static long CurrentTimeSeconds() => CurrentTime();

    public static long CurrentTimeMilliSeconds() => ConvertDateToLongMilliSeconeds(SystemTime.Now);

    /// <summary>
    /// Equals CurrentTimeMilliSeconds while ServerTime is unsynchronised, because the correction is
    /// zero then.
    /// </summary>
    public static long CurrentServerTimeMilliSeconds() => ConvertDateToLongMilliSeconeds(ServerTime.Now);

    /// <summary>
    /// Negative stamps give dates before 1970 here. The multiplication is checked, so a present-day
    /// stamp in milliseconds, about 1.7 trillion, raises an OverflowException instead of wrapping
    /// round to a false date.
    /// </summary>
    public static DateTime ConvertLongToDate(long time) =>
        DateTime.UnixEpoch.AddTicks(checked(time * TimeSpan.TicksPerSecond));

    /// <summary>Negative stamps count as 0.</summary>
    public static DateTime ToDateTimeFromMillTimeStamp(long timeStamp) =>
        DateTime.UnixEpoch.AddMilliseconds(Math.Max(0, timeStamp));

    /// <inheritdoc cref="ToDateTimeFromMillTimeStamp"/>
    public static DateTime ToDateTimeFromTimeStamp(long timeStamp) =>
        DateTime.UnixEpoch.AddSeconds(Math.Max(0, timeStamp));

    public static bool IsSameDay(DateTime firstTime, DateTime secondTime) => firstTime.Date == secondTime.Date;

    public static bool isToday(DateTime time) => IsSameDay(time, SystemTime.Now);

    public static bool isToday(long time) => isToday(ConvertLongToDate(time));

    /// <summary>
    /// The clock is read once, so both bounds are tested against the same moment; both belong to
    /// the range.
    /// </summary>
    public static bool IsInDays(DateTime beginTime, DateTime endTime) =>
        SystemTime.Now is var now && beginTime <= now && now <= endTime;

    public static float DiffDays(long startTime, long endTime) => (endTime - startTime) / DAY;

    /// <summary>Start of the current day.</summary>
    public static long BeginDayTime() => CurrentTime() / DAY * DAY;

    public static int realTimeSinceOn() => (int)Stage.Current.Clock.Real;

    /// <summary>
    /// Whole days only: 1 day 23 hours gives 1, where GetRemain_Day would say "2 days".
    /// </summary>
    public static int GetRemainDay(DateTime endDateTime) => Left(endDateTime).Days;

    /// <summary>
    /// "2 days", "05:10" as hours and minutes, or below an hour as minutes and seconds. Days are counted up.
    /// </summary>
    public static string GetRemain_Day_OR_HM_OR_MS(TimeSpan timeSpan, bool upper = false) =>
        timeSpan.Days >= 1 ? DaysUp(timeSpan, upper)
        : timeSpan.Hours >= 1 ? string.Create(CultureInfo.InvariantCulture,
            $"{timeSpan.Hours:D2}:{timeSpan.Minutes:D2}")
        : MinutesSeconds(timeSpan);

    public static string GetRemain_Day_OR_HM_OR_MS(DateTime endDateTime, bool upper = false) =>
        GetRemain_Day_OR_HM_OR_MS(Left(endDateTime), upper);

    /// <summary>"2 days", "05:10:30" or "10:30". Days are counted up.</summary>
    public static string GetRemain_Day_OR_HMSR(TimeSpan timeSpan, bool upper = false) =>
        timeSpan.Days >= 1 ? DaysUp(timeSpan, upper) : timeSpan.Hours >= 1
            ? HoursMinutesSeconds(timeSpan) : MinutesSeconds(timeSpan);

    public static string GetRemain_Day_OR_HMSR(DateTime endDateTime, bool upper = false) =>
        GetRemain_Day_OR_HMSR(Left(endDateTime), upper);

    /// <summary>"1 d 3 h" or "03:10:30".</summary>
    public static string GetRemain_DH_OR_HMS(TimeSpan timeSpan, bool upper = false) =>
        timeSpan.Days >= 1 ? string.Create(CultureInfo.InvariantCulture, $"{timeSpan.Days} d {timeSpan.Hours} h")
            : HoursMinutesSeconds(timeSpan);

    public static string GetRemain_DH_OR_HMS(DateTime endDateTime, bool upper = false) =>
        GetRemain_DH_OR_HMS(Left(endDateTime), upper);

    /// <summary>"48:05:00" or, below an hour, "05:00".</summary>
    public static string GetRemain_Day_TO_HMSR(TimeSpan timeSpan, bool upper) =>
        timeSpan.Days >= 1 || timeSpan.Hours >= 1 ? HoursMinutesSeconds(timeSpan) : MinutesSeconds(timeSpan);

    /// <summary>"48:05:00", always in three parts.</summary>
    public static string GetRemain_Day_TO_HMSR(TimeSpan timeSpan) => HoursMinutesSeconds(timeSpan);

    /// <summary>Days counted up, at least 1: "3 days" or "3".</summary>
    public static string GetRemain_Day(TimeSpan timeSpan, bool withDays = true)
    {
        var days = Math.Max(0, timeSpan.Days) + 1;
        return !withDays ? $"{days}" : days == 1 ? "1 day" : $"{days} days";
    }

    public static string GetRemain_Day(DateTime endDateTime, bool withDays = true) =>
        GetRemain_Day(Left(endDateTime), withDays);

    /// <summary>
    /// Negative once the end has passed; GetRemain_Day raises that to zero before it adds its one.
    /// </summary>
    static TimeSpan Left(DateTime end) => end - ServerTime.Now;

    /// <summary>
    /// Counts the day that has begun: 1 day 2 hours gives "2 days". Callers come here only from one
    /// full day up, so the number is at least 2 and the plural fits.
    /// </summary>
    static string DaysUp(TimeSpan span, bool upper) =>
        (span.Days + 1).ToString(CultureInfo.InvariantCulture) + (upper ? " DAYS" : " days");

    /// <summary>
    /// Days are folded into the hours, so 2 days 5 minutes gives "48:05:00". D2 is a minimum width:
    /// 100 hours keep their three digits.
    /// </summary>
    static string HoursMinutesSeconds(TimeSpan span) =>
        string.Create(CultureInfo.InvariantCulture,
            $"{span.Days * 24 + span.Hours:D2}:{span.Minutes:D2}:{span.Seconds:D2}");

    static string MinutesSeconds(TimeSpan span) =>
        string.Create(CultureInfo.InvariantCulture, $"{span.Minutes:D2}:{span.Seconds:D2}");
}
