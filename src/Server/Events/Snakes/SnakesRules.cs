namespace Server.Events.Snakes;

public sealed class SnakesRules : EventRules
{
    public List<Level> Levels = [];

    /// <summary>What each kind of box may hold: awards with a "Weight".</summary>
    public List<object?> NormalBox = [], HighBox = [], LimitBox = [];

    /// <summary>
    /// The dash tasks, in turns. Each reward's "RewardAddition" is shuffled; the first share is paid.
    /// </summary>
    public List<TaskRow> Tasks = [];

    /// <summary>Helmets at the start, and from a repair.</summary>
    public int FirstShields, RepairedShields;

    /// <summary>What a board is dealt from.</summary>
    public sealed class Level
    {
        public int Sites, Snakes, Ladders, Boxes, HighBoxes, Planes;
    }
}
