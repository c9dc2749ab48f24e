using System.Globalization;
using System.Text.RegularExpressions;
using Game.Actions;
using Game.Actions.Awards;

namespace Game.Tasks;

/// <summary>
/// The server sends doing, collect and done; the others are states of views, whose triggers are these names.
/// </summary>
public enum EProcessStatus { miss = -2, locking, doing, collect, done, locking_in, doing_in, collect_in, done_in }

public enum ETaskIconStatus { TaskIcon_bet, TaskIcon_collect, TaskIcon_feature, TaskIcon_spin, TaskIcon_win }

/// <summary>
/// One goal that the server has set, with its progress and reward. The server counts; this only shows and claims.
/// </summary>
public partial class BaseTask
{
    public const string TaskNameFormat = "{0}Task", CollectTaskAward_Key = "CollectTaskAward";

    /// <summary>
    /// Kept until a claim is answered: the server may have paid one whose reply was lost, and then repeats that.
    /// </summary>
    string? _claimId;
    int _claims;

    /// <summary>The price of finishing it at once; set by an owner that offers this.</summary>
    public long useGems;

    /// <summary>The task's id.</summary>
    public string token = "";

    /// <summary>
    /// The kind's description as it is configured: {0} and {1} for numbers, "#" and "&amp;" for the sub-types.
    /// </summary>
    public string desc = "";

    public int index;
    public float targetNum;

    /// <summary>Never above the goal.</summary>
    public long curNum;

    public EProcessStatus status;
    public DateTime endDateTime;
    public string fName = "", machineName = "", taskName = "", parentID = "";

    /// <summary>Children of a node; 0 for a single task, -1 when the server hasn't said.</summary>
    public int cTaskCount;

    public List<object?>? rewardObjList;
    public long currentx, currenty, targetx, targety;
    public string taskType = "";

    /// <summary>The records of a node's children, for its owner to build.</summary>
    public List<object?>? ctasks = [];

    public List<object?>? subType;
    public bool IsDataValid;

    /// <param name="taskID">When empty, the record's "_id".</param>
    public BaseTask(Dict taskDict, string? taskID)
    {
        string Text(string key) => DictionaryUtil.GetDictStringByKey(taskDict, key);
        token = string.IsNullOrEmpty(taskID) ? Text("_id") : taskID;
        if (token == "") return;
        (parentID, taskName) = (Text("parentID"), Text("taskName"));
        if (taskName == "") return;
        (fName, machineName, taskType) = (Text("fName"), Text("machineName"), Text("type"));
        ctasks = DictionaryUtil.GetListValue(taskDict, "ctasks");
        cTaskCount = DictionaryUtil.GetIntByKey(taskDict, "taskLength", -1);
        index = DictionaryUtil.GetIntByKey(taskDict, "index", -1);
        (currentx, currenty) = (Counter(taskDict, "currentx"), Counter(taskDict, "currenty"));
        (targetx, targety) = (Counter(taskDict, "targetx"), Counter(taskDict, "targety"));
        rewardObjList = DictionaryUtil.GetListValue(taskDict, "reward");
        desc = QMConfig.Instant.GetStringValue("", "TaskDescriptions", taskType);
        subType = DictionaryUtil.GetListValue(taskDict, "subType");
        RefreshDateTime(taskDict);
        RefreshTaskStatus(taskDict);
        SetSpecialValue(taskDict);
        IsDataValid = true;
    }

    protected virtual void SetSpecialValue(Dict taskDict)
    {
        targetNum = targetx;
        SetCount(currentx);
    }

    /// <summary>Takes status and count from a newer record; goal, texts, end and reward stay.</summary>
    public virtual void RefershSpecialValue(Dict taskDict)
    {
        RefreshTaskStatus(taskDict);
        SetCount(currentx = Counter(taskDict, "currentx"));
    }

    public virtual bool IsValid() => IsDataValid;
    public virtual string GetTaskProcessText() => $"{curNum.ToString(CultureInfo.InvariantCulture)}/{Plain(targetNum)}";

    /// <summary>For the task panel beside the reels.</summary>
    public virtual string GetMissionText() => "Spin";

    /// <summary>Whether the last refresh has started the task's window again.</summary>
    public virtual bool IsReset() => false;

    public virtual string GetTaskDescriptionBySubType()
    {
        if (subType == null) return GetTaskDescription();
        string Sub(int at) => (subType.ElementAtOrDefault(at) as string ?? "").ToUpperInvariant();
        desc = desc.Replace("#", Sub(0)).Replace("&", Sub(1));
        return Describe(targetNum > 1_000_000 ? Short(targetNum) : Utilities.ThousandSeparatorNumber((long)targetNum));
    }

    public virtual string GetTaskDescription() => Describe(Plain(targetNum));
    public virtual ETaskIconStatus GetETaskIconStatus() => ETaskIconStatus.TaskIcon_collect;

    public bool IsTaskDoing() => status == EProcessStatus.doing;
    public bool IsTaskCollect() => status == EProcessStatus.collect;
    public bool IsTaskDone() => status == EProcessStatus.done;
    public bool IsNowTask() => IsTaskDoing() || IsTaskCollect();
    public bool IsNodeTask() => cTaskCount > 0;
    public bool IsSingleTask() => cTaskCount == 0;

    /// <summary>0 for a task without a goal.</summary>
    public float GetTaskProcess() => targetNum == 0 ? 0 : curNum / targetNum;

    public bool IsVaildTime() => endDateTime >= ServerTime.Now;
    public DateTime GetExpireDateTime() => endDateTime;
    public List<AwardNode> GetAwardNodeList() =>
        AwardNodeManager.RewardObjectListToAwardNode(rewardObjList, sort: false);
    public AwardNode? GetFirstAwardNode() => GetAwardNodeList().FirstOrDefault();
    public int GetMissionStarCount() =>
        AwardNodeManager.GetAwardNodeFromRewardListByType(rewardObjList, "MissionStar")?.GetCountInIntType() ?? 0;

    public void SetTaskStatue(EProcessStatus value) => status = value;
    protected void RefreshTaskStatus(Dict taskDict) =>
        status = (EProcessStatus)DictionaryUtil.GetIntByKey(taskDict, "status", -1);
    public void RefreshDateTime(Dict taskDict) =>
        endDateTime = TimeUtils.ToDateTimeFromMillTimeStamp(Counter(taskDict, "EndTime"));

    /// <summary>Claims a reward that waits; otherwise nothing happens and nobody is called.</summary>
    /// <param name="isCreateEvent">The reply's rewards go to the event manager, to run at once where they say
    /// so.</param>
    public void CollectTaskAward(Action<Dict?, bool>? callback, bool isCreateEvent = true) => Claim((reply, success) =>
    {
        if (success && isCreateEvent) EventManager.Instance.OnRespondRewardInfo(reply, true, null);
        callback?.Invoke(reply, success);
    });

    /// <summary>Claims it and shows the reply's rewards one after another. A failure calls nobody.</summary>
    /// <param name="callBack1">When they have all been shown.</param>
    public void CollectTaskAward_New(Action<Dict?, bool>? callback, Action? callBack1) => Claim((reply, success) =>
    {
        if (!success) return;
        callback?.Invoke(reply, true);
        EventManager.Instance.OnRespondRewardInfo(reply, false,
            new WebRequestQMEvent(_ => callBack1?.Invoke()).SetTringgerPoint(CollectTaskAward_Key));
    });

    public bool OnTaskGo() => TaskGoManager.Instance.OnTaskGo(taskType, subType);

    protected static long Counter(Dict taskDict, string key) => DictionaryUtil.GetLongByKey(taskDict, key, -1);
    protected static string Plain(float number) => number.ToString("0.###", CultureInfo.InvariantCulture);
    protected static string Short(double number) => Utilities.AbbreviateNumber(number);
    protected string Percent() => Utilities.GoalPercent(GetTaskProcess());
    protected void SetCount(long count) => curNum = count > targetNum ? (long)targetNum : count;

    /// <summary>The text comes from the server, so braces that name no argument stay as they are.</summary>
    protected string Describe(string first, string? second = null)
    {
        var text = desc.Replace("{0}", first);
        if (second != null) text = text.Replace("{1}", second);
        return One().Replace(text.Replace(" 1 times", " once"), "1 $1");
    }

    /// <summary>"1 big wins", "1 cards": the texts are written for many.</summary>
    [GeneratedRegex(@"(?<![\d.,])1 ((?:\w+ )?\w+?)s\b")]
    private static partial Regex One();

    void Claim(Action<Dict?, bool> answered)
    {
        if (!IsTaskCollect()) return;
        var turn = ++_claims;
        _claimId ??= Guid.NewGuid().ToString("N");
        Features.Kit.Claim.Ask(new Dict { ["taskId"] = token, ["taskName"] = taskName,
            [Envelope.RequestId] = _claimId },
            Take, late: reply =>
            {
                if (turn == _claims) Take(reply);
            });

        void Take(Dict? reply)
        {
            if (reply != null) _claimId = null;
            answered(reply, reply != null);
        }
    }
}
