using Events.Missions.Daily;

namespace Events.Missions;

/// <summary>Tells once in a player's life that the daily missions have opened.</summary>
public sealed class NewMissionTip : MissionTip
{
    const int Told = 1, Due = 2;

    /// <summary>It has asked for its turn since the last level, which sweeps all notices away.</summary>
    bool _asked;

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
        // That is told in the same place.
        Listen("DailyMissionSingleTaskCompletedMsg", () =>
        {
            if (open) this.After(1, CloseIfRead);
        });
        Listen("LevelUpMag", () =>
        {
            // The next level may come before this one is told.
            if (CheckMissionLevel() && State != Told) State = Due;
            _asked = false;
            if (open) CloseTipPanel();
        });
    }

    protected override void Show()
    {
        if (State == Told || _asked) return;
        (_asked, State) = (true, Due);
        base.Show();
    }

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        // It may get its turn only because the machine goes, or just before the next level.
        this.After(1, () =>
        {
            if (open) State = Told;
        });
    }
}
