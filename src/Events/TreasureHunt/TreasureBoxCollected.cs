namespace Events.TreasureHunt;

/// <summary>A box in a chest slot: locked, then counting down, then ready.</summary>
public sealed class TreasureBoxCollected(Dict entry)
{
    public string mTreasureBoxType { get; } = DictionaryUtil.GetDictStringByKey(entry, "Type");

    /// <summary>The length of its timer, in minutes.</summary>
    public int mTime { get; } = DictionaryUtil.GetIntByKey(entry, "Time", -1);

    public DateTime mEndDateTime { get; } = DictionaryUtil.GetLongByKey(entry, "EndTime") is > 0 and var end
        ? TimeUtils.ToDateTimeFromMillTimeStamp(end) : DateTime.MaxValue;

    public bool mIsUnlock => mEndDateTime < DateTime.MaxValue;
    public bool mIsTimeDown => mIsUnlock && ServerTime.Now < mEndDateTime;

    /// <summary>A minute that has begun costs as much as a whole one.</summary>
    public long GetUseGems() =>
        ((long)(mEndDateTime - ServerTime.Now).TotalMinutes + 1) * TreasureHunterGameManager.Instance.TimeToGems;

    public string GetTimeText() => FormattableString.Invariant($"{mTime} MINS");
}
