namespace Events.Medals;

/// <summary>The player's medals in one machine.</summary>
/// <param name="completeList">Null when only their number is known.</param>
public sealed record MachineMedal(string name, int current = 0, List<int>? completeList = null)
{
    static int MedalCount => MedalManager.Instance.MedalCount;

    public bool IsFull() => current == MedalCount;
    public float GetMedalProgress() => (float)current / Math.Max(1, MedalCount);
    public string GetMedalProgressText() => $"{current}/{MedalCount}";
}
