namespace Server.Events.Missions;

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
        var days = Of(call, key);
        days[$"{end}"] = day;
        // Those that are still to come have paid already, and this one may be the right one.
        if (days.Count > Most) days.Remove(days.Keys.Where(other => other != $"{end}").MinBy(long.Parse)!);
    }

    public static bool Has(Call call, string key, long end) => Of(call, key).ContainsKey($"{end}");

    public static Dict? Take(Call call, string key, long end) =>
        Of(call, key).Remove($"{end}", out var day) ? (Dict)day! : null;

    private static Dict Of(Call call, string key) => call.Player.Part(key + "Days");
}
