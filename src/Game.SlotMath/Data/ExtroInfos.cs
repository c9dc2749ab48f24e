namespace Game.Slots.Data;

/// <summary>
/// The machine file's section for what only some machines need: free values read by path, and under "Stack" weighted
/// tables whose type follows from the beginning of their name (ListInt, Int, ListString, else text).
/// </summary>
public sealed class ExtroInfos
{
    public const string EXTRA_INFOS = "ExtraInfos";

    public readonly Dict infos;
    public readonly Dictionary<string, RandomStrip<int>> stacksInt = [];
    public readonly Dictionary<string, RandomStrip<List<int>>> stacksListInt = [];
    public readonly Dictionary<string, RandomStrip<List<string>>> stacksListString = [];
    public readonly Dictionary<string, RandomStrip<string>> stacksString = [];

    public ExtroInfos(Dict? infos)
    {
        this.infos = infos ?? throw new FormatException("the section is missing");
        foreach (var (name, table) in DictionaryUtil.GetDictionaryValue(infos, "Stack")
            ?? throw new MachineFileException("Stack", "the section is missing"))
        {
            var text = table as string
                ?? throw new MachineFileException($"Stack/{name}", $"{table ?? "nothing"} isn't a table's text");
            if (name.StartsWith("ListInt", StringComparison.Ordinal)) Add(stacksListInt, name, text);
            else if (name.StartsWith("Int", StringComparison.Ordinal)) Add(stacksInt, name, text);
            else if (name.StartsWith("ListString", StringComparison.Ordinal)) Add(stacksListString, name, text);
            else Add(stacksString, name, text);
        }
    }

    /// <summary>The table to blame when a draw doesn't end.</summary>
    internal string LastAsked { get; private set; } = "";

    public Dict? GetSubInfos(string key) => DictionaryUtil.GetDictionaryValue(infos, key);
    public string GetStringValue(params string[] paths) => DictionaryUtil.GetStringValue(infos, "", paths);
    public int GetIntValue(params string[] paths) => DictionaryUtil.GetIntValue(infos, 0, paths);
    public long GetLongValue(params string[] paths) => DictionaryUtil.GetLongValue(infos, 0L, paths);

    /// <summary>The table itself, not a copy.</summary>
    public RandomStrip<int>? GetRandomStripInt(string name) => stacksInt.GetValueOrDefault(LastAsked = name);

    /// <summary>One draw; -1 without such a table.</summary>
    public int GetRandomInt(string name) =>
        stacksInt.TryGetValue(LastAsked = name, out var table) ? table.GetAndCreateOne() : -1;

    /// <summary>One draw; "" without such a table.</summary>
    public string GetRandomString(string name) =>
        stacksString.TryGetValue(LastAsked = name, out var table) ? table.GetAndCreateOne() : "";

    /// <summary>One draw: the table's own list, not to be changed.</summary>
    public List<int>? GetRandomListInt(string name) =>
        stacksListInt.GetValueOrDefault(LastAsked = name)?.GetAndCreateOne();

    /// <inheritdoc cref="GetRandomListInt"/>
    public List<string>? GetRandomListString(string name) =>
        stacksListString.GetValueOrDefault(LastAsked = name)?.GetAndCreateOne();

    private static void Add<T>(Dictionary<string, RandomStrip<T>> tables, string name, string text) =>
        tables[name] = MachineFileException.In($"Stack/{name}", () => new RandomStrip<T>(text));
}
