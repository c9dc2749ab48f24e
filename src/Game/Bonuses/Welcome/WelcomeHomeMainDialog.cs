/*
 * Shows the tasks of a chosen day and lets the player move between the days reached so far. _day
 * is the chosen tab, counted from 0 like the manager's days, and starts at today. Refresh redraws
 * tabs, tasks and the offers button from the manager; it runs on opening, on a change of tab,
 * after the offers close and whenever new task data is announced.
 */
using Game.Actions;
using Game.Dialogs;
using Game.Features.Kit;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Welcome;

/// <summary>
/// The house: a tab for each day with its tasks, the track of hearts with its boxes, and the gift of the day.
/// </summary>
public sealed class WelcomeHomeMainDialog : ShowingUIDialog
{
    int _day;

    static WelcomeHomeManager Home => WelcomeHomeManager.Instance;

    Node Panel => Node.Find("ContentPanel")!;
    IReadOnlyList<Node> Tabs => Panel.Find("Days")!.Children;

    public override void InitUI()
    {
        base.InitUI();
        _day = Home.GetWelcomeHomeDay();
        // Without a record there is no end to count down to, but the rest is still drawn.
        if (WelcomeHomeManager.Record is { } record)
            LastCall.CountDown(this, record.EndTime, form: TimeForm.DaysUpper);
        foreach (var (day, tab) in Tabs.Index()) FindButtonAndSetOnClick(tab, "", () => SelectDay(day));
        FindButtonAndSetOnClick(Panel, "BtnOffers", () => BonusViews.Open<WelcomeHomeOfferDialog>(closed: Refresh));
        FindButtonAndSetOnClick(Node, "Top/BtnInfo",
            static () => IDialogOpener.Current.Open(new("WelcomeHomeRuleDialog", null, AtOnce: true)));
        Listen(WelcomeHomeManager.OnRefreshWelcomeHomeTaskMsg, Refresh);
        Refresh();
        StateMark.Enter(Panel.Find("Tasks"));
    }

    public override void Refresh()
    {
        if (Destroyed) return;
        var today = Home.GetWelcomeHomeDay();
        foreach (var (day, tab) in Tabs.Index())
        {
            FindSceneObjectAndSetActive(tab, "On", day == _day);
            FindSceneObjectAndSetActive(tab, "Lock", day > today);
            // A later day may already have tasks, but its badge stays off while the tab is locked.
            FindSceneObjectAndSetActive(tab, "Badge",
                day <= today && Home.GetTasksOfDay(day).Exists(static task => task.IsTaskCollect()));
        }
        var tasks = Home.GetTasksOfDay(_day);
        // Items beyond the day's tasks are passed null: with five items and three tasks, the last
        // two get none.
        foreach (var (index, item) in Panel.Find("Tasks")!.Children.Index())
            item.Get<WelcomeHomeTaskItem>()!.OnInitTask(tasks.ElementAtOrDefault(index), _day);
        FindSceneObjectAndSetActive(Panel, "BtnOffers", WelcomeHomeOfferDialog.IsOpen);
    }

    void SelectDay(int day)
    {
        // Days ahead can't be chosen, and a tap on the open tab changes nothing.
        if (day > Home.GetWelcomeHomeDay() || day == _day) return;
        _day = day;
        Refresh();
        StateMark.Enter(Panel.Find("Tasks"));
    }
}
