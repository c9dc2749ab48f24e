using Events.Missions.Daily;
using Events.Missions.Diamonds;
using Game.Slots.Runtime;

namespace Events.Missions;

/// <summary>
/// Beside the reels, with two faces: the daily mission and this machine's diamond task. It turns to the one that has
/// news, or where the player turns it.
/// </summary>
public sealed class MissionPanelInMachine : SlotLeftPanelBase
{
    [Child("Panel/Daily")] DailyMissionSingleTaskPanel dailyFace = null!;
    [Child("Panel/Diamond")] DiamondChallengeSingleTaskPanel diamondFace = null!;
    BaseTask? _announced, _announcedDiamond;
    string? _described;
    bool _showsDiamond;

    static DailyMissionManager Daily => DailyMissionManager.Instance;

    static BaseTask? DiamondTask => DiamondChallengeSingleTaskPanel.mCurrentTask;

    protected override void Created()
    {
        base.Created();
        foreach (var message in new[] { MissionMsg.Switched, MissionMsg.Power, MissionMsg.Refreshed })
            Listen(message, RefreshButtonUI);
        // Missions that open are told here, and the other face may still be locked.
        Listen("LevelUpMag", () => Turn(_showsDiamond && !NewMissionTip.CheckMissionLevel()));
        foreach (var message in new[] { "OnSceneInit", MissionMsg.DiamondTasks, MissionMsg.DiamondClosed })
            Listen(message, OnSwitchMissionTaskMsg);
        Listen(MissionMsg.Spun, OnRefreshMissionProcessMsg);
        // The win of a bonus game comes after the news of its spin.
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, AnnounceFinished);
        Node.OnCalmTap("Panel/BtnTurn", () => Turn(!_showsDiamond));
        Node.Write("MissionPanelLockTip/Animation/Text", $"REACH LEVEL {Daily.GetDailyMissionLv()} TO UNLOCK");
        OnSwitchMissionTaskMsg();
    }

    public void RefreshButtonUI()
    {
        (dailyFace.Node.ActiveSelf, diamondFace.Node.ActiveSelf) = (!_showsDiamond, _showsDiamond);
        Node.Switch("Panel/BtnTurn", _showsDiamond || DiamondChallengeSingleTaskPanel.Runs);
        if (_showsDiamond) diamondFace.RefreshButtonUI();
        else dailyFace.RefreshButtonUI();
    }

    void Turn(bool toDiamond)
    {
        _showsDiamond = toDiamond;
        RefreshButtonUI();
    }

    /// <summary>
    /// A diamond task that is new here is described, as soon as no window covers the panel. One that waits to be
    /// collected shows again after a daily mission.
    /// </summary>
    void OnSwitchMissionTaskMsg()
    {
        if (ShowingUIDialog.IsShowing || DiamondTask?.token == _described)
        {
            Turn(_showsDiamond || DiamondTask?.IsTaskCollect() == true);
            return;
        }
        _described = DiamondTask?.token;
        Turn(DiamondTask != null && Daily.GetCurrentMission()?.IsTaskCollect() != true);
        this.After(1, () =>
        {
            if (currentAniTrigger is "out" or "hide" || DiamondTask is not { } task) return;
            Node.Write("MissionDescriptionTip/Animation/Text", task.GetTaskDescription().ToUpperInvariant());
            Node.Get<CommonAniTipPanel>("MissionDescriptionTip")!.OnOpenAniTipButtonClick();
        });
    }

    void OnRefreshMissionProcessMsg()
    {
        var (daily, diamond) = (Daily.GetCurrentMission(), DiamondTask);
        if (daily?.IsVaildTime() == false) Daily.UpdateStatus();
        if (diamond?.IsVaildTime() == false) MissionDiamondChallengeManager.Instance.UpdateStatus();
        RefreshButtonUI();
        if (new[] { daily, diamond }.Any(static task => task?.IsTaskDoing() == true && task.IsReset()))
            Stage.Bus.Send(MissionMsg.Reset);
        AnnounceFinished();
    }

    void AnnounceFinished()
    {
        Announce(DiamondTask, ref _announcedDiamond, MissionMsg.DiamondCompleted);
        // No spin counts for the next mission before this one is claimed.
        if (Announce(Daily.GetCurrentMission(), ref _announced, MissionMsg.Completed))
            this.After(1.5f, static () => BetweenSpins.Announce(OpenForReward, leaves: true));
    }

    bool Announce(BaseTask? task, ref BaseTask? last, string message)
    {
        if (task?.IsTaskCollect() != true || task == last) return false;
        last = task;
        Turn(message == MissionMsg.DiamondCompleted);
        TakeTurn();
        Stage.Bus.Send(message);
        return true;
    }

    static void OpenForReward()
    {
        if (!ShowingUIDialog.IsShowing && Daily.GetCurrentMission()?.IsTaskCollect() == true) Daily.OpenForReward();
    }
}
