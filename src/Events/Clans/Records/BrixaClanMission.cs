using static Game.Data.DictionaryUtil;

namespace Events.Clans.Records;

/// <summary>A task in another event that the whole club works on, in two stages.</summary>
public sealed class BrixaClanMission
{
    /// <summary>Stages that are done.</summary>
    public int index;

    /// <summary>1 when the player has added all that one member may: <see cref="completeLimit"/>.</summary>
    public int status;

    public int completeLimit;

    /// <summary>The key of the event, and what is counted in it.</summary>
    public string taskName = "", taskType = "";

    public List<object?> targetList = [], rewardList = [];
    public long current, endTime;

    public int taskIndex => Math.Min(index, 1);

    public void Init(Dict data)
    {
        (index, status) = (GetIntByKey(data, "index"), GetIntByKey(data, "status"));
        (taskName, taskType) = (GetDictStringByKey(data, "taskName"), GetDictStringByKey(data, "taskType"));
        (targetList, rewardList) = (GetListValue(data, "targetList") ?? [], GetListValue(data, "rewardList") ?? []);
        (current, endTime) = (GetLongByKey(data, "current"), GetLongByKey(data, "endTime"));
        completeLimit = GetIntByKey(data, "completeLimit");
    }

    public DateTime GetExpireDateTime() => TimeUtils.ToDateTimeFromMillTimeStamp(endTime);

    public long GetTarget(int stage) => ClanViews.Whole(targetList.ElementAtOrDefault(stage));

    public long GetCurrentTarget() => GetTarget(taskIndex);

    public float GetTaskProcess() => (float)current / Math.Max(1, GetCurrentTarget());

    public string GetTaskProcessText() => $"{current}/{GetCurrentTarget()}";

    public List<object?>? GetRewardListByIndex(int stage) => rewardList.ElementAtOrDefault(stage) as List<object?>;
}
