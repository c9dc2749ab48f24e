using System.Runtime.CompilerServices;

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
            if (!paused) return;
            Session.Current.Find<AppStatistics>()?.OnQuit();
            Session.Current.Find<OneDayStatistics>()?.OnQuit();
            Session.Current.Find<VersionStatistics>()?.OnQuit();
        });
    }

    protected IReadOnlyDictionary<string, int> Times => showTimes;

    public int GetShowTime(string name)
    {
        Check();
        return showTimes.GetValueOrDefault(name);
    }

    public void AddShowTime(string name) => showTimes[name] = GetShowTime(name) + 1;

    /// <summary>Hands the counts to the store.</summary>
    public virtual void OnQuit() => SharedPrefs.SetEncrypt(_key, showTimes);

    /// <summary>Before each read: forgets what is no longer true.</summary>
    protected virtual void Check() { }

    protected void Empty() => showTimes.Clear();
}
