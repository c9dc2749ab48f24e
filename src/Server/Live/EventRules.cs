namespace Server.Live;

/// <summary>
/// The "rules" of an event's file. An event derives its own; what is given here works without any code.
/// </summary>
public class EventRules
{
    /// <summary>How spins fill <see cref="EventState.Score"/>.</summary>
    public Earning? Earning;

    /// <summary>One task a day, in turns, under the task name of the event's key and "Task".</summary>
    public List<TaskRow> Dash = [];

    /// <summary>A leaderboard by <see cref="EventState.Points"/>, settled when the round has ended.</summary>
    public Leaderboard? Ranks;
}
