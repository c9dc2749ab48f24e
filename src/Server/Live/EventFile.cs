namespace Server.Live;

/// <summary>
/// One file of "content/server/events": all that the server knows of an event and tells clients about it.
/// </summary>
public sealed class EventFile
{
    /// <summary>Names the event in requests, replies and the configuration.</summary>
    public string Key = "";

    public Schedule Calendar = new();

    /// <summary>What only the server knows.</summary>
    public Dict Rules = [];

    /// <summary>Its share of the configuration at all times: actions, texts of awards and tasks.</summary>
    public Dict Always = [];

    /// <summary>
    /// Its share while a round runs: its own section, banners, products, its entry in the list of events.
    /// </summary>
    public Dict Running = [];

    /// <summary>Without folder and ending.</summary>
    internal string Name = "";

    /// <summary>
    /// A copy of <see cref="Running"/> for a round. The event's own section gets the round's times, the level, and how
    /// many game cards spins bring at most.
    /// </summary>
    internal Dict During(Round round, long now)
    {
        var share = (Dict)TimeMark.Resolve(Running, now, round)!;
        if (DictionaryUtil.GetDictionaryValue(share, Key) is not { } own) return share;
        own.TryAdd("StartTime", round.Start);
        own.TryAdd("EndTime", round.End);
        own.TryAdd("levelLimit", (long)Calendar.Level);
        if (DictionaryUtil.GetDictionaryValue(Rules, "earning") is { } earning)
            own.TryAdd("SpinMax", DictionaryUtil.GetLongByKey(earning, "most", new Earning().Most));
        return share;
    }
}
