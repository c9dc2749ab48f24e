/*
 * Picks what the button shows in a fixed order: an open mission, then the countdown if the day is
 * known, then the lock. A tap asks only for the level.
 */
using Game.Slots.Runtime;

namespace Events.Missions.Daily;

/// <summary>The present daily mission beside the reels; without one, the level or the time that brings it.</summary>
public sealed class DailyMissionSingleTaskPanel : SingleTaskPanel
{
    static DailyMissionManager Daily => DailyMissionManager.Instance;

    protected override void Created() => Node.OnTap("", () =>
    {
        if (Daily.CheckMissionLevel()) Stage.Bus.Send(SlotControllerConstants.ShowMissionPanelLockTipMsg);
        else MissionMainPanelDialog.Open(MissionMainPanelDialog.Daily);
    });

    public override void RefreshButtonUI()
    {
        if (Daily.GetCurrentMission() is { } task) Show(task, task.GetMissionStarCount());
        else if (Daily.GetMissionNodeTask() is { } day)
        {
            Show("All done! More in", "alarm-clock", "");
            // Takes over the text that Show has just left empty, and hands over UpdateStatus to
            // fetch the next missions.
            CountdownText.Start(Node, "Slider/Text", day.endDateTime, Daily.UpdateStatus);
        }
        else Show("Daily missions", "lock", $"LEVEL {Daily.GetDailyMissionLv()}");
    }
}
