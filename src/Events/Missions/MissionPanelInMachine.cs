using Events.Missions.Daily;
using Events.Missions.Diamonds;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.Missions;

/// <summary>
/// Beside the reels: this machine's diamond task if it has one, else the daily mission, or what was just done.
/// </summary>
public sealed class MissionPanelInMachine : SlotLeftPanelBase
{
    const string DailyPanel = "Panel/Daily", DiamondPanel = "Panel/Diamond";

    BaseTask? _announced, _announcedDiamond;

    static DailyMissionManager Daily => DailyMissionManager.Instance;

    static BaseTask? DiamondTask => MissionDiamondChallengeManager.Instance
        .GetSingleTaskByMachineName(DataConfigManager.GetInstance().LasPlayedMachineConfigName());

    protected override void Created()
    {
        base.Created();
        foreach (var message in new[] { "OnSceneInit", MissionMsg.Switched, MissionMsg.Power, MissionMsg.DiamondTasks })
            Listen(message, RefreshButtonUI);
        Listen(MissionMsg.DiamondClosed, RefreshButtonUI);
        Listen(MissionMsg.Refreshed, RefreshButtonUI);
        Listen(MissionMsg.Spun, OnRefreshMissionProcessMsg);
        Node.OnTap(DailyPanel, () =>
        {
            if (Daily.CheckMissionLevel()) Stage.Bus.Send(SlotControllerConstants.ShowMissionPanelLockTipMsg);
            else MissionMainPanelDialog.Open(MissionMainPanelDialog.Daily);
        });
        Node.OnTap(DiamondPanel, static () => MissionMainPanelDialog.Open(MissionMainPanelDialog.Diamond));
        Node.Write("MissionPanelLockTip/Animation/Text", $"REACH LEVEL {Daily.GetDailyMissionLv()} TO UNLOCK");
        RefreshButtonUI();
    }

    public void RefreshButtonUI()
    {
        var (daily, diamond) = (Daily.GetCurrentMission(), DiamondTask);
        var showsDiamond = diamond != null && daily?.IsTaskCollect() != true;
        Node.Switch(DailyPanel, !showsDiamond);
        Node.Switch(DiamondPanel, showsDiamond);
        var (panel, task) = showsDiamond ? (Node.Find(DiamondPanel)!, diamond) : (Node.Find(DailyPanel)!, daily);
        panel.Switch("Prize", task != null);
        panel.Get<CountdownText>("Slider/Text")?.Stop();
        if (task != null) Show(panel, task, showsDiamond ? "MissionDiamond" : "MissionStar");
        else ShowRest(panel);
    }

    static void Show(Node panel, BaseTask task, string prize)
    {
        panel.Write("Text", task.GetTaskDescription());
        panel.Write("Slider/Text", task.IsTaskCollect() ? "Collect"
            : task is WinInTimeTask ? $"{task.GetMissionText()} spins" : task.GetTaskProcessText());
        panel.Get<SliderSmoothMgr>("Slider")!.SetValueSmooth(task.GetTaskProcess());
        MonoFun.FindImageAndSetTexture(panel, "Icon", MissionViews.Picture(task));
        var count =
            AwardNodeManager.GetAwardNodeFromRewardListByType(task.rewardObjList, prize)?.GetCountInLongType() ?? 0;
        panel.Write("Prize/Text", prize == "MissionDiamond" && Booster.Diamonds.Runs ? count * 2 : count);
    }

    static void ShowRest(Node panel)
    {
        var day = Daily.GetMissionNodeTask();
        panel.Write("Text", day != null ? "All done! More in" : "Daily missions");
        panel.Write("Slider/Text", $"LEVEL {Daily.GetDailyMissionLv()}");
        panel.Get<SliderSmoothMgr>("Slider")!.SetValue(0);
        MonoFun.FindImageAndSetTexture(panel, "Icon", day != null ? "alarm-clock" : "lock");
        if (day != null) CountdownText.Start(panel, "Slider/Text", day.endDateTime, Daily.UpdateStatus);
    }

    void OnRefreshMissionProcessMsg()
    {
        var (daily, diamond) = (Daily.GetCurrentMission(), DiamondTask);
        if (daily?.IsVaildTime() == false) Daily.UpdateStatus();
        if (diamond?.IsVaildTime() == false) MissionDiamondChallengeManager.Instance.UpdateStatus();
        RefreshButtonUI();
        if (new[] { daily, diamond }.Any(static task => task?.IsTaskDoing() == true && task.IsReset()))
            Stage.Bus.Send(MissionMsg.Reset);
        if (Announce(diamond, ref _announcedDiamond, MissionMsg.DiamondCompleted)) TakeTurn();
        if (!Announce(daily, ref _announced, MissionMsg.Completed)) return;
        TakeTurn();
        this.After(1.5f, static () => BetweenSpins.Run(OpenForReward));
    }

    bool Announce(BaseTask? task, ref BaseTask? last, string message)
    {
        if (task?.IsTaskCollect() != true || task == last) return false;
        last = task;
        Stage.Bus.Send(message);
        return true;
    }

    static void OpenForReward()
    {
        if (ShowingUIDialog.IsShowing || Daily.GetCurrentMission()?.IsTaskCollect() != true) return;
        Daily.IsInCompleteTaskBySpinStatus = true;
        MissionMainPanelDialog.Open(MissionMainPanelDialog.Daily);
    }
}
