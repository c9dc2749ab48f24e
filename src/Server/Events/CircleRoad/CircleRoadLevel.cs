namespace Server.Events.CircleRoad;

public sealed class CircleRoadLevel
{
    /// <summary>Its screen has as many of both.</summary>
    public int Sites = 24, Buildings;

    /// <summary>What hammers must do for each building.</summary>
    public int Work;

    /// <summary>For each building.</summary>
    public List<object?> Reward = [];
}
