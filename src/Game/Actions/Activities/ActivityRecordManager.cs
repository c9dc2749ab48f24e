namespace Game.Actions.Activities;

/// <summary>What the server counts for the player in one activity.</summary>
public sealed class ActivityRecordNode
{
    public string Type = "";
    public long Count;
    public DateTime EndTime = TimeUtils.ToDateTimeFromMillTimeStamp(0);
    public Dict? ExtraData;

    public void RefreshRecord(Dict dict)
    {
        Count = DictionaryUtil.GetLongByKey(dict, "Count");
        ExtraData = DictionaryUtil.GetDictionaryValue(dict, "ExtraData");
        EndTime = TimeUtils.ToDateTimeFromMillTimeStamp(DictionaryUtil.GetLongByKey(dict, "EndTime"));
    }

    public bool IsVaild() => EndTime >= ServerTime.Now;
    public ActivityRecordNode? IsCheck() => IsVaild() ? this : null;

    public int GetIntValueFromExtraDataByKey(string key) => DictionaryUtil.GetIntByKey(ExtraData, key);
    public long GetLongValueFromExtraDataByKey(string key) => DictionaryUtil.GetLongByKey(ExtraData, key);
    public bool GetBoolValueFromExtraData(string key) => DictionaryUtil.GetBoolByKey(ExtraData, key);
    public List<object?>? GetListValueFromExtraData(string key) => DictionaryUtil.GetListValue(ExtraData, key);
}

/// <summary>The player's records, replaced as a whole by each reply that has them. A record past its end is out of sight.</summary>
public sealed class ActivityRecordManager
{
    public const string UpdateRecordResponse_Key = "UpdateRecordResponse";

    readonly Dictionary<string, ActivityRecordNode> activityRecordNodes = [];

    ActivityRecordManager() { }

    public static ActivityRecordManager Instance => Singleton<ActivityRecordManager>.getInstance();

    public void UpdateRecordResponse(Dict? reply)
    {
        InitRecord(reply);
        Stage.Current.Bus.Send(UpdateRecordResponse_Key);
    }

    public void InitRecord(Dict? reply)
    {
        if (DictionaryUtil.GetDictionaryValue(reply, "ActivityRecord") is not { } records) return;
        activityRecordNodes.Clear();
        foreach (var (key, value) in records)
        {
            if (value is not Dict dict) continue;
            var record = activityRecordNodes[key] = new() { Type = key };
            record.RefreshRecord(dict);
        }
    }

    public ActivityRecordNode? GetActivityRecordNodeByKey(string key) => activityRecordNodes.GetValueOrDefault(key)?.IsCheck();

    /// <summary>Without a record, an empty one that isn't kept.</summary>
    public ActivityRecordNode GetRecordNodeByKeyAndCreateNew(string key) => GetActivityRecordNodeByKey(key) ?? new() { Type = key, ExtraData = [] };

    public long GetActivityRecordCountByKey(string key) => GetActivityRecordNodeByKey(key)?.Count ?? 0;
    public int GetActivityRecordCount_INT_ByKey(string key) => unchecked((int)GetActivityRecordCountByKey(key));
}
