namespace Game.Slots.Data;

/// <summary>A grid written out in the machine file.</summary>
public sealed class FixedResult
{
    /// <summary>
    /// "Data" holds the columns, separated by ";", of values separated by ",". "Weight" is 1 when missing.
    /// </summary>
    public FixedResult(Dict info)
    {
        name = DictionaryUtil.GetStringValue(info, "defalutName", "Name");
        weight = DictionaryUtil.GetIntValue(info, 1, "Weight");
        symbolIndex = [.. DictionaryUtil.GetStringValue(info, "", "Data").Split(';')
            .Select(c => Utilities.StringToListInt(c, ','))];
    }

    /// <summary>For each reel its values from the top.</summary>
    public List<List<int>> symbolIndex { get; }

    public int weight { get; }
    public string name { get; }
}
