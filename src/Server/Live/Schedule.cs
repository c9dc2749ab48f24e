namespace Server.Live;

/// <summary>When an event runs, and for whom: the "calendar" of its file. Times are in days.</summary>
public sealed class Schedule
{
    /// <summary>Monday, 1 January 2024, from which all rounds are counted.</summary>
    private const long First = 1_704_067_200_000;

    private const long Forever = 100 * 365 * TimeMark.Day;

    /// <summary>
    /// From the start of one round to that of the next. Without it the event is one round that never ends.
    /// </summary>
    public double Period;

    /// <summary>From a Monday's midnight (UTC) to the start of a round.</summary>
    public double Offset;

    /// <summary>Of a round; the whole period when it isn't given.</summary>
    public double Length;

    /// <summary>The player's level from which the event is open.</summary>
    public int Level = 1;

    /// <summary>The round that runs at a moment; null between rounds.</summary>
    /// <param name="moved">The start of a round, in place of the one that the offset gives.</param>
    public Round? At(long now, long? moved = null)
    {
        if (Period <= 0) return new Round(0, First, First + Forever);
        var period = Milliseconds(Period);
        var from = moved ?? First + Milliseconds(Offset);
        var start = from + (long)Math.Floor((double)(now - from) / period) * period;
        var end = start + (Length > 0 ? Math.Min(period, Milliseconds(Length)) : period);
        return now < end ? new Round((start - First) / period, start, end) : null;
    }

    private static long Milliseconds(double days) => (long)Math.Round(days * TimeMark.Day);
}
