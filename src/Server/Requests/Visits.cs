namespace Server.Requests;

/// <summary>
/// When a player was here, by the computer's clock. Where that goes back to tells how far it was ahead: the pause
/// before a visit may have been none, and a visit is time that he had.
/// </summary>
internal static class Visits
{
    private const string Times = "visits", Back = "clockWentBack";

    /// <summary>Those of about a week; the oldest are forgotten.</summary>
    private const int Most = 40;

    /// <summary>
    /// Milliseconds. Clocks are set by so much without a word, and a longer pause is the end of a visit.
    /// </summary>
    private const long Trifle = 5 * 60_000, Pause = 20 * 60_000;

    /// <summary>Notes that the player is here.</summary>
    /// <returns>Null while the clock goes on as it should.</returns>
    internal static ClockChange? Note(Call call)
    {
        var (state, now) = (call.Player.State, call.Now);
        // Begin and end of each visit, one after the other.
        if (state.GetValueOrDefault(Times) is not List<object?> times)
        {
            var login = DictionaryUtil.GetLongByKey(call.Player.Record, "lastLoginTime", now);
            state[Times] = times = [login, login];
        }
        var last = (long)times[^1]!;
        if (now < last - Trifle)
        {
            state[Back] = new List<object?> { now, last - now };
            var before = times.Count(time => (long)time! <= now);
            var isWithin = before % 2 == 1;
            // The last moment that was right. Without any, it is now that the clock is wrong.
            var right = isWithin ? (long)times[before]! : before > 0 ? (long)times[before - 1]! : 0;
            times.RemoveRange(before, times.Count - before);
            times.AddRange(isWithin ? [now] : [now, now]);
            return new(right, isWithin ? now - right : 0, now - last);
        }
        if (now <= last + Pause) times[^1] = Math.Max(now, last);
        else times.AddRange([now, now]);
        if (times.Count > 2 * Most) times.RemoveRange(0, 2);
        if (state.GetValueOrDefault(Back) is not (List<object?> and [long since, long by]) || now - last < by - Trifle)
            return null;
        state.Remove(Back);
        return new(since - 1, 0, now - last);
    }
}

/// <summary>
/// The computer's clock went back; or on again by as much, and then it was behind meanwhile. Times that were set by the
/// wrong clock move with it, in milliseconds.
/// </summary>
/// <param name="Right">The last moment of the right clock.</param>
/// <param name="Earlier">By how much the times of what began until then move.</param>
/// <param name="Later">Those of what began later, and of what has moved before.</param>
internal readonly record struct ClockChange(long Right, long Earlier, long Later)
{
    public bool IsBack => Later < 0;
}
