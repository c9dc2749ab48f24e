using Game.Dialogs;

namespace Game.Actions;

/// <summary>
/// A queue of events. Each is tested when its turn comes, and the next one starts when it has ended, or after the spin
/// that the player has begun meanwhile. A queue can be an element of another.
/// </summary>
public sealed class QMEventGroup : QMEvent
{
    readonly List<QMEvent> currentEvents = [];
    QMEvent? _running;
    Sequel? _sequel;
    bool _advancing;

    /// <summary>Called when the queue has run out.</summary>
    public Action<QMEventGroup>? OnEnd;

    public string EnterName = "";

    /// <summary>Nobody has tapped for these, so each asks the <see cref="Gate"/>.</summary>
    public bool Unasked;

    /// <summary>True once an event of the queue has been run.</summary>
    public bool Satisfy;

    public int Count => currentEvents.Count;
    public IReadOnlyList<QMEvent> getEvents() => currentEvents;

    /// <summary>Takes the event out of the queue it is in.</summary>
    public void Add(QMEvent added) => Take(added, currentEvents.Count);

    /// <summary>Always puts the event first.</summary>
    public void Insert(int index, QMEvent added) => Take(added, 0);

    void Take(QMEvent added, int index)
    {
        if (added.qmEventGroup is { } former && former.currentEvents.Remove(added) && former == this)
            index = Math.Min(index, Count);
        currentEvents.Insert(index, added);
        added.qmEventGroup = this;
    }

    public void RemoveQMEvent(QMEvent removed)
    {
        if (!currentEvents.Remove(removed)) return;
        if (removed.qmEventGroup == this) removed.qmEventGroup = null;
        if (removed != _running) removed.IsInTriggerSequence = false;
    }

    /// <summary>Keeps the events of exactly this enter point.</summary>
    public void RemoveNotEquals() => Keep(kept => kept.triggerPoint == EnterName);

    /// <summary>Keeps the events whose enter points contain this one's name.</summary>
    public void RemoveNotContains() => Keep(kept => kept.triggerPoint.Contains(EnterName, StringComparison.Ordinal));

    public void RemoveNotSatisfy() => Keep(static kept => kept.CheckSatisfy());

    public void Keep(Predicate<QMEvent> wanted)
    {
        foreach (var queued in currentEvents.ToArray())
            if (!wanted(queued)) RemoveQMEvent(queued);
    }

    /// <summary>
    /// Highest priority first, equal ones as they stood. Unasked, what lies in no inbox meanwhile goes first.
    /// </summary>
    public void Sort()
    {
        QMEvent[] sorted = [.. currentEvents.OrderByDescending(static queued => queued.Priority)
            .ThenBy(queued => Unasked && queued.IsInboxEvent)];
        currentEvents.Clear();
        currentEvents.AddRange(sorted);
    }

    public void Clear() => Keep(static _ => false);

    public void ClearOnly() => currentEvents.Clear();

    public void SetCurrentEventsFlag(bool flag)
    {
        foreach (var queued in currentEvents) queued.IsInTriggerSequence = flag;
    }

    public override void doAction()
    {
        Begin();
        _sequel = new();
        Advance();
    }

    public override void onStart() { }

    /// <summary>
    /// An event has ended, by this queue or elsewhere: it leaves the queue, and the next one starts if this one was
    /// waited for.
    /// </summary>
    public void doNext(QMEvent ended)
    {
        RemoveQMEvent(ended);
        if (ended != _running) return;
        _running = null;
        if (Unasked) Gate.Current.Close();
        if (_advancing) return;
        if (_sequel == null || Count == 0) Advance();
        else _sequel.GoOn(Advance);
    }

    void Advance()
    {
        if (_advancing) return;
        _advancing = true;
        while (_running == null && currentEvents.Count > 0 && CurrentTurn.UnderWay)
        {
            var head = currentEvents[0];
            if (!head.CheckSatisfy() || Unasked && (Gate.WasShown(head) || !Gate.Current.Admits(head)))
            {
                RemoveQMEvent(head);
                continue;
            }
            Satisfy = true;
            _running = head;
            head.Caller = this;
            Safely.Call(head.doAction, head.name, failed: head.onEnd);
        }
        _advancing = false;
        if (_running == null) End(CurrentTurn);
    }

    private protected override void Ended()
    {
        if (OnEnd != null) Safely.Call(() => OnEnd(this), $"{EnterName}.OnEnd");
        SetCurrentEventsFlag(false);
    }
}
