namespace Game.Core;

/// <summary>
/// The game's clock: <see cref="SystemTime"/>, corrected by what the last reply or push showed if the server isn't the
/// game's own. All its moments are local times, cut to milliseconds.
/// </summary>
public static class ServerTime
{
    /// <summary>Device and server time at the last synchronisation; both unset before the first.</summary>
    public static DateTime LTime { get => State.Local; set => State.Local = value; }
    public static DateTime STime { get => State.Server; set => State.Server = value; }

    /// <summary>Zero while unsynchronised.</summary>
    public static TimeSpan RelativeTime => STime == default ? default : STime - LTime;

    public static DateTime Now => Cut(SystemTime.Now) + RelativeTime;

    /// <param name="server">Unix milliseconds; 0 or less marks the clock unsynchronised.</param>
    public static void SetNowLocalAndServerTime(DateTime local, long server)
    {
        LTime = Cut(local);
        STime = server <= 0 ? default : Device.Current.ServerClock != null
            ? LTime : TimeUtils.ToDateTimeFromMillTimeStamp(server);
    }

    static Pair State => Singleton<Pair>.getInstance(needClear: false);

    static DateTime Cut(DateTime time) => time.AddTicks(-(time.Ticks % TimeSpan.TicksPerMillisecond));

    sealed class Pair
    {
        public DateTime Local, Server;
    }
}

/// <summary>
/// The time of the game's own server, or else the device's, as local time by the offset from UTC with which this run
/// began: so moments can be compared and subtracted also while the clocks change to summer time and back.
/// </summary>
public static class SystemTime
{
    public static DateTime Now => FromUtc(Device.Current.ServerClock?.Invoke() ?? Stage.Current.Clock.DeviceNow);
    public static DateTime MaxTime => DateTime.MaxValue;
    public static DateTime MinTime => DateTime.MinValue;

    public static DateTime FromUtc(DateTime utc) => Shift(utc, Device.Current.UtcOffset, DateTimeKind.Local);

    public static DateTime ToUtc(DateTime time) =>
        time.Kind == DateTimeKind.Utc ? time : Shift(time, -Device.Current.UtcOffset, DateTimeKind.Utc);

    /// <summary>What calendars and clocks on the wall will say at that moment; only to be shown.</summary>
    public static DateTime OnTheWall(DateTime time) =>
        TimeZoneInfo.ConvertTimeFromUtc(ToUtc(time), Device.Current.TimeZone);

    static DateTime Shift(DateTime time, TimeSpan offset, DateTimeKind kind) =>
        new(Math.Clamp(time.Ticks + offset.Ticks, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks), kind);
}
