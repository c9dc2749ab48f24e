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
    }
}
