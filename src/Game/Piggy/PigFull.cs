/*
 * Swaps the full pig in for the plain one while a stored end time lies ahead. Messages about the
 * pot and the level lead to ShowUntil, which sets the look and informs PigNormal; Update calls it
 * with null once the time is up. The end is kept in the preferences, so a restart picks up what is
 * left of the five minutes.
 */
namespace Game.Piggy;

/// <summary>
/// The full pig. It takes the plain one's place for five minutes when the pot fills, and after a new level.
/// </summary>
public sealed class PigFull : PlayAnimatorMono
{
    const string Preference = "PigFullTime";
    const int FullDurationTime = 300;

    DateTime? pigDateTime;
    /// <summary>
    /// Set once a full pot has been noticed, and cleared when the pot is no longer full, so that
    /// the next filling counts as a first one again.
    /// </summary>
    bool IsFirstFull;

    static bool IsFull => PiggyEvents.Pot?.IsFull() == true;

    /// <summary>Null once it is over.</summary>
    static DateTime? StoredEnd => TimeUtils.ToDateTimeFromMillTimeStamp(SharedPrefs.GetLong(Preference)) is var end
        && end > SystemTime.Now ? end : null;

    protected override void Started()
    {
        Listen(PiggyEvents.PigFullPanelMsg, PlayFirstFullAnimation);
        Listen("LevelUpMag", PlayLevelUpAnimtion);
        Listen(UserProfile.pigBankDataMsg, () =>
        {
            if (IsFirstFull && !IsFull) PlayCommonAndBuyAnimation();
        });
        PlayCommonAndBuyAnimation();
    }

    void PlayCommonAndBuyAnimation()
    {
        IsFirstFull = IsFull;
        ShowUntil(IsFirstFull ? StoredEnd : null);
    }

    void PlayLevelUpAnimtion()
    {
        if (IsFull) PlayFullAnimation();
    }

    void PlayFirstFullAnimation()
    {
        if (IsFirstFull) return;
        IsFirstFull = true;
        PlayFullAnimation();
        Stage.Bus.Send(PigFullPanel.OpenPigFullPanelMsg);
    }

    void PlayFullAnimation()
    {
        // An end that still lies ahead is kept: a level gained after 200 seconds leaves 100, not a
        // fresh 300.
        if (StoredEnd == null)
            SharedPrefs.SetLong(Preference,
                TimeUtils.ConvertDateToLongMilliSeconeds(SystemTime.Now.AddSeconds(FullDurationTime)));
        ShowUntil(StoredEnd);
    }

    void ShowUntil(DateTime? end)
    {
        pigDateTime = end;
        MonoFun.FindSceneObjectAndSetActive(Node, "Look", end != null);
        PlayAnimation(end == null ? "hide" : "idle");
        // True makes PigNormal visible, whatever the message's name suggests.
        Stage.Bus.Send(PigNormal.HideMsg, end == null);
    }

    protected override void Update()
    {
        if (pigDateTime is { } end && end <= SystemTime.Now) ShowUntil(null);
    }
}
