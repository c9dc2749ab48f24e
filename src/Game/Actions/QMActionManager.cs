namespace Game.Actions;

/// <summary>
/// The configured actions by name. They are never run themselves: whoever asks gets a copy of its own.
/// </summary>
public sealed class QMActionManager
{
    readonly Dictionary<string, QMAction> actionDict = [];

    QMActionManager() { }

    public static QMActionManager getInstance() => Singleton<QMActionManager>.getInstance();

    /// <summary>Replaces the actions, if the configuration has any.</summary>
    public void Init()
    {
        if (QMConfig.Instant.GetDictionaryValue("QMActions") is not { } entries) return;
        actionDict.Clear();
        foreach (var (name, entry) in entries) actionDict[name] = CreateQMAction(entry as Dict);
    }

    /// <param name="info">{"Type", "Para", "Log"}</param>
    public QMAction CreateQMAction(Dict? info) =>
        CreateQMAction(DictionaryUtil.GetDictStringByKey(info, "Type", "default"),
        DictionaryUtil.GetDictionaryValue(info, "Para"), DictionaryUtil.GetDictionaryValue(info, "Log"));

    /// <summary>A type that no action has, or parameters it can't take, give a plain action, which just ends.</summary>
    public QMAction CreateQMAction(string type, Dict? para, Dict? log)
    {
        if (!TypeUtil.IsRegistered(ActionTable.Prefix + type))
        {
            if (type != "default") Missing.Action(type);
            return new(para, log);
        }
        try
        {
            return TypeUtil.GetInstanceByName<QMAction>(ActionTable.Prefix + type, [para, log]);
        }
        catch (Exception e)
        {
            Missing.Action($"{type} with these parameters ({e.Message})");
            return new(para, log);
        }
    }

    public QMAction CreateQMActionByMono(Dict? info) => CreateQMAction(info);

    public bool Has(string name) => actionDict.ContainsKey(name);

    public QMAction? getAction(string? name)
    {
        if (!string.IsNullOrEmpty(name) && actionDict.TryGetValue(name, out var action))
            return (QMAction)action.Clone();
        // Where a type is called so, the caller may still add it.
        if (!ActionTable.Has(name ?? "")) Missing.Action(name);
        return null;
    }

    /// <summary>
    /// Adds an action that the configuration lacks, of the type that is called so; null when it has one.
    /// </summary>
    public QMAction? AddAction(string? name)
    {
        if (string.IsNullOrEmpty(name) || actionDict.ContainsKey(name)) return null;
        actionDict[name] = CreateQMAction(name, null, null);
        return getAction(name);
    }

    /// <summary>From now on copies of the entry's action carry the entry's id.</summary>
    public void AddQMActionEventID(Dict? info)
    {
        if (actionDict.TryGetValue(DictionaryUtil.GetDictStringByKey(info, "Result"), out var action))
            action.eventID = DictionaryUtil.GetDictStringByKey(info, "EventID");
    }
}
