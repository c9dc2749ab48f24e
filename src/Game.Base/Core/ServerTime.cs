namespace Game.Core;

/// <summary>
/// The game's clock: <see cref="SystemTime"/>, corrected by what the last reply or push showed if the server isn't the
/// game's own. All its moments are cut to milliseconds.
/// </summary>
public static class ServerTime
{
    /// <summary>Device and server time at the last synchronisation; both unset before the first.</summary>
    public static DateTime LTime { get => State.Local; set => State.Local = value; }
    public static DateTime STime { get => State.Server; set => State.Server = value; }

    /// <summary>Zero while unsynchronised.</summary>
    public static TimeSpan RelativeTime => STime == default ? default : STime - LTime;

    public static DateTime Now => Cut(SystemTime.Now) + RelativeTime;

    /// <summary>When the next day begins.</summary>
    public static DateTime Tomorrow => Now.Date.AddDays(1);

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
/// The time of the game's own server, or else the device's in UTC. By its calendar the game's days, months and years
/// turn; what the player's clock says is another matter.
/// </summary>
public static class SystemTime
{
    public static DateTime Now => Device.Current.ServerClock?.Invoke() ?? Stage.Current.Clock.DeviceNow;
    public static DateTime MaxTime => DateTime.MaxValue;
    public static DateTime MinTime => DateTime.MinValue;

    /// <summary>What calendars and clocks on the player's wall say at that moment; only to be shown.</summary>
    public static DateTime OnTheWall(DateTime time) => TimeZoneInfo.ConvertTimeFromUtc(
        DateTime.SpecifyKind(time - Device.Current.ServerZone(), DateTimeKind.Utc), Device.Current.TimeZone);
}
