namespace Game.Actions;

/// <summary>
/// What dialogs know of the action or event that they were opened for: they tell it when they show and when they are
/// gone.
/// </summary>
public interface IQMAction
{
    Dict para { get; set; }

    /// <summary>Fields for the event log; "PlaceMent" says where it was opened.</summary>
    Dict log { get; set; }

    object? owner { get; set; }

    /// <summary>Set when the dialog couldn't be shown.</summary>
    bool IsInterrupted { get; set; }

    string eventID { get; set; }
    string triggerPoint { get; set; }

    void doAction();
    void onStart();
    void onEnd();

    Action? OnStart { get; set; }
    Action? OnComplete { get; set; }
}
