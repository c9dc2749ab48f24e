namespace Server.Events.CircleRoad;

public sealed class CircleRoadRules : EventRules
{
    public List<CircleRoadLevel> Levels = [];

    /// <summary>The rewards of one circle; each lies on as many sites as its "Weight" says.</summary>
    public List<object?> Sites = [];
}
