/*
 * Stores the heart count of each devil, where one without an entry has 0. AddData stops at Full,
 * so 2 and 2 give 3, and ClearFull later sets just the full ones back to 0.
 */
using System.Globalization;

namespace Themes.Progress.RodAzuzeZaviz;

/// <summary>The hearts of one bet.</summary>
public sealed class RodAzuzeZavizData
{
    public const int Full = 3;

    /// <summary>By the devil's symbol in decimal text.</summary>
    public Dictionary<string, int> mRodAzuzeZaviz = [];

    public int HeartsOf(int devil) => mRodAzuzeZaviz.GetValueOrDefault(Key(devil));
    public void AddData(int f, int c) => mRodAzuzeZaviz[Key(f)] = Math.Min(Full, HeartsOf(f) + c);

    public void ClearFull()
    {
        // The keys are copied first, so the loop does not walk the dictionary it is writing to.
        foreach (var devil in mRodAzuzeZaviz.Keys.ToList())
            if (mRodAzuzeZaviz[devil] == Full) mRodAzuzeZaviz[devil] = 0;
    }

    static string Key(int devil) => devil.ToString(CultureInfo.InvariantCulture);
}
