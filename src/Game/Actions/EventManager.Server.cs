using System.Collections;
using System.Globalization;
using Game.Dialogs;

namespace Game.Actions;

public sealed partial class EventManager
{
    public const string RemoveServerEventMsg = "RemoveServerEventMsg", UpdateInboxMsg = "UpdateInboxMsg";
    readonly OrderedDictionary<string, QMEvent> mServerEventsDict = [];

    /// <summary>Ids of all server events so far, and of those that were pushed.</summary>
    readonly HashSet<string> handledServerEvents = [], keepliveHandleServerEvents = [];
    int eventStr;

    /// <summary>Server events whose money the player has, while the server still has to take them away.</summary>
    readonly HashSet<string> _credited = [];

    void ForgetServerEvents()
    {
        _credited.Clear();
        mServerEventsDict.Clear();
        handledServerEvents.Clear();
        keepliveHandleServerEvents.Clear();
    }

    /// <summary>
    /// Entries with an empty result that are open to all enter points only carry data for others. What had no room at
    /// the start comes on a way home; what the player has closed on one, or after a purchase, doesn't come on the next.
    /// </summary>
    IEnumerable<QMEvent> Firing(string enterName) => mServerEventsDict.Values.Where(e =>
        !e.IsInTriggerSequence && !(e.Result is "" or "Empty" && e.IsAtOnce) && !IsCollected(e)
            && (e.CheckEventTriggerPoint(enterName)
                || enterName == "BackLobby" && e.triggerPoint == "EnterApp" && e.IsInDateTime())
            && !(enterName is "BackLobby" or "AfterPurchasePick" && e.HasBegun));

    /// <summary>What it brings is the player's, and the server is still to hear of that.</summary>
    static bool IsCollected(QMEvent e) => BalanceOutbox.Instance.HoldsEvent(e.eventID) && !e.IsMoreTriiggerEvent();

    public QMEventGroup GetServerEvent(string enterName)
    {
        var group = new QMEventGroup();
        foreach (var firing in Firing(enterName).ToArray()) group.Add(firing);
        return group;
    }

    /// <summary>The same, and no other queue can take them until they have ended.</summary>
    public QMEventGroup GetServerEvent_And_DoAction(string enterName)
    {
        var group = GetServerEvent(enterName);
        group.SetCurrentEventsFlag(true);
        return group;
    }

    /// <summary>
    /// News from the middle of play joins the prizes that wait for a start or a way home. What comes again meanwhile is
    /// one.
    /// </summary>
    public QMEvent Keep(Action news)
    {
        if (mServerEventsDict.Values.FirstOrDefault(kept => Equals(kept.owner, news)) is { } known) return known;
        var made = SlotEventPoint.CreateTmpQmEvent(step =>
        {
            RemoveServerEventByID(step.eventID);
            news();
            Stage.Current.Routines.Start(EndWhenClosed(step));
        });
        (made.owner, made.triggerPoint) = (news, "EnterApp");
        GiveId(made);
        return mServerEventsDict[made.eventID] = made;
    }

    /// <summary>The next lobby has news to tell that a new start wouldn't know.</summary>
    public bool KeepsNews => mServerEventsDict.Values.Any(static e => e.owner is Action);

    static IEnumerator EndWhenClosed(QMEvent step)
    {
        yield return null;
        while (DialogManager.Instance is { Showing.Count: > 0 } or { WaitingCount: > 0 }) yield return null;
        step.onEnd();
    }

    /// <summary>
    /// Runs a server event by itself, unless an enter point was first or it is used up. A queue in which it still waits
    /// goes on without it.
    /// </summary>
    public void RunAlone(QMEvent due)
    {
        if (!IsLeft(due)) return;
        var alone = new QMEventGroup();
        alone.Add(due);
        alone.SetCurrentEventsFlag(true);
        alone.doAction();
    }

    /// <summary>Nobody has run, collected or replaced it.</summary>
    internal bool IsLeft(QMEvent due) =>
        GetSeverEventByID(due.eventID) == due && !due.HasBegun && !IsCollected(due);

    /// <summary>
    /// Takes in a reply's rewards, then runs the handling of the reply, with the rewards behind it if it names an enter
    /// point.
    /// </summary>
    /// <param name="atOnce">Events marked so run now instead of waiting for an enter point.</param>
    public void OnRespondRewardInfo(Dict? userData, bool atOnce, IRequestEvent? request)
    {
        var queued = request as WebRequestQMEvent;
        var point = queued?.triggerPoint ?? "";
        var rewards = EntryList(DictionaryUtil.GetObject(userData, "reward"));
        foreach (var entry in rewards?.OfType<Dict>() ?? [])
        {
            Safely.Call(() =>
            {
                var made = CreateQMEvent(entry, atOnce);
                if (point != "") made.triggerPoint += "," + point;
            }, "reward");
        }
        if (point != "") DoEvent(point, false, queued, queued!.eventGroupEndCallBack);
        else request?.doAction();
        if (rewards != null) Stage.Current.Bus.Send(UpdateInboxMsg);
    }

    /// <summary>A list, or a text that holds one.</summary>
    static List<object?>? EntryList(object? value)
    {
        try
        {
            return value as List<object?>
                ?? (value is string { Length: > 0 } text ? Json.Parse(text) as List<object?> : null);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>One server event: run now, or kept until it is removed by its id.</summary>
    public QMEvent CreateQMEvent(Dict entry, bool atOnce = false, Action? onComplete = null)
    {
        var made = new QMEvent();
        made.Init(entry, "", "");
        if (onComplete != null) made.OnComplete = onComplete;
        if (atOnce && made.IsAtOnce && QMCross.IsEnterLobby)
        {
            if (IsNew(made.eventID) && !keepliveHandleServerEvents.Contains(made.eventID)) made.doAction();
            return made;
        }
        GiveId(made);
        // The server offers again what was collected just before the last game ended, until it has heard of that.
        if (!IsCollected(made) && !keepliveHandleServerEvents.Contains(made.eventID))
            mServerEventsDict[made.eventID] = made;
        handledServerEvents.Add(made.eventID);
        return made;
    }

    /// <summary>Remembers the id. An event without one is always new.</summary>
    bool IsNew(string eventID) => eventID == "" || handledServerEvents.Add(eventID);

    void GiveId(QMEvent made)
    {
        if (made.eventID == "") made.eventID = made.GetStringByKeyFromPara("DialogName");
        if (made.eventID == "") made.eventID = string.Create(CultureInfo.InvariantCulture, $"{eventStr++}EventID");
    }

    /// <summary>The reply's entry under the key, ending when the reply says.</summary>
    public QMEvent? OnRespondActivityInfo(Dict? userData, string key, bool atOnce)
    {
        if (DictionaryUtil.GetDictionaryValue(userData, key) is not { } entry) return null;
        entry["EndTime"] = DictionaryUtil.GetLongByKey(userData, "EndTime");
        return CreateQMEvent(entry, atOnce);
    }

    public QMEvent? CreateQMEventByConfigName(string configName) =>
        CreateQMEventByConfigName(QMConfig.Instant.GetDictionaryValue(configName), configName);

    public QMEvent? CreateQMEventByConfigName(Dict? entry, string configName)
    {
        if (entry is not { Count: > 0 }) return null;
        var made = new QMEvent();
        made.Init(entry, configName, configName);
        mServerEventsDict[configName] = made;
        return made;
    }

    public static Dict CheckStartOffsetDict(Dict entry, long offset) => EntryTimes.FromStart(entry, offset);

    public static Dict CheckEndOffsetDict(Dict entry, long offset) => EntryTimes.BeforeEnd(entry, offset);

    public void OnConnected() { }

    public void OnDisconnected() { }

    /// <summary>Events that the server pushes.</summary>
    public void OnMessageReceive(Dict data)
    {
        if (DictionaryUtil.GetObject(data, "events") is not string text || EntryList(text) is not { } entries)
            return;
        var now = new QMEventGroup();
        foreach (var entry in entries.OfType<Dict>()) Safely.Call(() => Push(entry, now), "events");
        now.doAction();
        Stage.Current.Bus.Send(UpdateInboxMsg);
    }

    void Push(Dict entry, QMEventGroup now)
    {
        var made = new QMEvent();
        made.Init(entry, "", "");
        if (!IsNew(made.eventID)) return;
        if (made.eventID != "") keepliveHandleServerEvents.Add(made.eventID);
        if (made.IsAtOnce && QMCross.IsEnterLobby)
        {
            now.Add(made);
            return;
        }
        GiveId(made);
        mServerEventsDict[made.eventID] = made;
    }

    /// <summary>Has the server drop an entry that can't be read.</summary>
    internal static void DropBroken(string eventID) => new UpdateReward(eventID, "Remove", [], "", null).Send();

    /// <summary>Takes a server event away for good, unless it is a repeatable one.</summary>
    /// <param name="always">Also one that can be used again and again: it has ended, or was thrown away.</param>
    public void RemoveServerEventByID(string? eventID, bool always = false)
    {
        if (string.IsNullOrEmpty(eventID) || !mServerEventsDict.TryGetValue(eventID, out var known)
            || !always && known.IsMoreTriiggerEvent())
            return;
        Stage.Current.Bus.Send(RemoveServerEventMsg, eventID);
        mServerEventsDict.Remove(eventID);
        if (!known.HasBegun) known.qmEventGroup?.RemoveQMEvent(known);
        _credited.Remove(eventID);
        Stage.Current.Bus.Send(UpdateInboxMsg);
    }

    /// <summary>
    /// Asked before a credit. A server event can run again before the reply to its credit takes it away, so only the
    /// first one counts; repeatable events are free to come again.
    /// </summary>
    public bool TakeCredit(string eventID) =>
        !mServerEventsDict.TryGetValue(eventID, out var known) || known.IsMoreTriiggerEvent() || _credited.Add(eventID);

    /// <summary>Takes away what a reply says is used up.</summary>
    public void RemoveServerEventByID(Dict? userData)
    {
        foreach (var key in (ReadOnlySpan<string>)["EventID", "CouponID", "PriceCutID"])
            RemoveServerEventByID(DictionaryUtil.GetDictStringByKey(userData, key));
    }

    public void RemoveServerEventByEnterName(string enterName)
    {
        foreach (var known in GetQMEventListByEnterName(enterName) ?? []) RemoveServerEventByID(known.eventID);
    }

    public QMEvent? GetSeverEventByID(string? id) =>
        !string.IsNullOrEmpty(id) && mServerEventsDict.TryGetValue(id, out var known) && known.CheckSatisfy()
            ? known : null;

    public QMEventGroup? GetQMEventGroupByID(string? id) => GetSeverEventByID(id)?.qmEventGroup;

    public List<QMEvent> GetInboxQmEvent() =>
        [.. mServerEventsDict.Values.Where(static e => e.IsInboxEvent && e.CheckSatisfy())
            .OrderByDescending(static e => e.GetInboxPriority())];

    /// <summary>How many of them count for the red dot.</summary>
    public int GetInboxQmEventCount() => GetInboxQmEvent().Count(static e =>
        DictionaryUtil.GetIntValue(e.para, 1, "inbox", "no") > 0
            || DictionaryUtil.GetIntValue(e.para, 1, "inbox", "ok") > 0);
}
