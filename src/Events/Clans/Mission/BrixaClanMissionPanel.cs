/*
 * Draw takes the mission from the clan afresh each time: at creation, on every Mission message and
 * when the countdown ends. It fills the picture, the task and the bar, and shows either the clock
 * or the button for a mission that is over. Subclasses word the task through Describe.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Mission;

/// <summary>The mission's strip in the hall. It follows what the server pushes.</summary>
public class BrixaClanMissionPanel : Component
{
    protected override void Created()
    {
        Node.ActiveSelf = Clan.mBrixaClanMission != null;
        Node.OnTap("BtnMission", static () => Clan.Open<BrixaClanMissionDialog>());
        Listen(ClanMsg.Mission, Draw);
        Draw();
    }

    void Draw()
    {
        if (Clan.mBrixaClanMission is not { } mission) return;
        // The exact end counts as over, so the Draw that the countdown calls then shows TIMES OVER
        // and starts no new countdown.
        var over = mission.GetExpireDateTime() <= ServerTime.Now;
        Node.SetPicture("MissionTitle", LoadBrixaClanMissionIcon(mission));
        Node.Write("MissionText", Describe(Clan.GetBrixaClanMissionTypeText()));
        Node.SetBar("Slider", mission.GetTaskProcess());
        Node.Write("Text", over ? "TIMES OVER" : mission.index == 2 ? "COMPLETE" : mission.GetTaskProcessText());
        Node.Switch("TimeText", !over);
        Node.Switch("BtnOver", over);
        if (!over) CountdownText.Start(Node, "TimeText", mission.GetExpireDateTime(), Draw);
    }

    protected virtual string Describe(string task) => "Clan mission: " + task;
}
