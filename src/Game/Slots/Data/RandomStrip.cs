using System.Runtime.InteropServices;
using Game.Core;

namespace Game.Slots.Data;

/// <summary>
/// A circular list of weighted values: draws an entry by weight and shows the window around it. One reel of a machine,
/// or, with a window of one, any weighted choice.
/// </summary>
public sealed class RandomStrip<T>
{
    /// <summary>What a read of a place that doesn't exist gives, converted to T.</summary>
    public const int invalidValue = -10000;

    private readonly List<WeightData<T>> _entries = [];

    // For draws: the values in order, the running sums of the weights, and for each slice of the total the first entry
    // that reaches into it. Null until the next draw needs them; without sums (a negative weight) a draw walks the entries.
    private T[]? _values;
    private int[]? _ends;
    private readonly byte[] _guide = new byte[64];
    private int _shift;

    /// <summary>The window. Some callers replace it by a list of their own.</summary>
    public List<T> results = [];

    /// <summary>The strip position of the window's first row; after drawing a single value, that value's index.</summary>
    public int resultStartAtReel;

    public int resultEndAtReel;

    /// <summary>Pieces "value,weight" separated by ";". The last piece becomes entry 0.</summary>
    public RandomStrip(string infos)
    {
        var pieces = infos.Split(';');
        for (var i = pieces.Length - 1; i >= 0; i--) Add(new WeightData<T>(pieces[i]));
    }

    /// <summary>Copies values and weights; flags and window are not copied.</summary>
    public RandomStrip(RandomStrip<T> reelStrip) : this(reelStrip, null, false) { }

    /// <summary>Leaves out the entries at these indexes.</summary>
    public RandomStrip(RandomStrip<T> reelStrip, List<int>? excludeIndex) : this(reelStrip, excludeIndex, false) { }

    /// <summary>Leaves out entries by index, or by value.</summary>
    public RandomStrip(RandomStrip<T> reelStrip, List<int>? excludeIndex, bool isValueExclude)
    {
        for (var i = 0; i < reelStrip.Count; i++)
        {
            var entry = reelStrip._entries[i];
            if (excludeIndex == null || !excludeIndex.Contains(isValueExclude ? Utilities.CastValueInt(entry.value) : i)) Add(new WeightData<T>(entry));
        }
    }

    /// <summary>Lowers the weight of these values.</summary>
    public RandomStrip(RandomStrip<T> reelStrip, List<T>? excludeIndex, int weight)
    {
        foreach (var entry in reelStrip._entries)
            Add(new WeightData<T>(entry.value, entry.weight - (excludeIndex != null && excludeIndex.Contains(entry.value) ? weight : 0)));
    }

    /// <summary>Objects with "Value", "Weight" and "Flag".</summary>
    public RandomStrip(List<object?> infos)
    {
        foreach (var info in infos) Add(new WeightData<T>(info as Dict ?? []));
    }

    /// <summary>These values with weight 1 each.</summary>
    public RandomStrip(List<int> infos)
    {
        foreach (var info in infos) Add(new WeightData<T>(Utilities.CastValue<T>(info), 1));
    }

    /// <summary>Of the weights as the strip was built.</summary>
    public int TotalWeights { get; private set; }

    public IReadOnlyList<WeightData<T>> weightDatas => _entries;
    public int Count => _entries.Count;
    public int ResultCount => results.Count;

    private static T Invalid => Utilities.CastValue<T>(invalidValue);

    /// <summary>Draws a stop by weight and shows the window around it. The list is the strip's own: the next draw changes it.</summary>
    public List<T> CreateResult(int lenth) => CreateResult(lenth, SlotServices.Current.Random);

    internal List<T> CreateResult(int lenth, Random random) => CreateResult(lenth, CreateMiddlePosition(random));

    /// <summary>The window around a place; the place lies on row lenth / 2.</summary>
    public List<T> CreateResult(int lenth, int middlePostion)
    {
        var start = (middlePostion - lenth / 2 + Count) % Count;
        return FitchResult(lenth, start < 0 ? start + Count : start);
    }

    /// <summary>The window that begins at a place, which may lie beyond the strip's end.</summary>
    public List<T> SetResult(int lenth, int start) => FitchResult(lenth, start);

    public T GetAndCreateOne() => GetAndCreateOne(SlotServices.Current.Random);

    internal T GetAndCreateOne(Random random) => CreateResult(1, random)[0];

    /// <summary>Draws different entries, each weighted among those left, at most as many as there are. The strip isn't changed.</summary>
    public void GetDifferentValuesAndDoAction(int nCount, Action<T>? callback)
    {
        var work = new RandomStrip<T>(this);
        for (var i = Math.Min(nCount, Count); i > 0; i--)
        {
            var value = work.GetAndCreateOne();
            callback?.Invoke(value);
            work = new RandomStrip<T>(work, [work.resultStartAtReel]);
        }
    }

    /// <summary>Moves the window along the strip; each step forward drops the top row and takes one at the bottom.</summary>
    public void MoveResult(int move)
    {
        var n = Count;
        for (; move > 0; move--)
        {
            resultStartAtReel = (resultStartAtReel + 1) % n;
            resultEndAtReel = (resultEndAtReel + 1) % n;
            results.RemoveAt(0);
            results.Add(_entries[resultEndAtReel].value);
        }
        for (; move < 0; move++)
        {
            resultStartAtReel = (resultStartAtReel + n - 1) % n;
            resultEndAtReel = (resultEndAtReel + n - 1) % n;
            results.RemoveAt(results.Count - 1);
            results.Insert(0, _entries[resultStartAtReel].value);
        }
    }

    /// <summary>The values that can be drawn.</summary>
    public List<T> GetValueList() => [.. _entries.Where(e => e.weight > 0).Select(e => e.value)];

    public T GetValue(int index) => Has(index) ? _entries[index].value : Invalid;

    /// <summary>-1 when the value isn't there. Lists and other objects are compared by identity.</summary>
    public int GetIndex(T value) => _entries.FindIndex(e => EqualityComparer<T>.Default.Equals(e.value, value));

    /// <summary>Counted from the window's first row; doesn't go round the strip's end.</summary>
    public T GetOffValue(int index) => GetValue(resultStartAtReel + index);

    public bool GetFlag(int index) => Has(index) && _entries[index].flag;

    public void SetFlag(int index, bool flag)
    {
        if (Has(index)) _entries[index].SetFlag(flag);
    }

    public T GetResultValue(int index) => index >= 0 && index < results.Count ? results[index] : Invalid;

    public void SetResultValue(int index, T v)
    {
        if (index >= 0 && index < results.Count) results[index] = v;
    }

    /// <summary>After a change of an entry: the next draw looks at the entries anew.</summary>
    internal void Prepare() => _values = null;

    private bool Has(int index) => index >= 0 && index < _entries.Count;

    private void Add(WeightData<T> entry)
    {
        entry.Strip = this;
        _entries.Add(entry);
        var total = (long)TotalWeights + entry.weight;
        TotalWeights = total is >= int.MinValue and <= int.MaxValue
            ? (int)total
            : throw new OverflowException($"the weights add up to {total}, more than a draw can cover");
    }

    // An entry takes the draws from the sum of the weights before it up to its own; the last one takes all others.
    private int CreateMiddlePosition(Random random)
    {
        if (_values == null) Look();
        var last = _values!.Length - 1;
        var r = TotalWeights > 0 ? random.Next(TotalWeights) : 0;
        if (_ends == null)
        {
            for (int i = 0, lower = 0; i < last; lower += _entries[i++].weight)
                if (lower <= r && r < lower + _entries[i].weight) return i;
            return last;
        }
        var ends = _ends;
        int at = _guide[r >> _shift];
        while (at < last && ends[at] <= r) at++;
        return at;
    }

    private void Look()
    {
        if (Count == 0) throw new InvalidOperationException("A strip without entries can't be drawn");
        _values = [.. _entries.Select(e => e.value)];
        _ends = null;
        if (_entries.Exists(e => e.weight < 0) || _entries.Sum(e => (long)e.weight) > int.MaxValue) return;
        _ends = new int[Count];
        for (int i = 0, sum = 0; i < Count; i++) _ends[i] = sum += _entries[i].weight;
        for (_shift = 0; TotalWeights - 1 >> _shift >= _guide.Length; _shift++) { }
        for (int slice = 0, at = 0; slice < _guide.Length; slice++)
        {
            while (at < Count - 1 && at < byte.MaxValue && _ends[at] <= (long)slice << _shift) at++;
            _guide[slice] = (byte)at;
        }
    }

    private List<T> FitchResult(int lenth, int start)
    {
        if (_values == null) Look();
        var values = _values!;
        CollectionsMarshal.SetCount(results, lenth);
        var window = CollectionsMarshal.AsSpan(results);
        var at = start % values.Length;
        resultStartAtReel = start;
        resultEndAtReel = (start + lenth - 1) % values.Length;
        if (at + lenth <= values.Length)
        {
            for (var i = 0; i < window.Length; i++) window[i] = values[at + i];
            return results;
        }
        for (var i = 0; i < window.Length; i++)
        {
            window[i] = values[at];
            if (++at == values.Length) at = 0;
        }
        return results;
    }
}
