/*
 * Draws the cell of one reward and handles its tap. Each refresh stores the level, the lane and
 * the state, and OnTap chooses by that stored state, which is as old as the last refresh.
 */
namespace Events.Missions.Pass;

/// <summary>One reward on the track: a tap collects it, offers the pass, or says what it is.</summary>
public sealed class MissionPassLvAward : Component
{
    AwardNode? mAwardNode;
    int myLv;
    bool IsBuyAward;
    string mAniTrigger = "", _limit = "";

    static MissionPassManager Pass => MissionPassManager.Instance;

    static string TimeLeft => CountdownText.Write(Pass.TimeLimitDateTime - ServerTime.Now, TimeForm.Hours);

    protected override void Created() => Node.OnTap("", OnTap);

    /// <param name="limit">For the extra of a time-limited level, its state.</param>
    public void RefreshMissionPassLvAward(MissionChallengeLv level, bool paid, string limit = "")
    {
        (myLv, IsBuyAward, _limit, mAwardNode) = (level.lv, paid, limit, Pass.Awards(level, paid).FirstOrDefault());
        // The first award stands for the level in this lane; without one the cell is hidden.
        Node.ActiveSelf = mAwardNode != null;
        if (mAwardNode == null) return;
        // The order matters: an expired extra stays "none", an award that the player can't use yet
        // is "lock" even at a reached level, and only then does the track's own state count.
        mAniTrigger = limit == "none" ? limit : mAwardNode.IsUnlock() ? Pass.GetAwardAniTriggerByLv(myLv, paid)
            : "lock";
        var past = mAniTrigger is "done" or "none";
        Node.ShowAward(mAwardNode);
        Node.Get<Image>("Cell")!.Style = past ? "cellTaken" : mAniTrigger == "collect" ? "cellReady"
            : paid ? "cellGold" : "cellFree";
        Node.Get<Image>("Icon")!.Alpha = past ? 0.55f : 1;
        Node.Switch("Done", mAniTrigger == "done");
        Node.Switch("Lock", mAniTrigger == "lock");
        Node.Switch("Ready", mAniTrigger == "collect");
        Node.ShowState(mAniTrigger == "normal" ? "doing" : mAniTrigger, myLv);
    }

    void OnTap()
    {
        if (mAwardNode == null) return;
        // Without the pass at level 10, a tap on the paid reward of level 8 offers the pass, while
        // one on level 12 shows a tip.
        if (mAniTrigger == "collect") Pass.OnSingleLevel(myLv, IsBuyAward);
        else if (mAniTrigger == "lock" && IsBuyAward && !Pass.IsBuyUnlock() && Pass.GetCurrentChallengeLevel() >= myLv)
            Pass.Open<MissionPassBuy4EndDialog>(MissionPassManager.Deal);
        else MissionPassLvAwardTipPanel.ShowAt(Node, _limit switch
        {
            "doing" => $"Reach level {myLv} in {TimeLeft} to win",
            "none" => $"Time over, This {mAwardNode.InWords()} reward has expired",
            _ => mAwardNode.IsUnlock() ? MissionViews.InWords([mAwardNode]) : mAwardNode.GetLockText(),
        });
    }
}
