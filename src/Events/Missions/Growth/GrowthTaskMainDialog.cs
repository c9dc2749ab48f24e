/*
 * Lays out the milestones along a scrolling road and animates the player's car over it. InitUI
 * sizes the road, adds the signs, sends a report, then runs Drive from the last level to the
 * present one; Arrive follows and opens the award dialog if a milestone is due. PlaceOf maps a
 * level to a horizontal position for signs, car and road width alike, so they stay aligned.
 */
using Engine.Animation;
using Events.Missions.Pass;

namespace Events.Missions.Growth;

/// <summary>
/// The road: the car drives from where it last stood to the player's level, and stops at a milestone that is due.
/// </summary>
public sealed class GrowthTaskMainDialog : ShowingUIDialog
{
    const float mFirstOffset = 270, mLevelOffset = 83, EndRoom = 460, SignRoom = 166;
    const string Content = "ContentPanel/ScrollView/Viewport/Content";

    [Child(Content)] Node mContent = null!;
    [Child(Content + "/Player")] Node mGrowthTaskPlayer = null!;
    [Child(Content + "/Progress")] Image mSlider = null!;

    /// <summary>
    /// Keyed by instance: Arrive finds its sign because Due returns the same objects that
    /// mGrowthTaskList holds.
    /// </summary>
    readonly Dictionary<GrowthTask, Node> mGrowthTaskItems = [];

    static GrowthTaskManager Manager => GrowthTaskManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        mContent.SizeDelta = mContent.SizeDelta with { X = PlaceOf(Manager.mFinalLevel) + EndRoom };
        foreach (var task in Manager.mGrowthTaskList) AddItem(task);
        var reached = Manager.Due.LastOrDefault();
        var to = Math.Min(UserProfile.Instance.lv, Manager.mFinalLevel);
        // Capped at the target, so the car never drives backwards. With mLastLv 12, level 15 and a
        // final level of 100 it goes from 12 to 15.
        var from = Math.Min(Manager.mLastLv, to);
        Node.Write("Top/Time/Text", $"LEVEL {UserProfile.Instance.lv}");
        Node.Write("Ledge/Final/Text", $"LEVEL {Manager.mFinalLevel}");
        AwardRow.Fill(Node, "Ledge/Final/AwardPanel", Manager.mGrowthTaskList[^1].Awards());
        // Sent after the starting level has been read, because the reply may overwrite mLastLv.
        MissionViews.Report(AddCoinType.GrowthTask, [], Manager.OnUpDateResponse, waits: false);
        // The milestone's dialog closes the road.
        Node.Switch("Top/BtnClose", reached == null);
        Drive(from);
        Tween.Run((float)from, to, from == to ? 0.1f : 2, Drive, delay: 0.5f, end: () => Arrive(reached), owner: this);
    }

    /// <summary>The road stretches between milestones that lie so close that their signs would overlap.</summary>
    static float PlaceOf(float level)
    {
        var (place, tasks) = (mFirstOffset + level * mLevelOffset, Manager.mGrowthTaskList);
        for (var i = 1; i < tasks.Count; i++)
        {
            // Milestones at levels 5 and 6 are 83 apart, so 83 is added to reach SignRoom's 166;
            // level 5.5 gets half of that. Two levels apart already gives 166 and adds nothing.
            // The minimum of 1 prevents division by zero when two milestones share a level.
            var (from, levels) = (tasks[i - 1].Level, Math.Max(1, tasks[i].Level - tasks[i - 1].Level));
            place += Math.Max(0, SignRoom - levels * mLevelOffset) * Math.Clamp((level - from) / levels, 0, 1);
        }
        return place;
    }

    void AddItem(GrowthTask task)
    {
        var final = task.Level == Manager.mFinalLevel;
        var item = mGrowthTaskItems[task] = mContent.Find("Items")!.Add(Copy.Of(mContent.Find("Item")!));
        item.ActiveSelf = true;
        item.AnchoredPosition = item.AnchoredPosition with { X = PlaceOf(task.Level) };
        item.Write("Star/Text", task.Level);
        var sign = item.Find("Sign")!;
        if (task.Awards() is [var award, ..] && !award.CheckTypeContainsKey("Avatar")) sign.ShowAward(award);
        else sign.Write("Text", "NEW");
        MonoFun.FindImageAndSetTexture(sign, "Icon", final ? "chest-royal" : task.Picture);
        sign.Get<Image>("Cell")!.Style = task.mIsFeature || final ? "cellGold" : "cellFree";
        sign.Switch("Done", task.Level <= Manager.NowSlotLevel);
        item.Write("Title", final ? "Grand Prize" : task.mTitle);
        item.OnTap("Sign", () =>
            MissionPassLvAwardTipPanel.ShowAt(sign, final ? MissionViews.InWords(task.Awards()) : task.mDesc));
    }

    void Drive(float level)
    {
        var (x, length, view) = (PlaceOf(level), mContent.Size.X, mContent.Parent!.Size.X);
        mGrowthTaskPlayer.AnchoredPosition = mGrowthTaskPlayer.AnchoredPosition with { X = x };
        mSlider.FillAmount = x / length;
        // Keeps the car 35% into the view, stopping at both ends of the road: in a view 1000 wide,
        // x 600 scrolls by 250 and x 300 by 0. The road must be at least as wide as the view, or
        // Math.Clamp throws.
        mContent.AnchoredPosition =
            mContent.AnchoredPosition with { X = -Math.Clamp(x - view * 0.35f, 0, length - view) };
    }

    void Arrive(GrowthTask? reached)
    {
        if (reached == null) return;
        mGrowthTaskItems[reached].Find("Sign")!.Pop();
        AudioEntity.Instance.PlayEffect("starsend");
        this.After(0.5f, () => Manager.OpenAwardDialog(reached, () =>
        {
            // The road may already have been destroyed when this callback comes.
            if (!Destroyed) Close();
        }));
    }
}
