using Engine.Controls;
using Game.Actions;
using Game.Actions.Awards;
using Game.Dialogs;
using Game.Features.Kit;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Welcome;

/// <summary>The house: a tab for each day with its tasks, the track of hearts with its boxes, and the gift of the day.</summary>
public sealed class WelcomeHomeMainDialog : ShowingUIDialog
{
    int _day;

    static WelcomeHomeManager Home => WelcomeHomeManager.Instance;

    Node Panel => Node.Find("ContentPanel")!;
    IReadOnlyList<Node> Tabs => Panel.Find("Days")!.Children;
    IReadOnlyList<Node> Boxes => Panel.Find("Boxes")!.Children;

    public override void InitUI()
    {
        base.InitUI();
        _day = Home.GetWelcomeHomeDay();
        if (WelcomeHomeManager.Record is { } record) CountdownText.Start(Node, "Top/Time/Text", record.EndTime, Close, form: TimeForm.DaysUpper);
        foreach (var (day, tab) in Tabs.Index()) FindButtonAndSetOnClick(tab, "", () => SelectDay(day));
        var bar = Panel.Find("Slider")!;
        bar.Get<Slider>()!.Value = (float)WelcomeHomeManager.GetWelcomeHomeScore() / Home.MaxScore;
        foreach (var (index, box) in Boxes.Index())
        {
            var row = Home.GetBoxRewardListByIndex(index);
            var score = DictionaryUtil.GetIntByKey(row, "Score");
            box.ActiveSelf = row != null;
            box.Get<RewardChest>()!.Fill(score, DictionaryUtil.GetListValue(row?.Copy(), "Reward"));
            box.LocalPosition = box.LocalPosition with { X = bar.LocalPosition.X + bar.Size.X * ((float)score / Home.MaxScore - 0.5f) };
            FindButtonAndSetOnClick(box, "", () => OpenBox(index));
        }
        FindButtonAndSetOnClick(Panel, "DailyReward/BtnAccept", () => BonusViews.Open<WelcomeHomeDailyRewardDialog>(closed: Refresh));
        FindButtonAndSetOnClick(Panel, "BtnOffers", () => BonusViews.Open<WelcomeHomeOfferDialog>(closed: Refresh));
        FindButtonAndSetOnClick(Node, "Top/BtnInfo", static () => IDialogOpener.Current.Open(new("WelcomeHomeRuleDialog", null, AtOnce: true)));
        Listen(WelcomeHomeManager.OnRefreshWelcomeHomeTaskMsg, Refresh);
        Refresh();
    }

    public override void Refresh()
    {
        if (Destroyed) return;
        var (today, score) = (Home.GetWelcomeHomeDay(), WelcomeHomeManager.GetWelcomeHomeScore());
        foreach (var (day, tab) in Tabs.Index())
        {
            FindSceneObjectAndSetActive(tab, "On", day == _day);
            FindSceneObjectAndSetActive(tab, "Lock", day > today);
            FindSceneObjectAndSetActive(tab, "Badge", day <= today && Home.GetTasksOfDay(day).Exists(static task => task.IsTaskCollect()));
        }
        var tasks = Home.GetTasksOfDay(_day);
        foreach (var (index, item) in Panel.Find("Tasks")!.Children.Index())
            item.Get<WelcomeHomeTaskItem>()!.OnInitTask(tasks.ElementAtOrDefault(index));
        FindTextAndSetText(Panel, "Score/Text", $"{score}/{Home.MaxScore}");
        this.After(0.1, () => Panel.Get<SliderSmoothMgr>("Slider")!.SetValueSmooth((float)score / Home.MaxScore));
        foreach (var (index, box) in Boxes.Index())
            box.Get<RewardChest>()!.Show(WelcomeHomeManager.CheckBoxRewardIsCollect(index), Home.IsBoxReady(index));
        FindSceneObjectAndSetActive(Panel, "BtnOffers", WelcomeHomeOfferDialog.IsOpen);
        OnDailyReward(today);
    }

    void OnDailyReward(int today)
    {
        var (gift, taken) = (Panel.Find("DailyReward")!, WelcomeHomeManager.IsCollectDaiylyReward());
        var over = taken && Home.GetRemainDays() <= 0;
        FindTextAndSetText(gift, "Title", taken && !over ? "TOMORROW" : Home.GetNowWelcomeHomeDayText());
        FindSceneObjectAndSetActive(gift, "BtnAccept", !taken);
        FindSceneObjectAndSetActive(gift, "TimeText", taken && !over);
        FindSceneObjectAndSetActive(gift, "Done", over);
        var shown = Home.GetDailyRewardListByIndex(taken && !over ? today + 1 : today);
        AwardRow.Fill(gift, "AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(shown));
        CountdownText.Start(gift, "TimeText", TimeUtils.ToDateTimeFromMillTimeStamp(GroupConfig.NextDay), form: TimeForm.AllHours);
    }

    void SelectDay(int day)
    {
        if (day > Home.GetWelcomeHomeDay()) return;
        _day = day;
        Refresh();
    }

    void OpenBox(int index)
    {
        if (Home.IsBoxReady(index)) BonusViews.Open<WelcomeHomeBoxRewardDialog>(dialog => dialog.OnCollectBoxReward(index), Refresh);
        else Boxes[index].Get<RewardChest>()!.ToggleTip();
    }
}
