namespace Events.RepeatWin;

/// <summary>The run towards a sum of wins, and those that wait behind it. The buff outlasts its run.</summary>
public sealed class RepeatWinBuffItem : BuffItem
{
    public static RepeatWinBuffItem? Current => Registration.RepeatWin.Buff as RepeatWinBuffItem;

    public float Progress =>
        Number("targetCoins") is > 0 and var target ? Math.Min(1, (float)Number("currentCoins") / target) : 0;
    public int Waiting => DictionaryUtil.GetListValue(ExtraData, "buffList")?.Count ?? 0;

    public long Number(string key) => DictionaryUtil.GetLongByKey(ExtraData, key);

    /// <summary>True when the run is over.</summary>
    public bool GetBuffStatus() => Number("nowStatus") == 1 || GetExpireDateTime() < ServerTime.Now;

    public DateTime GetBuffEndTime() => EndDateTime;
    public override bool IsCanSendRequest() => Number("nowStatus") == 0;
    public override DateTime GetExpireDateTime() => TimeUtils.ToDateTimeFromMillTimeStamp(Number("buffEndTime"));
}
