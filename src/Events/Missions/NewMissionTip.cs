using Events.Missions.Daily;

namespace Events.Missions;

/// <summary>Tells once in a player's life that the daily missions have opened.</summary>
public sealed class NewMissionTip : MissionTip
{
    public static bool CheckMissionLevel() =>
        UserProfile.Instance.lv == DailyMissionManager.Instance.GetDailyMissionLv();

    protected override void Created()
    {
        base.Created();
        // Most levels have no dialog whose button could send the message.
        Listen("OnLevelCloseMsg", () =>
        {
            if (CheckMissionLevel()) Show();
        });
    }

    protected override void Show()
    {
        if (SharedPrefs.GetInt(nameof(NewMissionTip)) != 0) return;
        SharedPrefs.SetInt(nameof(NewMissionTip), 1);
        base.Show();
    }
}
