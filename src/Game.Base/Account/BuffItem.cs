namespace Game.Account;

/// <summary>
/// A timed advantage that the server has granted. Keys with a class of their own have it registered as "BuffData." +
/// key + "BuffItem".
/// </summary>
public class BuffItem
{
    public const string BuffOpenMsg = "BuffOpenMsg", BuffAppendMsg = "BuffAppendMsg";

    /// <summary>Broadcast by the panel whose countdown has reached the end.</summary>
    public const string BuffEndMsg = "BuffEndMsg";

    public string Type = "";

    /// <summary>A factor or a number of uses, as the feature has it.</summary>
    public double Count;
    public float Weight;
    public Dict? ExtraData;

    /// <summary>Unix milliseconds.</summary>
    public long endTime;
    public DateTime EndDateTime;

    /// <summary>The latest end that has been announced.</summary>
    public DateTime lastEndDateTime;

    public void RefreshSignupData(Dict? buffDict)
    {
        Read(buffDict);
        lastEndDateTime = EndDateTime;
    }

    /// <summary>Announces a start or an extension.</summary>
    public void RefreshData(Dict? buffDict)
    {
        Read(buffDict);
        if (EndDateTime <= lastEndDateTime) return;
        var now = ServerTime.Now;
        var ran = lastEndDateTime > now;
        lastEndDateTime = EndDateTime;
        if (EndDateTime > now) Stage.Current.Bus.Send(ran ? BuffAppendMsg : BuffOpenMsg, this);
    }

    void Read(Dict? buffDict)
    {
        Type = DictionaryUtil.GetDictStringByKey(buffDict, "Type");
        Count = DictionaryUtil.GetDoubleByKey(buffDict, "Count");
        Weight = DictionaryUtil.GetFloatByKey(buffDict, "Weight");
        ExtraData = DictionaryUtil.GetDictionaryValue(buffDict, "ExtraData");
        endTime = DictionaryUtil.GetLongByKey(buffDict, "EndTime");
        EndDateTime = TimeUtils.ToDateTimeFromMillTimeStamp(endTime);
    }

    public virtual bool IsInBuffTime() => EndDateTime >= ServerTime.Now;

    /// <summary>It has ended, so the server may know a newer state.</summary>
    public virtual bool IsCanSendRequest() => EndDateTime < ServerTime.Now;
    public virtual DateTime GetExpireDateTime() => EndDateTime;

    public long GetEndTime() => endTime;
    public TimeSpan GetEndDateTimeSpan() => EndDateTime - ServerTime.Now;
    public BuffItem? CheckValid() => IsInBuffTime() ? this : null;
    public bool CheckTypeByKey(string key) => key != "" && Type == key;
    public float GetFloatFromExtraDataByKey(string key) => DictionaryUtil.GetFloatByKey(ExtraData, key);
}
