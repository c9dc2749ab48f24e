/*
 * Shows one button for the daily missions, the pass and the diamond challenge together. Bus
 * messages lead to RefreshButtonUI, which picks the animation, updates the red point from Waiting
 * and sets the countdown; a tap opens the missions window only in the Normal state. The virtual
 * members let a derived button supply its own count, level, lock and countdown.
 */
using Events.Missions.Daily;
using Events.Missions.Diamonds;
using Events.Missions.Pass;

namespace Events.Missions;

/// <summary>Opens the missions window from the lobby, and counts what waits there.</summary>
public class MissionButton : BackLoadButton
{
    protected static DailyMissionManager Daily => DailyMissionManager.Instance;
    protected static MissionPassManager Pass => MissionPassManager.Instance;

    /// <summary>
    /// The daily red point adds 1 at most, and the other three parts add their counts: a red point,
    /// 2 missions, 3 pass rewards and 1 diamond item give 7.
    /// </summary>
    protected virtual int Waiting => (Daily.GetDailyMissionRedPoint() ? 1 : 0) + Daily.GetNoDoneMissioCount()
        + Pass.GetMyCollectAllRewardList().Count
        + MissionDiamondChallengeManager.Instance.GetDiamondChallengeRedPointCount();

    protected virtual int Level => Daily.GetDailyMissionLv();

    protected virtual bool Locked => Daily.CheckMissionLevel();

    /// <summary>
    /// Loading is judged by the pass's bundles alone, here and in RefreshButtonUI.
    /// </summary>
    public override bool IsMyBackLoadBundle(string fileName) => Pass.mBundleLoader.IsMyBackLoadBundle(fileName);
    public override int GetBackLoadBundleLoadedCount() => Pass.mBundleLoader.GetBackLoadBundleLoadedCount();
    public override int GetBackLoadBundleAllCount() => Pass.mBundleLoader.GetAllBackLoadBundleCount();

    protected override void Created()
    {
        base.Created();
        foreach (var message in new[] { MissionMsg.Switched, MissionMsg.Power, MissionMsg.Pass, MissionMsg.Points })
            Listen(message, RefreshButtonUI);
        Listen(MissionMsg.DiamondTasks, RefreshButtonUI);
        Listen(MissionMsg.DiamondReward, RefreshButtonUI);
        Node.Write("LockTipPanel/Animation/Text", LockText(Level));
        Node.Write("Level/Text", $"LEVEL {Level}");
        Node.Write("Level", $"LV {Level}");
    }

    public override void RefreshButtonUI()
    {
        // The lock is tested first, so a locked button looks locked even while its bundles load.
        PlayAnimation(Locked ? Lock : Pass.mBundleLoader.IsAllBackLoadBundleLoad() ? Normal : Disable);
        Node.Get<RedPointUI>("RedPoint")!.RefreshUI(Waiting);
        CountDown();
    }

    protected virtual void CountDown()
    {
        if (Daily.GetMissionNodeTask() is { } day)
            CountdownText.Start(Node, "ExpireTIme/Text", day.endDateTime, Daily.UpdateStatus);
    }

    public override void OnButtonClick()
    {
        if (Locked) Node.Get<CommonAniTipPanel>("LockTipPanel")!.OnCommonAniTipButtonClick();
        // Stops locked taps, after their tip, and taps while bundles load, so the trace below
        // records only taps that open the window.
        if (currentTrigger != Normal) return;
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
        MissionMainPanelDialog.Open();
    }
}
