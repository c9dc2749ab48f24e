/*
 * Fills text and awards once from the present power mission, while the track of points is drawn
 * again at each MissionMsg.Points, as after a claim made right here.
 */
namespace Events.Missions.Daily;

/// <summary>Announces the power mission with its stars, above the track of points.</summary>
public sealed class PowerMissionTipDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var task = DailyMissionManager.Instance.GetPowerMission();
        Node.Write("ContentPanel/Text", task?.GetTaskDescription() ?? "");
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", task?.GetAwardNodeList() ?? []);
        RefreshTrack();
        Listen(MissionMsg.Points, RefreshTrack);
    }

    void RefreshTrack()
    {
        // The last step's progress stands for the whole track. Without steps the text stays empty.
        var last = DailyMissionManager.Instance.GetMissionPointList().LastOrDefault();
        Node.Write("ContentPanel/Points", last == null ? "" : $"MISSION POINTS  {last.GetTaskProcessText()}");
        MissionPointAwardItemUI.Fill(Node.Find("ContentPanel/AwardLinePanel")!);
    }
}
