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

    /// <summary>From a Monday's midnight to the start of a round.</summary>
    public double Offset;

    /// <summary>Of a round; the whole period when it isn't given.</summary>
    public double Length;

    /// <summary>From 1 to 12, in place of a period: the event fills this month of every year.</summary>
    public int Month;

    /// <summary>The player's level from which the event is open.</summary>
    public int Level = 1;

    /// <summary>It comes and goes.</summary>
    public bool Passes => Month > 0 || Length > 0 && Length < Period;

    /// <summary>The round that runs at a moment; null between rounds.</summary>
    /// <param name="moved">The start of a round, in place of the one that the offset gives.</param>
    public Round? At(long now, long? moved = null)
    {
        if (Month > 0) return InMonth(now, moved);
        if (Period <= 0) return new Round(0, First, First + Forever);
        var period = Milliseconds(Period);
        var from = moved ?? First + Milliseconds(Offset);
        var start = from + (long)Math.Floor((double)(now - from) / period) * period;
        var end = start + (Length > 0 ? Math.Min(period, Milliseconds(Length)) : period);
        return now < end ? new Round((start - First) / period, start, end) : null;
    }

    private Round? InMonth(long now, long? moved)
    {
        var year = DateTimeOffset.FromUnixTimeMilliseconds(now).Year;
        var first = new DateTimeOffset(year, Month, 1, 0, 0, 0, TimeSpan.Zero);
        var (start, end) = (first.ToUnixTimeMilliseconds(), first.AddMonths(1).ToUnixTimeMilliseconds());
        if (moved is { } from && now >= from && now < from + end - start) return new(year, from, from + end - start);
        return now >= start && now < end ? new(year, start, end) : null;
    }

    private static long Milliseconds(double days) => (long)Math.Round(days * TimeMark.Day);
}
