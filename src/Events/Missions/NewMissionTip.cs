using Events.Missions.Daily;

namespace Events.Missions;

/// <summary>Tells once in a player's life that the daily missions have opened.</summary>
public sealed class NewMissionTip : MissionTip
{
    const int Told = 1, Due = 2;

    /// <summary>The level at which it last asked for its turn; the next level may have swept it away unseen.</summary>
    long _asked;

    static int State
    {
        get => SharedPrefs.GetInt(nameof(NewMissionTip));
        set => SharedPrefs.SetInt(nameof(NewMissionTip), value);
    }

    public static bool CheckMissionLevel() =>
        UserProfile.Instance.lv == DailyMissionManager.Instance.GetDailyMissionLv();

    protected override void Created()
    {
        base.Created();
        // Most levels have no dialog whose button could send the message, and the machine may be left before its turn.
        foreach (var message in (string[])["OnLevelCloseMsg", "OnSceneInit"])
            Listen(message, () =>
            {
                if (CheckMissionLevel() || State == Due) Show();
            });
    }

    protected override void Show()
    {
        if (State == Told || _asked == UserProfile.Instance.lv) return;
        (_asked, State) = (UserProfile.Instance.lv, Due);
        base.Show();
    }

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        // It may get its turn only because the machine goes.
        this.After(1, static () => State = Told);
    }
}
