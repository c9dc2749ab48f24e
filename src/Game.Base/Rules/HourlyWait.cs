namespace Game.Rules;

/// <summary>The wait for the hourly bonus. Each buff halves it if it still runs when that is over.</summary>
public static class HourlyWait
{
    public static readonly string[] Buffs = ["Turbo", "OneHRSpeedy"];

    /// <summary>
    /// The moment at which it is ready. It stays so when a buff ends later, and the wait never grows meanwhile. All
    /// times are milliseconds.
    /// </summary>
    /// <param name="start">The last bonus was collected.</param>
    /// <param name="pause">Without buffs.</param>
    /// <param name="ends">Of the buffs, also of those that have ended.</param>
    public static long Due(long start, long pause, IEnumerable<long> ends)
    {
        var due = start + pause;
        foreach (var end in ends.OrderDescending())
        {
            // Two may run long enough together, though neither does alone.
            pause /= 2;
            if (start + pause <= end) due = start + pause;
        }
        return due;
    }
}
