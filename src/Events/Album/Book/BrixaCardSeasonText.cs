/*
 * Splits a season's key at its underscores and sums up a closing Roman numeral.
 */
namespace Events.Album.Book;

public static class BrixaCardSeasonText
{
    const string Letters = "IVXLCDM";
    /// <summary>
    /// Matches Letters index for index.
    /// </summary>
    static readonly int[] Values = [1, 5, 10, 50, 100, 500, 1000];

    /// <summary>"Spring_XIV" reads "Spring 14"; a name without a numeral only loses its underscores.</summary>
    public static string Title(string season)
    {
        var words = season.Split('_');
        if (words.Length < 2 || words[^1] == "" || !words[^1].All(Letters.Contains)) return string.Join(' ', words);
        var values = words[^1].Select(static letter => Values[Letters.IndexOf(letter)]).ToList();
        // A value before a larger one is subtracted: XIV is 10 - 1 + 5 = 14. Past the end stands
        // 0, so the last value is added.
        var number = values.Select((value, i) => value < values.ElementAtOrDefault(i + 1) ? -value : value).Sum();
        return $"{string.Join(' ', words[..^1])} {number}";
    }
}
