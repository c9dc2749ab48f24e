namespace Game.Actions;

/// <summary>
/// One run of an action, an event or a queue. This is the one place that knows that a run starts once and ends once,
/// whatever its callbacks throw and however often it is told: a popup queue moves on by the end of a run, so a second
/// end would skip a popup and a missing one would stop all that follow.
/// </summary>
/// <param name="begun">False for what no one has run yet; it can still be ended, as by a dialog that was handed a new
/// action.</param>
sealed class Turn(bool begun = false)
{
    /// <summary>The queue that waits for this run.</summary>
    public QMEventGroup? Waiting;

    public bool Started { get; private set; }
    public bool Ended { get; private set; }
    public bool UnderWay => begun && !Ended;

    /// <summary>True the first time only, and no more after the end.</summary>
    public bool Start() => !Ended && !Started && (Started = true);

    /// <summary>True the first time only.</summary>
    public bool End() => !Ended && (Ended = true);
}
