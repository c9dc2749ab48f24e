namespace Game.Platform;

/// <summary>How often named things happened since the last sign-up.</summary>
public sealed class OneSessionStatistics
{
    readonly Dictionary<string, int> showTimes = [];

    OneSessionStatistics() { }

    public static OneSessionStatistics GetInstance() => Singleton<OneSessionStatistics>.getInstance();

    public int GetShowTime(string adName) => showTimes.GetValueOrDefault(adName);

    public void AddShowTime(string adName) => showTimes[adName] = GetShowTime(adName) + 1;

    /// <summary>Starts the count again.</summary>
    public void SetShowTime(string adName) => showTimes.Remove(adName);
}
