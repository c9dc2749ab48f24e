/*
 * Counts how often something happened under a given name. Three counters load an encrypted
 * dictionary when they are built and hand it back through OnQuit, at a pause of the game and when
 * the manager ends; the fourth lives in memory and drops a single name as a machine is left. In
 * the stored counters each read by name, and so each increment, passes through Check first. The
 * daily counter uses that to start afresh on a new day, while the version counter decides once, in
 * its constructor.
 */
using System.Runtime.CompilerServices;
using Game.Slots.Runtime;

namespace Game.Platform;

/// <summary>Counts how often named things happened, and keeps the counts.</summary>
public abstract class ShowCounter : Manager
{
    readonly string _key;
    readonly Dictionary<string, int> showTimes;

    private protected ShowCounter(string key)
    {
        _key = key;
        showTimes = SharedPrefs.LoadDecrypt<Dictionary<string, int>>(key);
        // A sign-up replaces the counters, and a count must not get lost with the old one.
        OnEnd(OnQuit);
    }

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.Pausing.Add(2, "counters", static paused =>
        {
            // The hook is also called with false, and then nothing is written.
            if (!paused) return;
            Session.Current.Find<AppStatistics>()?.OnQuit();
            Session.Current.Find<OneDayStatistics>()?.OnQuit();
            Session.Current.Find<VersionStatistics>()?.OnQuit();
        });
        // Removes just the entry that bears the machine's name; counts under other names stay.
        SpinHooks.Left.Add(21, "counters", static machine => Session.Current.Find<OneMachineStatistics>()?.OnQuit(machine.name));
    }

    protected IReadOnlyDictionary<string, int> Times => showTimes;

    public int GetShowTime(string name)
    {
        Check();
        return showTimes.GetValueOrDefault(name);
    }

    /// <summary>
    /// The read runs Check before the write, so a count of 5 from yesterday is cleared first and
    /// today's first event stores 0 + 1 = 1.
    /// </summary>
    public void AddShowTime(string name) => showTimes[name] = GetShowTime(name) + 1;

    /// <summary>Hands the counts to the store.</summary>
    public virtual void OnQuit() => SharedPrefs.SetEncrypt(_key, showTimes);

    /// <summary>Before each read: forgets what is no longer true.</summary>
    protected virtual void Check() { }

    protected void Empty() => showTimes.Clear();
}

/// <summary>Since the installation.</summary>
public sealed class AppStatistics : ShowCounter
{
    AppStatistics() : base("APP_STATISTICS") { }

    public static AppStatistics GetInstance() => Singleton<AppStatistics>.getInstance();

    public void AddShowTimeAndSave(string name)
    {
        AddShowTime(name);
        // The counts must be handed over before Save, or Save would run without the new one.
        OnQuit();
        SharedPrefs.Save();
    }
}

/// <summary>Today.</summary>
public sealed class OneDayStatistics : ShowCounter
{
    const string DayKey = "STATISTICS_Day";

    /// <summary>Unix milliseconds at which the counts began.</summary>
    long currentDay = SharedPrefs.GetLong(DayKey);

    /// <summary>
    /// The field initializer has read currentDay and the base constructor has loaded the counts
    /// before Check compares them, so counts of an earlier day go at once.
    /// </summary>
    OneDayStatistics() : base("STATISTICS") => Check();

    public static OneDayStatistics GetInstance() => Singleton<OneDayStatistics>.getInstance();

    public override void OnQuit()
    {
        base.OnQuit();
        // Stored along with the counts: with an older day beside them, the next load would take
        // today's counts for old ones and empty them.
        SharedPrefs.SetLong(DayKey, currentDay);
    }

    protected override void Check()
    {
        // isToday gets whole seconds: 1700000000123 ms becomes 1700000000.
        if (TimeUtils.isToday(currentDay / 1000)) return;
        // The report must come before the two steps below, since it needs the old counts and the
        // day on which they began. A day without counts is not reported.
        if (Times.Count > 0)
            CloudReport.LogEvent("OneDayStatistics", new Dict(Times.Select(t => KeyValuePair.Create(t.Key, (object?)t.Value))) { ["LogDate"] = currentDay });
        currentDay = TimeUtils.CurrentTimeMilliSeconds();
        Empty();
    }
}

/// <summary>In this version of the game.</summary>
public sealed class VersionStatistics : ShowCounter
{
    const string VersionKey = "RECORD_VERSION";

    VersionStatistics() : base("VERSION_STATISTICS")
    {
        // The running version is also the fallback, so counts stored without a version are kept.
        if (SharedPrefs.GetStringDecrypt(VersionKey, Device.Current.Version) != Device.Current.Version) Empty();
    }

    public static VersionStatistics GetInstance() => Singleton<VersionStatistics>.getInstance();

    public override void OnQuit()
    {
        base.OnQuit();
        SharedPrefs.SetStringEncrypt(VersionKey, Device.Current.Version);
    }
}

/// <summary>During one visit of a machine.</summary>
public sealed class OneMachineStatistics
{
    readonly Dictionary<string, int> showTimes = [];

    OneMachineStatistics() { }

    public static OneMachineStatistics GetInstance() => Singleton<OneMachineStatistics>.getInstance();

    public int GetShowTime(string name) => showTimes.GetValueOrDefault(name);
    public void AddShowTime(string name) => showTimes[name] = GetShowTime(name) + 1;

    /// <summary>The player leaves this machine.</summary>
    public void OnQuit(string name) => showTimes.Remove(name);
}
