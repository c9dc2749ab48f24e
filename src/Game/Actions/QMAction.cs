namespace Game.Actions;

/// <summary>
/// One configured thing that the game does. Kinds override <see cref="Do"/> and call <see cref="onEnd"/> when their
/// work is done, or leave that to whom they hand themselves to. By itself an action just ends.
/// </summary>
public class QMAction : IQMAction
{
    Turn _turn = new();

    /// <summary>The run of the event that this action belongs to.</summary>
    Turn? _ownersTurn;

    public QMAction() : this(null, null) { }

    public QMAction(Dict? para, Dict? log)
    {
        this.para = para?.Copy() ?? [];
        this.log = log?.Copy() ?? [];
    }

    public Dict para { get; set; }
    public Dict log { get; set; }

    /// <summary>The event that runs the action, or the object that was pressed: coins fly from there.</summary>
    public object? owner { get; set; }

    /// <summary>The enter point under which the action runs.</summary>
    public string triggerPoint { get; set; } = "";
    public Action? OnStart { get; set; }
    public Action? OnComplete { get; set; }

    /// <summary>The event or server reward that this belongs to; credits and claims name it to the server.</summary>
    public string eventID { get; set; } = "";
    public bool IsInterrupted { get; set; }

    /// <summary>Events of other kinds end by themselves.</summary>
    public bool ownerIsQMEvent => owner?.GetType() == typeof(QMEvent);

    public long Amount
    {
        get => DictionaryUtil.GetLongByKey(para, "Count", 1);
        set => para["Count"] = value;
    }

    public bool isSatify() => true;

    public QMAction SetOwnerName(string name)
    {
        triggerPoint = name;
        return this;
    }

    public QMAction SetOwner(object? value)
    {
        owner = value;
        return this;
    }

    public QMAction SetOnStart(Action? callback)
    {
        OnStart = callback;
        return this;
    }

    public QMAction SetOnComplete(Action? callback)
    {
        OnComplete = callback;
        return this;
    }

    /// <summary>A copy of its own, with nothing of this one's runs.</summary>
    public virtual object Clone()
    {
        var copy = Twin();
        copy.para = para.Copy();
        copy.log = log.Copy();
        return copy;
    }

    /// <summary>Shares the parameters: for the next run of an event while this one is still under way.</summary>
    internal QMAction Twin()
    {
        var twin = (QMAction)MemberwiseClone();
        twin._turn = new();
        twin._ownersTurn = null;
        return twin;
    }

    internal bool UnderWay => _turn.UnderWay;

    public void doAction()
    {
        var turn = _turn = new(begun: true);
        _ownersTurn = OwnersTurn;
        try
        {
            Do();
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{GetType().Name}:{e}");
            Start(turn);
            End(turn);
        }
    }

    /// <summary>The work. An error in it is reported and ends the action.</summary>
    protected virtual void Do() => onEnd();

    public void onStart() => Start(_turn);

    public void onEnd() => End(_turn);

    void Start(Turn turn)
    {
        if (!turn.Start()) return;
        Safely.Call(OnStart, $"{GetType().Name}.OnStart");
        if (ownerIsQMEvent) ((QMEvent)owner!).Start(_ownersTurn ??= OwnersTurn!);
    }

    void End(Turn turn)
    {
        if (!turn.End()) return;
        Safely.Call(OnComplete, $"{GetType().Name}.OnComplete");
        if (ownerIsQMEvent) ((QMEvent)owner!).End(_ownersTurn ?? OwnersTurn!);
    }

    Turn? OwnersTurn => ownerIsQMEvent ? ((QMEvent)owner!).CurrentTurn : null;
}
