namespace Events.CircleRoad;

/// <summary>What the screen of a town says about it.</summary>
public sealed class CircleRoadGameLevel : Component
{
    public string title = "";

    /// <summary>As many as the server's rules have for the level.</summary>
    public int sites = 24;
}
