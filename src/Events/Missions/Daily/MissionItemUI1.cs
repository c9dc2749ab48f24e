/*
 * Draws one mission and carries its claim through to the end. MissionItemUIInit and
 * InitPowerMissionPanel both go through Show, which sets every part anew, so an item can be reused
 * for another task. A claim runs from TestCollectTaskAward over the handover of rewards to
 * MissionStarFly and then Finish. The manager already holds the new state when the reply comes,
 * but the views are told to switch only when the stars have landed.
 */
using Events.Missions.Pass;

namespace Events.Missions.Daily;

/// <summary>
/// One mission of the chain, or the power mission: progress, rewards, claiming and finishing for gems.
/// </summary>
public sealed class MissionItemUI1 : Component
{
    public const string Unlock_Description_Text = "UNLOCK BY COMPLETING PREVIOUS MISSION!";

    /// <summary>
    /// Counts from 0, while the text shown to the player counts from 1. InitPowerMissionPanel
    /// leaves it as it is.
    /// </summary>
    int mUIIndex;
    long _gems;
    bool IsCollecting;

    public BaseTask? myBaseTask { get; private set; }

    static DailyMissionManager Daily => DailyMissionManager.Instance;
    static DailyMissionChallengeManager Challenge => DailyMissionChallengeManager.Instance;

    protected override void Created()
    {
        Node.OnTap("BtnAccept", TestCollectTaskAward);
        // The task cannot be null here as long as the button shows, because Show switches it on
        // only for a task in progress.
        Node.OnTap("UseGemBtn", () => UseGemsCommonDialog.Ask<UseGemsCompleteMissionDialog>(_gems, dialog =>
            dialog.CompleteMission(_gems, myBaseTask!, static () => Stage.Current.Bus.Send(MissionMsg.Switched))));
        Node.OnTap("ExtraBox", () => MissionPassLvAwardTipPanel.ShowAt(Node.Find("ExtraBox")!,
            MissionViews.InWords(Challenge.GetAwardListByOrder(mUIIndex))));
    }

    public void InitPowerMissionPanel(BaseTask baseTask)
    {
        Show(baseTask, Daily.GetCompleteGemsByPowerMission());
        // Has no place in the chain, and so no box of the challenge.
        Node.Switch("ExtraBox", false);
    }

    public void MissionItemUIInit(BaseTask? baseTask, int uiIndex, bool showGoldKey)
    {
        mUIIndex = uiIndex;
        Show(baseTask, Daily.GetCompleteGemsByDailyMission(uiIndex));
        // A null task is a mission not yet unlocked. It counts as open, since null differs from
        // true.
        var open = baseTask?.IsTaskDone() != true;
        Node.Switch("GoldKey", showGoldKey && open && MissionNeighbours.VaultRuns());
        Node.Switch("ExtraBox", open && Challenge.IsUnlock);
    }

    void Show(BaseTask? task, long gems)
    {
        (myBaseTask, _gems) = (task, gems);
        Node.ShowState(task.State(), mUIIndex);
        Get<Image>()!.Style = task?.IsNowTask() == true ? "missionNow" : "missionLater";
        Node.Switch("Slider", task != null);
        Node.Switch("LockText", task == null);
        Node.Switch("UseGemBtn", task?.IsTaskDoing() == true);
        Node.Switch("BtnAccept", task?.IsTaskCollect() == true);
        Node.Switch("Done", task?.IsTaskDone() == true);
        Node.Write("UseGemBtn/Gems/Text", gems);
        Node.Write("LockText", Unlock_Description_Text);
        // A known task brings its own star count. For a locked one the pass gives the number,
        // doubled here while the booster runs: 2 become 4.
        var stars = task?.GetMissionStarCount()
            ?? MissionPassManager.Instance.GetDailyMissionStarByIndex(mUIIndex) * (Booster.Stars.Runs ? 2 : 1);
        // Before the pass opens, nobody knows those of later missions.
        Node.Switch("StarPanel", stars > 0);
        Node.Write("StarPanel/Text", stars);
        Node.Switch("StarPanel/BoosterBuff", Booster.Stars.Runs);
        // Only the first earned award that is not of a "Mission" type gets the single place for a
        // prize.
        var prize = task?.GetAwardNodeList()
            .Find(static award => !award.CheckTypeContainsKey("Mission") && award.IsEarned);
        Node.Switch("Award", prize != null);
        // A locked mission has no progress to draw, so it gets its number and a lock, and the rest
        // is left out.
        if (task == null)
        {
            Node.Write("Description", $"Mission {mUIIndex + 1}");
            MonoFun.FindImageAndSetTexture(Node, "Well/Icon", "lock");
            return;
        }
        Node.ShowTask(task);
        if (prize != null) Node.Find("Award")!.ShowAward(prize);
    }

    public void TestCollectTaskAward()
    {
        // The task is kept in a local, because the item may show another one by the time the reply
        // and the animations are through. IsCollecting stops a second tap from sending a second
        // claim.
        if (IsCollecting || myBaseTask is not { } task || !task.IsTaskCollect()) return;
        IsCollecting = true;
        task.CollectTaskAward((reply, success) =>
        {
            IsCollecting = false;
            if (!success) return;
            MissionNeighbours.Claimed.Run(reply ?? []);
            Daily.OnCollectAwardResponse(reply);
            Challenge.OnCollectDailyMissionAwardResponse();
            Rewards.HandOverAfter<MissionMainPanelDialog>(0, reply, BaseTask.CollectTaskAward_Key, () =>
            {
                // A claim made by itself skips both news and advertisement, so that the spins go
                // on. One opened by a spin but touched by the player skips only the news.
                if (Daily.CheckAutoCollectDailyMission()) MissionStarFly(() => Finish(task));
                else if (Daily.OpenedBySpin) Go();
                else MissionNeighbours.ShowNews(Go);
            });

            void Go() => MissionStarFly(() => SlotEventPoint.OnAdSpeicalRewards(() => Finish(task)));
        }, isCreateEvent: false);
    }

    void MissionStarFly(Action next)
    {
        var bus = Stage.Current.Bus;
        bus.Send(MissionMsg.Collected);
        // If the item is gone, nothing can fly, but the messages and the next step must still
        // follow, or the claim would never be finished.
        if (Destroyed) Landed();
        else
        {
            Node.Switch("BtnAccept", false);
            Node.Find("StarPanel/Icon")!.Fly(MissionMainCommonPanel.Star, Landed, 3);
            if (Node.Find("ExtraBox") is { ActiveSelf: true } box)
                box.Fly("ContentPanel/DailyMissionPanel/Prize/Chest", () => bus.Send(MissionMsg.BoxLanded));
        }

        // Switched goes out before next, so the views have turned to the new mission before any
        // further dialog is asked for.
        void Landed()
        {
            bus.Send(MissionMsg.StarLanded);
            bus.Send(MissionMsg.Switched);
            next();
        }
    }

    static void Finish(BaseTask claimed)
    {
        Daily.CheckTodayMissionAllDone(isInit: false);
        // The final award belongs to the chain. Without the first test, claiming the power mission
        // would bring it up again, as the chain is still done then. The power mission is announced
        // after it.
        if (claimed != Daily.GetPowerMission() && Daily.CheckMissionListAllDone())
            Challenge.CheckShowFinalAward(Daily.CheckPowerMission);
    }
}
