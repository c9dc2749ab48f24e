using System.Globalization;

namespace Game.Core;

public static class CommonUtil
{
    public const long SECOND = 1;
    public const long MINUTE = 60 * SECOND;
    public const long HOUR = 60 * MINUTE;
    public const long DAY = 24 * HOUR;
    public const char pathSeperatorChars = '/';

    /// <summary>
    /// The value converted by <see cref="Utilities.CastValue{T}"/>: present but unfitting is an error.
    /// </summary>
    public static T GetValue<T>(Dict? dict, string key, T defaultValue) =>
        dict != null && dict.TryGetValue(key, out var value) ? Utilities.CastValue<T>(value) : defaultValue;

    /// <summary>An entry may hold one value, or a dictionary with one per platform.</summary>
    public static T GetPlatformValue<T>(Dict? dict, string key, T defaultValue) =>
        dict != null && dict.TryGetValue(key, out var value) && value is Dict platforms
            ? GetValue(platforms, TypeUtil.OSNameBulid, defaultValue)
            : GetValue(dict, key, defaultValue);

    /// <summary>Nothing unless the bytes are a property list with a dictionary at its top.</summary>
    public static Dict? ParsePlistByteArray(byte[] byteArray) => Plist.readPlist(byteArray) as Dict;

    /// <summary>Keys joined by "/". When the walk fails, the whole path is looked up as one key.</summary>
    public static T GetValueWithPath<T>(Dict? dict, string path, T defaultValue)
    {
        var keys = path.Split(pathSeperatorChars, StringSplitOptions.RemoveEmptyEntries);
        var current = dict;
        for (var i = 0; path.Contains(pathSeperatorChars) && i < keys.Length && current != null; i++)
        {
            if (!current.TryGetValue(keys[i], out var value)) break;
            if (i == keys.Length - 1) return Utilities.CastValue<T>(value);
            current = Utilities.CastValue<Dict?>(value);
        }
        return GetValue(dict, path, defaultValue);
    }

    /// <summary>Seconds from the given moment until now, its reading taken as it stands.</summary>
    public static long ToTimeStamp(DateTime dateTime) =>
        (SystemTime.Now.Ticks - dateTime.Ticks) / TimeSpan.TicksPerSecond;

    public static DateTime ToDateTimeFromTimeStamp(long timeStamp) =>
        DateTime.UnixEpoch.AddSeconds(timeStamp);

    /// <summary>Unix seconds.</summary>
    public static long ConvertDateTimeLong(DateTime time) => TimeUtils.ConvertDateToLong(time);

    public static DateTime ConvertLongToDate(long time) => TimeUtils.ConvertLongToDate(time);

    /// <summary>"3" gives "3.0.0"; other texts stay.</summary>
    public static string FixIntVersion(string version) =>
        int.TryParse(version, NumberStyles.Integer, CultureInfo.InvariantCulture, out _) ? version + ".0.0" : version;

    public static string FixInvalidVersion(string? version, string defaultVersion) =>
        Version.TryParse(version, out _) ? version! : defaultVersion;

    public static void CheckNotNull(object? obj, string errorMessage)
    {
        if (obj == null) throw new ArgumentNullException(null, errorMessage);
    }

    public static bool IsHTTPURL(string? url) =>
        url != null && (url.StartsWith("http://", StringComparison.OrdinalIgnoreCase)
            || url.StartsWith("https://", StringComparison.OrdinalIgnoreCase));

    public static int[] ParseIntArray(string values) => [.. Utilities.StringToListInt(values, ',')];

    /// <summary>One text per row; null for no rows, an error when the rows differ in length.</summary>
    public static int[,]? ParseTwoDimIntArray(IReadOnlyList<string> rows)
    {
        int[,]? result = null;
        for (var r = 0; r < rows.Count; r++)
        {
            var row = ParseIntArray(rows[r]);
            result ??= new int[rows.Count, row.Length];
            if (row.Length != result.GetLength(1))
                throw new FormatException("Invalid PayTable row:" + r.ToString(CultureInfo.InvariantCulture));
            for (var c = 0; c < row.Length; c++) result[r, c] = row[c];
        }
        return result;
    }
}
