namespace Server.Events.Snakes;

/// <summary>The score is the dice.</summary>
public sealed class SnakesState : EventState
{
    public int Level = 1, Site, Shields, SuperDice, TasksDone;
    public List<Spot> Map = [];

    /// <summary>The share by which boxes have raised this level's coins.</summary>
    public double Addition;

    /// <summary>0 until the level's board has been opened.</summary>
    public long LimitBoxEnd;

    /// <summary>The last level's award is paid, the final one not yet.</summary>
    public bool FinalWaits;
}
