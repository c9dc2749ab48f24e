using System.Globalization;
using System.Text.RegularExpressions;

namespace Server;

/// <summary>
/// Moments in configuration files: "@now", "@today" (its midnight) or "@week" (Monday), moved by days, hours and
/// minutes, as in "@week+7d" or "@today+1d-30m"; in what an event has while it runs, also "@start" and "@end" of its
/// round. Clients get them as milliseconds.
/// </summary>
public static partial class TimeMark
{
    public const long Day = 86_400_000;

    /// <summary>Midnight of the day that holds the moment.</summary>
    public static long DayStart(long now) => now - now % Day;

    /// <summary>A deep copy of a tree with all marks resolved.</summary>
    public static object? Resolve(object? value, long now, Round? round = null) => value switch
    {
        Dict dict => new Dict(dict.Select(entry => KeyValuePair.Create(entry.Key, Resolve(entry.Value, now, round)))),
        List<object?> list => list.ConvertAll(item => Resolve(item, now, round)),
        string text when text.StartsWith('@') => Parse(text, now, round) ?? (object)text,
        _ => value,
    };

    private static long? Parse(string text, long now, Round? round)
    {
        var mark = Mark().Match(text);
        if (!mark.Success) return null;
        var moment = mark.Groups[1].Value switch
        {
            "now" => now,
            "start" => round?.Start ?? 0,
            "end" => round?.End ?? 0,
            "today" => DayStart(now),
            // 1970 began on a Thursday.
            _ => DayStart(now) - (DayStart(now) / Day + 3) % 7 * Day,
        };
        foreach (Capture step in mark.Groups[2].Captures)
        {
            var unit = step.Value[^1] switch { 'd' => Day, 'h' => 3_600_000, _ => 60_000 };
            moment += long.Parse(step.ValueSpan[..^1], NumberStyles.AllowLeadingSign,
                CultureInfo.InvariantCulture) * unit;
        }
        return moment;
    }

    [GeneratedRegex(@"^@(now|today|week|start|end)([+-]\d{1,6}[dhm])*$")]
    private static partial Regex Mark();
}
