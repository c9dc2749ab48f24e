namespace Server.Live;

/// <summary>
/// One run of an event, from its start to its end, both in milliseconds. The start tells rounds apart.
/// </summary>
/// <param name="Number">Counts up from round to round: for seasons and themes that take turns.</param>
public readonly record struct Round(long Number, long Start, long End)
{
    public bool Holds(long time) => Start <= time && time < End;

    /// <summary>The share of the round that has passed, 0 to 1.</summary>
    public double Passed(long now) => Math.Clamp((double)(now - Start) / (End - Start), 0, 1);

    /// <summary>Which day of the round it is, from 0.</summary>
    public int Day(long now) => (int)((TimeMark.DayStart(now) - TimeMark.DayStart(Start)) / TimeMark.Day);
}
