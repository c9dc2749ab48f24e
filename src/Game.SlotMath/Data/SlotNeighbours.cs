namespace Game.Slots.Data;

/// <summary>The leagues, as machines see them.</summary>
public interface ILeagueScores
{
    /// <summary>What the present win counts.</summary>
    long GetSpinScore(MachineSpinState state);
}

/// <summary>The tournament of the open machine.</summary>
public interface ITournamentPoints
{
    void AddPoint(long point);
}

/// <summary>The quests, as machines see them.</summary>
public interface IQuestTasks
{
    /// <summary>The machine was entered for a node of the quest map.</summary>
    bool IsDoingQuestGameTask { get; }

    /// <summary>The machine was entered from the machine quest.</summary>
    bool IsDoingBrixaQuestTask { get; }
}
