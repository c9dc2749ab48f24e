/*
 * Fills an event from a dictionary entry and answers questions about its parameters. Init reads
 * the times, enter points and id first, then "Para" and "Log", and only then takes an action,
 * since TakeAction hands all of these on to it. The hooks in EventTable.Created run last and so
 * find the event with its action in place. The getters below read para, so before Init they find
 * only an empty dictionary and give their defaults.
 */
namespace Game.Actions;

public partial class QMEvent
{
    /// <summary>Builds the event from a configured or received entry.</summary>
    /// <param name="conditionName">The entry's key; empty for server events.</param>
    /// <param name="managerName">The enter point it is configured under.</param>
    public override void Init(Dict? info, string conditionName, string managerName)
    {
        base.Init(info, conditionName, managerName);
        // Milliseconds. A missing, zero or negative time leaves the field as it is, at first
        // DateTime.MaxValue, so such an event doesn't expire.
        if (DictionaryUtil.GetLongByKey(info, "EndTime", -1) is >= 1 and var end)
            EndDateTime = TimeUtils.ToDateTimeFromMillTimeStamp(end);
        if (DictionaryUtil.GetLongByKey(info, "StartTime", -1) is >= 1 and var start)
            StartDateTime = TimeUtils.ToDateTimeFromMillTimeStamp(start);
        triggerPoint = DictionaryUtil.GetDictStringByKey(info, "TriggerPoint", managerName);
        eventID = DictionaryUtil.GetDictStringByKey(info, "EventID", name);
        // A text that can't be parsed doesn't stop Init: the event is reported and dropped by its
        // id, which therefore has to be set before. If "Para" fails, "Log" isn't read either; if
        // only "Log" fails, the new para stays.
        try
        {
            para = Fields(info, "Para");
            log = Fields(info, "Log");
        }
        catch (FormatException)
        {
            CloudReport.LogEvent("Event Error :" + eventID);
            EventManager.DropBroken(eventID);
        }
        Version = DictionaryUtil.GetDictStringByKey(para, "Version");
        TakeAction(info);
        EventTable.Created.Run(this);
    }

    /// <summary>A dictionary, or a text that holds one.</summary>
    static Dict Fields(Dict? info, string key) => DictionaryUtil.GetObject(info, key) switch
    {
        Dict fields => fields,
        string { Length: > 0 } text => Json.Parse(text) as Dict ?? [],
        _ => [],
    };

    void TakeAction(Dict? info)
    {
        var actions = QMActionManager.getInstance();
        // Null only for an empty Result. A name that isn't configured is added as an action of the
        // type called so, or as a plain one where no such type is registered.
        qmAction = actions.getAction(Result) ?? actions.AddAction(Result);
        if (qmAction == null) return;
        qmAction.owner = this;
        qmAction.triggerPoint = triggerPoint;
        qmAction.eventID = eventID;
        DictionaryUtil.MergeDictionary(qmAction.para, para.Copy());
        // Set before the merge, so that a "PlaceMent" in the event's own log replaces it.
        qmAction.log["PlaceMent"] = triggerPoint;
        DictionaryUtil.MergeDictionary(qmAction.log, log.Copy());
        // Marks the stored action, not the copy above. Where several entries name one action, the
        // last entry's id stays there, while each event's copy keeps its own.
        actions.AddQMActionEventID(info);
    }

    public string GetVersion() => Version;

    public bool IsContainParaKey(string key) => para.ContainsKey(key);
    public Dict? GetDictByKeyFromPara(string key) => DictionaryUtil.GetDictionaryValue(para, key);
    public List<object?>? GetListByKeyFromPara(string key) => DictionaryUtil.GetListValue(para, key);
    public string GetStringByKeyFromPara(string key) => DictionaryUtil.GetDictStringByKey(para, key);
    public object? GetObjectByKeyFromPara(string key) => DictionaryUtil.GetObject(para, key);
    public int GetIntByKeyFromPara(string key, int defaultValue = 0) =>
        DictionaryUtil.GetIntByKey(para, key, defaultValue);

    public string GetParaStringByPath(params ReadOnlySpan<string> path) =>
        DictionaryUtil.GetStringValue(para, "", path);
    public Dict? GetParaDictByPath(params ReadOnlySpan<string> path) => DictionaryUtil.GetDictionaryValue(para, path);
    public float GetParaFloatByPath(params ReadOnlySpan<string> path) => DictionaryUtil.GetFloatValue(para, 0, path);
    public int GetIntValueByPath(params ReadOnlySpan<string> path) => DictionaryUtil.GetIntValue(para, 0, path);
    public bool GetBoolByPath(params ReadOnlySpan<string> path) => DictionaryUtil.GetBoolValue(para, false, path);
    public long GetLongByPath(params ReadOnlySpan<string> path) => DictionaryUtil.GetLongValue(para, 0L, path);

    public bool IsInboxEvent => IsContainParaKey("inbox");
    public string? GetInboxFeature() => GetObject("inbox", "feature") as string;
    public float GetInboxMultipler() => GetParaFloatByPath("inbox", "multipler");
    public int GetInboxPriority() => GetIntValueByPath("inbox", "Priority");
    /// <summary>
    /// Without an "EndTime" there is no end to show, whatever the flag says.
    /// </summary>
    public bool GetInboxShowEndTime() => EndDateTime != DateTime.MaxValue && GetBoolByPath("inbox", "showEndTime");
    public string? GetCouponFeature() => GetObject("Coupon", "feature") as string;
    public float GetCouponMultipler() => GetParaFloatByPath("Coupon", "multipler");

    object? GetObject(params ReadOnlySpan<string> path) => DictionaryUtil.GetObject(para, path);

    /// <summary>Repeatable: removal by id spares it until the next sign-up.</summary>
    public bool IsMoreTriiggerEvent() => DictionaryUtil.GetIntValue(para, 1, "ButtonAction", "TriggerNum") < 0;

    /// <summary>A new action, the one that the event's button in the inbox runs.</summary>
    public QMAction? GetButtonAction()
    {
        // Built from the entry's own "Type", "Para" and "Log", not looked up by name like
        // qmAction. It gets no owner, so the id set below is its link to the event: SetPushAction,
        // for one, removes the server event by it.
        if (GetDictByKeyFromPara("ButtonAction") is not { } info) return null;
        var action = QMActionManager.getInstance().CreateQMAction(info);
        action.eventID = eventID;
        return action;
    }
}
