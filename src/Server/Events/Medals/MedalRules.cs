namespace Server.Events.Medals;

public sealed class MedalRules : EventRules
{
    /// <summary>The level of each medal, with commas between them.</summary>
    public string Levels = "";

    /// <summary>What the multiplier machine can show; the higher, the rarer.</summary>
    public List<int> Multipliers = [];

    public Dictionary<string, MedalTask> Tasks = [];

    /// <summary>The names of each machine's tasks, in the order in which its medals are won.</summary>
    public Dictionary<string, List<string>> Machines = [];
}

/// <summary>What a medal asks for. The client measures it by type, sub-type and count.</summary>
public sealed class MedalTask
{
    public string Name = "", Icon = "", Text = "", Type = "", Sub = "";
    public int Count;

    /// <summary>The goal: a plain number, or coins in bets that are usual for the player's level.</summary>
    public long Target, Bets;
}
