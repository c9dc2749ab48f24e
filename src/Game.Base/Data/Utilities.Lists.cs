namespace Game.Data;

/// <summary>Separated texts and loose lists to typed lists, safe list access, shuffling, JSON round trips.</summary>
public static partial class Utilities
{
    /// <summary>"1,,2" gives 1 and 2: empty pieces are skipped (unlike the form with a separator).</summary>
    public static List<int> StringToListInt(string s) =>
        [.. s.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(p => int.Parse(p, Plain))];

    /// <summary>An empty piece is an error (unlike the form without a separator).</summary>
    public static List<int> StringToListInt(string s, char c) => [.. s.Split(c).Select(p => int.Parse(p, Plain))];

    public static List<int> CommaSeparateToListInt(string commaSeparate) => StringToListInt(commaSeparate, ',');

    /// <summary>-1 past the end.</summary>
    public static int GetStringToListIntAtIndex(string s, int index = 0, char c = ',') =>
        StringToListInt(s, c) is var list && index < list.Count ? list[index] : -1;

    public static List<float> StringToListFloat(string s, char c = ',') =>
        [.. s.Split(c).Select(p => float.Parse(p, Real, Plain))];

    public static List<double> StringToListDouble(string s, char c = ',') =>
        [.. s.Split(c).Select(p => CastValueDouble(p))];

    /// <summary>Empty pieces stay; an empty text gives one empty piece.</summary>
    public static List<string> StringToListString(string s) => [.. s.Split(',')];

    /// <summary>Empty pieces stay; an empty or missing text gives an empty list.</summary>
    public static List<string> StringToListString_1(string? s) => string.IsNullOrEmpty(s) ? [] : StringToListString(s);

    /// <summary>"1,2;;3" gives [1, 2] and [3].</summary>
    public static List<List<int>> StringToListListInt(string s) =>
        [.. s.Split(';').Select(StringToListInt).Where(l => l.Count > 0)];

    public static List<int> ListObjectToListInt(List<object?>? infos) =>
        infos == null ? [] : [.. infos.Select(o => CastValueInt(o))];

    public static List<float> ListObjectToListFloat(List<object?>? infos) =>
        infos == null ? [] : [.. infos.Select(o => CastValueFloat(o))];

    public static List<double> ListObjectToListDouble(List<object?>? infos) =>
        infos == null ? [] : [.. infos.Select(o => CastValueDouble(o))];

    /// <summary>Only the non-empty strings.</summary>
    public static List<string> ListObjectToListString(List<object?>? infos) =>
        infos == null ? [] : [.. infos.OfType<string>().Where(s => s != "")];

    public static T? TryGetValue<T>(IReadOnlyList<T>? list, int index) =>
        TryGetValue(list, index, out var value) ? value : default;

    public static bool TryGetValue<T>(IReadOnlyList<T>? list, int index, out T? value)
    {
        var found = list != null && index >= 0 && index < list.Count;
        value = found ? list![index] : default;
        return found;
    }

    public static int GetCountInDictList<TKey>(IReadOnlyDictionary<TKey, List<int>?>? dictList) where TKey : notnull =>
        dictList?.Values.Sum(l => l?.Count ?? 0) ?? 0;

    /// <summary>A shuffled copy; the first element always comes last.</summary>
    public static List<T> RandomSortList<T>(IReadOnlyList<T> list)
    {
        var random = Stage.Exists ? Stage.Current.Random : new Random();
        var result = new List<T>(list.Count);
        foreach (var item in list) result.Insert(random.Next(result.Count), item);
        return result;
    }

    public static List<T> RandomSortList<T>(IReadOnlyList<T> list, int count) => [.. RandomSortList(list).Take(count)];

    public static string ToCommaSeparateList(IEnumerable<string>? list) => list == null ? "" : string.Join(',', list);

    public static bool IsInvalidString(string? str) => string.IsNullOrEmpty(str);

    public static string AbsoluteUrlOrEmptyString(Uri? uri) => uri?.AbsoluteUri ?? "";

    /// <summary>Seconds since 1970, the clock reading taken as it stands.</summary>
    public static long TotalSeconds(DateTime dateTime) => (long)(dateTime - DateTime.UnixEpoch).TotalSeconds;

    public static string TestSerializeList(List<object?>? list) => Json.Write(list);

    public static string TestSerializeDict(Dict? dict) => Json.Write(dict);

    /// <summary>Null when the text holds something else than a list.</summary>
    public static List<object?>? TestDeserializeList(string? str) =>
        string.IsNullOrEmpty(str) ? [] : Json.Parse(str) as List<object?>;

    /// <summary>Null when the text holds something else than a dictionary.</summary>
    public static Dict? TestDeserializeDict(string? str) => string.IsNullOrEmpty(str) ? [] : Json.Parse(str) as Dict;

    /// <summary>A deep copy, its values in the kinds that parsing gives (an int comes back as long).</summary>
    public static Dict? TestDictionaryClone(Dict? dict) => TestDeserializeDict(TestSerializeDict(dict));

    public static T? DictionaryToObject<T>(Dict? dataDict) where T : class =>
        dataDict == null ? null : JsonToObject<T>(Json.Write(dataDict));

    public static T? ListToObject<T>(List<object?>? objList) where T : class =>
        objList == null ? null : JsonToObject<T>(Json.Write(objList));

    public static T? JsonToObject<T>(string strJson) => Json.ToObject<T>(strJson);
}
