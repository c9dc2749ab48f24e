using System.Globalization;
using System.Runtime.InteropServices;

namespace Game.Slots.Data;

/// <summary>
/// The strips of a machine, one for each reel, whose windows together are the grid. Edits of the grid are made here.
/// A reel that doesn't exist reads as nothing, 0 or the invalid value, and writing to it changes nothing.
/// </summary>
public sealed class RandomStripCombination<T>
{
    public readonly List<RandomStrip<T>>? reelStrips;

    /// <summary>Weighted-list texts, one for each reel.</summary>
    public RandomStripCombination(List<object?>? config)
    {
        reelStrips = [];
        foreach (var text in config ?? [])
            reelStrips.Add(MachineFileException.In($"reel {reelStrips.Count}", () =>
                new RandomStrip<T>(text as string
                    ?? throw new FormatException($"{text ?? "nothing"} isn't a strip's text"))));
    }

    /// <summary>A copy to draw on; it holds no reel. A copy of nothing has no reels.</summary>
    public RandomStripCombination(RandomStripCombination<T>? randomStripCombination) =>
        reelStrips = randomStripCombination?.reelStrips?.ConvertAll(s => new RandomStrip<T>(s));

    /// <summary>The reels held out of the next draw and of strip changes; null when none is.</summary>
    public List<int>? ExcludeResultReelIndexes { get; set; }

    public int Count => reelStrips?.Count ?? 0;

    private static T Invalid => Utilities.CastValue<T>(RandomStrip<T>.invalidValue);

    public RandomStrip<T>? GetRandomStrip(int index) => index >= 0 && index < Count ? reelStrips![index] : null;
    public int GetStripCount(int index) => GetRandomStrip(index)?.Count ?? 0;
    public T GetItemValue(int stripIndex, int itemIndex) =>
        GetRandomStrip(stripIndex) is { } strip ? strip.GetValue(itemIndex) : Invalid;

    /// <summary>The window itself, not a copy.</summary>
    public List<T>? GetStripResults(int stripIndex) => GetRandomStrip(stripIndex)?.results;

    public T GetResultValue(int stripIndex, int resultIndex) =>
        GetRandomStrip(stripIndex) is { } strip ? strip.GetResultValue(resultIndex) : Invalid;
    public int GetResultsCount(int stripIndex) => GetRandomStrip(stripIndex)?.ResultCount ?? 0;

    public bool SetRandomStrip(int index, RandomStrip<T> strip)
    {
        if (index < 0 || index >= Count) return false;
        reelStrips![index] = strip;
        return true;
    }

    public void SetResultValue(int stripIndex, int resultIndex, T v) =>
        GetRandomStrip(stripIndex)?.SetResultValue(resultIndex, v);
    public void ChangeOneSymbolResult(int reelIndex, int elementIndex, T symbolIndex) =>
        SetResultValue(reelIndex, elementIndex, symbolIndex);

    /// <summary>Overwrites the window from its top; its length stays.</summary>
    public void ChangeOneReelResult(int reelIndex, List<T> changedResults)
    {
        if (GetStripResults(reelIndex) is not { } window) return;
        for (var i = 0; i < window.Count && i < changedResults.Count; i++) window[i] = changedResults[i];
    }

    /// <summary>The window becomes the given list itself: later edits of either show in both.</summary>
    public void ForceChangeOneReelResult(int reelIndex, List<T> changedResults)
    {
        if (GetRandomStrip(reelIndex) is { } strip) strip.results = changedResults;
    }

    /// <summary>Refills the windows with copies; a missing list leaves its reel alone.</summary>
    public void ChangeResult(List<List<T>?>? outResults)
    {
        for (var i = 0; i < Count && i < (outResults?.Count ?? 0); i++)
        {
            if (outResults![i] is not { } values) continue;
            var window = reelStrips![i].results;
            if (ReferenceEquals(window, values)) continue;
            window.Clear();
            window.AddRange(values);
        }
    }

    public void ChangeResult(Dictionary<int, Dictionary<int, T>> values)
    {
        foreach (var (reel, rows) in values)
            foreach (var (row, value) in rows) SetResultValue(reel, row, value);
    }

    /// <summary>Reels and rows in decimal text.</summary>
    public void ChangeResult(Dictionary<string, Dictionary<string, T>> values)
    {
        foreach (var (reel, rows) in values)
            foreach (var (row, value) in rows)
                SetResultValue(int.Parse(reel, CultureInfo.InvariantCulture),
                    int.Parse(row, CultureInfo.InvariantCulture), value);
    }

    /// <summary>Replaces a by the reel's value of b. Only rows up to b's length are looked at.</summary>
    public void ChangeAtoB(T a, List<T>? b)
    {
        if (b == null) return;
        for (var reel = 0; reel < Count; reel++)
        {
            var window = reelStrips![reel].results;
            for (var row = 0; row < window.Count && row < b.Count; row++)
                if (EqualityComparer<T>.Default.Equals(window[row], a)) window[row] = b[reel];
        }
    }

    /// <summary>Replaces every a by a draw of its own.</summary>
    public void ChangeAtoB(T a, RandomStrip<T>? randomStrip)
    {
        if (randomStrip == null) return;
        foreach (var strip in reelStrips ?? [])
            for (var row = 0; row < strip.results.Count; row++)
                if (EqualityComparer<T>.Default.Equals(strip.results[row], a))
                    strip.results[row] = randomStrip.GetAndCreateOne();
    }

    /// <summary>Held reels move too.</summary>
    public void MoveResult(List<int>? moves)
    {
        for (var i = 0; i < Count && i < (moves?.Count ?? 0); i++) reelStrips![i].MoveResult(moves![i]);
    }

    public void MoveReelResult(int reelIndex, int move) => GetRandomStrip(reelIndex)?.MoveResult(move);

    /// <summary>Takes over copies of the other set's strips, except on held reels.</summary>
    public void ChangeReelStrip(RandomStripCombination<T> randomStripCombination)
    {
        for (var i = 0; i < randomStripCombination.Count && i < Count; i++)
            if (!Holds(i)) reelStrips![i] = new RandomStrip<T>(randomStripCombination.reelStrips![i]);
    }

    /// <summary>
    /// Draws the windows of all reels that aren't held. With one middle position for each reel, those of 0 or more are
    /// taken in place of a draw.
    /// </summary>
    public void CreateResult(List<int> resultLenth, List<int>? middlePositions)
    {
        if (reelStrips == null) return;
        var random = SlotServices.Current.Random;
        var placed = middlePositions?.Count == resultLenth.Count;
        var strips = CollectionsMarshal.AsSpan(reelStrips);
        for (var i = 0; i < strips.Length; i++)
        {
            if (Holds(i)) continue;
            if (placed && middlePositions![i] >= 0) strips[i].CreateResult(resultLenth[i], middlePositions[i]);
            else strips[i].CreateResult(resultLenth[i], random);
        }
    }

    internal bool Holds(int reel) => ExcludeResultReelIndexes != null && ExcludeResultReelIndexes.Contains(reel);
}
