using System.Globalization;

namespace Game.Data;

/// <summary>
/// Typed reads of a loose tree by a path of keys: a missing or unfitting value gives the default, text that should
/// hold a number and doesn't raises a <see cref="FormatException"/>. Also merges trees.
/// </summary>
public static class DictionaryUtil
{
    public static object? GetObject(Dict? dictionary, params ReadOnlySpan<string> path)
    {
        for (var i = 0; dictionary != null && i < path.Length; i++)
        {
            dictionary.TryGetValue(path[i], out var value);
            if (i == path.Length - 1) return value;
            dictionary = value as Dict;
        }
        return null;
    }

    public static int GetIntValue(Dict? dictionary, int defaultValue, params ReadOnlySpan<string> path) =>
        Utilities.CastValueInt(GetObject(dictionary, path), defaultValue);

    public static long GetLongValue(Dict? dictionary, long defaultValue, params ReadOnlySpan<string> path) =>
        Utilities.CastValueLong(GetObject(dictionary, path), defaultValue);

    public static float GetLongValue(Dict? dictionary, float defaultValue, params ReadOnlySpan<string> path) =>
        Utilities.CastValueFloat(GetObject(dictionary, path), defaultValue);

    public static double GetLongValue(Dict? dictionary, double defaultValue, params ReadOnlySpan<string> path) =>
        Utilities.CastValueDouble(GetObject(dictionary, path), defaultValue);

    public static float GetFloatValue(Dict? dictionary, float defaultValue, params ReadOnlySpan<string> path) =>
        Utilities.CastValueFloat(GetObject(dictionary, path), defaultValue);

    public static double GetDoubleValue(Dict? dictionary, double defaultValue, params ReadOnlySpan<string> path) =>
        Utilities.CastValueDouble(GetObject(dictionary, path), defaultValue);

    /// <summary>Only a string counts: a number isn't turned into text.</summary>
    public static string GetStringValue(Dict? dictionary, string defaultValue, params ReadOnlySpan<string> path) =>
        GetObject(dictionary, path) as string ?? defaultValue;

    /// <summary>Only a boolean counts: see <see cref="Utilities.CastValueBool"/> for numbers and texts.</summary>
    public static bool GetBoolValue(Dict? dictionary, bool defaultValue, params ReadOnlySpan<string> path) =>
        GetObject(dictionary, path) as bool? ?? defaultValue;

    public static List<object?>? GetListValue(Dict? dictionary, params ReadOnlySpan<string> path) =>
        GetObject(dictionary, path) as List<object?>;

    public static Dict? GetDictionaryValue(Dict? dictionary, params ReadOnlySpan<string> path) =>
        GetObject(dictionary, path) as Dict;

    public static int GetIntByKey(Dict? dictionary, string strKey, int defaultValue = 0) =>
        GetIntValue(dictionary, defaultValue, strKey);

    public static long GetLongByKey(Dict? dictionary, string strKey, long defaultValue = 0) =>
        GetLongValue(dictionary, defaultValue, strKey);

    public static float GetFloatByKey(Dict? dictionary, string strKey, float defaultValue = 0) =>
        GetFloatValue(dictionary, defaultValue, strKey);

    public static double GetDoubleByKey(Dict? dictionary, string strKey, double defaultValue = 0) =>
        GetDoubleValue(dictionary, defaultValue, strKey);

    public static bool GetBoolByKey(Dict? dictionary, string strKey, bool defaultValue = false) =>
        GetBoolValue(dictionary, defaultValue, strKey);

    /// <summary>Never null.</summary>
    public static string GetDictStringByKey(Dict? dictionary, string strKey, string? defaultValue = null) =>
        GetStringValue(dictionary, defaultValue ?? "", strKey);

    /// <summary>
    /// Merges deeply into <paramref name="first"/>, in place; branches of <paramref name="second"/> are taken over, not
    /// copied.
    /// </summary>
    public static Dict MergeDictionary(Dict? first, Dict? second)
    {
        first ??= [];
        if (second == null || ReferenceEquals(first, second)) return first;
        foreach (var (key, value) in second)
        {
            if (value is Dict branch && first.TryGetValue(key, out var own) && own is Dict ownBranch)
                MergeDictionary(ownBranch, branch);
            else first[key] = value;
        }
        return first;
    }

    /// <summary>
    /// The wrapper's "Data", with the overrides of the first of its "Segments" that holds the player's segment laid
    /// over it.
    /// </summary>
    public static Dict MergeData(Dict wrapper) => MergeData(wrapper, LaunchInfoManager.Instant.segementId);

    public static Dict MergeData(Dict wrapper, int segment)
    {
        if (!wrapper.TryGetValue("Data", out var plain)) return wrapper;
        var data = plain as Dict ?? throw new InvalidCastException("\"Data\" isn't a dictionary.");
        if (!wrapper.TryGetValue("Segments", out var ranges)) return data;
        foreach (var (range, overrides) in ranges as Dict
            ?? throw new InvalidCastException("\"Segments\" isn't a dictionary."))
        {
            var cut = range.IndexOf('-');
            if (cut < 0) throw new FormatException("Bad segment range: " + range);
            if (int.Parse(range.AsSpan(0, cut), CultureInfo.InvariantCulture) > segment) continue;
            if (int.Parse(range.AsSpan(cut + 1), CultureInfo.InvariantCulture) < segment) continue;
            return MergeDictionary(data, (Dict?)((Dict)overrides!)["Data"]);
        }
        return data;
    }

    /// <summary>The parameters of one analytics event.</summary>
    public static Dict LogData(string? key, object? value) =>
        string.IsNullOrEmpty(key) ? [] : new Dict { [key] = value };
}
