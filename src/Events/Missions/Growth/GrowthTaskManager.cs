/*
 * Tracks which milestone levels have been claimed and derives the rest from that and the player's
 * level: the next milestone, the progress to it, and Due. OnSignupResponse builds the sorted list
 * from the configuration and then applies the saved state; later replies go through
 * OnUpDateResponse. OnLevelUpGrowthTask opens the road when something is due, the road opens the
 * award dialog, and that calls CollectLevelAward, which claims all due levels in one request.
 */
using Game.Resources;

namespace Events.Missions.Growth;

/// <summary>A road of milestones at the player's levels. One claim takes all that have been reached.</summary>
public sealed class GrowthTaskManager : Manager
{
    const string Key = "GrowthTask";

    readonly BundleLoader mBundleLoader = new();
    readonly FeatureShare mShare = new();
    /// <summary>
    /// Claimed levels, which must be in rising order: NowSlotLevel relies on the last one being the
    /// highest.
    /// </summary>
    List<int> mLevelAwardList = [];

    /// <summary>In rising order, the final one included.</summary>
    public List<GrowthTask> mGrowthTaskList = [];

    public int mFinalLevel = 100, mLastLv;

    GrowthTaskManager() { }

    public static GrowthTaskManager Instance => Singleton<GrowthTaskManager>.getInstance();

    static int PlayerLevel => UserProfile.Instance.lv;

    public int NowSlotLevel => mLevelAwardList.LastOrDefault();

    public int NextSlotLevel => mGrowthTaskList.Find(task => task.Level > NowSlotLevel)?.Level ?? 0;

    /// <summary>
    /// With 10 claimed, the next at 20 and the player at 15 this gives 0.5. The clamp holds it at 1
    /// while a reached milestone waits to be claimed.
    /// </summary>
    public float SlotLevelProgress =>
        Math.Clamp((float)(PlayerLevel - NowSlotLevel) / (NextSlotLevel - NowSlotLevel), 0, 1);

    public bool GrowthTaskIsEnd => mLevelAwardList.Contains(mFinalLevel);

    /// <summary>The milestones that are reached and not collected.</summary>
    public List<GrowthTask> Due =>
        mGrowthTaskList.FindAll(task => task.Level > NowSlotLevel && task.Level <= PlayerLevel);

    public void OnSignupResponse(Dict? reply)
    {
        if (QMConfig.Instant.GetDictionaryValue(Key) is not { } section) return;
        mFinalLevel = DictionaryUtil.GetIntByKey(section, "FinalLevel", 100);
        mGrowthTaskList =
        [
            .. from entry in DictionaryUtil.GetDictionaryValue(section, "LevelList") ?? []
               where entry.Value is Dict
               let level = int.TryParse(entry.Key, out var number) ? number : 0
               orderby level
               select new GrowthTask(level, (Dict)entry.Value!,
                   DictionaryUtil.GetDictionaryValue(section, "DescList", entry.Key)),
        ];
        // Must come before the GrowthTaskIsEnd check below, which looks for mFinalLevel among the
        // claimed levels; a finished road gets no pendants.
        OnUpDateResponse(reply);
        mBundleLoader.SetBundleName_And_CheckLoadBundle(section);
        if (!GrowthTaskIsEnd) mShare.CreatePendants(section, Bundle("Pendant"));
    }

    public void OnUpDateResponse(Dict? reply)
    {
        // A reply without this section leaves the state as it was.
        if (MissionViews.TextSection(reply, Key) is not { } state) return;
        mLevelAwardList = MissionViews.Numbers(state, "LevelAwardList");
        mLastLv = DictionaryUtil.GetIntByKey(state, "lastLv", mLastLv);
    }

    /// <param name="callBack">Takes the reply, or null after a failure.</param>
    public void CollectLevelAward(Action<Dict?> callBack) => MissionViews.Report(AddCoinType.GrowthTask,
        new() { ["LevelAwardList"] = Due.ConvertAll(static task => (object?)task.Level) }, reply =>
        {
            // The state is updated first, so the listeners and the callback read the new claimed
            // levels.
            OnUpDateResponse(reply);
            Stage.Current.Bus.Send(MissionMsg.Growth);
            callBack(reply);
            if (!GrowthTaskIsEnd) return;
            // The next machine has no button for a finished road either.
            mShare.Withdraw();
            Stage.Current.Bus.Send(MissionMsg.GrowthEnd);
        });

    /// <summary>Opens the road if a milestone is due.</summary>
    public void OnLevelUpGrowthTask()
    {
        if (Due.Count > 0 && !ShowingUIDialog.IsShowing) OpenMainDialog(atOnce: false);
    }

    public void OpenMainDialog(bool atOnce = true)
    {
        // The flag stays set from the request until the dialog's callback, so repeated taps cannot
        // queue a second road.
        if (IsOpening) return;
        IsOpening = true;
        MissionViews.Open<UIDialog>(nameof(GrowthTaskMainDialog), Bundle("Main"), null,
            () => IsOpening = false, atOnce);
    }

    public void OpenAwardDialog(GrowthTask reached, Action callBack)
    {
        // The final milestone outranks features, and one feature among those due outranks plain
        // levels. FeatureAward, for example, gives GrowthTaskFeatureAwardDialog and selects the
        // bundle of the same kind.
        var kind = reached.Level == mFinalLevel ? "FinalAward"
            : Due.Exists(static task => task.mIsFeature) ? "FeatureAward" : "LevelAward";
        MissionViews.Open<GrowthTaskAwardDialog>($"{Key}{kind}Dialog", Bundle(kind),
            dialog => dialog.Init(reached), callBack);
    }

    /// <summary>The road waits in the queue of dialogs, or shows.</summary>
    internal bool IsOpening { get; set; }

    string Bundle(string part) => mBundleLoader.DealThemeBundleName(Key + part);
}
