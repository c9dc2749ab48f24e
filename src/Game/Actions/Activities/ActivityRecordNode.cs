/*
 * Keeps what one server reply says about an activity. ActivityRecordManager creates a node per
 * key, fills it through RefreshRecord and looks it up through IsCheck, which turns an expired
 * record into null.
 */
namespace Game.Actions.Activities;

/// <summary>What the server counts for the player in one activity.</summary>
public sealed class ActivityRecordNode
{
    public string Type = "";
    public long Count;
    public DateTime EndTime = TimeUtils.ToDateTimeFromMillTimeStamp(0);
    public Dict? ExtraData;

    /// <summary>
    /// Overwrites all but Type, so an ExtraData missing from the new reply doesn't linger from the
    /// last.
    /// </summary>
    public void RefreshRecord(Dict dict)
    {
        Count = DictionaryUtil.GetLongByKey(dict, "Count");
        ExtraData = DictionaryUtil.GetDictionaryValue(dict, "ExtraData");
        EndTime = TimeUtils.ToDateTimeFromMillTimeStamp(DictionaryUtil.GetLongByKey(dict, "EndTime"));
    }

    /// <summary>
    /// The end moment itself still counts as valid.
    /// </summary>
    public bool IsVaild() => EndTime >= ServerTime.Now;
    public ActivityRecordNode? IsCheck() => IsVaild() ? this : null;

    public int GetIntValueFromExtraDataByKey(string key) => DictionaryUtil.GetIntByKey(ExtraData, key);
    public long GetLongValueFromExtraDataByKey(string key) => DictionaryUtil.GetLongByKey(ExtraData, key);
    public bool GetBoolValueFromExtraData(string key) => DictionaryUtil.GetBoolByKey(ExtraData, key);
    public List<object?>? GetListValueFromExtraData(string key) => DictionaryUtil.GetListValue(ExtraData, key);
}
