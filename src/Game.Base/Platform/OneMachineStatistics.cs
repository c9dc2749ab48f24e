namespace Game.Platform;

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
