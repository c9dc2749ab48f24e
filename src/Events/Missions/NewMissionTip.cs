using Events.Missions.Daily;

namespace Events.Missions;

/// <summary>Tells once in a player's life that the daily missions have opened.</summary>
public sealed class NewMissionTip : MissionTip
{
    /// <summary>The level at which it last asked for its turn; the next level may have swept it away unseen.</summary>
    long _asked;

    public static bool CheckMissionLevel() =>
        UserProfile.Instance.lv == DailyMissionManager.Instance.GetDailyMissionLv();

    protected override void Created()
    {
        base.Created();
        // Most levels have no dialog whose button could send the message.
        Listen("OnLevelCloseMsg", () =>
        {
            if (CheckMissionLevel() || _asked > 0) Show();
        });
    }

    protected override void Show()
    {
        if (SharedPrefs.GetInt(nameof(NewMissionTip)) != 0 || _asked == UserProfile.Instance.lv) return;
        _asked = UserProfile.Instance.lv;
        base.Show();
    }

    public override void OpenTipPanel()
    {
        SharedPrefs.SetInt(nameof(NewMissionTip), 1);
        base.OpenTipPanel();
    }
}
