namespace Server.Events.Medals;

public sealed class MedalState : EventState
{
    /// <summary>Picks left, picks made in this game, and the multiplier of the next one once it is decided.</summary>
    public int Picks, Picked, Multiplier;

    public Dictionary<string, MedalShelf> Machines = [];
}

/// <summary>A player's medals in one machine, and the way to the next.</summary>
public sealed class MedalShelf
{
    /// <summary>Of each medal won: when, and what its goal was.</summary>
    public List<long> Times = [], Targets = [];

    /// <summary>The goal is fixed with the first progress, so that it doesn't run away as the player rises.</summary>
    public long Current, Target;
}
