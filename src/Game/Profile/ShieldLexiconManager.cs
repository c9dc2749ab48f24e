/*
 * Masks player text with stars. The word list from the settings becomes a tree of letters, filled
 * by the constructor and rebuilt whole by InitFilter. SearchFilterWordAndReplace goes through the
 * text, asks CheckFilterWord at each position not yet covered how many letters to hide, and stars
 * them; Clean then runs the regex over the result.
 */
using System.Text.RegularExpressions;

namespace Game.Profile;

/// <summary>Keeps unwanted words and characters out of what players write.</summary>
public sealed partial class ShieldLexiconManager
{
    public const string ShieldLexicon_Key = "ShieldLexicon";

    Letter map = new();

    ShieldLexiconManager() => OnSignUpResponse();

    public static ShieldLexiconManager Instance => Singleton<ShieldLexiconManager>.getInstance();

    /// <summary>Matches one character that isn't allowed.</summary>
    public Regex zfRegex { get; } = Forbidden();

    public void OnSignUpResponse() =>
        InitFilter(QMConfig.Instant.GetStringValue("", ShieldLexicon_Key, "Lexicon").Split(','));

    public void InitFilter(IEnumerable<string> words)
    {
        map = new();
        foreach (var word in words.Where(static word => word != ""))
        {
            // Each word starts at the root and reuses nodes that exist, so "cat" and "car" share
            // "ca" and part only at the third letter.
            var at = map;
            foreach (var letter in word)
                at = at.Next.TryGetValue(letter, out var next) ? next : at.Next[letter] = new();
            at.IsEnd = true;
        }
    }

    /// <summary>Both filters: listed words, then forbidden characters, become stars.</summary>
    public string Clean(string text, bool trim = false) =>
        zfRegex.Replace(SerachFilterWordAndReplace(text, '*', trim), "*");

    /// <summary>
    /// The length of the listed word that begins here, or 0. The walk never goes below a word's end, so that a
    /// repeated last letter belongs to the word.
    /// </summary>
    public int CheckFilterWord(string txt, int beginIndex)
    {
        var (at, length, ended) = (map, 0, false);
        // A start outside the text gives 0 rather than an exception.
        while (beginIndex >= 0 && beginIndex + length < txt.Length
            && at.Next.TryGetValue(txt[beginIndex + length], out var next))
        {
            length++;
            // Staying on the parent node lets the last letter match again: with only "bad" listed,
            // "baddd!" gives 5, while "ba" gives 0 because no end was reached.
            if (next.IsEnd) ended = true;
            else at = next;
        }
        return ended ? length : 0;
    }

    public string SerachFilterWordAndReplace(string txt, char cReplace, bool bTrim) =>
        SearchFilterWordAndReplace(txt, out _, cReplace, bTrim);

    /// <summary>
    /// The flag reports listed words only; characters that the regex forbids don't set it.
    /// </summary>
    public string SearchFilterWordAndReplace(string txt, out bool isHasSensitive, char cReplace, bool bTrim)
    {
        if (bTrim) txt = txt.Trim();
        // Matching reads the lowered copy while stars go into the other, so unmatched letters keep
        // their case. Lowering keeps the length, so one index serves both.
        var (lower, letters) = (txt.ToLowerInvariant(), txt.ToCharArray());
        isHasSensitive = false;
        for (var at = 0; at < letters.Length;)
        {
            var length = CheckFilterWord(lower, at);
            letters.AsSpan(at, length).Fill(cReplace);
            isHasSensitive |= length > 0;
            // Jumps past a match, and moves at least one letter so that the loop ends.
            at += Math.Max(length, 1);
        }
        return new(letters);
    }

    /// <summary>
    /// The class is negated, so it lists what is allowed. A double quote, a line break or an
    /// accented letter is replaced, and an emoji outside the 16-bit range gives two stars, one for
    /// each char.
    /// </summary>
    [GeneratedRegex(@"[^ !#-{}~\u00A4\u00A8\u00B0\u00B1\u00B7\u00D7\u00F7\u02C7\u02C9"
        + @"\u2014-\u2016\u2018\u2019\u201C\u201D\u2022\u2026\u2030\u2032\u2103"
        + @"\u2208\u220F\u2211\u221A\u221D\u221E\u2220\u2227-\u222B\u222E\u2234-\u2237"
        + @"\u223D\u2248\u224C\u2260\u2261\u2264\u2265\u226E\u226F\u2299\u22A5\u2312"
        + @"\u3001-\u3003\u3005\u300A-\u3011\u3014\u3015"
        + @"\uFF01\uFF03-\uFF05\uFF08\uFF09\uFF0B-\uFF0D\uFF0F\uFF1A-\uFF20\uFF5C\uFF5E\uFFE0\uFFE1\uFFE5]")]
    private static partial Regex Forbidden();

    sealed class Letter
    {
        public readonly Dictionary<char, Letter> Next = [];
        public bool IsEnd;
    }
}
