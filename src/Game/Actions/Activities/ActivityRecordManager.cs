namespace Game.Actions.Activities;

/// <summary>
/// The player's records, replaced as a whole by each reply that has them. A record past its end is out of sight.
/// </summary>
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

    public ActivityRecordNode? GetActivityRecordNodeByKey(string key) =>
        activityRecordNodes.GetValueOrDefault(key)?.IsCheck();

    /// <summary>Without a record, an empty one that isn't kept.</summary>
    public ActivityRecordNode GetRecordNodeByKeyAndCreateNew(string key) =>
        GetActivityRecordNodeByKey(key) ?? new() { Type = key, ExtraData = [] };

    public long GetActivityRecordCountByKey(string key) => GetActivityRecordNodeByKey(key)?.Count ?? 0;
    public int GetActivityRecordCount_INT_ByKey(string key) => unchecked((int)GetActivityRecordCountByKey(key));
}
