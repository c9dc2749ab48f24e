namespace Server.Requests;

/// <summary>
/// When a player was here, by the computer's clock. Where that goes back to tells how far it was ahead: the pause
/// before a visit may have been none, and a visit is time that he had.
/// </summary>
internal static class Visits
{
    private const string Times = "visits", Back = "clockWentBack", Ahead = "clockWasAhead", Right = "clockPutRight";

    /// <summary>Those of about a week; the oldest are forgotten.</summary>
    private const int Most = 40;

    /// <summary>Milliseconds by which clocks are set without a word.</summary>
    internal const long Trifle = 5 * 60_000;

    /// <summary>A longer one is the end of a visit.</summary>
    private const long Pause = 20 * 60_000;

    private const long Week = 7 * TimeMark.Day;

    /// <summary>
    /// Who comes once a week leaps over weeks by the right clock too: a round that is to come within this time may have
    /// been begun by it.
    /// </summary>
    internal const long Doubt = 3 * Week;

    /// <summary>
    /// Whether the clock had been ahead when it went back last; otherwise it was behind from then on. It had been ahead
    /// if the player's visits leap over a week there, and over most of the way back.
    /// </summary>
    internal static bool WasAhead(Call call) => call.Player.State.GetValueOrDefault(Ahead) is true;

    /// <summary>Whether the clock was behind by weeks until it was put right, at this moment or later.</summary>
    internal static bool WasBehindUntil(Call call, long moment) =>
        DictionaryUtil.GetLongByKey(call.Player.State, Right) >= moment;

    /// <summary>Notes that the player is here.</summary>
    /// <returns>Null while the clock goes on as it should.</returns>
    internal static ClockChange? Note(Call call)
    {
        var (state, now) = (call.Player.State, call.Now);
        // Begin and end of each visit, one after the other.
        if (state.GetValueOrDefault(Times) is not List<object?> { Count: > 0 } times)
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
            var next = before + before % 2;
            var leap = next > 0 && next < times.Count && !Equals(times[next], state.GetValueOrDefault(Right))
                ? (long)times[next]! - (long)times[next - 1]! : 0;
            state[Ahead] = leap >= Week && 2 * leap > last - now;
            var right = isWithin ? (long)times[before]! : now;
            times.RemoveRange(before, times.Count - before);
            times.AddRange(isWithin ? [now] : [now, now]);
            return new(right, isWithin ? now - right : 0, now - last);
        }
        if (now <= last + Pause) times[^1] = Math.Max(now, last);
        else times.AddRange([now, now]);
        if (times.Count > 2 * Most) times.RemoveRange(0, 2);
        if (state.GetValueOrDefault(Back) is not (List<object?> and [long since, long by])) return null;
        if (by >= Week && now >= since + by - Trifle && 2 * (now - last) > by) state[Right] = now;
        if (now - last < by - Trifle) return null;
        state.Remove(Back);
        // After a shorter step back the player may just have been away, with a clock that has been right since.
        return new(since - 1, 0, by < Week ? by : now - last);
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
