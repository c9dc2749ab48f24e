/*
 * Draws the tab of daily missions from two managers. DailyMissionManager gives the track of
 * points, the day's chain and the power mission; DailyMissionChallengeManager, once unlocked,
 * replaces the top prize and its wording. Created subscribes to the mission messages and, after a
 * short delay, starts the automatic collecting. RefreshUI redraws everything through RefreshTrack,
 * RefreshPrize and FillRows, while a landed box or a collected final award redraws the prize
 * alone.
 */
using Events.Missions.Pass;

namespace Events.Missions.Daily;

/// <summary>The daily tab: the track of points, today's chain or the power mission, and the top prize.</summary>
public class DailyMissionMainPanel : MissionPanelBase
{
    const string Track = "MissionPointPanel";
    const int RowsInSight = 3, RowHeight = 88;

    [Child("MissionPanel/List")] ListView list = null!;
    [Child("MissionPanel/Flag/Icon")] Node flag = null!;
    [Child(Track + "/Slider")] SliderSmoothMgr mSlider = null!;

    BaseTask? _shown;

    static DailyMissionManager Daily => DailyMissionManager.Instance;
    static DailyMissionChallengeManager Challenge => DailyMissionChallengeManager.Instance;

    protected override Node? Rows => list.Content;

    protected virtual TimeForm Form => TimeForm.DaysUpper;

    protected override void Created()
    {
        RefreshOn(MissionMsg.Switched, MissionMsg.Power, MissionMsg.Points, MissionMsg.Challenge);
        Listen(MissionMsg.FinalAwardCollected, RefreshPrize);
        Listen(MissionMsg.FinalAwardDue, () => Node.Find("Prize/Chest")!.Pop());
        Listen(MissionMsg.BoxLanded, () =>
        {
            RefreshPrize();
            Node.Find("Prize/Chest")!.Pop();
            ShowPrizeTip();
        });
        Node.OnTap("Prize/Chest", ShowPrizeTip);
        Node.OnTap("MissionPanel/Flag", () => list.Glide(AtEnd ? 0 : list.Count - 1, 0.75f));
        this.After(0.5f, AutoCollect);
    }

    /// <summary>
    /// The one unit of slack counts the list as at its end when it stops just short. A list too
    /// short to scroll is at its end too.
    /// </summary>
    bool AtEnd => list.Offset > list.MaxOffset - 1;

    /// <summary>The flag leads to the chain's end, and from there back.</summary>
    protected override void Update() => flag.Scale = new(1, AtEnd ? -1 : 1);

    /// <summary>
    /// With the challenge locked this is the award of the last step on the track, or nothing when
    /// there are no steps.
    /// </summary>
    static IEnumerable<AwardNode> Prize => Challenge.IsUnlock ? Challenge.GetFinalAwardList()
        : Daily.GetMissionPointList().LastOrDefault()?.GetAwardNodeList() ?? [];

    public override void RefreshUI()
    {
        var (day, power) = (Daily.GetMissionNodeTask(), Daily.GetPowerMission());
        Node.Switch("MissionPanel", day != null);
        RefreshTrack();
        RefreshPrize();
        // The track and the prize don't need the day's chain, so they are drawn before this
        // return.
        if (day == null)
        {
            // The request at the level-up has failed.
            Daily.UpdateStatus();
            return;
        }
        CountdownText.Start(Node, "MissionPanel/TimeDownTxt", day.endDateTime, Daily.UpdateStatus, "{0} LEFT", Form);
        var powerRuns = DailyMissionManager.IsTask_Not_Null_And_No_Done(power);
        Node.Turn("MissionPanel/List", !day.IsTaskDone());
        // Shown only when the chain is longer than the view: with a length of 264, three rows of
        // 88 fit, and the flag appears from four missions on.
        Node.Switch("MissionPanel/Flag", !day.IsTaskDone() && day.cTaskCount > list.Length / RowHeight);
        Node.Turn("MissionPanel/PowerMissionPanel", powerRuns);
        // A power mission that still runs takes precedence over the sign that the day is done.
        Node.Turn("MissionPanel/Done", day.IsTaskDone() && !powerRuns);
        Node.Write("MissionPanel/Title", $"DAILY MISSION  {Daily.GetDoneMissionCount()}/{day.cTaskCount}");
        if (powerRuns) Node.Get<MissionItemUI1>("MissionPanel/PowerMissionPanel/Row")!.InitPowerMissionPanel(power!);
        if (!day.IsTaskDone()) FillRows(day.cTaskCount);
    }

    void ShowPrizeTip() => MissionPassLvAwardTipPanel.ShowAt(Node.Find("Prize/Chest")!,
        MissionViews.InWords(MissionViews.Summed(Prize)), below: true);

    void FillRows(int count)
    {
        // A chain of the same length only refreshes its rows; another length needs a new fill.
        if (list.Filled && list.Count == count) list.Refresh();
        else list.Fill(count, (view, index) =>
        {
            var row = view.NewRow("MissionItem");
            // The key marks the last mission or, under the challenge, the one before the two
            // special rows: in a chain of 7 that is index 6 or index 4.
            row.Get<MissionItemUI1>()!.MissionItemUIInit(Daily.GetMissionList().ElementAtOrDefault(index), index,
                showGoldKey: index + (Challenge.IsUnlock ? 3 : 1) == count);
            // Under the challenge the last two of a long chain are special.
            var rank = Challenge.IsUnlock && count > RowsInSight ? count - index : 0;
            // The rank counts from the end: in a chain of 7, index 5 has rank 2 and index 6 has
            // rank 1. Rank 0 switches both marks off, as in chains of three or fewer.
            row.Node.Switch("Ultimate", rank == 2);
            row.Node.Switch("Brixa", rank == 1);
            return row;
        });
        // Jumps only when the current mission has changed, so that other refreshes leave the
        // player's scrolling alone.
        if (Daily.GetCurrentMission() is not { } current || current == _shown) return;
        _shown = current;
        // Leaves one row in sight above the current one. In a chain of 7, index 6 gives 5, which
        // is held to 4 so that the last three rows fill the view. Max is needed for short chains,
        // since Clamp throws when its upper bound is below the lower.
        list.JumpTo(Math.Clamp(current.index - 1, 0, Math.Max(0, count - RowsInSight)));
    }

    void RefreshTrack()
    {
        var steps = Daily.GetMissionPointList();
        Node.Switch(Track, steps.Count > 0);
        // The last step's curNum serves as the points for the whole track, and without steps there
        // is nothing to draw.
        if (steps is not [.., var last]) return;
        Node.Write(Track + "/Text", $"MISSION POINTS  {last.GetTaskProcessText()}");
        CountdownText.Start(Node, Track + "/TimeDownTxt", last.endDateTime, Daily.UpdateStatus, "{0} LEFT", Form);
        MissionPointAwardItemUI.Fill(Node.Find(Track + "/AwardLinePanel")!);

        // The steps stand evenly, and the bar begins half a step before the first.
        var reached = steps.Count(step => step.targety <= last.curNum);
        var from = reached == 0 ? 0 : steps[reached - 1].targety;
        // With all steps reached there is no next step to index, so the part is 0.
        var part = reached == steps.Count ? 0 : (float)(last.curNum - from) / (steps[reached].targety - from);
        // For targets 10, 20 and 40 with 30 points, two steps are reached and the part is 0.5, so
        // the bar stands at (2 - 0.5 + 0.5) / 2.5 = 0.8. With 5 points it is 0.25 / 2.5 = 0.1, and
        // with 40 it is exactly 1.
        mSlider.SetValueSmooth((reached == 0 ? part / 2 : reached - 0.5f + part) / (steps.Count - 0.5f));
    }

    void RefreshPrize()
    {
        // Only the coins are summed for the plate; the tip on the chest lists the whole prize.
        var coins = Prize.Where(Rewards.IsCoins).Sum(static award => award.GetCount());
        var taken = Challenge.IsUnlock ? Challenge.mIsCollectFinalAward
            : Daily.GetMissionPointList().LastOrDefault()?.IsTaskDone() == true;
        Node.Write("Prize/Title", Challenge.IsUnlock ? "CHALLENGE" : "WEEK’S PRIZE");
        Node.Write("Prize/Coins", Utilities.AbbreviateNumber(coins));
        Node.Write("Prize/Plate/Text", taken ? "COLLECTED" : Challenge.IsUnlock ? "FINISH ALL"
            : $"{Daily.GetMissionPointList().LastOrDefault()?.targety} POINTS");
    }

    void AutoCollect()
    {
        // The final award is asked for only when no mission is to be collected. Otherwise Find
        // stops at the first row that is ready, so one call collects at most one mission.
        if (!Daily.CheckAutoCollectDailyMission()) Challenge.CheckShowFinalAward(null);
        else Node.GetAllBelow<MissionItemUI1>()
            .Find(static row => row.myBaseTask?.IsTaskCollect() == true)?.TestCollectTaskAward();
    }
}
