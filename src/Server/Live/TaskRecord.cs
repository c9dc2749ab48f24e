namespace Server.Live;

public enum TaskState
{
    Doing,

    /// <summary>The reward waits.</summary>
    Reached,

    Claimed,
}

/// <summary>
/// One task of one player. It is kept as clients read it; an owner may add keys of its own to <see cref="Data"/>.
/// </summary>
public readonly record struct TaskRecord(Dict Data)
{
    public string Id => Text("_id");
    public string Type => Text("type");
    public string Parent => Text("parentID");
    public string Machine => Text("machineName");
    public int Index => (int)this["index"];
    public long End => this["EndTime"];
    public List<object?> Reward => DictionaryUtil.GetListValue(Data, "reward") ?? [];

    /// <summary>Stands for its children, and is reached when they all are.</summary>
    public bool IsNode => this["taskLength"] > 0;

    public TaskState Status
    {
        get => (TaskState)this["status"];
        set => this["status"] = (long)value;
    }

    public long this[string key]
    {
        get => DictionaryUtil.GetLongByKey(Data, key);
        set => Data[key] = value;
    }

    /// <summary>The pair of counters that holds the goal.</summary>
    internal (string Current, string Target) Counters =>
        Type is "BiggerBet" or "BiggerWin" or "MissionPoint" ? ("currenty", "targety") : ("currentx", "targetx");

    private string Text(string key) => DictionaryUtil.GetDictStringByKey(Data, key);
}
