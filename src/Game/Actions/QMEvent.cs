using Game.Actions.Conditions;

namespace Game.Actions;

/// <summary>
/// One configured or server-sent occurrence: at these enter points, within this time and under these conditions, run
/// this action. It holds its own copy of the action, with its parameters laid over the action's.
/// </summary>
public partial class QMEvent : ResultSelect, IQMAction
{
    Turn _turn = new();

    /// <summary>The queue that is about to run this event.</summary>
    internal QMEventGroup? Caller;

    public QMAction? qmAction;

    /// <summary>The queue that holds the event.</summary>
    public QMEventGroup? qmEventGroup;

    /// <summary>True while a running enter point has taken this server event, so that no other takes it too.</summary>
    public bool IsInTriggerSequence;

    /// <summary>The player's level that opens what it invites to.</summary>
    public int FromLevel;

    public string Version = "";
    public DateTime StartDateTime = DateTime.MinValue;
    public DateTime EndDateTime = DateTime.MaxValue;

    public Action? OnStart { get; set; }
    public Action? OnComplete { get; set; }
    public object? owner { get; set; }
    public string eventID { get; set; } = "";

    /// <summary>One enter point, or several with commas between.</summary>
    public string triggerPoint { get; set; } = "";
    public bool IsInterrupted { get; set; }
    public Dict log { get; set; } = [];
    public Dict para { get; set; } = [];

    internal Turn CurrentTurn => _turn;

    /// <summary>Somebody has run it, and may still do so.</summary>
    internal bool HasBegun => _turn.UnderWay || _turn.Ended;

    /// <summary>Within its time, and its condition holds.</summary>
    public override bool CheckSatisfy() => IsInDateTime() ? base.CheckSatisfy() : IsSatisfy = false;

    public bool IsInDateTime() => ServerTime.Now is var now && StartDateTime < now && now < EndDateTime;
    public bool IsEventExpiration() => ServerTime.Now >= EndDateTime;
    public DateTime GetExpireDateTime() => EndDateTime;
    public bool IsValidForPlayer() => true;
    public bool IsLocked => UserProfile.Instance.lv < FromLevel;

    /// <summary>Also a part of one of the event's enter points matches, and "AtOnce" events match all.</summary>
    public bool CheckEventTriggerPoint(string enterName) =>
        enterName != "" && IsInDateTime() && (triggerPoint.Contains(enterName, StringComparison.Ordinal) || IsAtOnce);

    public bool IsAtOnce => triggerPoint.Contains("AtOnce", StringComparison.Ordinal);

    public void SetQMAction(QMAction? action) => qmAction = action;
    public QMAction? GetMyQmAction() => qmAction;

    public virtual void doAction()
    {
        var turn = Begin();
        if (qmAction == null)
        {
            Start(turn);
            End(turn);
            return;
        }
        // The dialog of an earlier run may still be open: that run keeps its action and ends by it.
        if (qmAction.UnderWay) qmAction = qmAction.Twin();
        qmAction.triggerPoint = triggerPoint;
        qmAction.doAction();
    }

    public virtual void onStart() => Start(_turn);

    public virtual void onEnd() => End(_turn);

    /// <summary>Opens a new run. A queue that waits for an earlier one goes on.</summary>
    private protected Turn Begin()
    {
        var before = _turn;
        _turn = new(begun: true) { Waiting = Caller };
        Caller = null;
        if (before.Waiting != null) Release(before);
        return _turn;
    }

    internal void Start(Turn turn)
    {
        if (turn.Start()) Safely.Call(OnStart, $"{name}.OnStart");
    }

    internal void End(Turn turn)
    {
        if (!turn.End()) return;
        if (turn == _turn) IsInTriggerSequence = false;
        Ended();
        Release(turn);
    }

    /// <summary>Once for each run, before the queue goes on.</summary>
    private protected virtual void Ended()
    {
        OneSessionStatistics.GetInstance().AddShowTime(name);
        Safely.Call(OnComplete, $"{name}.OnComplete");
    }

    void Release(Turn turn)
    {
        var waiting = turn.Waiting ?? (turn == _turn ? qmEventGroup : null);
        turn.Waiting = null;
        waiting?.doNext(this);
    }
}
