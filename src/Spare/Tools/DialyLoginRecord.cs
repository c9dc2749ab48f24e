/*
 * Counts login days in a stored TimeSegment that starts at midnight, not at the login itself. The
 * constructor loads it, reconciles the calendar with the device's running time and fixes
 * LoginCount; StartTimer then begins a new day, and OnQuit must run for any of it to be stored.
 */
namespace Spare.Tools;

/// <summary>A streak of days with a login, each day one segment that a changed clock can't stretch.</summary>
public sealed class DialyLoginRecord
{
    public const string DIALY_LOGIN_RECORD = "DialyLoginRecord";
    const long DelayTime = TimeUtils.DAY;

    readonly TimeSegment timeNode = SharedPrefs.LoadDecrypt<TimeSegment>(DIALY_LOGIN_RECORD);

    public DialyLoginRecord()
    {
        if (timeNode.isInSegment)
        {
            var wall = Now - timeNode.systemTimeOnStart;
            // A running time below the stored count means the device was restarted; the smaller of
            // stored count and calendar then stands in for it.
            var counted = Run < timeNode.countTime ? Math.Min(timeNode.countTime, wall) : Run;
            if (counted > DelayTime) timeNode.isInSegment = false;
            else
            {
                timeNode.countTime = Math.Min(timeNode.countTime, counted);
                if (counted < wall) timeNode.systemTimeOnStart = Today;
                // Makes Run equal to counted: with Run 600 and counted 30000 the start moves back
                // by 29400.
                if (Run < counted) timeNode.systemRunTimeOnStart -= counted - Run;
            }
            LoginCount = (int)timeNode.activeTimes;
        }
        // A start on day 10 continues the streak on day 11 (difference 1) and breaks it on day 12
        // (difference 2).
        if (!timeNode.isInSegment) LoginCount = DaysSinceStart > 1 ? 0 : LoginCount + 1;
    }

    /// <summary>The streak as this run found it.</summary>
    public int LoginCount { get; }

    static long Now => TimeUtils.ConvertDateToLong(DateTime.SpecifyKind(SystemTime.Now, DateTimeKind.Utc));
    static long Today => Now / TimeUtils.DAY * TimeUtils.DAY;
    long Run => QMCross.SystemRunTime() - timeNode.systemRunTimeOnStart;
    long DaysSinceStart => (Today - timeNode.systemTimeOnStart) / TimeUtils.DAY;

    public bool IsInSegment() => timeNode.isInSegment = timeNode.isInSegment && Run <= DelayTime;

    public bool IsActived() => !IsInSegment();

    /// <summary>Begins today's segment.</summary>
    public void StartTimer()
    {
        // The running time at midnight: at 09:00 it lies 32400 seconds back, so Run begins at
        // 32400.
        timeNode.systemRunTimeOnStart = QMCross.SystemRunTime() + Today - Now;
        timeNode.countTime = Now - Today;
        timeNode.isInSegment = true;
        // Must come before the new start date is set, since DaysSinceStart still needs the old
        // one.
        timeNode.activeTimes = timeNode.systemTimeOnStart != 0 && DaysSinceStart > 1 ? 0 : timeNode.activeTimes + 1;
        timeNode.systemTimeOnStart = Today;
    }

    public void OnQuit()
    {
        if (timeNode.isInSegment)
        {
            timeNode.countTime = Run;
            timeNode.isInSegment = Run <= DelayTime;
        }
        SharedPrefs.SetEncrypt(DIALY_LOGIN_RECORD, timeNode);
    }
}
