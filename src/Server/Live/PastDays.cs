namespace Server.Live;

/// <summary>
/// What a player had on the last days, by their ends. A clock that was ahead has ended one too early and perhaps begun
/// others; when such a day comes again it goes on, so that none pays twice.
/// </summary>
internal static class PastDays
{
    private const int Most = 5;

    public static void Add(Call call, string key, long end, Dict day)
    {
        if (end == 0) return;
        // It began while the clock was ahead, and then was the day that ends now. Its date will bring another.
        if (end > call.Now && !Days.IsToCome(call, end) && !Days.ArePutBack(call)) end = TimeMark.DayStart(call.Now);
        var days = Of(call, key);
        days.Remove($"{end}");
        days.Add($"{end}", day);
        // Those that are still to come have paid already, and this one may be the right one.
        if (days.Count > Most) days.Remove(days.Keys.Where(other => other != $"{end}").MinBy(long.Parse)!);
    }

    public static bool Has(Call call, string key, long end) => Of(call, key).ContainsKey($"{end}");

    /// <summary>The end of the day that has ended last, by whatever clock.</summary>
    public static long Last(Call call, string key) => long.Parse(Of(call, key).Keys.LastOrDefault() ?? "0");

    /// <summary>
    /// A day goes on. Of those after it only the one that has just ended stays, which may be the right one: who has
    /// played by a wrong clock for days finds new missions on the others.
    /// </summary>
    public static Dict? Take(Call call, string key, long end)
    {
        var days = Of(call, key);
        if (!days.Remove($"{end}", out var day)) return null;
        foreach (var other in days.Keys.SkipLast(1).ToList())
            if (long.Parse(other) > end) days.Remove(other);
        return (Dict)day!;
    }

    private static Dict Of(Call call, string key) => call.Player.Part(key + "Days");
}
