/*
 * Shows the daily gift in one of three states: to be collected, waiting for tomorrow, or finished
 * on the last day. OnDailyReward redraws it when created and again when the reward dialog closes.
 * When the countdown ends, GoOn closes the window around it and goes to the lobby.
 */
using Game.Actions.Awards;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Lobby;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Welcome;

/// <summary>Today's gift; once it is taken, tomorrow's with the time until then.</summary>
public sealed class WelcomeHomeDailyRewardItem : Component
{
    protected override void Created()
    {
        FindButtonAndSetOnClick(Node, "BtnAccept",
            () => BonusViews.Open<WelcomeHomeDailyRewardDialog>(closed: OnDailyReward));
        OnDailyReward();
    }

    public void OnDailyReward()
    {
        if (Destroyed) return;
        var (home, taken) = (WelcomeHomeManager.Instance, WelcomeHomeManager.IsCollectDaiylyReward());
        // Tomorrow's gift is shown only if a day remains. On the last of 7 days the remainder is
        // 0, so the index stays at 6 and Done appears instead.
        var tomorrow = taken && home.GetRemainDays() > 0;
        FindTextAndSetText(Node, "Title", tomorrow ? "TOMORROW" : home.GetNowWelcomeHomeDayText());
        FindSceneObjectAndSetActive(Node, "BtnAccept", !taken);
        FindSceneObjectAndSetActive(Node, "TimeText", tomorrow);
        FindSceneObjectAndSetActive(Node, "Done", taken && !tomorrow);
        Node.ShowState(taken ? "done" : "collect");
        var shown = home.GetDailyRewardListByIndex(home.GetWelcomeHomeDay() + (tomorrow ? 1 : 0));
        AwardRow.Fill(Node, "AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(shown));
        CountdownText.Start(Node, "TimeText", TimeUtils.ToDateTimeFromMillTimeStamp(GroupConfig.NextDay),
            () => this.LeadOn(1, GoOn), form: TimeForm.AllHours);
    }

    /// <summary>Who has watched the time run out gets the next gift as if he had tapped for it.</summary>
    void GoOn()
    {
        if (!NewDay.IsDue || Node.GetAbove<UIDialog>() is not { } window) return;
        // Registered before Close, so that the lobby opens only once the window is gone.
        window.AfterClose(static () => DialogManagerInstance.OpenSceneExchange(null, null, "Lobby"));
        window.Close();
    }
}
