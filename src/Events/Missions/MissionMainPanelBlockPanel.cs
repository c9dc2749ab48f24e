using Events.Missions.Daily;

namespace Events.Missions;

/// <summary>Keeps taps that were meant for the machine off a window that has opened to claim a mission.</summary>
public sealed class MissionMainPanelBlockPanel : Component
{
    const float Longest = 6;

    protected override void Created()
    {
        this.After(Longest, Node.Destroy);
        Run(Watch());
    }

    System.Collections.IEnumerator Watch()
    {
        yield return Wait.Until(static () => !DailyMissionManager.Instance.CheckAutoCollectDailyMission());
        Node.Destroy();
    }
}
