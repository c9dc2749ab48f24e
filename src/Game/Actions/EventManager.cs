using Game.Actions.Conditions;

namespace Game.Actions;

/// <summary>
/// All events of the game: the configured ones by enter point, and those that the server or a feature has given, by id.
/// Running an enter point puts the fitting ones into one queue.
/// </summary>
public sealed partial class EventManager : Manager, KeepAliveHandler
{
    /// <summary>Highest priority first within each enter point.</summary>
    readonly Dictionary<string, SelectManager<QMEvent>> eventSelects = [];

    EventManager() { }

    public static EventManager Instance => Singleton<EventManager>.getInstance();

    /// <summary>Replaces the configured events, if the configuration has any, and forgets all others.</summary>
    public void Init()
    {
        if (QMConfig.Instant.GetDictionaryValue("EnterEvents") is not { } points) return;
        eventSelects.Clear();
        ForgetServerEvents();
        foreach (var (enterName, entries) in points) eventSelects[enterName] = new(entries as Dict, enterName);
        foreach (var inbox in Configured("Inbox"))
            if (inbox.IsInboxEvent) mServerEventsDict[inbox.name] = inbox;
    }

    List<QMEvent> Configured(string enterName) =>
        eventSelects.TryGetValue(enterName, out var select) ? select.resultSelects : [];

    /// <summary>Runs what fires at an enter point, by priority.</summary>
    /// <param name="log">Reports the enter point.</param>
    /// <param name="preQMEvent">Runs ahead of all others.</param>
    /// <param name="endCallBack">Called when the queue has run out, at once if nothing fires.</param>
    /// <param name="unasked">The player hasn't tapped for it.</param>
    public QMEventGroup DoEvent(string enterName, bool log = true, QMEvent? preQMEvent = null,
        Action<QMEventGroup>? endCallBack = null, bool unasked = false)
    {
        var group = GetServerEvent_And_DoAction(enterName);
        group.Unasked = unasked;
        Fill(group, enterName, log, endCallBack);
        group.Sort();
        if (preQMEvent != null) group.Insert(0, preQMEvent);
        group.doAction();
        return group;
    }

    /// <summary>Runs only the configured events of an enter point.</summary>
    public QMEventGroup DoConfigEvent(string enterName, bool log = true, Action<QMEventGroup>? endCallBack = null)
    {
        var group = new QMEventGroup();
        Fill(group, enterName, log, endCallBack);
        group.Sort();
        group.doAction();
        return group;
    }

    /// <summary>Runs the enter point of a request, its reply handling first.</summary>
    public QMEventGroup? DoEventWithWebquestQMvent(WebRequestQMEvent? request, bool log = true) =>
        request == null ? null : DoEvent(request.triggerPoint, log, request, request.eventGroupEndCallBack);

    /// <summary>The queue of an enter point, neither sorted nor run.</summary>
    public QMEventGroup GetQMEventGroup(string enterName, bool log = true, Action<QMEventGroup>? endCallBack = null)
    {
        var group = GetServerEvent(enterName);
        Fill(group, enterName, log, endCallBack);
        return group;
    }

    /// <summary>The same, with only the events of exactly this enter point that hold now.</summary>
    public QMEventGroup GetQMEventGroupEquals(string enterName, bool log = true,
        Action<QMEventGroup>? endCallBack = null)
    {
        var group = GetQMEventGroup(enterName, log, endCallBack);
        group.RemoveNotEquals();
        group.RemoveNotSatisfy();
        return group;
    }

    void Fill(QMEventGroup group, string enterName, bool log, Action<QMEventGroup>? endCallBack)
    {
        if (log)
        {
            CloudReport.LogEvent(enterName);
            CloudReport.LogFireBase(enterName);
        }
        foreach (var configured in Configured(enterName)) group.Add(configured);
        group.EnterName = enterName;
        group.name = enterName;
        group.OnEnd = endCallBack;
    }

    /// <summary>The first configured event of the enter point that holds now.</summary>
    public QMEvent? GetEvent(string enterName) => Configured(enterName).Find(static e => e.CheckSatisfy());

    /// <summary>The configured events that hold now, then the server events that fire at the enter point.</summary>
    public List<QMEvent>? GetQMEventListByEnterName(string enterName) =>
        enterName == "" ? null : [.. Configured(enterName).Where(static e => e.CheckSatisfy()), .. Firing(enterName)];
}
