namespace Game.Slots.Data;

/// <summary>One entry of a weighted list.</summary>
public sealed class WeightData<T>
{
    private T _value;

    /// <summary>The strip that holds the entry, which prepares its draws anew after a change.</summary>
    internal RandomStrip<T>? Strip;

    /// <summary>
    /// One piece of a weighted list's text: the weight follows the last comma, so a value that is a list
    /// always needs its weight ("1,2,3,10" is [1, 2, 3] with weight 10). Without a weight it is 1.
    /// </summary>
    public WeightData(string infos)
    {
        var cut = infos.LastIndexOf(',');
        weight = cut < 0 || cut == infos.Length - 1 ? 1 : Utilities.CastValueInt(infos[(cut + 1)..]);
        _value = Parse(cut < 0 ? infos : infos[..cut]);
    }

    public WeightData(T value, int weight)
    {
        _value = value;
        this.weight = weight;
    }

    /// <summary>Copies value and weight, not the flag.</summary>
    public WeightData(WeightData<T> weightData) : this(weightData._value, weightData.weight) { }

    /// <summary>The keys "Value", "Weight" (1) and "Flag" (false).</summary>
    public WeightData(Dict info)
    {
        _value = Utilities.CastValue<T>(DictionaryUtil.GetObject(info, "Value"));
        weight = DictionaryUtil.GetIntValue(info, 1, "Weight");
        flag = DictionaryUtil.GetBoolValue(info, false, "Flag");
    }

    public T value => _value;
    public int weight { get; private set; }

    /// <summary>A mark that callers set and read, such as a wedge with a label of its own.</summary>
    public bool flag { get; private set; }

    public T GetValue() => _value;

    public void SetValue(T v)
    {
        _value = v;
        Strip?.Prepare();
    }

    /// <summary>The strip's total stays as it was built.</summary>
    public void SetWeight(int _weight)
    {
        weight = _weight;
        Strip?.Prepare();
    }

    public void SetFlag(bool f) => flag = f;

    private static T Parse(string text)
    {
        if (typeof(T) == typeof(List<int>)) return (T)(object)Utilities.StringToListInt(text);
        if (typeof(T) == typeof(List<string>)) return (T)(object)Utilities.StringToListString(text);
        return Utilities.CastValue<T>(text);
    }
}
