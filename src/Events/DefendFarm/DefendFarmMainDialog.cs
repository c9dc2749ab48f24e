/*
 * Draws the pasture from the farm manager's state: cows, awards, countdowns, the guide and, once
 * the herd is lost, the failure panel. The manager holds the cows that are left and a record of
 * those the player last saw, and InitCowPanel plays the difference as cows leaving. The award
 * panel follows the same pair, showing the old awards first and then running the coins to the new
 * amount. InitUI sets all this up, while OnSuccess is for callers to show the win.
 */
namespace Events.DefendFarm;

/// <summary>The pasture. Cows that were lost since the player last looked are seen leaving.</summary>
public sealed class DefendFarmMainDialog : UIDialog
{
    [Child("ContentPanel/AwardPanel")] DefendFarmAwardPanel mDefendFarmAwardPanel = null!;
    int mFailIndex = 1;

    static DefendFarmManager Farm => DefendFarmManager.Instance;

    /// <summary>It opens over the warning that announces it, which sells a booster when it has closed.</summary>
    protected override bool HidesView => false;

    public override void InitUI()
    {
        base.InitUI();
        Listen(DefendFarmManager.MainCloseMsg, Close);
        // Recording the herd on the way out makes it the one last seen, so losses played now
        // aren't played again at the next visit.
        AddCloseOnClick(Farm.RecordCows);
        SetMyBackGroundMusic("farm_background");
        InitCowPanel();
        InitGuide();
        // An empty pasture during a defence isn't a failure yet; both conditions must hold.
        if (!Farm.IsDefending && Farm.mCowList.Count == 0) OnFail();
        Node.Write("Top/Currency/Text", Farm.mDefendCount);
        Node.Switch("Ledge", Farm.IsDefending);
        Node.Switch("Ledge/BtnBooster", !Farm.IsFenceFull);
        Node.Switch("Top/Time", Farm.IsDefending);
        CountdownText.Start(Node, "Top/Time/Text", Farm.mEndTime);
        // Rounds count from 0, so mRound 0 reads ATTACK 1. The doubled braces leave a plain {0} in
        // the string for the countdown to fill.
        CountdownText.Start(Node, "Ledge/Attack/Text", Farm.GetNowRoundTime(),
            format: $"ATTACK {Farm.mRound + 1}/{DefendFarmManager.Rounds} IN {{0}}");
    }

    void InitCowPanel()
    {
        List<Node> lost = [];
        foreach (var (index, cow) in Node.Find("ContentPanel/Cows")!.Children.Index())
        {
            if (Farm.mCowList.Contains(index)) continue;
            // With cows 0 and 1 left and 0, 1 and 3 on record, 3 stays visible for its exit, while
            // 2 and 4 were gone before and are hidden at once.
            if (Farm.mCowListRecord.Contains(index)) lost.Add(cow);
            else cow.ActiveSelf = false;
        }
        if (lost.Count == 0)
        {
            mDefendFarmAwardPanel.InitNowAwardList();
            return;
        }
        // The old awards stand for a second, so the player sees what there was before the cows
        // leave and the coins change.
        mDefendFarmAwardPanel.InitOldAwardList();
        this.After(1, () =>
        {
            mDefendFarmAwardPanel.InitCowRewardList();
            foreach (var cow in lost) MonoFun.FindAnimatorSetTrigger(cow, "", "hide");
            AudioEntity.Instance.PlayEffect("buling");
        });
    }

    void InitGuide()
    {
        if (!Farm.IsGuide) return;
        Farm.OnGuideShown();
        var guide = Node.Find("GuidePanel")!;
        guide.ActiveSelf = true;
        var toggle = guide.Get<Toggle>("SkipPanel/BtnSwitch")!;
        toggle.IsOn = DefendFarmManager.EnableShowNotify;
        // Added after the toggle has its starting value, so that setting it doesn't count as the
        // player's choice.
        toggle.Changed.Add(static on => DefendFarmManager.EnableShowNotify = on);
        guide.OnTap("SkipPanel/BtnSkip", () => Fade.Out(guide));
        guide.OnCalmTap("BlackMask", () =>
        {
            var page = Farm.GuideIndex;
            if (page >= 4)
            {
                Fade.Out(guide);
                return;
            }
            // Page 1 swaps panel 1 for panel 2; later pages swap children of panel 2, so a tap on
            // page 2 hides 2/2 and shows 2/3. On page 4 the tap fades the guide out.
            guide.Switch(page == 1 ? "1" : $"2/{page}", false);
            guide.Switch(page == 1 ? "2" : $"2/{page + 1}", true);
            Farm.GuideIndex++;
        });
    }

    public void OnSuccess()
    {
        SetMyBackGroundMusic("bgm_succese");
        Fade.In(Node.Find("SuccessPanel"));
        Node.OnTap("SuccessPanel/BlackMask", Close);
    }

    void OnFail()
    {
        SetMyBackGroundMusic("bgm_fail", loop: false);
        Fade.In(Node.Find("FailPanel"));
        // The farmer speaks of tomorrow's herd.
        if (Farm.GetExpireDateTime() <= ServerTime.Tomorrow)
            Node.Find("FailPanel/2")!.Write("Text", "That was the last herd for now. Next time we'll be ready.");
        Node.OnCalmTap("FailPanel/BlackMask", () =>
        {
            Node.Switch("FailPanel/1", false);
            Node.Switch("FailPanel/2", true);
            // Counting starts at 1: the first tap compares 1 and only turns to the second panel,
            // and the next compares 2 and closes.
            if (mFailIndex++ == 2) Close();
        });
    }
}
