/*
 * InitUI sorts the mission into over, ok, still to play or complete, and chooses the button's
 * label and the visible parts by that. Accept closes the dialog and, for a mission still to play,
 * also the chat and the hall. Half a second later it leads to the feature that the task names.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Mission;

/// <summary>The club's mission with its two stages, and the way to where it is played.</summary>
public sealed class BrixaClanMissionDialog : UIDialog
{
    /// <summary>How far on the bar each full stage reaches.</summary>
    static readonly float[] progress = [0.5f, 1];

    public override void InitUI()
    {
        base.InitUI();
        // Without a mission, a blank one with status 1 that ends in a second makes ok true, so the
        // dialog shows OK and its button only closes it.
        var mission = Clan.mBrixaClanMission
            ?? new() { status = 1, endTime = TimeUtils.CurrentServerTimeMilliSeconds() + 1000 };
        var over = mission.GetExpireDateTime() < ServerTime.Now;
        var ok = !over && mission.status == 1;
        // At most one of the three flags is true. When none is, the mission is still running but
        // its index has reached 2, which reads COMPLETE.
        var goes = !over && !ok && mission.index < 2;
        var panel = Node.Find("ContentPanel")!;
        panel.Write("BtnAccept/Text", goes ? "LET'S GO" : over ? "TIMES OVER" : ok ? "OK" : "COMPLETE");
        panel.OnTap("BtnAccept", () => Accept(goes ? mission.taskName : null));
        panel.Switch("OKPanel", ok);
        panel.Switch("MissionTaskText", !ok);
        panel.Switch("MissionTaskTimes", !ok);
        // The share is capped at 1 and then scaled to the stage's end: 0.6 of the first stage
        // fills 0.3 of the bar, and 0.6 of the second fills 0.6.
        panel.SetBar("Slider", Math.Min(1, mission.GetTaskProcess()) * progress[mission.taskIndex]);
        panel.Write("MissionTaskTimes/TaskTimes", mission.completeLimit);
        // Everything below needs a real mission.
        if (Clan.mBrixaClanMission == null) return;
        panel.SetPicture("MissionTitle", LoadBrixaClanMissionIcon(mission));
        panel.SetPicture("TaskPanel/MissionIcon", LoadBrixaClanMissionIcon(mission, lower: true));
        panel.Write("TaskPanel/Mission/Text", mission.GetTaskProcessText());
        // The task's text stands between the two halves. Without a # the second half is empty.
        var words = Clan.BrixaClanMissionDescText.Split('#');
        panel.Write("MissionTaskText/Text1", words[0]);
        panel.Write("MissionTaskText/Text2", words.ElementAtOrDefault(1) ?? "");
        panel.Write("MissionTaskText/TaskText", Clan.GetBrixaClanMissionTypeText());
        CountdownText.Start(panel, "Clock/Text", mission.GetExpireDateTime());
    }

    void Accept(string? feature)
    {
        // Taps count only while the dialog is in its normal state, not while it is opening or
        // closing.
        if (MUIDisplayState != UIDisplayState.Normal) return;
        Close();
        if (feature == null) return;
        Stage.Bus.Send(ClanMsg.CloseChat);
        Stage.Bus.Send(ClanMsg.CloseHall);

        // When the hall has gone, and its music with it. Daily missions and album have doors of their own.
        var standpoint = new Standpoint();
        Later.After(0.5, () => standpoint.LeadOn(() =>
        {
            if (feature == "DailyMission")
                TaskGoManager.Instance.OnTaskGo(TaskGoManager.CompleteFeature, ["Daily Mission"]);
            else if (LiveEvents.Find(feature) is Album.BrixaCardGameManager album && album.IsGameReady())
                album.OpenIndieGameMainPanelDialog();
            else Stage.Current.Bus.Send(IndieGameBase.OpenCurrentFeatureGameMainDialogMsg, feature);
        }));
    }
}
