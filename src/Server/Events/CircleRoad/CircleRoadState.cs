namespace Server.Events.CircleRoad;

/// <summary>The score is the dice.</summary>
public sealed class CircleRoadState : EventState
{
    public int Level = 1, Circle = 1, Building = 1, Work;

    /// <summary>From 1; 0 is before the road.</summary>
    public int Site;

    /// <summary>For each site of this circle the place of its reward in the rules, or -1.</summary>
    public List<int> Sites = [];

    /// <summary>The share by which this level's coins are raised.</summary>
    public double Addition;
}
