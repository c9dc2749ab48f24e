using System.Runtime.InteropServices;

namespace Game.Slots.Data;

/// <summary>
/// A circular list of weighted values: draws an entry by weight and shows the window around it. One reel of a machine,
/// or, with a window of one, any weighted choice.
/// </summary>
public sealed class RandomStrip<T>
{
    /// <summary>What a read of a place that doesn't exist gives, converted to T.</summary>
    public const int invalidValue = -10000;

    // One of them is always there: a copy has no entries of its own before somebody asks for them, and after a change
    // of an entry the table is made anew.
    private StripTable<T>? _table;
    private List<WeightData<T>>? _entries;

    /// <summary>The window. Some callers replace it by a list of their own.</summary>
    public List<T> results = [];

    /// <summary>
    /// The strip position of the window's first row; after drawing a single value, that value's index.
    /// </summary>
    public int resultStartAtReel;

    public int resultEndAtReel;

    /// <summary>Pieces "value,weight" separated by ";". The last piece becomes entry 0.</summary>
    public RandomStrip(string infos) : this(infos.Split(';').Reverse().Select(static p => new WeightData<T>(p))) { }

    /// <summary>Copies values and weights; flags and window are not copied.</summary>
    public RandomStrip(RandomStrip<T> reelStrip)
    {
        _table = reelStrip.Table;
        TotalWeights = Sum(_table);
    }

    /// <summary>Leaves out the entries at these indexes.</summary>
    public RandomStrip(RandomStrip<T> reelStrip, List<int>? excludeIndex) : this(reelStrip, excludeIndex, false) { }

    /// <summary>Leaves out entries by index, or by value.</summary>
    public RandomStrip(RandomStrip<T> reelStrip, List<int>? excludeIndex, bool isValueExclude)
        : this(reelStrip.weightDatas
        .Where((e, i) => excludeIndex == null
            || !excludeIndex.Contains(isValueExclude ? Utilities.CastValueInt(e.value) : i))
        .Select(static e => new WeightData<T>(e))) { }

    /// <summary>Lowers the weight of these values.</summary>
    public RandomStrip(RandomStrip<T> reelStrip, List<T>? excludeIndex, int weight) : this(reelStrip.weightDatas
        .Select(e => new WeightData<T>(e.value,
            e.weight - (excludeIndex != null && excludeIndex.Contains(e.value) ? weight : 0)))) { }

    /// <summary>Objects with "Value", "Weight" and "Flag".</summary>
    public RandomStrip(List<object?> infos) : this(infos.Select(static o => new WeightData<T>(o as Dict ?? []))) { }

    /// <summary>These values with weight 1 each.</summary>
    public RandomStrip(List<int> infos)
        : this(infos.Select(static v => new WeightData<T>(Utilities.CastValue<T>(v), 1))) { }

    private RandomStrip(IEnumerable<WeightData<T>> entries)
    {
        _entries = Own([.. entries]);
        TotalWeights = Sum(Table);
    }

    /// <summary>Of the weights as the strip was built.</summary>
    public int TotalWeights { get; }

    public IReadOnlyList<WeightData<T>> weightDatas =>
        _entries ??= Own([.. _table!.Values.Select((v, i) => new WeightData<T>(v, _table.Weights[i]))]);
    public int Count => Table.Values.Length;
    public int ResultCount => results.Count;

    private static T Invalid => Utilities.CastValue<T>(invalidValue);

    internal StripTable<T> Table => _table ??= new StripTable<T>(_entries!);

    /// <summary>
    /// Draws a stop by weight and shows the window around it. The list is the strip's own: the next draw changes it.
    /// </summary>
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

    /// <summary>
    /// Draws different entries, each weighted among those left, at most as many as there are. The strip isn't changed.
    /// </summary>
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

    /// <summary>
    /// Moves the window along the strip; each step forward drops the top row and takes one at the bottom.
    /// </summary>
    public void MoveResult(int move)
    {
        var n = Count;
        for (; move > 0; move--)
        {
            resultStartAtReel = (resultStartAtReel + 1) % n;
            resultEndAtReel = (resultEndAtReel + 1) % n;
            results.RemoveAt(0);
            results.Add(Table.Values[resultEndAtReel]);
        }
        for (; move < 0; move++)
        {
            resultStartAtReel = (resultStartAtReel + n - 1) % n;
            resultEndAtReel = (resultEndAtReel + n - 1) % n;
            results.RemoveAt(results.Count - 1);
            results.Insert(0, Table.Values[resultStartAtReel]);
        }
    }

    /// <summary>The values that can be drawn.</summary>
    public List<T> GetValueList() => [.. Table.Values.Where((_, i) => Table.Weights[i] > 0)];

    public T GetValue(int index) => Has(index) ? Table.Values[index] : Invalid;

    /// <summary>-1 when the value isn't there. Lists and other objects are compared by identity.</summary>
    public int GetIndex(T value) => Array.IndexOf(Table.Values, value);

    /// <summary>Counted from the window's first row; doesn't go round the strip's end.</summary>
    public T GetOffValue(int index) => GetValue(resultStartAtReel + index);

    public bool GetFlag(int index) => Has(index) && weightDatas[index].flag;

    public void SetFlag(int index, bool flag)
    {
        if (Has(index)) weightDatas[index].SetFlag(flag);
    }

    public T GetResultValue(int index) => index >= 0 && index < results.Count ? results[index] : Invalid;

    public void SetResultValue(int index, T v)
    {
        if (index >= 0 && index < results.Count) results[index] = v;
    }

    /// <summary>After a change of an entry: the next draw looks at the entries anew.</summary>
    internal void Prepare() => _table = null;

    private bool Has(int index) => index >= 0 && index < Count;

    private List<WeightData<T>> Own(List<WeightData<T>> entries)
    {
        foreach (var entry in entries) entry.Strip = this;
        return entries;
    }

    private static int Sum(StripTable<T> table) => table.Total is >= int.MinValue and <= int.MaxValue
        ? (int)table.Total
        : throw new OverflowException($"the weights add up to {table.Total}, more than a draw can cover");

    private int CreateMiddlePosition(Random random) => Count == 0
        ? throw new InvalidOperationException("A strip without entries can't be drawn")
        : Table.Stop(TotalWeights > 0 ? random.Next(TotalWeights) : 0);

    private List<T> FitchResult(int lenth, int start)
    {
        var values = Table.Values;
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
