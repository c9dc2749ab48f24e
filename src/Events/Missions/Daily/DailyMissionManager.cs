/*
 * Keeps the day's missions in memory and feeds them from server replies. ParseDailyMission
 * rebuilds the lists from a status reply, OnSpinResponse updates known tasks in place, and
 * OnCollectAwardResponse also adds missions that a claim has opened. Views read the state through
 * the getters and learn of changes by MissionMsg messages on the stage's bus. The node task stands
 * for the whole chain: while it is null, no missions count as open, and UpdateStatus has to fetch
 * them first. Two flags, raised here and cleared by a touch or a reset, decide whether a reward is
 * claimed by itself.
 */
using Events.Missions.Pass;
using Game.Bonuses.Promotions;
using Game.Slots.Runtime;

namespace Events.Missions.Daily;

/// <summary>
/// Today's chain of missions, the power mission and the track of points, as the server last told them.
/// </summary>
public sealed class DailyMissionManager : Manager
{
    readonly List<BaseTask> mTodayMissionList = [];
    /// <summary>
    /// Holds the node task as well as the missions of the chain, so that one lookup by id refreshes
    /// either kind. mTodayMissionList leaves the node out, which keeps it from being counted as a
    /// mission.
    /// </summary>
    readonly Dictionary<string, BaseTask> mIdTodayMissionDict = [];
    readonly List<MissionPointTask> mMissionPointList = [];
    /// <summary>
    /// mMissionNode sums up the day: its done state means the whole chain is done, its cTaskCount
    /// is the chain's length and its endDateTime feeds the countdown to the next missions.
    /// </summary>
    BaseTask? mMissionNode, powerMission;

    /// <summary>
    /// IsUpdateStatus is true while a status request is under way. The other two must both be true
    /// for a claim to happen by itself.
    /// </summary>
    public bool IsUpdateStatus, IsFindDailyMissionSingletaskCollect, IsInCompleteTaskBySpinStatus;

    DailyMissionManager() => Listen("LevelUpMag", () =>
    {
        // A level gained matters only until the first missions have arrived. After that the node
        // task exists and no request is sent from here.
        if (mMissionNode == null && QMConfig.Instant.GetDictionaryValue("DailyMissionLv") != null
            && !CheckMissionLevel())
            UpdateStatus();
    });

    public static DailyMissionManager Instance => Singleton<DailyMissionManager>.getInstance();

    static MessageBus Bus => Stage.Current.Bus;

    public BaseTask? GetMissionNodeTask() => mMissionNode;
    public BaseTask? GetPowerMission() => powerMission;
    public IReadOnlyList<BaseTask> GetMissionList() => mTodayMissionList;
    public IReadOnlyList<MissionPointTask> GetMissionPointList() => mMissionPointList;

    /// <summary>
    /// For a null task the call yields null, and null == false is false, so a missing task counts
    /// as not open.
    /// </summary>
    public static bool IsTask_Not_Null_And_No_Done(BaseTask? task) => task?.IsTaskDone() == false;

    /// <summary>
    /// An open power mission goes before the chain. Otherwise the last of the list is the present
    /// one, which holds because TakeMissions sorts by index.
    /// </summary>
    public BaseTask? GetCurrentMission() => IsTask_Not_Null_And_No_Done(powerMission) ? powerMission
        : mTodayMissionList.LastOrDefault() is var last && IsTask_Not_Null_And_No_Done(last) ? last : null;

    public int GetDoneMissionCount() => mTodayMissionList.Count(static task => task.IsTaskDone());

    /// <summary>
    /// Without a node task the answer is 0, and an open power mission counts as 1. Otherwise it is
    /// the chain's length less the finished ones: with cTaskCount 6 and two done, 4 are left.
    /// </summary>
    public int GetNoDoneMissioCount() => mMissionNode == null ? 0 : IsTask_Not_Null_And_No_Done(powerMission) ? 1
        : mMissionNode.IsTaskDone() ? 0 : mMissionNode.cTaskCount - GetDoneMissionCount();

    /// <summary>
    /// The appended power mission may be null, hence the null test inside Any.
    /// </summary>
    public bool GetDailyMissionRedPoint() => mMissionNode != null
        && mTodayMissionList.Concat(mMissionPointList).Append(powerMission)
            .Any(static task => task?.IsTaskCollect() == true);

    public bool CheckMissionListAllDone() => mMissionNode?.IsTaskDone() == true;

    public int GetDailyMissionLv() => QMConfig.Instant.GetIntValue(8, "DailyMissionLv", "dailyMissionLv");

    /// <summary>True while the player's level is too low.</summary>
    public bool CheckMissionLevel() => UserProfile.Instance.lv < GetDailyMissionLv();

    public long GetCompleteGemsByDailyMission(int index) =>
        QMConfig.Instant.GetLongValue(0, "GemsExpand", "DailyMission", $"{index}");

    public long GetCompleteGemsByPowerMission() => QMConfig.Instant.GetLongValue(0, "GemsExpand", "PowerMission");

    public bool CheckAutoCollectDailyMission() => IsFindDailyMissionSingletaskCollect && IsInCompleteTaskBySpinStatus;

    /// <summary>
    /// The player was spinning when the missions opened for a reward, so he is to be back at his reels soon.
    /// </summary>
    public bool OpenedBySpin { get; private set; }

    /// <summary>The missions open for the reward of a spin, be it one of the last visit.</summary>
    public void OpenForReward()
    {
        // The flags are set before the window opens, so that whatever it brings up already finds
        // them.
        OpenedBySpin = IsFindDailyMissionSingletaskCollect = IsInCompleteTaskBySpinStatus = true;
        MissionMainPanelDialog.Open(MissionMainPanelDialog.Daily);
    }

    public void ResetAutoCollectDailyMission() =>
        OpenedBySpin = IsFindDailyMissionSingletaskCollect = IsInCompleteTaskBySpinStatus = false;

    /// <summary>
    /// A reply without "task" changes nothing. Each list is replaced only if the reply has entries
    /// for it, so one that carries only points leaves the missions as they were.
    /// </summary>
    public void ParseDailyMission(Dict? reply)
    {
        if (DictionaryUtil.GetDictionaryValue(reply, "task") == null) return;
        if (Records(reply, "DailyMission").Any())
        {
            // List and dictionary are emptied together, or TakeMissions would find an old id,
            // refresh that task and never add it to the list.
            mTodayMissionList.Clear();
            mIdTodayMissionDict.Clear();
            // Yesterday's would keep today's from being taken.
            powerMission = null;
            TakeMissions(reply);
        }
        RefreshPowerMission(reply);
        CheckTodayMissionAllDone(isInit: true);
        if (Steps(reply).Any())
        {
            mMissionPointList.Clear();
            mMissionPointList.AddRange(
                Steps(reply).Select(static step => TaskFactory.CreateTask(step)).OfType<MissionPointTask>());
            Bus.Send(MissionMsg.Points);
        }
        // Sent last, when missions, power mission and points all agree, since listeners read them
        // back from here.
        Bus.Send(MissionMsg.Switched);
    }

    /// <summary>
    /// Updates the existing task objects, so a view that holds one sees the new progress. Unknown
    /// missions are skipped, and the loop ends at the first known one that is not ready to collect.
    /// </summary>
    public void OnSpinResponse(Dict? reply)
    {
        foreach (var (id, record) in Records(reply, "DailyMission"))
        {
            if (!mIdTodayMissionDict.TryGetValue(id, out var task)) continue;
            task.RefershSpecialValue(record);
            if (!task.IsTaskCollect()) break;
            IsFindDailyMissionSingletaskCollect = true;
        }
        RefreshPowerMission(reply);
        // A step is known by its "_id", which must equal the token of a task in the list; others
        // are ignored.
        foreach (var step in Steps(reply))
            mMissionPointList.Find(known => Equals(known.token, step.GetValueOrDefault("_id")))
                ?.RefershSpecialValue(step);
    }

    public void OnSlotUpdateResponse(Dict? reply)
    {
        if (DictionaryUtil.GetDictionaryValue(reply, "task") == null) return;
        OnSpinResponse(reply);
        Later.After(1, static () => Bus.Send(MissionMsg.Refreshed));
    }

    /// <summary>
    /// Unlike ParseDailyMission this clears nothing: the claimed mission is refreshed and one not
    /// seen before is added behind it.
    /// </summary>
    public void OnCollectAwardResponse(Dict? reply)
    {
        RefreshPowerMission(reply);
        TakeMissions(reply);
    }

    /// <summary>
    /// Does nothing while an earlier request is unanswered. The flag falls after success and
    /// failure alike, or one failed request would block all later ones.
    /// </summary>
    public void UpdateStatus()
    {
        if (IsUpdateStatus) return;
        IsUpdateStatus = true;
        List<object?> lists = ["DailyMission", "MissionPoint", "PowerMission"];
        new UpdateStatusRequest("task", lists, new RequestCallback((reply, success) =>
        {
            if (success)
            {
                ParseDailyMission(reply);
                KickOffVIPPointManager.Instance.OnBuyResponse(reply);
                if (DailyMissionChallengeManager.Instance is { IsUnlock: true } challenge) challenge.UpdateStatus();
            }
            IsUpdateStatus = false;
        })).Send();
    }

    /// <summary>
    /// Goes on only if neither the chain nor the power mission is open. With isInit true it just
    /// tells the views; a claim passes false and so also reports the finish to SlotEventPoint.
    /// </summary>
    public void CheckTodayMissionAllDone(bool isInit)
    {
        if (IsTask_Not_Null_And_No_Done(mMissionNode) || IsTask_Not_Null_And_No_Done(powerMission)) return;
        Bus.Send(MissionMsg.AllDone);
        if (!isInit) SlotEventPoint.OnFinishDailyMission();
    }

    /// <summary>
    /// Announces the power mission, if one is open. Who leaves the machine after the day's last one is told elsewhere.
    /// </summary>
    public void CheckPowerMission()
    {
        if (!IsTask_Not_Null_And_No_Done(powerMission)) return;
        Later.After(1, static () => BetweenSpins.Announce(TellOfPowerMission));
    }

    static void TellOfPowerMission()
    {
        // Automatic spins put this off, and may have finished the mission meanwhile.
        if (!IsTask_Not_Null_And_No_Done(Instance.powerMission)) return;
        // The views hear of the power mission only when the tip closes. It skips the wait if the
        // missions window is already open at that moment.
        MissionPassManager.Instance.Open<PowerMissionTipDialog>("PowerMissionTip", closed: static () =>
        {
            Bus.Send(MissionMsg.Power);
            Bus.Send(MissionMsg.Points);
        }, atOnce: DialogManager.IsOpen<MissionMainPanelDialog>());
    }

    /// <summary>The records of one list of a reply's "task", by id.</summary>
    internal static IEnumerable<(string Id, Dict Record)> Records(Dict? reply, string list) =>
        from entry in DictionaryUtil.GetDictionaryValue(reply, "task", list) ?? []
        where entry.Value is Dict
        select (entry.Key, (Dict)entry.Value!);

    static IEnumerable<Dict> Steps(Dict? reply) => MissionViews.Rows(reply, "task", "MissionPoint");

    /// <summary>
    /// Refreshes missions with a known id and creates the rest; a record that yields no task is
    /// dropped. Lookup goes by the reply's key but storing by the token, so the two must be equal,
    /// or each reply would add the mission again.
    /// </summary>
    void TakeMissions(Dict? reply)
    {
        foreach (var (id, record) in Records(reply, "DailyMission"))
        {
            if (mIdTodayMissionDict.TryGetValue(id, out var known)) known.RefershSpecialValue(record);
            else if (TaskFactory.CreateTask(record, id) is { } task)
            {
                mIdTodayMissionDict[task.token] = task;
                // The node task stays out of the list, and the configuration may replace the count
                // it came with.
                if (!task.IsNodeTask()) mTodayMissionList.Add(task);
                else (mMissionNode = task).cTaskCount =
                    QMConfig.Instant.GetIntValue(task.cTaskCount, "GroupConfig", "DailyMissionCount");
            }
        }
        // GetCurrentMission relies on this order: indexes 2, 0, 1 become 0, 1, 2, and the mission
        // with 2 is the present one.
        mTodayMissionList.Sort(static (a, b) => a.index - b.index);
    }

    void RefreshPowerMission(Dict? reply)
    {
        foreach (var (id, record) in Records(reply, "PowerMission"))
        {
            // A power mission with another id does not replace the one held, because ??= assigns
            // only to null. ParseDailyMission therefore sets it to null when new missions come.
            if (powerMission?.token == id) powerMission.RefershSpecialValue(record);
            else if (TaskFactory.CreateTask(record, id) is { } task && task.IsSingleTask()) powerMission ??= task;
            // Once raised, the flag stays up here, even if a later record is not ready to collect.
            IsFindDailyMissionSingletaskCollect |= powerMission?.IsTaskCollect() == true;
        }
    }
}
