namespace Server.Events.QuestMap;

public sealed class QuestMapRules : EventRules
{
    public List<QuestMapLevel> Levels = [];
    public List<QuestMapOption> Options = [];

    /// <summary>
    /// The goals that nodes take in turn, before the efforts raise them. Only kinds that every machine can give.
    /// </summary>
    public List<List<TaskRow>> Goals = [];
}

public sealed class QuestMapLevel
{
    public int Nodes;
    public double Effort = 1;
}

public sealed class QuestMapOption
{
    public double Effort = 1;

    /// <summary>The coins of each node, in usual bets.</summary>
    public double Bets;
    public int Pumpkins;
}

public sealed class QuestMapState : EventState
{
    /// <summary>The level in play or to be chosen, from 0, and the option of the last choice, from 1.</summary>
    public int Level, Option;

    /// <summary>By which the super prize multiplies a chest that is still shut when the round ends.</summary>
    public double Raised = 1;

    /// <summary>Of each level's nodes: drawn from those that the player could enter on joining.</summary>
    public List<List<string>> Machines = [];
}
