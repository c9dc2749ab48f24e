/*
 * Holds the diamond challenge's state: the reward track, the diamond count, the collected reward
 * ids and the tasks ordered by slot. ParseIndieGameData joins the configuration to the reply,
 * builds the track and unlocks the game; later replies pass through OnDealResponse, which updates
 * task progress and then lets Read take in the new section. Task and reward claims share the
 * IsCollecting flag, so one must be answered before the next starts. Views ask StateOf,
 * GetSingleTaskByIndex and the level methods, and learn of changes by bus messages.
 */
using Events.Missions.Daily;
using Game.Lobby;

namespace Events.Missions.Diamonds;

/// <summary>Tasks on named machines, the diamonds that they pay, and the season's track of rewards.</summary>
public sealed class MissionDiamondChallengeManager : IndieGameBase_T0
{
    const string Tasks_Key = "MissionChallenge";

    /// <summary>
    /// Sorted by index in Read; the position in this list, not the index itself, is the slot that
    /// GetSingleTaskByIndex takes.
    /// </summary>
    List<BaseTask> mSingleTaskList = [];
    List<int> DiamondChallengeRewardsCollectedList = [], mHistoryDiamondList = [];

    /// <summary>
    /// Must rise in mDiamondCount: GetCurrentLv takes the first node above the count, and the last
    /// entry serves as the end of the track.
    /// </summary>
    public List<MissionChallengeRewardNode> mMissionChallengeRewardNodeList = [];
    public int mDiamondCount, Season = 1, PreSeasonLv;
    public long mAverageBet;
    public bool IsCheckHistoryDiamond, IsCollecting;
    public DateTime NextDayDateTime;

    MissionDiamondChallengeManager() =>
        Run(Booster.Diamonds.Watch(() => OpenDialog("MissionDiamondBoosterEndDialog", atOnce: false, part: "Deal")));

    public static MissionDiamondChallengeManager Instance => Singleton<MissionDiamondChallengeManager>.getInstance();

    public int NoCollectedRewardsCount => mMissionChallengeRewardNodeList.Count(node => StateOf(node) == "collect");

    /// <summary>The end of the track.</summary>
    public int mFullDiamondCount => mMissionChallengeRewardNodeList.LastOrDefault()?.mDiamondCount ?? 0;

    public bool IsDiamondCollectFull => mDiamondCount >= mFullDiamondCount;

    public override string GetIndieGame_Key() => "DiamondChallenge";

    public override string GetBundleNameByKey(string name) => base.GetBundleNameByKey("Mission" + name);

    public override string GetGameActivityBundleName() => Bundle("Active");

    public override bool IsGameValid() => !IsShut;

    public override void OpenIndieGameMainPanelDialog(Action? callback = null)
    {
        MissionMainPanelDialog.Open(MissionMainPanelDialog.Diamond);
        callback?.Invoke();
    }

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        if (QMConfig.Instant.GetDictionaryValue(GetIndieGame_Key()) is not { } config) return null;
        SetBundleName_And_CheckLoadBundle(config);
        levelLimit = DictionaryUtil.GetIntByKey(config, "levelLimit", -1);
        if (GetIndieGameDict(reply) is not { } section) return null;
        // TryAdd fills gaps only, so a key in the reply wins over the same key in the
        // configuration.
        foreach (var (key, value) in config) section.TryAdd(key, value);
        // When this check holds, the section is returned with the track and tasks unread and
        // IsUnlock not set here.
        if (CheckLimitLevel()) return section;
        PaymentManager.GetInstance.AddSkus(section);
        SkuName = DictionaryUtil.GetObject(section, "Sku") as string;
        mMissionChallengeRewardNodeList =
            [.. MissionViews.Rows(section, "ChallengeRewards").SelectMany(MissionChallengeRewardNode.Read)];
        mHistoryDiamondList = MissionViews.Numbers(section, "historyDiamondList");
        (Season, PreSeasonLv) =
            (DictionaryUtil.GetIntByKey(section, "Season", 1), DictionaryUtil.GetIntByKey(section, "PreSeasonLv"));
        IsCheckHistoryDiamond = DictionaryUtil.GetBoolByKey(section, nameof(IsCheckHistoryDiamond));
        CheckCreateEvent(section);
        IsUnlock = true;
        Read(section);
        Stage.Current.Bus.Send(MissionMsg.DiamondTasks);
        return section;
    }

    public override void OnLevelUpMag()
    {
        if (!IsUnlock) base.OnLevelUpMag();
    }

    public override void UpdateStatus() => AskStatus(reply => ParseIndieGameBaseData_Try_Catch(reply));

    public override void OnSpinResponse(Dict? reply)
    {
        foreach (var (id, record) in DailyMissionManager.Records(reply, Tasks_Key))
            mSingleTaskList.Find(task => task.token == id)?.RefershSpecialValue(record);
    }

    public override void OnDealResponse(Dict? reply)
    {
        // Progress goes to the present tasks first; a section in the reply may then replace them,
        // if the game is unlocked.
        OnSpinResponse(reply);
        if (IsUnlock && GetIndieGameDict(reply) is { } section) Read(section);
    }

    public override void OnReceiveReward(Dict? reply) => OnDealResponse(reply);

    public override void UseGemsComplete(long gems, BaseTask? task, Action<Dict?, bool>? callback,
        Dict? paras = null) =>
        base.UseGemsComplete(gems, task, (reply, success) =>
        {
            // The progress is applied before the callback, so the callback finds the task already
            // updated.
            if (success) OnSpinResponse(reply);
            callback?.Invoke(reply, success);
        }, paras);

    /// <summary>Diamonds, what is collected, and the tasks, each in the slot of its node.</summary>
    void Read(Dict section)
    {
        // A reply without Diamond keeps the present count, which is passed as the default.
        mDiamondCount = DictionaryUtil.GetIntByKey(section, "Diamond", mDiamondCount);
        mAverageBet = DictionaryUtil.GetLongByKey(section, "AverageBet");
        DiamondChallengeRewardsCollectedList = MissionViews.Numbers(section, "collectedRewards");
        var tasks = (DictionaryUtil.GetDictionaryValue(section, Tasks_Key) ?? [])
            .Select(static entry => TaskFactory.CreateTask(entry.Value as Dict, entry.Key)).OfType<BaseTask>().ToList();
        // A section without usable tasks keeps the old list, though the diamonds and collected ids
        // above are already updated.
        if (tasks.Count == 0) return;
        var singles = tasks.FindAll(static task => task.IsSingleTask());
        foreach (var task in singles)
        {
            // This must come before the next line: the price is looked up by the task's own index,
            // which is then overwritten with its parent's. A task of index 1 under a parent of
            // index 3 takes the price for 1 and is sorted as 3.
            task.useGems = QMConfig.Instant.GetLongValue(0, "GemsExpand", GetIndieGame_Key(), $"{task.index}");
            task.index = tasks.Find(node => node.token == task.parentID)?.index ?? task.index;
            // Each single task overwrites this, so the last one in the section's order sets the
            // date.
            NextDayDateTime = task.endDateTime;
        }
        mSingleTaskList = [.. singles.OrderBy(static task => task.index)];
        Stage.Current.Bus.Send(CardMarks.ChangedMsg);
    }

    /// <summary>What a task pays now: twice its diamonds while the booster runs.</summary>
    public static int DiamondsOf(BaseTask task) => (Booster.Diamonds.Runs ? 2 : 1)
        * AwardNodeManager.GetAwardNodeFromRewardListByType(task.rewardObjList, "MissionDiamond")?.GetCountInIntType()
        ?? 0;

    public BaseTask? GetSingleTaskByIndex(int index) => mSingleTaskList.ElementAtOrDefault(index);

    public BaseTask? GetSingleTaskByMachineName(string? name) => mSingleTaskList.Find(task => task.machineName == name);

    public bool IsDiamondChallengeMachine(string? name) => GetSingleTaskByMachineName(name) != null;

    public int GetHistoryLvDiamondByIndex(int index) => mHistoryDiamondList.ElementAtOrDefault(index);

    public int GetDiamondChallengeRedPointCount() =>
        NoCollectedRewardsCount + mSingleTaskList.Count(static task => task.IsTaskCollect());

    /// <summary>
    /// Collected ids are checked first, then the count. For a node at 50 diamonds, 49 gives lock,
    /// 50 gives collect, and a collected id gives done at any count.
    /// </summary>
    public string StateOf(MissionChallengeRewardNode node) =>
        DiamondChallengeRewardsCollectedList.Contains(node.myId) ? "done"
        : mDiamondCount < node.mDiamondCount ? "lock" : "collect";

    /// <summary>A level begins with the last node of the one before.</summary>
    public int GetCurrentLv() => (mMissionChallengeRewardNodeList.Find(node => node.mDiamondCount > mDiamondCount)
        ?? mMissionChallengeRewardNodeList.LastOrDefault())?.mLv ?? 1;

    /// <summary>Where the present level ends.</summary>
    public int GetNextLvDiamondCount()
    {
        // GetCurrentLv looks for a node strictly above the count, so reaching a level's end
        // already moves to the next one. With levels ending at 100 and 250, a count of 100 gives
        // 250.
        var lv = GetCurrentLv();
        return mMissionChallengeRewardNodeList.FindLast(node => node.mLv == lv)?.mDiamondCount ?? 0;
    }

    /// <summary>
    /// Measured from zero diamonds, not from the level's start: 100 of 250 gives 0.4. A finished or
    /// empty track gives 1, which also avoids dividing by zero.
    /// </summary>
    public float GetChallengeLevelDiamondProgress() =>
        GetNextLvDiamondCount() is var next && mDiamondCount < next ? (float)mDiamondCount / next : 1;

    public string GetChallengeLevelDiamondProgressText() => GetNextLvDiamondCount() is var next && mDiamondCount < next
        ? $"{mDiamondCount}/{next}" : Utilities.ThousandSeparatorNumber(mDiamondCount);

    /// <summary>The callback comes when the task's successor has taken its slot.</summary>
    public void TestCollectDiamondChallengeTaskAward(BaseTask? singleTask, Action callBack)
    {
        if (singleTask?.IsTaskCollect() != true || IsCollecting) return;
        IsCollecting = true;
        singleTask.CollectTaskAward((reply, success) =>
        {
            // Cleared before the outcome is checked, so a failed claim can be tried again.
            IsCollecting = false;
            if (!success || GetIndieGameDict(reply) is not { } section) return;
            Read(section);
            callBack();
        });
    }

    public void TestCollect(MissionChallengeRewardNode node, Action<Dict> callBack)
    {
        if (IsCollecting || StateOf(node) != "collect") return;
        IsCollecting = true;
        MissionViews.Report(AddCoinType.MissionDiamondRewards, new() { ["Id"] = node.myId }, reply =>
        {
            IsCollecting = false;
            if (reply == null) return;
            // The state is updated before the callback and the message, so whoever they reach
            // reads the new diamonds and collected ids.
            OnDealResponse(reply);
            callBack(reply);
            Stage.Current.Bus.Send(MissionMsg.DiamondReward);
        });
    }
}
