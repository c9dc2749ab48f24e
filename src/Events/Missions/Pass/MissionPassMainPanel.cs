/*
 * Shows the track as a list of rows and, beside it, the prize and the buttons, all drawn from the
 * manager's current state. RefreshUI runs again on the pass's message. Showing the tab, or the
 * message that bought levels have been presented, glides the list to the player's level, and the
 * end of that glide may start the guide to the chest.
 */
namespace Events.Missions.Pass;

/// <summary>The pass's tab: free awards above, paid ones below, the rocket at the player's level.</summary>
public sealed class MissionPassMainPanel : MissionPanelBase
{
    [Child("List")] ListView list = null!;
    Motion? _toPlayer;

    static MissionPassManager Pass => MissionPassManager.Instance;

    protected override void Created()
    {
        RefreshOn(MissionMsg.Pass);
        // Sent when the news of a level or of the pass has been closed, so the glide isn't hidden
        // behind it.
        Listen(MissionMsg.LevelsBought, JumpToCurrentChallengeLv);
        Node.OnTap("BtnLevel", () => Pass.Open<MissionPassBuy1EndDialog>(MissionPassManager.Deal));
        Node.OnTap("BtnUnlockMissionPass", () => Pass.Open<MissionPassBuy4EndDialog>(MissionPassManager.Deal));
        Node.OnTap("BtnCollectAll", () => Pass.OnBtnCollectAllClick());
        Node.OnTap("BtnJumpNowLv", () => mLoopListViewJump(Pass.GetCurrentChallengeLevel()));
        Node.OnTap("BtnJumpNowLimitLv", () => mLoopListViewJump(Pass.mPlayerMissionChallengeLv.limitLv));
        Node.OnTap("Prize/Plate", () => mLoopListViewJump(Pass.MissionChallengeLvList.Count));
        Node.OnTap("Prize/Chest", () => Pass.OpenMissionChestDialog());
        Node.OnTap("Prize/BtnInfo", () => MissionPassLvAwardTipPanel.ShowAt(Node.Find("Prize/BtnInfo")!,
            $"After level {Pass.MissionChallengeLvList.Count} your stars fill this chest with coins."));
    }

    protected override void Shown()
    {
        base.Shown();
        JumpToCurrentChallengeLv();
        // A level whose time is up has made way for the next.
        if (Pass.TimeLimitDateTime < ServerTime.Now) Pass.UpdateStatus();
    }

    public override void RefreshUI()
    {
        var (levels, done) = (Pass.MissionChallengeLvList, Pass.IsMissionChallengeDone());
        if (list.Filled) list.Refresh();
        else list.Fill(levels.Count, static (view, index) =>
        {
            var level = Pass.MissionChallengeLvList[index];
            // The row's kind must match the test in MissionPassLvItem, which fills the second pair
            // of cells for just those levels that have an extra.
            var row = view.NewRow(Pass.GetMissionChallengeTimeLimitLvByLv(level.lv) == null ? "Level" : "TimeLimit");
            row.Get<MissionPassLvItem>()!.MissionPassLevelItemPanelRefresh(level);
            return row;
        });
        Node.Write("BtnJumpNowLv/Text", $"LEVEL {Pass.GetCurrentChallengeLevel()}");
        Node.Write("Season", $"SEASON {Pass.Season}");
        Node.Switch("BtnCollectAll", Pass.GetMyCollectAllRewardList().Count > 0);
        Node.Switch("BtnUnlockMissionPass", !Pass.IsBuyUnlock());
        Node.Switch("Bought", Pass.IsBuyUnlock());
        Node.Switch("BtnLevel", !done);
        Node.Switch("Prize/Lock", !done);
        // The current limited level is asked about itself, so the answer is "doing" before its
        // deadline and "done" or "none" otherwise; "lock" can't occur.
        var limited = Pass.GetTimeLimitAniTrigger(Pass.mPlayerMissionChallengeLv.limitLv) == "doing";
        Node.Switch("BtnJumpNowLimitLv", limited);
        if (limited)
            CountdownText.Start(Node, "BtnJumpNowLimitLv/Text", Pass.TimeLimitDateTime, Pass.UpdateStatus,
                form: TimeForm.Hours);
        // The gold lane's share comes with the pass.
        var grand = levels.TakeLast(1).SelectMany(static last =>
            Pass.Awards(last, false).Concat(Pass.IsBuyUnlock() ? Pass.Awards(last, true) : []));
        Node.Write("Prize/Title", done ? "STAR CHEST" : "GRAND PRIZE");
        Node.Write("Prize/Plate/Text", $"LEVEL {levels.Count}");
        // Before the end this sums just the coin awards of the last level; behind it, it is what
        // the chest has gathered.
        Node.Write("Prize/Coins", Utilities.AbbreviateNumberWithOneF(
            done ? Pass.mPlayerMissionChest.reward
                : grand.Where(Rewards.IsCoins).Sum(static award => award.GetCount())));
    }

    void mLoopListViewJump(int lv)
    {
        // Else it would take the list back.
        _toPlayer?.Finish();
        // Level 10 has index 9, so the list is led to index 8, the row before it.
        list.Lead(lv - 2, 0.5f);
    }

    void JumpToCurrentChallengeLv()
    {
        if (!IsPanelShowing) return;
        var lv = Pass.GetCurrentChallengeLevel();
        // The duration grows by 0.0534 a level within its bounds: level 10 gets 1.5, level 35
        // about 1.87 and level 40 gets 2.
        _toPlayer = list.Glide(lv - 2, Math.Clamp(lv * 0.0534f, 1.5f, 2), CheckPlayGuideProgress);
    }

    void CheckPlayGuideProgress()
    {
        // The tab may have been left during the glide, so it is checked again. The guide comes
        // back with later glides until its last step sets IsGuideEnd.
        if (IsPanelShowing && !Pass.IsGuideEnd && Pass.IsMissionChallengeDone()) Node.Window().Switch("Guide", true);
    }
}
