using System.Globalization;

namespace Themes.Progress.DuvizerOzozuv;

/// <summary>The diamonds of one bet, by reel in decimal text. A running release isn't stored.</summary>
public sealed class DizudovAvivoData
{
    public const int Full = 3;

    /// <summary>The oldest first.</summary>
    public Dictionary<string, List<int>> diamonds = [];

    Dictionary<string, bool> IsPop = [];
    Dictionary<string, int> lastPop = [];

    public IReadOnlyList<int> Of(int rIndex) => diamonds.GetValueOrDefault(Key(rIndex)) ?? [];

    /// <summary>Reels that have given all back collect again.</summary>
    public void Init()
    {
        foreach (var (reel, held) in diamonds)
            if (held.Count == 0) IsPop[reel] = false;
    }

    /// <summary>False when the reel is releasing, and doesn't take it.</summary>
    public bool Push(int rIndex, int diamond)
    {
        if (Releases(rIndex)) return false;
        if (!diamonds.TryGetValue(Key(rIndex), out var held)) diamonds[Key(rIndex)] = held = [];
        held.Add(diamond);
        IsPop[Key(rIndex)] = held.Count >= Full;
        return true;
    }

    /// <summary>-1 unless the reel is releasing.</summary>
    public int Pop(int rIndex)
    {
        if (!Releases(rIndex) || diamonds[Key(rIndex)] is not [.., var last] held) return -1;
        held.RemoveAt(held.Count - 1);
        return lastPop[Key(rIndex)] = last;
    }

    public int GetLastPop(int rIndex) => Releases(rIndex) ? lastPop.GetValueOrDefault(Key(rIndex), -1) : -1;

    /// <summary>After a draw: how many reels have made their first release.</summary>
    public int IsCheckFirstBonus() => Count(held => held == 2);

    /// <summary>Before a draw: how many reels will make their second or third.</summary>
    public int IsCheckBonus() => Count(held => held is 1 or 2);

    /// <summary>After a draw: it was the reel's second or third.</summary>
    public bool IsCheckBonus(int rIndex) => Releases(rIndex) && Of(rIndex).Count <= 1;

    bool Releases(int reel) => IsPop.GetValueOrDefault(Key(reel));
    int Count(Func<int, bool> fits) => IsPop.Count(reel => reel.Value && fits(diamonds[reel.Key].Count));
    static string Key(int reel) => reel.ToString(CultureInfo.InvariantCulture);
}
