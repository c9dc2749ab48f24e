/*
 * Keeps the bar, badges, clock and booster button of the missions window in step with the pass.
 * Created wires the taps and bus messages and draws everything once; from then on messages drive
 * it. A gained level goes through FillUp, which runs the bar to full before redrawing, and other
 * progress goes straight to RefreshCommonUI. The handlers share _reached and _filling to choose
 * between the two.
 */
using Events.Missions.Daily;
using Events.Missions.Diamonds;
using Events.Missions.Pass;

namespace Events.Missions;

/// <summary>
/// What all tabs of the missions window share: the pass's bar and clock, red points, the star booster.
/// </summary>
public sealed class MissionMainCommonPanel : Component
{
    public const string Star = "Top/Slider/Star";

    [Child("Top/Slider")] SliderSmoothMgr mSliderSmoothMgr = null!;

    /// <summary>
    /// Levels reached at the last RefreshCommonUI. OnPassChanged compares it with the live count:
    /// going from 3 to 5 fills the bar once, because the refresh afterwards stores 5.
    /// </summary>
    int _reached;
    /// <summary>
    /// True from FillUp's start until its delayed refresh. Pass messages are dropped meanwhile,
    /// since that refresh reads the pass anew.
    /// </summary>
    bool _filling;

    static MissionPassManager Pass => MissionPassManager.Instance;

    protected override void Created()
    {
        Node.OnTap("Ledge/BtnMissionPassBooster", () => Pass.Open<MissionPassBuy2EndDialog>(MissionPassManager.Deal));
        Node.OnTap("Top/Slider/EndImage", () => Pass.OpenMissionChestDialog());
        Listen(MissionMsg.StarLanded, OnAddMissionStarMsg);
        Listen(MissionMsg.Pass, OnPassChanged);
        Listen(MissionMsg.Season, CountDown);
        Listen<BuffItem>(BuffItem.BuffOpenMsg, _ => CountDown());
        Listen<BuffItem>(BuffItem.BuffAppendMsg, _ => CountDown());
        foreach (var message in new[] { MissionMsg.Switched, MissionMsg.Power, MissionMsg.Points })
            Listen(message, RefreshRedPoints);
        Listen(MissionMsg.DiamondTasks, RefreshRedPoints);
        Listen(MissionMsg.DiamondReward, RefreshRedPoints);
        Node.Switch("Ledge/BtnMissionPassBooster", Pass.hasPlayerDataFlag);
        RefreshCommonUI(true);
        CountDown();
    }

    void CountDown()
    {
        // Without the player's pass data, neither the clock nor the booster text is touched.
        if (!Pass.hasPlayerDataFlag) return;
        CountdownText.Start(Node, "Top/Time/Text", Pass.EndDateTime, Pass.UpdateStatus, "{0} LEFT", TimeForm.DaysUpper);
        Booster.Stars.Show(Node, "Ledge/BtnMissionPassBooster/Text", Booster.Stars.Duration(Pass.BoosterSku));
    }

    public void RefreshCommonUI(bool isInit)
    {
        RefreshRedPoints();
        _reached = Pass.LevelsReached;
        Node.Write("Top/Slider/EndImage/LvText", Pass.GetNextMissionPassLevel());
        Node.Switch("Top/Slider/EndImage/Chest", Pass.IsMissionChallengeDone());
        Node.Write("Top/Slider/Text", Pass.hasPlayerDataFlag ? Pass.GetCurrentMissionPassProgressText() : "LOCKED");
        // The first draw jumps to the value; later ones glide from where the bar stands.
        if (isInit) mSliderSmoothMgr.SetValue(Pass.GetCurrentMissionPassProgress());
        else mSliderSmoothMgr.SetValueSmooth(Pass.GetCurrentMissionPassProgress());
    }

    void RefreshRedPoints()
    {
        // A tab without a badge node is skipped. Daily missions give only yes or no, hence 1 or 0,
        // while the other tabs pass real counts.
        void Show(string tab, int count) => Node.Get<RedPointUI>($"Ledge/{tab}/Badge")?.RefreshUI(count);
        Show(MissionMainPanelDialog.Daily, DailyMissionManager.Instance.GetDailyMissionRedPoint() ? 1 : 0);
        Show(MissionMainPanelDialog.Pass, Pass.GetMyCollectAllRewardList().Count);
        Show(MissionMainPanelDialog.Diamond,
            MissionDiamondChallengeManager.Instance.GetDiamondChallengeRedPointCount());
    }

    void OnAddMissionStarMsg()
    {
        AudioEntity.Instance.PlayEffect("starsend");
        Node.Find(Star)!.Pop();
        if (!Pass.TakeLevelUp())
        {
            Stage.Bus.Send(MissionMsg.Pass);
            return;
        }
        FillUp(() =>
        {
            // Sent only after FillUp has refreshed and stored the new level, so OnPassChanged
            // finds no gain and doesn't fill the bar a second time.
            Stage.Bus.Send(MissionMsg.Pass);
            Pass.DoCheckUnlockMissionBoxNow(() =>
            {
                // The callback may come after the panel has gone, and the tip needs the bar's
                // node.
                if (!Destroyed) MissionPassLvAwardTipPanel.ShowAt(mSliderSmoothMgr.Node, "A NEW PASS LEVEL!");
            });
        });
    }

    /// <summary>Levels that were bought fill the bar up too.</summary>
    void OnPassChanged()
    {
        if (_filling) return;
        if (Pass.LevelsReached > _reached) FillUp(null);
        else RefreshCommonUI(false);
    }

    /// <summary>The bar fills up, and begins anew at the level reached.</summary>
    void FillUp(Action? then)
    {
        _filling = true;
        mSliderSmoothMgr.SetValueSmooth(1);
        this.After(1, () =>
        {
            // Cleared before the callback runs, because that sends the pass message, which
            // OnPassChanged would otherwise drop.
            _filling = false;
            AudioEntity.Instance.PlayEffect("award");
            // Emptied at once so that the refresh glides upwards: with progress 0.3 the bar goes
            // from 0 to 0.3, not back from 1.
            mSliderSmoothMgr.SetValue(0);
            RefreshCommonUI(false);
            then?.Invoke();
        });
    }
}
